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
import { settle } from '@/shell/requests/deeds'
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

/** Takes a ticket of one period to its project. */
export const saveTicket = (ticket: NumberTicket, page: Maker<NumberTicket>) =>
  makeProject(ticket, page, desk, ({ pid }) => void toProject(pid))

/** A page that plans are made on. */
export type PlanMaker = Pick<Maker<NumberTicket>, 'saving' | 'isActive' | 'show'>

/** Makes a plan of a ticket that runs for several periods; each time a new one. */
export const savePlan = (order: PlanOrder, page: PlanMaker, refused?: (code: number) => void) =>
  requireLogin(async () => {
    if (!page.isActive) page.show()
    const key = await page.saving.load(createDslKey(order), { silence: NOT_SAVED })
    if (!key?.ok) {
      if (key?.code !== undefined) refused?.(key.code)
      return
    }
    const plan = await settle(page.saving, {
      key: JSON.stringify(order),
      send: () => createPlan(order, key.info),
      unknown: maybeSaved('追号'),
      done: '追号已保存',
    })
    if (!plan?.ok) return
    void open(
      import('@/tickets/PlanDetails'),
      details => details.setData(plan.info.PlanId),
      () => void goToTab(),
    )
  })
