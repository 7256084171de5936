import { buyHeldTicket, holdTicket, saveProject } from '../ticket/api'
import type { Desk } from '../ticket/makeProject'
import type { BetPlay, Picked } from '../page/play'
import type { Slip } from '../slip/Slip'
import { fewBets, fewPasses, isSameTicket, type Limit, type Route, type Ticket } from '../ticket/ticket'
import { listPicks } from '../ticket/writePicks'
import type { SportsOption } from '@/rules/options'
import type { Params } from '@/shell/requests/request'
import type { Plan, PlanLine } from '../basketball/api'

/** The ways to spread a ticket's money over its lines. */
export const planKinds = {
  Balance: { name: '平均优化', note: '奖金平均，避免中奖不盈利', Manner: '7,72' },
  Hot: { name: '博热保本', note: '热门选项全开，奖金最大化', Manner: '7,73' },
  Cold: { name: '博冷保本', note: '冷门选项全开，奖金最大化', Manner: '7,74' },
} as const
export type PlanKey = keyof typeof planKinds

/** What a plan pays at least and at most. */
export const rangeOf = (plan: Plan | undefined) =>
  [plan?.PrizeResult.MinMoney ?? 0, plan?.PrizeResult.MaxMoney ?? 0] as const

// ---- how the picks are written for them ----

const OUTCOMES: Readonly<Record<string, string>> = { 3: 'Win', 1: 'Drawn', 0: 'Lost' }
/** Options by their codes; those that begin with a zero are the last. */
const rank = ({ code }: SportsOption) => (code.startsWith('0') ? 100 : 0) + Number(code)

function writePicks({ LotteryType, plays, marks }: BetPlay, picked: readonly Picked[]) {
  const isMixed = !plays.some(({ type }) => type === LotteryType)
  const sorted = isMixed
    ? picked.map(pick => ({ ...pick, options: pick.options.toSorted((a, b) => rank(a) - rank(b)) }))
    : picked
  const Matches = listPicks(sorted, ({ code, value }) => (isMixed ? code : value), marks)
  const named = () => listPicks(sorted, ({ value }) => OUTCOMES[value] ?? value, ['|', '/'])
  return { Matches, prizeMatches: LotteryType === 'WDL' ? named() : Matches }
}

/** The ticket of a betting page as it is handed over: with the same number of bets on every line. */
export const plainTicket = (play: BetPlay, slip: Slip, LotteryNo: string): Ticket => ({
  ...slip.ticket(LotteryNo),
  ...writePicks(play, slip.picked),
  LotteryType: play.LotteryType,
  LotteryTool: undefined,
  Manner: '0',
})

// ---- the ticket that is made of a plan ----

export const writeLines = (lines: readonly (readonly [line: PlanLine, bets: number])[]) =>
  lines.map(([{ val, passType }, bets]) => `${val}|${passType}#${bets}`).join(',')

const lines = ({ MatchesDetail }: Ticket): Params => (MatchesDetail ? { LotteryTool: 2, MatchesDetail } : {})
export const desk: Desk<Ticket> = {
  isSame: (one, other) =>
    isSameTicket(one, other) && one.MatchesDetail === other.MatchesDetail && one.money === other.money,
  save: ticket => saveProject(ticket, { ProjectMoney: ticket.money, ...lines(ticket) }),
  hold: ticket => holdTicket(ticket, { Manner: ticket.Manner, ...lines(ticket) }),
  buy: (WagerID, ticket) => buyHeldTicket(WagerID, ticket),
}

const tooMuch: Limit = [ticket => ticket.money > 100000, '方案金额不能超过10万']
const isFree = (ticket: Ticket) => ticket.money <= 0
const passes: readonly Limit[] = [[ticket => ticket.PassType === '', '至少选择一种过关方式'], fewPasses]

/** Why a ticket is refused whose lines have been multiplied by `multiple`. */
export function limitsOf(multiple: number, route: Route): readonly Limit[] {
  const multiplied: Limit = [() => multiple < 1 || multiple > 100000, '投注倍数必须为1-10万的整数']
  return route === 'save'
    ? [multiplied, fewBets.save, tooMuch, [isFree, '方案金额必须大于0'], ...passes]
    : [multiplied, fewBets.store, ...passes, tooMuch, [isFree, '方案金额不能小于等于0']]
}
