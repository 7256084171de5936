/*
 * Checks what has to hold across the whole world, whatever chance has made of it. Each test builds
 * worlds at fixed moments in China's time, so that a run doesn't depend on the day or the machine,
 * and compares what matches, draws and tables say about them.
 */
import { expect, test } from 'vitest'
import { World } from '.'
import { standing } from './matches'

const HOUR = 3600_000

test('At any hour of a week there is something to bet on and something to watch', () => {
  const monday = Date.parse('2026-12-28T00:05:00+08:00')
  // Steps of 5 hours make 34 worlds. As 5 and 24 have no common factor, they reach every hour of
  // the clock: 00:05, 05:05 and so on to 20:05, then 01:05.
  for (let hour = 0; hour < 7 * 24; hour += 5) {
    const world = new World({ now: new Date(monday + hour * HOUR) })
    const { matches, pools, draws, now } = world
    expect(matches.onSale().length).toBeGreaterThan(80)
    expect(matches.basketballOnSale().length).toBeGreaterThan(10)
    expect(pools.coming(3).map(pool => pool.matches.length)).toEqual([14, 14, 14])
    expect(draws.current('SSQ').closes > now).toBe(true)
    expect(draws.past('GDSYY', 30)).toHaveLength(30)
    // Just after midnight a match that is still running may belong to yesterday.
    const today = [matches.day(-1), matches.day()].flatMap(day => matches.on(day))
    expect(today.some(match => ['first', 'break', 'second'].includes(standing(match, now).phase))).toBe(true)
  }
}, 30_000)

test('A match is the same one tomorrow, and is found by its numbers', () => {
  const today = new World({ now: new Date('2026-12-28T20:00:00+08:00') })
  const tomorrow = new World({ now: new Date('2026-12-29T20:00:00+08:00') })
  const [match] = today.matches.onSale()
  expect(tomorrow.matches.byId(match?.id)).toEqual(match)
  expect(today.matches.byOrder(match?.order ?? '')).toBe(match)
})

test('The odds of every play give back what the payout promises', () => {
  const [match] = new World({ now: new Date('2026-12-28T20:00:00+08:00') }).matches.onSale()
  for (const odds of Object.values(match?.odds ?? {})) {
    // Two equal prices of 1.78 give 2 / 1.78 = 1.124, and 1 / 1.124 is 0.89. One digit of
    // precision allows a deviation of 0.05 for rounded prices.
    const chances = odds.map(price => 1 / Number(price)).reduce((sum, chance) => sum + chance)
    expect(1 / chances).toBeCloseTo(0.89, 1)
  }
})

test('A league plays whole rounds: nobody twice in a week, and everybody is in the table by what he has won', () => {
  const { matches, tables } = new World({ now: new Date('2026-12-28T20:00:00+08:00') })
  const teams = [0, 1, 2, 3, 4, 5, 6]
    .flatMap(day => matches.on(matches.day(day)))
    .flatMap(({ home, away }) => [home, away])
  // Teams are compared as objects, so namesakes wouldn't count as one.
  expect(new Set(teams).size).toBe(teams.length)
  expect(teams).toHaveLength(matches.leagues.flatMap(league => league.teams).length)
  for (const league of [...matches.leagues, ...matches.basketballLeagues]) {
    const table = tables.of(league)
    const sum = (name: 'won' | 'lost' | 'scored' | 'conceded') =>
      table.reduce((total, row) => total + row[name], 0)
    // One team's win or goal is another's loss or goal conceded, so the sums agree only if each
    // match counts for both sides.
    expect([sum('won'), sum('scored')]).toEqual([sum('lost'), sum('conceded')])
    // This holds for a league in halves too: the best of all is the first of its own half.
    expect(table[0]?.team.rank).toBe(1)
  }
})

test('排列3 is drawn as the first digits of 排列5', () => {
  const { draws } = new World({ now: new Date('2026-12-28T21:00:00+08:00') })
  const digits = (lottery: 'P3' | 'P5') =>
    draws.past(lottery, 9).map(({ no, zones }) => [no, zones[0]?.slice(0, 3)])
  expect(digits('P3')).toEqual(digits('P5'))
})
