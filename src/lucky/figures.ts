import type { Numeric } from '@/shell/requests/values'
import type { Recommended } from '@/trends/api'
import { levelName } from '@/trends/levels'

/** A jackpot in whole hundreds of millions, and a smaller one with one decimal: "12亿元", "0.8亿元". */
export function poolText(pool: Numeric) {
  const amount = Number(pool) / 1e8
  return `${amount > 1 ? Math.trunc(amount) : amount.toFixed(1)}亿元`
}

/** What a line has won so far, in a few words. */
export const winsOf = ({ totalHit, maxHit }: Recommended) =>
  `本号历史中奖${Number(totalHit) || ''}次${maxHit ? `,最高中过${levelName(String(maxHit))}等奖` : ''}`

/** The same level by level. */
export const winsByLevel = ({ detail = {} }: Recommended) =>
  Object.entries(detail)
    .filter(([, { history_hit }]) => Number(history_hit) > 0)
    .map(([level, { history_hit }]) => `${levelName(level)}等奖： 中${history_hit}次`)
