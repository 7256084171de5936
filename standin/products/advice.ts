import { footballPlays } from '../../src/rules/options'
import { nearby, plays, resultFor } from '../matches/past'
import type { World } from '../world'
import type { Match } from '../world/matches'
import { byChance, percentOf, type Code } from './results'

/** The result that few expect, what it returns, and how much it is worth. */
export function coldOf(match: Match, { random }: World) {
  const chance = random.part(`mervane/${match.id}`)
  const [, second, last] = byChance(match)
  const { name = '平局', code = '1', price = 3 } = (chance.chance(0.7) ? second : last) ?? {}
  const worth = Math.min(price * chance.between(0.6, 1.6), 9.9)
  return { name, code, price, worth, isChoice: worth > 5 }
}

/** The one result to bet on, and how much speaks for it, up to a hundred. */
export function pickOf(match: Match, { random }: World) {
  const chance = random.part(`tuscal/${match.id}`)
  const [best] = byChance(match)
  const { code = '3', name = '主胜', chance: likely = 0.5 } = best ?? {}
  return {
    code,
    name,
    team: (code === '0' ? match.away : match.home).name,
    index: Math.min(98, Math.round(100 * likely * chance.between(1.05, 1.35))),
    followers: Math.min(0.96, likely * chance.between(0.8, 1.3)),
  }
}

/** The scores that fit a result, the likeliest first. */
export function scoresFor({ odds }: Match, code: Code) {
  const signs = { 3: 1, 1: 0, 0: -1 }
  return footballPlays.SportteryScore.options
    .map(({ label }, at) => ({
      label,
      price: Number(odds.SportteryScore[at]),
      goals: label.split(':').map(Number),
    }))
    .filter(({ goals: [home, away = NaN] }) => Math.sign(Number(home) - away) === signs[code])
    .toSorted((a, b) => a.price - b.price)
    .map(({ label }) => label)
}

/** How far back streaks are looked for, in matches of a team. */
const MEMORY = 40
export const ENDS = { 3: '胜', 1: '平', 0: '负' } as const
/** The longer of the two sides' streaks, and what came after the same ones before. */
export function streakOf(match: Match, world: World) {
  const [home, away] = (['home', 'away'] as const).map(side => {
    const team = match[side]
    const results = nearby(world, match, plays(team), MEMORY).map(past => resultFor(team, past))
    const [last = 3] = results
    const other = results.findIndex(result => result !== last)
    const length = other < 0 ? results.length : other
    // The newest stand first: what follows a streak stands before it.
    const after = results.filter(
      (_, at) =>
        at < results.length - length &&
        results.slice(at + 1, at + 1 + length).every(result => result === last),
    )
    const counts = ([3, 1, 0] as const).map(code => after.filter(result => result === code).length)
    const ends = percentOf(after.filter(result => result !== last).length, after.length)
    return { side: side === 'home' ? '主队' : '客队', length, last, counts, ends, isKnown: after.length > 0 }
  })
  const found = home && away && (home.length >= away.length ? home : away)
  return found && found.length > 2 && found.isKnown ? found : undefined
}

/** The results that a match may have: one, where that is likely enough, else two. */
export const forecastOf = (match: Match, type: string) =>
  byChance(match)
    .slice(0, (byChance(match)[0]?.chance ?? 0) > (type === 'pelvoss' ? 0.68 : 0.62) ? 1 : 2)
    .map(({ code }) => code)
