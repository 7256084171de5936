import { list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { askMethod, postToRead } from '@/shell/requests/request'
import type { BetTicket } from '../ticket/ticket'

/** Options that are measured against the handicap; without one there is nothing to tell. */
const HANDICAPPED = ['13', '11', '10']

/** One match of a line. */
const readLeg = (it: Wire<'opt' | 'hn' | 'teamName' | 'optName' | 'odds'>) => ({
  team: text(it.teamName),
  option: text(it.optName),
  handicap: it.hn === 0 || (HANDICAPPED.includes(text(it.opt)) && !Number(it.hn)) ? '' : text(it.hn),
  odds: text(it.odds),
})

const readLine = (
  it: Wire<'val' | 'passType' | 'num' | 'prize' | 'totalPrize'> & {
    readonly line?: Many<WireOf<typeof readLeg>>
  },
) => ({
  /** Its picks, one for each match, as the servers join them. */
  picks: text(it.val),
  pass: text(it.passType),
  bets: number(it.num) ?? 0,
  /** What one bet pays, and what all of them pay. */
  prize: number(it.prize) ?? 0,
  total: number(it.totalPrize) ?? 0,
  legs: list(it.line, readLeg),
})
/** One way for the matches of a ticket to end, and the bets that a plan puts on it. */
export type PlanLine = ReturnType<typeof readLine>

/** A way in which all matches can end: the picks that are right then. */
export type Outcome = string | readonly Raw[]

interface PlanWire {
  readonly PrizeResult?: Wire<'MinMoney' | 'MaxMoney'> | null
  readonly LineList?: Many<WireOf<typeof readLine>>
  readonly LineGroup?: Many<Outcome>
}
export const readPlan = (it: PlanWire) => ({
  /** What it pays at least and at most. */
  least: number(it.PrizeResult?.MinMoney) ?? 0,
  most: number(it.PrizeResult?.MaxMoney) ?? 0,
  lines: list(it.LineList, readLine),
  outcomes: list(it.LineGroup, outcome => outcome),
})
export type Plan = ReturnType<typeof readPlan>

export type PlanKey = 'Balance' | 'Hot' | 'Cold'
type PlansWire = { readonly [Key in PlanKey]?: PlanWire | readonly never[] | null }

/** The ways to spread `TotalMoney` over the lines of a ticket. */
export const getPlans = (ticket: BetTicket, TotalMoney: number) =>
  askMethod(
    'mc.data.prizereview.GetPrizeList',
    {
      LotteryType: ticket.LotteryType,
      LotteryNo: ticket.LotteryNo,
      Matches: ticket.prizeMatches,
      PassType: ticket.PassType,
      TotalMoney,
      WagerCount: ticket.bets,
      MultiNum: ticket.MultiNum,
    },
    (plans: PlansWire) => {
      const read = (key: PlanKey) => {
        const plan = readPlan((plans[key] ?? {}) as PlanWire)
        return plan.lines.length > 0 ? plan : undefined
      }
      const found = { Balance: read('Balance'), Hot: read('Hot'), Cold: read('Cold') }
      return Object.values(found).some(Boolean) ? found : undefined
    },
    postToRead,
  )
