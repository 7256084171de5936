import { markRaw } from 'vue'
import type { SportsOption } from '@/rules/options'
import type { OddsEntry, OddsTable, ScheduleInfo } from './api'
import type { BetMatch, Day, ScheduleMatch } from './match'
import type { BetPlay } from './play'

/** The matches that a page shows, by betting day or all in one, in the order of the schedule. */
export function readDays(info: ScheduleInfo, play: BetPlay): readonly Day[] {
  const { Matches } = info.schedule
  const dayOf = ({ BetDate }: ScheduleMatch) => (play.list ? '' : BetDate)
  const days = new Map<string, Day & { rows: BetMatch[] }>()
  for (const match of Matches) {
    const { MatchOrderCn } = match
    const key = dayOf(match)
    if (days.has(key) || (play.needsNumber && !MatchOrderCn)) continue
    days.set(key, { key, label: MatchOrderCn?.slice(0, 2) ?? '', note: key.slice(5), rows: [] })
  }
  for (const match of Matches) {
    if (!match.MatchOrder || !play.lists(match)) continue
    days.get(dayOf(match))?.rows.push({
      ...match,
      LeagueName: match.LeagueCnName ?? match.LeagueName,
      odds: readOdds(match, info, play),
      reference: info.odds99?.[match.MatchID] ?? [],
      ...play.read?.(match, info),
    })
  }
  return markRaw([...days.values()].filter(({ rows }) => rows.length > 0))
}

function readOdds({ MatchOrder }: ScheduleMatch, { odds }: ScheduleInfo, { plays }: BetPlay) {
  const tables = plays.length > 1 ? odds : { [plays[0]?.type ?? '']: odds }
  return Object.fromEntries(
    plays.flatMap(({ type, options }) => {
      const table = tables?.[type] as OddsTable | undefined
      return byCode(table?.[MatchOrder] ?? [], options)
    }),
  )
}

/** Positions come as a list's, or as keys such as "7+". */
const byCode = (entry: OddsEntry, options: readonly SportsOption[]) =>
  Object.entries(entry).flatMap(([position, value]) => {
    const option = options[parseInt(position, 10)]
    return option ? [[option.code, String(value)] as const] : []
  })
