import { levelName } from '@/rules/levels'
import type { Recommended } from '@/trends/api'

/** A jackpot in whole hundreds of millions, and a smaller one with one decimal: "12亿元", "0.8亿元". */
export function poolText(pool: number | undefined) {
  if (pool === undefined) return '--'
  const amount = pool / 1e8
  return `${amount > 1 ? Math.trunc(amount) : amount.toFixed(1)}亿元`
}

/** What a line has won so far, in a few words. */
export const winsOf = ({ wins, best }: Pick<Recommended, 'wins' | 'best'>) =>
  `本号历史中奖${wins || ''}次${best ? `,最高中过${levelName(best)}` : ''}`

/** The same level by level. */
export const winsByLevel = ({ levels }: Pick<Recommended, 'levels'>) =>
  levels.map(({ level, times }) => `${levelName(level)}： 中${times}次`)
