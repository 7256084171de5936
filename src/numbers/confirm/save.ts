import {
  makeProject,
  maybeSaved,
  NOT_SAVED,
  toProject,
  type Desk,
  type Maker,
} from '@/betting/ticket/makeProject'
import { goToTab } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { maySend, settle } from '@/shell/requests/deeds'
import type { Reply } from '@/shell/requests/request'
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

const KEY = ['LotteryType', 'LotteryNo', 'MultiNum', 'WagerType', 'WagerStore'] as const
const desk: Desk<NumberTicket> = {
  isSame: (one, other) => KEY.every(field => one[field] === other[field]),
  save: saveProject,
  hold: holdTicket,
  buy: buyTicket,
}

interface LinesPage {
  lines: readonly Line[]
  readonly isActive: boolean
  destroy(): void
}
/**
 * For a ticket whose answer comes after the user has left its page: what it was made of begins no other one. Lines
 * that were added since stay.
 */
function forgetting(page: LinesPage) {
  const { lines } = page
  return () => {
    const rest = page.lines.filter(line => !lines.includes(line))
    if (page.isActive || rest.length === page.lines.length) return
    if (rest.length > 0) page.lines = rest
    else page.destroy()
  }
}

const hasLines = (page: PlanMaker): page is PlanMaker & LinesPage => page.lines !== undefined

/** Takes a ticket of one period to its project. What it was made of is gone then, and begins no other ticket. */
export const saveTicket = (ticket: NumberTicket, page: Maker<NumberTicket> & LinesPage) =>
  makeProject(
    ticket,
    page,
    desk,
    async ({ pid }) => {
      if (await toProject(pid)) page.destroy()
    },
    forgetting(page),
  )

/** A page that plans are made on. */
export interface PlanMaker extends Pick<Maker<NumberTicket>, 'saving' | 'isActive' | 'show' | 'destroy'> {
  /** Learns why a plan was refused. */
  refused?(code: number): void
  /** Those of a ticket that is saved as a plan. */
  lines?: readonly Line[]
}

/** Makes a plan of a ticket that runs for several periods; each time a new one. `close` runs when it is shown. */
export const savePlan = (order: PlanOrder, page: PlanMaker, close = () => page.destroy()) =>
  requireLogin(async () => {
    if (!page.isActive) page.show()
    const keep = hasLines(page) ? forgetting(page) : undefined
    const tellRefusal = (reply?: Reply<unknown>) => {
      if (reply?.code !== undefined) page.refused?.(reply.code)
    }
    const key = JSON.stringify(order)
    if (!(await maySend({ key }))) return
    const described = await page.saving.load(createDslKey(order), { silence: NOT_SAVED })
    if (!described?.ok) return tellRefusal(described)
    const made = await settle(page.saving, {
      key,
      isAgreed: true,
      send: () => createPlan(order, described.info),
      unknown: maybeSaved('追号'),
      done: '追号已保存',
      keep,
    })
    if (!made?.ok) return tellRefusal(made)
    const details = await open(
      import('@/tickets/PlanDetails'),
      details => details.setData(made.info),
      () => void goToTab(),
    )
    if (details) close()
  })
