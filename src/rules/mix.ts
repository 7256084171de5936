import { computeCombineNum } from './combinations'
import { findOption, footballPlays, type Sport } from './options'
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
function bestOutcome(sport: Sport, { picks, handicap }: MixMatch): number[] {
  const outcomes = sport === 'football' ? footballOutcomes(handicap) : basketballOutcomes(handicap)
  let best: number[] = []
  let bestSum = 0
  for (const codes of outcomes) {
    const byPlay = new Map<string, number>()
    for (const code of codes) {
      const odds = picks.get(code)
      const play = findOption(sport, code)?.play
      if (odds !== undefined && play) byPlay.set(play, Math.max(odds, byPlay.get(play) ?? 0))
    }
    const odds = [...byPlay.values()]
    const sum = odds.reduce((total, value) => total + value, 0)
    // Of equal ends the later one counts.
    if (sum >= bestSum) [best, bestSum] = [odds, sum]
  }
  return best
}

const scoreOptions = footballPlays.SportteryScore.options

/** All options that win together, for each final score. */
function footballOutcomes(handicap: number): string[][] {
  return scoreOptions.map(({ code, label }) => {
    const [home, away] = label.split(':').map(Number)
    if (home === undefined || away === undefined) return otherOutcome(code, label, handicap)
    const result = Math.sign(home - away)
    const halves = [home > 0 ? 1 : undefined, 0, away > 0 ? -1 : undefined]
    return [
      code,
      plainCode(result),
      handicapCode(home - away + handicap),
      goalsCode(home + away),
      ...halves.flatMap(half => (half === undefined ? [] : [halfFullCode(half, result)])),
    ]
  })
}

/** The scores without an option of their own, together. */
function otherOutcome(code: string, label: string, handicap: number): string[] {
  const result = { 胜其他: 1, 平其他: 0, 负其他: -1 }[label] ?? 0
  const goals = result === 0 ? ['07'] : ['06', '07']
  const halves = [1, 0, -1].map(half => halfFullCode(half, result))
  return [code, plainCode(result), ...goals, ...halves, ...openHandicapCodes(result, handicap)]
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

/** All options that win together, for each side and each margin of its win. */
function basketballOutcomes(handicap: number): string[][] {
  return ['1', '0'].flatMap(side =>
    Array.from({ length: 6 }, (_, band) => {
      const isHome = side === '0'
      const [from, to] = [band * 5 + 1, band === 5 ? Infinity : band * 5 + 5]
      // What the handicap takes from the winner.
      const against = isHome ? -handicap : handicap
      const [wins, loses] = isHome ? ['33', '30'] : ['30', '33']
      const handicapped = [...(to >= against ? [wins] : []), ...(from <= against ? [loses] : [])]
      return [`${side}${band + 1}`, isHome ? '23' : '20', '43', '40', ...handicapped]
    }),
  )
}
