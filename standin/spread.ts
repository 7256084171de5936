/*
 * Spreads the money of a sports ticket over its single lines and works out what they pay. Picks
 * become legs, one leg from each match of a combination makes a line, and the ways of spreading
 * set the bets on each line. Saved tickets take the opposite way: their text is read back into
 * lines and tied to the legs again, for showing them and for the range of what they can pay. Legs
 * are compared as objects, so the steps of one calculation must share the same ones.
 */
import { arral, combinArray } from '../src/rules/combinations'
import { basketballPlays, findOption } from '../src/rules/options'
import { passMatches } from '../src/rules/passTypes'
import type { getPlans } from '../src/betting/spread/api'
import { winningLines } from '../src/betting/spread/winningLines'
import { refuse, type AnswerOf, type Request } from './answer'
import type { BetRecord } from './tickets/told'
import { betPrize, pickedOf, type Picked, type Picks } from './tickets/sports'
import type { World } from './world'
import type { Ticket } from './world/tickets'

interface Leg {
  /** "20261222001:16" */
  val: string
  opt: string
  /**
   * Stays undefined outside the two plays named in legsOf; savedLines then shows an empty
   * handicap.
   */
  hn?: string | number
  teamName: string
  optName: string
  odds: string
  /** Something else has come in. */
  isWrong: boolean
}
/**
 * The prize is for a single bet, so the payout of a line is prize times bets. The saved lines from
 * linesOf differ: their prize already includes the bets.
 */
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
const legsOf = (picked: readonly Picked[]) =>
  picked.map(({ offer: { match, handicap, odds, right }, plays }) =>
    plays.flatMap(({ play, chosen }) =>
      chosen.map((at): Leg => {
        // Picks are positions within a play; the play's mixed list turns a position into the code
        // that the app uses.
        const code = play.mixed[at] ?? ''
        return {
          val: `${match.order}:${code}`,
          opt: code,
          hn: ['SportteryWDL', 'SportteryHWL'].includes(play.play) ? handicap : undefined,
          teamName: match.home.name,
          optName:
            findOption(play.play in basketballPlays ? 'basketball' : 'football', code)?.option.label ?? '',
          odds: odds[play.play]?.[at] ?? '1',
          isWrong: right !== undefined && right[play.play] !== at,
        }
      }),
    ),
  )

/** "20261222001:3;20261222002:0|2_1#5": the picks of each line, and how many bets there are on them. */
const readLines = (text: string) =>
  text
    .split(',')
    .filter(Boolean)
    .map(line => {
      // Splits at the last bar: the example gives two picks and 5 bets. Text that doesn't fit
      // gives 0 bets, so it adds nothing to the money.
      const [, val = '', bets = ''] = /^(.*)\|.*#(\d+)$/.exec(line) ?? []
      return { picks: val.split(';'), bets: Number(bets) }
    })

/** Yuan. */
export const spreadMoney = (text: string) => readLines(text).reduce((sum, { bets }) => sum + 2 * bets, 0)

const prizeOf = (lotteryType: string, legs: readonly Leg[]) =>
  betPrize(
    lotteryType,
    legs.map(({ odds }) => Number(odds)),
  )

/** The lines of a ticket that was saved with a plan, each with what it pays. */
function linesOf({ sent, lotteryType, multiple }: Ticket, legs: readonly Leg[]) {
  return readLines(sent.MatchesDetail ?? '').map(({ picks, bets: each }) => {
    // The text holds the bets of a single ticket; the multiple applies to each line alike. 5 bets
    // with a multiple of 3 count as 15.
    const bets = each * multiple
    // Finds the leg objects themselves rather than copies, which the comparison in spreadRange
    // relies on. A pick without a leg is dropped.
    const picked = picks.flatMap(pick => legs.find(leg => leg.val === pick) ?? [])
    return { picked, bets, prize: bets * prizeOf(lotteryType, picked) }
  })
}

export const savedLines = (ticket: Ticket, world: World): readonly BetRecord[] =>
  linesOf(ticket, legsOf(pickedOf(ticket, world)).flat()).map(({ picked, bets, prize }) => ({
    match: picked.map(({ teamName, hn, optName, odds }) => ({
      name: teamName,
      handicap: hn === undefined ? '' : String(hn),
      wagerCn: optName,
      sp: String(odds),
    })),
    multiples: bets,
    jiangj: prize.toFixed(2),
  }))

/** The least and the most that such a ticket pays, as far as it can still win. */
export function spreadRange(ticket: Ticket, picked: readonly Picked[]) {
  const matches = legsOf(picked)
  const isOpen = (leg: Leg) => !leg.isWrong
  // One wrong leg loses the whole line, so a line stays if none of its legs is wrong yet.
  const lines = linesOf(ticket, matches.flat()).filter(({ picked }) => picked.every(isOpen))
  // Each outcome takes one leg from each match. A match whose legs are all wrong keeps one of
  // them, so that it still has something to combine; no remaining line contains that leg, so it
  // adds no money.
  const outcomes = arral(
    matches
      .map(legs => (legs.some(isOpen) ? legs.filter(isOpen) : legs.slice(0, 1)))
      .filter(legs => legs.length),
  )
  // Several lines can win with the same outcome, and their prizes add up. With lines A;B, A;C and
  // B;C, the outcome A, B, C wins all three. The minimum below looks at single lines instead.
  const together = outcomes.map(legs =>
    lines
      .filter(({ picked }) => picked.every(leg => legs.includes(leg)))
      .reduce((sum, { prize }) => sum + prize, 0),
  )
  return {
    MinBouns: lines.length ? Math.min(...lines.map(({ prize }) => prize)) : 0,
    MaxBouns: Math.max(0, ...together),
    SurvivalNum: lines.reduce((sum, { bets }) => sum + bets, 0),
  }
}

const cents = (amount: number) => Math.round(amount * 100) / 100
const total = ({ prize, bets }: Line) => prize * bets

/** Gives each further bet to the line that pays least so far. */
function balance(lines: readonly Line[], bets: number) {
  // Copies the lines, since the same ones go into the other plans too, and gives each its first
  // bet. There must be at least as many bets as lines.
  const spread = lines.map(line => ({ ...line, bets: 1 }))
  for (let rest = bets - lines.length; rest > 0; rest--) {
    // On a tie the earlier line gets the bet. With prizes 4 and 10 and 5 bets, the totals go from
    // 4 and 10 to 8 and 10, then 12 and 10, then 12 and 20: 3 bets and 2.
    const least = spread.reduce((a, b) => (total(b) < total(a) ? b : a))
    least.bets++
  }
  return spread
}

/** Every line pays back the stake; what is left goes to one of them. */
function lean(lines: readonly Line[], bets: number, to: Line | undefined) {
  // The fewest bets that return the stake of 2 yuan a bet. With 10 bets the stake is 20: a prize
  // of 6 needs 4 bets and pays 24, a prize of 10 needs 2 and pays 20. The remaining 4 go to the
  // chosen line.
  const safe = lines.map(line => ({ ...line, bets: Math.ceil((bets * 2) / line.prize) }))
  const rest = bets - safe.reduce((sum, line) => sum + line.bets, 0)
  // If covering the stake takes more bets than there are, this plan can't be made and the caller
  // leaves it out. The chosen line is looked up in the original array, because the copies are
  // different objects.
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
  // For each possible outcome, its picks joined as text under a running number. The winning lines
  // are worked out from these texts.
  const LineGroup = Object.fromEntries(outcomes.map((legs, at) => [at, legs.map(({ val }) => val).join(';')]))
  // Gives the positions of the winning lines for each outcome; their totals add up to what that
  // outcome pays. The positions refer to lines, so LineList must keep the same order.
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

/** One bet on each line. */
const allLines = ({ lotteryType, passType }: Picks & Pick<Ticket, 'passType'>, matches: readonly Leg[][]) =>
  passType.split(',').flatMap(pass =>
    combinArray(matches, passMatches(pass)).flatMap(group =>
      arral(group).map((legs): Line => ({
        legs,
        prize: prizeOf(lotteryType, legs),
        bets: 1,
      })),
    ),
  )

/** A ticket's bets spread evenly, as the app would send them: so many for each line. */
export function spreadEvenly(ticket: Picks & Pick<Ticket, 'passType'>, each: number, world: World) {
  const lines = allLines(ticket, legsOf(pickedOf(ticket, world)))
  // The number given fixes the total, and balance shares it by payout: with 2 lines and 3 for
  // each, 6 bets are handed out, more of them to the line with the lower prize.
  const MatchesDetail = balance(lines, each * lines.length)
    .map(({ legs, bets }) => `${legs.map(({ val }) => val).join(';')}|${legs.length}_1#${bets}`)
    .join(',')
  return { LotteryTool: '2', MatchesDetail }
}

/** Three ways to spread a ticket's money over its lines. */
export function plans({ params, world }: Request): AnswerOf<typeof getPlans> {
  const { LotteryType = '', LotteryNo = '', Matches = '', PassType = '', TotalMoney } = params
  const picks = asTicket(LotteryType, Matches)
  const ticket = { lotteryType: LotteryType, lotteryNo: LotteryNo, picks, bankers: '', passType: PassType }
  const matches = legsOf(pickedOf(ticket, world))
  const lines = allLines(ticket, matches)
  // A bet costs 2 yuan, so 100 yuan are 50 bets.
  const bets = Number(TotalMoney) / 2
  // Each line needs at least one bet. This also keeps balance and lean from working on an empty
  // list.
  if (lines.length === 0 || bets < lines.length) throw refuse(8, '该方案暂不支持奖金优化')
  // Sorts into a new array of the same line objects, so lean can recognise the chosen one. The
  // first pays least for a bet, the last pays most.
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
