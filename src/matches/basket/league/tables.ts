import type { BasketRow, BasketTables } from '../api'
import { filled } from '@/matches/figures'

/** The first so many of a conference go on to the playoffs. */
export const PLAYOFFS = 8

/** What it takes to overtake the team above, or for those behind the playoffs to get there. */
export function chase(rows: readonly BasketRow[], at: number): string | undefined {
  const row = rows[at]
  if (!row || at === 0) return undefined
  const target = rows[Number(row.positionTotal) > PLAYOFFS + 1 ? PLAYOFFS - 1 : at - 1]
  const games = Math.round(Number(row.gb ?? 0) - Number(target?.gb ?? 0) + 0.5)
  const aim = at < PLAYOFFS ? `排名可以超越${target?.name}` : '可以进入季后赛'
  return (
    `排名第${row.positionTotal}的${row.name}，需要连胜${games}场，` +
    `同时排名第${target?.positionTotal}的${target?.name}需要连输${games}场，${row.name}${aim}`
  )
}

export interface RankTable {
  title: string
  note: string
  rows: readonly BasketRow[]
  isConference: boolean
}
const CONFERENCES = [
  { key: 'east', title: '东部排名', note: '东部前8名将进入季后赛' },
  { key: 'west', title: '西部排名', note: '西部前8名将进入季后赛' },
] as const

/** The conferences or, of a cup, the group. */
export function tablesOf({ rank, rank_desc = '' }: BasketTables): RankTable[] {
  const lists = filled(rank)
  const conferences = CONFERENCES.flatMap(({ key, title, note }) => {
    const rows = lists?.[key]
    return rows?.length ? { title, note: rank_desc || note, rows, isConference: true } : []
  })
  if (conferences.length || !lists?.cup) return conferences
  return [{ title: '小组赛排名', note: rank_desc, rows: lists.cup, isConference: false }]
}
