import { getWeekRange, type DateRange } from '@/rules/dates'
import { dateOf } from '@/lotteries/lotteries'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import { getBets, getPlans, getSaved, type BetRecords, type PlanRecords, type SavedRecords } from '../api'
import { lotteries, numberLotteries, periods, planStatus, prizeStatus } from './filters'
import { planLines, ticketMoney, type RecordLine } from './line'
import type { RecordKind } from './Records'

export const openTicket = (id: string) =>
  open(import('@/tickets/TicketDetails'), page => page.getDetailsDataFun(id))
export const openPlan = (id: string) => open(import('@/tickets/PlanDetails'), page => page.setData(id))

/** Counts the tap that opens something from a list. */
const counted = (event: string, label: string, go: (id: string) => unknown) => (id: string) => () => {
  clickEvent(event, label)
  return go(id)
}
const openBet = counted('touzhujilu', '点击列表方案', openTicket)
const openSaved = counted('baocunjilu', '点击方案列表', openTicket)
const openOwnPlan = counted('zhuihaojilu', '点击列表方案', openPlan)

/** Tickets that were placed, each with the store that took it. */
export const bets: RecordKind<RecordLine, BetRecords> = {
  event: 'touzhujilu',
  emptyText: '暂无投注记录',
  fetch: getBets,
  filters: () => [lotteries, prizeStatus, periods(({ start, end }) => ({ start, end }))],
  lines: ({ list }) =>
    list.map(({ projectId: id, time, lotteryTypeCn, money, storeCn, statusCn, color }) => ({
      id,
      ...dateOf(time),
      title: lotteryTypeCn,
      mark: id.slice(5, 9),
      note: storeCn,
      money: ticketMoney(money),
      status: statusCn,
      tone: color,
      open: openBet(id),
    })),
}

const SAVED_SIZE = 15
const savedRange = ({ start, end }: Pick<DateRange, 'start' | 'end'>) => ({
  start_time: start,
  end_time: end,
})

export const saved: RecordKind<RecordLine, SavedRecords> = {
  event: 'baocunjilu',
  emptyText: '暂无保存记录',
  size: SAVED_SIZE,
  fetch: getSaved,
  filters: () => [lotteries, prizeStatus, periods(savedRange)],
  place: ({ page, count }) => ({ page, pages: Math.ceil(Number(count) / SAVED_SIZE) }),
  lines: ({ list }) =>
    list.map(record => ({
      id: record.lottery_id,
      ...dateOf(record.create_time),
      title: record.lottery_cn,
      mark: record.detail,
      note: record.status,
      tone: record.color,
      money: ticketMoney(record.goods_money),
      status: record.status_detail,
      open: openSaved(record.lottery_id),
    })),
}

export const plans: RecordKind<RecordLine, PlanRecords> = {
  event: 'zhuihaojilu',
  emptyText: '暂无追号记录',
  fetch: getPlans,
  filters: () => [numberLotteries, planStatus],
  place: ({ nowpage, MaxPage }) => ({ page: nowpage, pages: MaxPage }),
  lines: ({ PlanList }) => planLines(PlanList, openOwnPlan),
}

/** Tickets of both kinds that were put aside, whenever that was; they wait to be taken back or deleted. */
export const recycled: RecordKind<RecordLine, SavedRecords> = {
  ...saved,
  emptyText:
    '投注和保存记录中长按2秒可将方案放入回收站；\n方案回收站的方案可删除会回复；\n回收功能仅在Quelra彩票APP生效；',
  filters: undefined,
  fetch: ({ page, size }) => {
    const whenever = { start: '2016-5-19', end: getWeekRange().end }
    const filter = { lottery_type: 'all', prize_status: 'all', recycled: 1, ...savedRange(whenever) }
    return getSaved({ page, size, filter })
  },
}
