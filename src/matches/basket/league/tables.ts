import type { Row } from './api'

/** The first so many of a conference go on to the playoffs. */
export const PLAYOFFS = 8

/** What it takes to overtake the team above, or for those behind the playoffs to get there. */
export function chase(
  rows: readonly Pick<Row, 'place' | 'name' | 'behind'>[],
  at: number,
): string | undefined {
  const row = rows[at]
  if (!row || at === 0) return undefined
  const target = rows[row.place > PLAYOFFS + 1 ? PLAYOFFS - 1 : at - 1]
  const games = Math.round(row.behind - (target?.behind ?? 0) + 0.5)
  const aim = at < PLAYOFFS ? `排名可以超越${target?.name}` : '可以进入季后赛'
  return (
    `排名第${row.place}的${row.name}，需要连胜${games}场，` +
    `同时排名第${target?.place}的${target?.name}需要连输${games}场，${row.name}${aim}`
  )
}
