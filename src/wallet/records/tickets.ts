/*
 * Describes four lists of records: placed tickets, saved tickets, plans and the recycle bin. Each
 * names its fetch, the filters it offers and a function that turns a fetched entry into a line
 * with its own tap handler. The recycle bin is the saved list with another request and no filters.
 */
import { grouped, groupedIn } from '@/rules/money'
import type { DateRange } from '@/rules/dates'
import { dateOf } from '@/lotteries/lotteries'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import { getBets, getPlans, getSaved, type Bet, type Paged, type Plan, type SavedTicket } from './api'
import { lotteries, numberLotteries, periods, planStatus, prizeStatus } from './filters'
import { planLine, type RecordLine } from './line'
import type { RecordKind } from './Records'

export const openTicket = (id: string) =>
  open(import('@/tickets/TicketDetails'), page => page.getDetailsDataFun(id))
export const openPlan = (id: string) => open(import('@/tickets/PlanDetails'), page => page.setData(id))

/** Counts the tap that opens something from a list. */
const counted = (event: string, label: string, go: (id: string) => unknown) => (id: string) => () => {
  // Counted before the page is imported, so a page that fails to load is counted too. Event and
  // label are bound once per list, the id once per line; the innermost function runs on the tap.
  clickEvent(event, label)
  return go(id)
}
const openBet = counted('touzhujilu', '点击列表方案', openTicket)
const openSaved = counted('baocunjilu', '点击方案列表', openTicket)
const openOwnPlan = counted('zhuihaojilu', '点击列表方案', openPlan)

const idOf = ({ id }: RecordLine) => id

/** Tickets that were placed, each with the store that took it. */
export const bets: RecordKind<RecordLine, Paged<Bet>> = {
  idOf,
  event: 'touzhujilu',
  emptyText: '暂无投注记录',
  fetch: getBets,
  filters: () => [lotteries, prizeStatus, periods(({ start, end }) => ({ start, end }))],
  // `mark` is four characters out of the id: 'ABCDE1234X' shows '1234'. A win is told by the red
  // tone alone.
  line: ({ id, time, lottery, money, store, status, tone }) => ({
    id,
    ...dateOf(time),
    title: lottery,
    mark: id.slice(5, 9),
    note: store,
    money: `${grouped(money)}元`,
    status: groupedIn(status),
    tone,
    hasWon: tone === 'red',
    open: openBet(id),
  }),
}

/**
 * Shared by the saved list's filter and `binned`, so that both send the range under the same
 * names; `bets` sends plain `start` and `end`.
 */
const savedRange = ({ start, end }: Pick<DateRange, 'start' | 'end'>) => ({
  start_time: start,
  end_time: end,
})

export const saved: RecordKind<RecordLine, Paged<SavedTicket>> = {
  idOf,
  event: 'baocunjilu',
  emptyText: '暂无保存记录',
  fetch: getSaved,
  filters: () => [lotteries, prizeStatus, periods(savedRange)],
  line: ({ id, time, lottery, detail, money, place, tone, status }) => ({
    id,
    ...dateOf(time),
    title: lottery,
    mark: detail,
    note: place,
    tone,
    hasWon: tone === 'red',
    money: `${grouped(money)}元`,
    status: groupedIn(status),
    open: openSaved(id),
  }),
}

export const plans: RecordKind<RecordLine, Paged<Plan>> = {
  idOf,
  event: 'zhuihaojilu',
  emptyText: '暂无追号记录',
  fetch: getPlans,
  filters: () => [numberLotteries, planStatus],
  line: planLine(openOwnPlan),
}

/** What is asked for of the recycle bin, and said once more when something leaves it. */
export const binned = {
  lottery_type: 'all',
  prize_status: 'all',
  ...savedRange({ start: '2016-5-19', end: '2016-8-30' }),
}
export const recycled: RecordKind<RecordLine, Paged<SavedTicket>> = {
  ...saved,
  emptyText:
    '投注和保存记录中长按2秒可将方案放入回收站；\n方案回收站的方案可删除会回复；\n回收功能仅在Quelra彩票APP生效；',
  filters: undefined,
  // Takes over only the page and its size; the filter is `binned` each time.
  fetch: ({ page, size }) => getSaved({ page, size, filter: binned }),
}
