import {
  makeProject,
  maybeSaved,
  NOT_SAVED,
  toProject,
  type Desk,
  type Maker,
} from '@/betting/ticket/makeProject'
import { backTo, conclude, openDone } from '@/shell/pages/open'
import { type Action, type Page, toMain } from '@/shell/pages/Page'
import { inTurn, settle } from '@/shell/requests/deeds'
import type { Loader } from '@/shell/requests/Loader'
import { requireLogin } from '@/shell/session/session'
import type { Line } from '../play'
import {
  buyTicket,
  createDslKey,
  createPlan,
  holdTicket,
  saveProject,
  type NumberTicket,
  type PlanOrder,
} from './api'

const PLANNED = '追号已保存'

const KEY = ['LotteryType', 'LotteryNo', 'MultiNum', 'WagerType', 'WagerStore'] as const
const desk: Desk<NumberTicket> = {
  isSame: (one, other) => KEY.every(field => one[field] === other[field]),
  save: saveProject,
  hold: holdTicket,
  buy: buyTicket,
}

/** A page where lines wait to become a ticket. */
export interface LinesPage<L extends Line = Line> extends Page {
  lines: readonly L[]
}
const without = <L extends Line>({ lines }: LinesPage<L>, gone: readonly Line[]) =>
  lines.filter(line => !gone.includes(line))

/**
 * Lets lines go that were deleted or saved; what was added or changed since stays. With the last one the page closes,
 * and the next ticket begins anew.
 */
export function drop<L extends Line>(page: LinesPage<L>, gone: readonly Line[]) {
  const rest = without(page, gone)
  if (rest.length === page.lines.length) return
  page.lines = rest
  if (rest.length === 0) conclude(page)
}

/** Where the way back leads from what was made of `lines`: to the main screen, or to those that still wait. */
const backFrom = (page: LinesPage | undefined, lines: readonly Line[]): Action =>
  page && without(page, lines).length > 0 ? backTo(page) : toMain

/** Takes a ticket of one period to its project. What it was made of begins no other ticket. */
export function saveTicket(ticket: NumberTicket, page: Maker<NumberTicket> & LinesPage) {
  const { lines } = page
  return makeProject(
    ticket,
    page,
    desk,
    async ({ pid }) => {
      if (await toProject(pid, backFrom(page, lines))) drop(page, lines)
    },
    () => drop(page, lines),
  )
}

/** A page that plans are made on. */
export interface PlanMaker extends Page {
  readonly saving: Loader
  /** The servers don't take a plan, and the user has read why. */
  refused?(): unknown
}

/**
 * Makes a plan of a ticket that runs for several periods; each time a new one. `source` is where its lines wait until
 * then: this page, the one behind it, or none.
 */
export function savePlan(order: PlanOrder, page: PlanMaker, source?: LinesPage) {
  const lines = source?.lines ?? []
  const isApart = source !== (page as Page)
  const close = () => {
    if (isApart && page.isActive) page.goBack()
    if (source) drop(source, lines)
  }
  requireLogin(async () => {
    if (!page.isActive) page.show()
    const made = await settle(page.saving, {
      key: JSON.stringify(order),
      send: inTurn(
        () => createDslKey(order),
        described => createPlan(order, described),
        NOT_SAVED,
      ),
      ...maybeSaved('追号'),
      done: PLANNED,
      refused: () => page.refused?.(),
      isLast: isApart,
      // The user has left the planner, and may have opened it again with the same lines.
      elsewhere: () => source && close(),
    })
    if (!made?.ok) return
    const details = await openDone(
      PLANNED,
      import('@/tickets/PlanDetails'),
      details => details.setData(made.info),
      backFrom(source, lines),
    )
    if (!details) return close()
    if (source) drop(source, lines)
    if (isApart) page.destroy()
  })
}
