import type { Params } from '@/shell/requests/request'
import type { BetPlay } from '../page/play'
import type { Slip } from '../slip/Slip'
import { buyHeldTicket, holdTicket, saveProject } from '../ticket/api'
import type { Desk } from '../ticket/makeProject'
import { fewBets, fewPasses, isSameTicket, type Limit, type Route, type BetTicket } from '../ticket/ticket'
import { byCode, listPicks, writePicks, writeTicket } from '../ticket/writeTicket'
import type { PlanKey, PlanLine } from './api'

/** The ways to spread a ticket's money over its lines. */
export const planKinds: Readonly<Record<PlanKey, { name: string; note: string; Manner: string }>> = {
  Balance: { name: '平均优化', note: '奖金平均，避免中奖不盈利', Manner: '7,72' },
  Hot: { name: '博热保本', note: '热门选项全开，奖金最大化', Manner: '7,73' },
  Cold: { name: '博冷保本', note: '冷门选项全开，奖金最大化', Manner: '7,74' },
}

// ---- the ticket as it is handed over ----

const OUTCOMES: Readonly<Record<string, string>> = { 3: 'Win', 1: 'Drawn', 0: 'Lost' }

/** The ticket of a betting page with the same number of bets on every line, always of the page's own type. */
export function plainTicket(play: BetPlay, slip: Slip, LotteryNo: string): BetTicket {
  const { LotteryType } = play.ticket
  const isMixed = !slip.rules.plays.some(({ type }) => type === LotteryType)
  const picks = writePicks(play, isMixed ? byCode(slip.picked) : slip.picked, LotteryType)
  // Of this lottery alone the outcomes are asked for by their names.
  const named = () => listPicks(slip.picked, ({ value }) => OUTCOMES[value] ?? value, ['|', '/'])
  return {
    ...writeTicket(play, slip, LotteryNo),
    ...picks,
    prizeMatches: LotteryType === 'WDL' ? named() : picks.Matches,
    LotteryTool: undefined,
    Manner: '0',
  }
}

// ---- the ticket that is made of a plan ----

export const writeLines = (lines: readonly (readonly [line: PlanLine, bets: number])[]) =>
  lines.map(([{ picks, pass }, bets]) => `${picks}|${pass}#${bets}`).join(',')

const lines = ({ MatchesDetail }: BetTicket): Params =>
  MatchesDetail ? { LotteryTool: 2, MatchesDetail } : {}

export const desk: Desk<BetTicket> = {
  isSame: (one, other) =>
    isSameTicket(one, other) && one.MatchesDetail === other.MatchesDetail && one.money === other.money,
  save: ticket => saveProject(ticket, { ProjectMoney: ticket.money, ...lines(ticket) }),
  hold: ticket => holdTicket(ticket, { Manner: ticket.Manner, ...lines(ticket) }),
  buy: (WagerID, ticket) => buyHeldTicket(WagerID, ticket),
}

const tooMuch: Limit = [ticket => ticket.money > 100000, '方案金额不能超过10万']
const isFree = (ticket: BetTicket) => ticket.money <= 0
const passes: readonly Limit[] = [[ticket => ticket.PassType === '', '至少选择一种过关方式'], fewPasses]

/** Why a ticket is refused whose lines have been multiplied by `multiple`. */
export function limitsOf(multiple: number, route: Route): readonly Limit[] {
  const multiplied: Limit = [() => multiple < 1 || multiple > 100000, '投注倍数必须为1-10万的整数']
  return route === 'save'
    ? [multiplied, fewBets.save, tooMuch, [isFree, '方案金额必须大于0'], ...passes]
    : [multiplied, fewBets.store, ...passes, tooMuch, [isFree, '方案金额不能小于等于0']]
}
