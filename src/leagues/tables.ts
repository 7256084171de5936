/*
 * Turns loaded standings into tables of plain cells, for leagues and for basketball conferences.
 * For a league, one list of columns per kind yields both the heads and the cells, so the two can't
 * drift apart. The legend is gathered separately from the same groups, and its colours come from
 * the same lookup as those of the rows.
 */
import { worth } from '@/matches/figures'
import { PLAYOFFS } from '@/matches/basket/league/tables'
import { zoneColour } from '@/matches/competition/zones'
import type { Standing } from '@/matches/pieces/Standings.vue'
import type { TableKind, TableRow } from './api'
import type { ConferencesTab } from './ConferencesTab'
import type { Group } from './TableTab'

export interface Table {
  title: string
  rows: readonly Standing[]
}

/** What a club is worth: "€12.34亿", cut off where it gets long. */
export const clubValue = (value: number) => `€${worth(value)}`

interface Column {
  head: string
  cell: (row: TableRow) => string
}
const played: Column = { head: '已赛', cell: row => row.played }
const points: Column = { head: '积分', cell: row => row.points }
const counts: readonly Column[] = [
  { head: '胜', cell: row => row.won },
  { head: '平', cell: row => row.drawn },
  { head: '负', cell: row => row.lost },
  { head: '进', cell: row => row.scored },
  { head: '失', cell: row => row.conceded },
  points,
]
/**
 * The order here is the order on screen. `recent` goes without the matches played.
 */
const columns: Readonly<Record<TableKind, readonly Column[]>> = {
  '': [
    { head: '身价', cell: row => clubValue(row.value) },
    played,
    { head: '胜/平/负', cell: row => `${row.won}/${row.drawn}/${row.lost}` },
    { head: '进/失', cell: row => `${row.scored}/${row.conceded}` },
    points,
  ],
  home: [played, ...counts],
  away: [played, ...counts],
  recent: counts,
}
export const headsOf = (kind: TableKind) => columns[kind].map(({ head }) => head)

/**
 * `kind` must be the one that `groups` were loaded for, as `TableTab` keeps them together. Only
 * the table of all matches colours its rows by zone.
 */
export const tablesOf = (kind: TableKind, groups: readonly Group[]): Table[] =>
  groups.map(({ name, rows }) => ({
    title: name,
    rows: rows.map(row => ({
      place: row.place,
      team: row.team,
      colour: kind === '' ? zoneColour(row.zone) : undefined,
      cells: columns[kind].map(({ cell }) => cell(row)),
    })),
  }))

/** What the colours stand for, in the order in which they come up. */
export function zonesOf(groups: readonly Group[]) {
  // Setting a key again keeps its place in the map but replaces the name. Rows without a zone stay
  // out of the legend.
  const names = new Map<string, string>()
  for (const { zone, zoneName } of groups.flatMap(({ rows }) => rows)) if (zone) names.set(zone, zoneName)
  return [...names].map(([colour, name]) => ({ name, colour: zoneColour(colour) }))
}

const CONFERENCES: Readonly<Record<string, string>> = { east: '东部', west: '西部' }
export const conferenceHeads = ['胜', '负', '胜差', '得分', '失分', '篮板']

/**
 * Places are counted from the order of the rows, so these must come best first. The cells match
 * `conferenceHeads` by position alone: change both together. A table named neither "east" nor
 * "west" gets an empty title.
 */
export const conferencesOf = (tables: ConferencesTab['tables']): Table[] =>
  tables.map(({ name, rows }) => ({
    title: CONFERENCES[name] ?? '',
    rows: rows.map((row, at) => ({
      place: at + 1,
      team: row.team,
      colour: at < PLAYOFFS ? '#319af4' : undefined,
      cells: [row.won, row.lost, row.behind, row.scored, row.conceded, row.rebounds],
    })),
  }))
