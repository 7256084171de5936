import { arral, combinArray } from '../src/rules/combinations'
import { basketballPlays, findOption } from '../src/rules/options'
import { passMatches } from '../src/rules/passTypes'
import type { getPlans } from '../src/betting/spread/api'
import { winningLines } from '../src/betting/spread/winningLines'
import { refuse, type AnswerOf, type Request } from './answer'
import type { BetRecord } from './tickets/told'
import { paidShare, pickedOf, type Picks } from './tickets/sports'
import type { World } from './world'
import type { Ticket } from './world/tickets'

interface Leg {
  /** "20261222001:16" */
  val: string
  opt: string
  hn?: string | number
  teamName: string
  optName: string
  odds: string
}
interface Line {
  legs: readonly Leg[]
  /** What one bet pays. */
  prize: number
  bets: number
}

const OUTCOMES: Readonly<Record<string, string>> = { Win: '3', Drawn: '1', Lost: '0' }
/** Of one play the picks are written "12|Win,Lost/15|Drawn" here, and otherwise in its tickets. */
const asTicket = (lotteryType: string, picks: string) =>
  lotteryType === 'WDL' ? picks.replace(/Win|Drawn|Lost/g, word => OUTCOMES[word] ?? word) : picks

/** The picks of each match. */
const legsOf = (ticket: Picks, world: World) =>
  pickedOf(ticket, world).map(({ offer: { match, handicap, odds }, plays }) =>
    plays.flatMap(({ play, chosen }) =>
      chosen.map((at): Leg => {
        const code = play.mixed[at] ?? ''
        return {
          val: `${match.order}:${code}`,
          opt: code,
          hn: ['SportteryWDL', 'SportteryHWL'].includes(play.play) ? handicap : undefined,
          teamName: match.home.name,
          optName:
            findOption(play.play in basketballPlays ? 'basketball' : 'football', code)?.option.label ?? '',
          odds: odds[play.play]?.[at] ?? '1',
        }
      }),
    ),
  )

/** "20261222001:3;20261222002:0|2_1#5": the picks of each line, and how many bets there are on them. */
const readLines = (text: string) =>
  text.split(',').map(line => {
    const [, val = '', bets = ''] = /^(.*)\|.*#(\d+)$/.exec(line) ?? []
    return { picks: val.split(';'), bets: Number(bets) }
  })

/** Yuan. */
export const spreadMoney = (text: string) => readLines(text).reduce((sum, { bets }) => sum + 2 * bets, 0)

/** The lines of a ticket that was saved with a plan. */
export function savedLines(ticket: Ticket, world: World): readonly BetRecord[] {
  const legs = legsOf(ticket, world).flat()
  return readLines(ticket.sent.MatchesDetail ?? '').map(({ picks, bets }) => {
    const picked = picks.flatMap(pick => legs.find(leg => leg.val === pick) ?? [])
    const stake = 2 * bets * paidShare(ticket.lotteryType)
    const prize = picked.reduce((product, { odds }) => product * Number(odds), stake)
    return {
      match: picked.map(({ teamName, hn, optName, odds }) => ({
        name: teamName,
        handicap: hn === undefined ? '' : String(hn),
        wagerCn: optName,
        sp: String(odds),
      })),
      multiples: bets,
      jiangj: prize.toFixed(2),
    }
  })
}

const cents = (amount: number) => Math.round(amount * 100) / 100
const total = ({ prize, bets }: Line) => prize * bets

/** Gives each further bet to the line that pays least so far. */
function balance(lines: readonly Line[], bets: number) {
  const spread = lines.map(line => ({ ...line, bets: 1 }))
  for (let rest = bets - lines.length; rest > 0; rest--) {
    const least = spread.reduce((a, b) => (total(b) < total(a) ? b : a))
    least.bets++
  }
  return spread
}

/** Every line pays back the stake; what is left goes to one of them. */
function lean(lines: readonly Line[], bets: number, to: Line | undefined) {
  const safe = lines.map(line => ({ ...line, bets: Math.ceil((bets * 2) / line.prize) }))
  const rest = bets - safe.reduce((sum, line) => sum + line.bets, 0)
  return rest < 0
    ? undefined
    : safe.map((line, at) => (lines[at] === to ? { ...line, bets: line.bets + rest } : line))
}

function toPlan(lines: readonly Line[], outcomes: readonly (readonly Leg[])[]) {
  const LineList = lines.map(line => ({
    val: line.legs.map(({ val }) => val).join(';'),
    passType: `${line.legs.length}_1`,
    num: line.bets,
    prize: cents(line.prize),
    totalPrize: cents(total(line)),
    line: Object.fromEntries(line.legs.map((leg, at) => [at, leg])),
  }))
  const LineGroup = Object.fromEntries(outcomes.map((legs, at) => [at, legs.map(({ val }) => val).join(';')]))
  const sums = winningLines(
    LineList.map(({ val }) => ({ picks: val })),
    Object.values(LineGroup),
  ).map(won => won.reduce((sum, at) => sum + total(lines[at] as Line), 0))
  return {
    PrizeResult: {
      MinMoney: Math.min(...lines.map(total)).toFixed(2),
      MaxMoney: Math.max(...sums).toFixed(2),
    },
    LineList,
    LineGroup,
  }
}

/** Three ways to spread a ticket's money over its lines. */
export function plans({ params, world }: Request): AnswerOf<typeof getPlans> {
  const { LotteryType = '', LotteryNo = '', Matches = '', PassType = '', TotalMoney } = params
  const matches = legsOf(
    { lotteryType: LotteryType, lotteryNo: LotteryNo, picks: asTicket(LotteryType, Matches), bankers: '' },
    world,
  )
  const bets = Number(TotalMoney) / 2
  const lines = PassType.split(',').flatMap(pass =>
    combinArray(matches, passMatches(pass)).flatMap(group =>
      arral(group).map((legs): Line => ({
        legs,
        prize: 2 * paidShare(LotteryType) * legs.reduce((product, { odds }) => product * Number(odds), 1),
        bets: 1,
      })),
    ),
  )
  if (lines.length === 0 || bets < lines.length) throw refuse(8, '该方案暂不支持奖金优化')
  const sorted = lines.toSorted((a, b) => a.prize - b.prize)
  const outcomes = arral(matches)
  const kinds = {
    Balance: balance(lines, bets),
    Hot: lean(lines, bets, sorted[0]),
    Cold: lean(lines, bets, sorted.at(-1)),
  }
  return Object.fromEntries(
    Object.entries(kinds).flatMap(([kind, lines]) => (lines ? [[kind, toPlan(lines, outcomes)]] : [])),
  )
}
