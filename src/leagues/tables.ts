import { filled, worth } from '@/matches/figures'
import { PLAYOFFS } from '@/matches/basket/league/tables'
import { zoneColour } from '@/matches/competition/zones'
import type { Standing } from '@/matches/pieces/Standings.vue'
import type { ConferenceRow, TableKind, TableRow, Tables } from './api'

export interface Table {
  title: string
  rows: readonly Standing[]
}

/** What a club is worth: "€12.34亿", cut off where it gets long. */
export const clubValue = (value: TableRow['teamPrice']) => `€${worth(value)}`

interface Column {
  head: string
  cell: (row: TableRow) => Standing['cells'][number]
}
const played: Column = { head: '已赛', cell: row => row.matchesTotal }
const points: Column = { head: '积分', cell: row => row.pointsTotal }
const counts: readonly Column[] = [
  { head: '胜', cell: row => row.winTotal },
  { head: '平', cell: row => row.drawTotal },
  { head: '负', cell: row => row.lossTotal },
  { head: '进', cell: row => row.goalsFor },
  { head: '失', cell: row => row.goalsAgainst },
  points,
]
const columns: Readonly<Record<TableKind, readonly Column[]>> = {
  '': [
    { head: '身价', cell: row => clubValue(row.teamPrice) },
    played,
    { head: '胜/平/负', cell: row => `${row.winTotal}/${row.drawTotal}/${row.lossTotal}` },
    { head: '进/失', cell: row => `${row.goalsFor}/${row.goalsAgainst}` },
    points,
  ],
  home: [played, ...counts],
  away: [played, ...counts],
  recent: counts,
}
export const headsOf = (kind: TableKind) => columns[kind].map(({ head }) => head)

/** The table of each group; of a league there is one. */
export const tablesOf = (kind: TableKind, groups: Tables['groupRanks']): Table[] =>
  Object.entries(filled(groups) ?? {}).map(([title, rows]) => ({
    title,
    rows: rows.map(row => ({
      place: row.positionTotal,
      team: row.participateName,
      colour: kind === '' ? zoneColour(row.promotionColor) : undefined,
      cells: columns[kind].map(({ cell }) => cell(row)),
    })),
  }))

/** What the colours stand for, in the order in which they come up. */
export function zonesOf(groups: Tables['groupRanks']) {
  const names = new Map<string, string>()
  for (const { promotionColor, colorName = '' } of Object.values(filled(groups) ?? {}).flat())
    if (promotionColor) names.set(promotionColor, colorName)
  return [...names].map(([colour, name]) => ({ name, colour: zoneColour(colour) }))
}

const CONFERENCES: Readonly<Record<string, string>> = { east: '东部', west: '西部' }
export const conferenceHeads = ['胜', '负', '胜差', '得分', '失分', '篮板']

export const conferencesOf = (tables: Readonly<Record<string, readonly ConferenceRow[]>>): Table[] =>
  Object.entries(tables).map(([key, rows]) => ({
    title: CONFERENCES[key] ?? '',
    rows: rows.map((row, at) => ({
      place: at + 1,
      team: row.name,
      colour: at < PLAYOFFS ? '#319af4' : undefined,
      cells: [row.winTotal, row.loseTotal, row.gb, row.avgPointsWin, row.avgPointsLose, row.rebsPg],
    })),
  }))
