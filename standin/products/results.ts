import { standing, type Match } from '../world/matches'

/** The results of a match in the order of its odds. */
export const RESULTS = [
  { code: '3', name: '主胜' },
  { code: '1', name: '平局' },
  { code: '0', name: '客胜' },
] as const
export type Code = (typeof RESULTS)[number]['code']

/** The results by how likely they are, the likeliest first. */
export function byChance({ odds }: Match) {
  const prices = odds.SportteryNWDL.map(Number)
  const sum = prices.reduce((total, price) => total + 1 / price, 0)
  return RESULTS.map((result, at) => {
    const price = prices[at] ?? 1
    return { ...result, at, price, chance: 1 / price / sum }
  }).toSorted((a, b) => b.chance - a.chance)
}
export const likeliest = (match: Match): Code => byChance(match)[0]?.code ?? '3'

/** How a match has ended; nothing until it has. */
export function endOf(match: Match, now: Date): Code | undefined {
  const { phase, full } = standing(match, now)
  if (phase !== 'over') return undefined
  return full[0] > full[1] ? '3' : full[0] === full[1] ? '1' : '0'
}

/** In percent; nothing came off where there was nothing. */
export const percentOf = (part: number, all: number) => Math.round((part / (all || 1)) * 100)
