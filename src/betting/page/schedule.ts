import { markRaw } from 'vue'
import { sportIds, type SportsOption, type SportsPlay } from '@/rules/options'
import { byName, flag, list, number, text, type Many, type Raw, type Wire } from '@/shell/requests/read'
import type { Fold } from '@/ui/lists/FoldList.vue'
import type { ReferenceMatch } from './api'
import type { BetMatch, Day, Team } from './match'

// ---- what the servers write ----

type Named<T> = Readonly<Record<string, T>>
/** Odds by position, from a list or from a record whose keys are positions. */
export type OddsWire = readonly Raw[] | Named<Raw> | '' | null | undefined
type TableWire = Named<OddsWire>

export interface MatchWire extends Wire<
  | 'MatchID'
  | 'MatchOrder'
  | 'MatchOrderCn'
  | 'BetDate'
  | 'BetTime'
  | 'EnableBuy'
  | 'BetStatus'
  | 'LeagueName'
  | 'LeagueCnName'
  | 'BgColor'
  | 'HomeName'
  | 'AwayName'
  | 'HomeGoals'
  | 'AwayGoals'
  | 'homeRank'
  | 'homeRankLeague'
  | 'awayRank'
  | 'awayRankLeague'
  | 'homerank'
  | 'awayrank'
  | 'HandicapNumber'
  | 'sport_id'
  | 'sportCn'
> {
  /** The plays that are on sale for it: 1. */
  readonly Marketing?: Named<Raw> | '' | null
  /** The plays that can be bet on it alone: `single` is "1". */
  readonly PassTypeList?: Named<Wire<'single'> | null> | '' | null
}

export interface ScheduleWire {
  readonly schedule?:
    | (Wire<'LotteryNo' | 'EndTime' | 'SingleEndTime' | 'Status'> & {
        readonly Matches?: Many<MatchWire>
        readonly EndMatchNum?: Named<Raw> | '' | null
        readonly leagues?: Many<Wire<'Name' | 'Num'>>
      })
    | null
  /** By `MatchOrder`; for pages with several plays a table of such tables. */
  readonly odds?: TableWire | Named<TableWire> | '' | null
  /** Win, draw and loss, by `MatchID`. */
  readonly odds99?: TableWire | '' | null
}

// ---- what the app makes of it ----

/** A list of matches as it was loaded, with all that was told of it. Another load makes another one. */
export interface Listing {
  /** The betting day or the issue. */
  readonly no: string
  readonly days: readonly Day[]
  /** The ids of all matches that were told of, joined by ",". */
  readonly matchIds: string
  /** How many matches of a day are over, by its date. */
  readonly ended: Readonly<Partial<Record<string, number>>>
  /** How many matches the leagues have, where that is told. */
  readonly leagues: readonly { readonly name: string; readonly count: number }[]
  /** Until when an issue can be bet, the same as the lottery says it, and whether it is on sale yet. */
  readonly ends: string
  readonly endsInWords: string
  readonly isOnSale: boolean
  /** Nothing is sold now; in place of the days there are these matches to read about, if there are any. */
  readonly closed?: readonly Fold<ReferenceMatch>[]
}

export const NOTHING: Listing = {
  no: '',
  days: [],
  matchIds: '',
  ended: {},
  leagues: [],
  ends: '',
  endsInWords: '',
  isOnSale: false,
}

/** What a page lists of its schedule, and how. */
export interface Reading {
  /** Their options are looked for in the odds. */
  readonly plays: readonly SportsPlay[]
  /** Whether the page shows this match. */
  readonly lists: (match: BetMatch) => boolean
  /** What the matches under one header have in common; without it there is one list. */
  readonly groups?: 'date' | 'weekday'
  /** Only a match that has a number opens a day. */
  readonly needsNumber?: boolean
  /** Its betting day is called as it was asked for, whatever the schedule calls it. */
  readonly keepsName?: boolean
  /** Matches stand in the order in which their sales end, and days in that of the calendar. */
  readonly sorts?: boolean
  /** The name by which this schedule knows a league, where a match has two. */
  readonly league?: 'LeagueName' | 'LeagueCnName'
  /** What is told of a match in a way of its own. */
  readonly read?: (match: MatchWire, info: ScheduleWire) => Partial<BetMatch>
}

const ON_SALE = 2

/** Without a schedule there is nothing to show, not even that there are no matches. */
export function readListing(info: ScheduleWire, asked: string, reading: Reading): Listing | undefined {
  const { schedule } = info
  if (!schedule) return undefined
  const matches = list(schedule.Matches, match => ({
    ...readMatch(match, info, reading),
    ...reading.read?.(match, info),
  }))
  return markRaw({
    no: (!reading.keepsName && text(schedule.LotteryNo)) || asked,
    days: readDays(matches, reading),
    matchIds: matches.map(({ id }) => id).join(','),
    ended: byName(schedule.EndMatchNum, count => number(count) ?? 0),
    leagues: list(schedule.leagues, ({ Name, Num }) => ({ name: text(Name), count: number(Num) ?? 0 })),
    ends: text(schedule.EndTime),
    endsInWords: text(schedule.SingleEndTime),
    isOnSale: number(schedule.Status) === ON_SALE,
  })
}

function readMatch(
  it: MatchWire,
  info: ScheduleWire,
  { plays, league: known = 'LeagueCnName' }: Reading,
): BetMatch {
  const order = text(it.MatchOrder)
  const numbered = text(it.MatchOrderCn)
  const league = text(it[known]) || text(it.LeagueName)
  const side = (name: Raw, rank: Raw, rankedIn: Raw): Team => ({
    name: text(name),
    rank: text(rank),
    rankedIn: text(rankedIn) === league ? '' : text(rankedIn),
  })
  const goals = [number(it.HomeGoals), number(it.AwayGoals)]
  return {
    id: text(it.MatchID),
    order,
    number: numbered.slice(2) || order,
    weekday: numbered.slice(0, 2),
    date: text(it.BetDate),
    closes: text(it.BetTime),
    sale: readSale(it),
    league: { name: league, colour: text(it.BgColor) },
    home: side(it.HomeName, it.homeRank ?? it.homerank, it.homeRankLeague),
    away: side(it.AwayName, it.awayRank ?? it.awayrank, it.awayRankLeague),
    score: goals.every(count => count !== undefined && count >= 0) ? goals.join(' : ') : '',
    sport: {
      name: text(it.sportCn),
      known: (['football', 'basketball'] as const).find(sport => sportIds[sport] === number(it.sport_id)),
    },
    handicap: text(it.HandicapNumber),
    plays: byName(it.Marketing, flag),
    singles: byName(it.PassTypeList, told => number(told?.single) === 1),
    odds: readOdds(order, info, plays),
    reference: Object.values((info.odds99 || {})[text(it.MatchID)] || []).map(text),
  }
}

const readSale = ({ EnableBuy, BetStatus }: MatchWire): BetMatch['sale'] =>
  EnableBuy === 'N' ? 'stopped' : EnableBuy !== 'Y' ? 'none' : BetStatus === 'Active' ? 'active' : 'announced'

/** The odds of one match in one play; `play` isn't asked for where the page has no other. */
export function oddsEntry({ odds }: ScheduleWire, order: string, play?: string): OddsWire {
  const table = play === undefined ? odds : (odds as Named<TableWire> | undefined)?.[play]
  return (table as TableWire | undefined)?.[order]
}

function readOdds(order: string, info: ScheduleWire, plays: readonly SportsPlay[]) {
  return Object.fromEntries(
    plays.flatMap(({ type, options }) =>
      byCode(oddsEntry(info, order, plays.length > 1 ? type : undefined), options),
    ),
  )
}
/** Positions come as a list's, or as keys such as "7+". */
const byCode = (entry: OddsWire, options: readonly SportsOption[]) =>
  Object.entries(entry || []).flatMap(([position, value]) => {
    const option = options[parseInt(position, 10)]
    return option ? [[option.code, text(value)] as const] : []
  })

// ---- the days ----

const bySale = (one: BetMatch, other: BetMatch) =>
  one.closes.localeCompare(other.closes) || Number(one.order) - Number(other.order)

/** The matches that the page shows, in the order of the schedule unless it `sorts` them; no day is empty. */
function readDays(
  matches: readonly BetMatch[],
  { lists, groups, needsNumber, sorts }: Reading,
): readonly Day[] {
  const days = new Map<string, BetMatch[]>()
  for (const match of matches) {
    const key = groups ? match[groups] : ''
    days.set(key, [...(days.get(key) ?? []), match])
  }
  const found = sorts
    ? [...days].toSorted(([, [a]], [, [b]]) => dateOf(a).localeCompare(dateOf(b)))
    : [...days]
  return found.flatMap(([key, all]) => {
    const label = all.find(({ weekday }) => weekday)?.weekday ?? ''
    const listed = all.filter(match => match.order && lists(match))
    const rows = sorts ? listed.toSorted(bySale) : listed
    return rows.length === 0 || (needsNumber && !label)
      ? []
      : { key, label, note: dateOf(rows[0]).slice(5), rows }
  })
}
const dateOf = (match: BetMatch | undefined) => match?.date ?? ''
