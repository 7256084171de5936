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
import { requireLogin } from '@/shell/session/session'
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

/** Takes a ticket of one period to its project. What it was made of is gone then, and begins no other ticket. */
export const saveTicket = (ticket: NumberTicket, page: Maker<NumberTicket>) =>
  makeProject(ticket, page, desk, async ({ pid }) => {
    if (await toProject(pid)) page.destroy()
  })

/** A page that plans are made on. */
export interface PlanMaker extends Pick<Maker<NumberTicket>, 'saving' | 'isActive' | 'show' | 'destroy'> {
  /** Learns why a plan was refused. */
  refused?(code: number): void
}

/** Makes a plan of a ticket that runs for several periods; each time a new one. `close` runs when it is shown. */
export const savePlan = (order: PlanOrder, page: PlanMaker, close = () => page.destroy()) =>
  requireLogin(async () => {
    if (!page.isActive) page.show()
    const key = JSON.stringify(order)
    if (!(await maySend({ key }))) return
    const described = await page.saving.load(createDslKey(order), { silence: NOT_SAVED })
    if (!described?.ok) {
      if (described?.code !== undefined) page.refused?.(described.code)
      return
    }
    const made = await settle(page.saving, {
      key,
      isAgreed: true,
      send: () => createPlan(order, described.info),
      unknown: maybeSaved('追号'),
      done: '追号已保存',
    })
    if (!made?.ok) return
    const details = await open(
      import('@/tickets/PlanDetails'),
      details => details.setData(made.info),
      () => void goToTab(),
    )
    if (details) close()
  })
