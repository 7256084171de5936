import type { Recommended } from './api'

const NUMERALS = [...'一二三四五六七八九十']
/** "三" for the third prize. */
export const levelName = (level: string) => NUMERALS[Number(level) - 1] ?? level

/** The best prize that a line has won so far, and how often. */
export function bestPrize({ detail = {} }: Recommended) {
  const [level, prize] = Object.entries(detail).find(([, prize]) => Number(prize.history_hit) > 0) ?? []
  return level === undefined ? undefined : { level: levelName(level), times: Number(prize?.history_hit) }
}
