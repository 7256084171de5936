import { computeCombineNum } from './combinations'
import { basketballPlays, findOption, footballPlays, type Sport } from './options'
import { passMatches } from './passTypes'
import { passSum } from './passSum'
import { BET_PRICE } from './price'
import { topSum } from './topSum'

/** A match of a ticket that may hold options of several plays at once. */
export interface MixMatch {
  /** The chosen options by their codes, with their odds. */
  picks: ReadonlyMap<string, number>
  /** Added to the home side's goals or points. */
  handicap: number
  isBanker: boolean
}

const MOST_COMBINATIONS = 100_000
const SMALL_TICKET = 15

/** The number of bets, or `false` for a ticket that is too large. */
export function getMixZhuShu(sport: Sport, matches: readonly MixMatch[], passes: readonly string[]) {
  if (isTooLarge(matches, passes)) return false
  return passSum(
    matches.map(match => ({ ...match, value: match.picks.size, entries: playsOf(sport, match).size })),
    passes,
  )
}

/** The most that the ticket can pay in yuan, or `false` for one that is too large. */
export function getMixPrize(sport: Sport, matches: readonly MixMatch[], passes: readonly string[]) {
  if (isTooLarge(matches, passes)) return false
  const best = matches.map(match => ({
    odds: bestOutcome(sport, match),
    entries: playsOf(sport, match).size,
    isBanker: match.isBanker,
  }))
  return BET_PRICE * topSum(best, passes)
}

const playsOf = (sport: Sport, { picks }: MixMatch) =>
  new Set([...picks.keys()].map(code => findOption(sport, code)?.play))

function isTooLarge(matches: readonly MixMatch[], passes: readonly string[]): boolean {
  const bankers = matches.filter(match => match.isBanker).length
  const free = matches.length - bankers
  if (bankers === 0 && matches.length <= SMALL_TICKET) return false
  return passes.some(pass => computeCombineNum(free, passMatches(pass) - bankers) > MOST_COMBINATIONS)
}

/** The odds that win together at the best end the match can come to: one for each play at most. */
export function bestOutcome(sport: Sport, { picks, handicap }: MixMatch): number[] {
  const ends = sport === 'football' ? footballEnds(handicap) : basketballEnds(handicap)
  let best: number[] = []
  let bestSum = 0
  for (const end of ends) {
    const odds = Object.values(end).flatMap(codes => {
      const won = codes.flatMap(code => picks.get(code) ?? [])
      return won.length ? Math.max(...won) : []
    })
    const sum = odds.reduce((total, value) => total + value, 0)
    // Of equal ends the later one counts.
    if (sum >= bestSum) [best, bestSum] = [odds, sum]
  }
  return best
}

/** What wins at one end of a match: the options of each play, by their codes. */
type End<Plays> = Readonly<Record<keyof Plays, readonly string[]>>
type FootballEnd = End<typeof footballPlays>

/** One for each final score. */
function footballEnds(handicap: number): FootballEnd[] {
  return footballPlays.SportteryScore.options.map(({ code, label }) => {
    const [home, away] = label.split(':').map(Number)
    if (home === undefined || away === undefined) return otherEnd(code, label, handicap)
    const result = Math.sign(home - away)
    const halves = [...(home > 0 ? [1] : []), 0, ...(away > 0 ? [-1] : [])]
    return {
      SportteryScore: [code],
      SportteryNWDL: [plainCode(result)],
      SportteryWDL: [handicapCode(home - away + handicap)],
      SportteryTotalGoals: [goalsCode(home + away)],
      SportteryHalfFull: halves.map(half => halfFullCode(half, result)),
    }
  })
}

/** The scores without an option of their own, together. */
function otherEnd(code: string, label: string, handicap: number): FootballEnd {
  const result = { 胜其他: 1, 平其他: 0, 负其他: -1 }[label] ?? 0
  return {
    SportteryScore: [code],
    SportteryNWDL: [plainCode(result)],
    SportteryWDL: openHandicapCodes(result, handicap),
    SportteryTotalGoals: result === 0 ? ['07'] : ['06', '07'],
    SportteryHalfFull: [1, 0, -1].map(half => halfFullCode(half, result)),
  }
}

function openHandicapCodes(result: number, handicap: number): string[] {
  // The handicap as it works against the side that wins.
  const against = -result * handicap
  if (result === 0) return [handicapCode(handicap)]
  if (against <= 0) return [handicapCode(result)]
  return against === 1 ? [handicapCode(result), handicapCode(0)] : ['13', '11', '10']
}

const plainCode = (difference: number) => (difference > 0 ? '16' : difference === 0 ? '15' : '14')
const handicapCode = (difference: number) => (difference > 0 ? '13' : difference === 0 ? '11' : '10')
const goalsCode = (goals: number) => `0${Math.min(goals, 7)}`
const halfFullCode = (half: number, full: number) => `2${(1 - half) * 3 + (1 - full)}`

/** One for each side and each margin of its win. */
function basketballEnds(handicap: number): End<typeof basketballPlays>[] {
  return ['1', '0'].flatMap(side =>
    Array.from({ length: 6 }, (_, band) => {
      const isHome = side === '0'
      const [from, to] = [band * 5 + 1, band === 5 ? Infinity : band * 5 + 5]
      // What the handicap takes from the winner.
      const against = isHome ? -handicap : handicap
      const [wins = '', loses = ''] = isHome ? ['33', '30'] : ['30', '33']
      return {
        SportteryWS: [`${side}${band + 1}`],
        SportteryWL: [isHome ? '23' : '20'],
        SportteryBS: ['43', '40'],
        SportteryHWL: [...(to >= against ? [wins] : []), ...(from <= against ? [loses] : [])],
      }
    }),
  )
}
