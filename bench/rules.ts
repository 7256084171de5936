import { getMixPrize, getMixZhuShu, type MixMatch } from '../src/rules/mix'
import { passTypes } from '../src/rules/passTypes'
import type { Figure } from './figure'

/** The largest ticket that can be chosen: 15 matches, three plays each, every pass type. */
const plays = ['16', '13', '02']

const ticket = (odds: (match: number) => number): MixMatch[] =>
  Array.from({ length: 15 }, (_, at) => ({
    picks: new Map(plays.map((code, play) => [code, odds(at) + play / 10])),
    handicap: 0,
    isBanker: false,
  }))

function time(work: () => unknown): number {
  work()
  const rounds = Array.from({ length: 9 }, () => {
    const start = performance.now()
    work()
    return performance.now() - start
  })
  return rounds.toSorted((a, b) => a - b)[4] ?? 0
}

export function benchRules(): Figure[] {
  // Around 5 the prizes of single bets lie on both sides of their ceilings, which is the hardest case.
  const prize = [1.5, 3, 4, 5, 6, 8, 30].map(odds =>
    time(() =>
      getMixPrize(
        'football',
        ticket(at => odds + at / 7),
        passTypes,
      ),
    ),
  )
  const count = time(() =>
    getMixZhuShu(
      'football',
      ticket(() => 2),
      passTypes,
    ),
  )
  return [
    { name: 'Counting the largest ticket', value: count, unit: 'ms', goal: 5 },
    { name: 'Its top prize', value: Math.max(...prize), unit: 'ms', goal: 50 },
  ]
}
