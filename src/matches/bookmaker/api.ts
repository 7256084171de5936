import { sportIds, type Sport } from '@/rules/options'
import { list, number, one, text, type Many, type Maybe, type Raw, type Wire } from '@/shell/requests/read'
import { askMethod, askPath, channel, device } from '@/shell/requests/request'
import { readChanges, type ChangeWire } from './changes'

/** What is bet on: the result, the handicap, the total, or in basketball who wins. */
export const betKinds = { europe: 1, handicap: 2, total: 3, winner: 10 } as const
export type BetKind = keyof typeof betKinds

/** The odds of one bookmaker for one match. */
export interface Offer {
  sport: Sport
  kind: BetKind
  matchId: string
  providerId: string
  providerName: string
  /** Football. */
  league?: string
}

/** Names a count: the odds' time, which matches, and how they ended. */
export interface CountName {
  type: 'start' | 'end'
  range: Range
  value: 'home' | 'draw' | 'away' | 'all'
}
type Range = 'all' | 'top5' | 'local'

/** How matches ended that had the same odds; the servers spell the total so. */
type CountsWire = Wire<'home' | 'draw' | 'away' | 'feild'>
type SameOddsWire = Readonly<Partial<Record<Range, CountsWire>>> & { stat?: Wire<'home' | 'draw' | 'away'> }

const COUNTS = [
  ['home', 'home'],
  ['draw', 'draw'],
  ['away', 'away'],
  ['feild', 'all'],
] as const

function readSameOdds(it: SameOddsWire, type: CountName['type'], { kind, league = '' }: Offer) {
  const ranges = { all: '全部比赛', top5: '五大联赛', local: league }
  return {
    title: `${type === 'start' ? '初' : '终'}${kind === 'europe' ? '赔同赔' : '盘同水'}`,
    /** The odds themselves. */
    odds: [it.stat?.home, it.stat?.draw, it.stat?.away].map(text),
    rows: (Object.keys(ranges) as Range[]).map(range => ({
      name: ranges[range],
      counts: COUNTS.map(([field, value]) => ({
        text: text(it[range]?.[field]) || '-',
        /** What can be told of the matches behind it. */
        count: (number(it[range]?.[field]) ?? 0) > 0 ? ({ type, range, value } as const) : undefined,
      })),
    })),
  }
}
/** How matches ended for which the bookmaker had the same odds. */
export type SameOdds = ReturnType<typeof readSameOdds>

const readHistory = (
  info: {
    MatchTime?: Raw
    start_stat?: Maybe<SameOddsWire>
    end_stat?: Maybe<SameOddsWire>
    changeOdds?: Many<ChangeWire>
  },
  offer: Offer,
) => ({
  sameOdds:
    offer.sport === 'football'
      ? (['start', 'end'] as const).map(type =>
          readSameOdds(one(info[`${type}_stat`], it => it) ?? {}, type, offer),
        )
      : [],
  changes: readChanges(info.changeOdds, offer, text(info.MatchTime)),
})
export type OddsHistory = ReturnType<typeof readHistory>
export const getOddsHistory = (offer: Offer) =>
  askMethod(
    'mc.data.stat.getstat',
    {
      SportId: sportIds[offer.sport],
      MatchID: offer.matchId,
      LId: offer.providerId,
      bettingTypeId: betKinds[offer.kind],
      boundary: '1.00',
    },
    (info: Parameters<typeof readHistory>[0]) => readHistory(info, offer),
  )

const RESULTS = ['loss', 'draw', 'win'] as const
const readPastMatch = (
  it: Wire<'league_name' | 'match_date' | `${'home' | 'away'}_${'name' | 'score'}`>,
) => ({
  league: text(it.league_name),
  date: text(it.match_date),
  home: text(it.home_name),
  away: text(it.away_name),
  score: `${text(it.home_score)}:${text(it.away_score)}`,
  /** For the home side. */
  result: RESULTS[Math.sign((number(it.home_score) ?? 0) - (number(it.away_score) ?? 0)) + 1],
})
const readPastMatches = (info: { title?: Raw; match_list?: Many<Parameters<typeof readPastMatch>[0]> }) => ({
  title: text(info.title),
  matches: list(info.match_list, readPastMatch),
})
export type SameOddsMatches = ReturnType<typeof readPastMatches>
/** The past matches behind a count. */
export const getSameOddsMatches = ({ kind, matchId, providerId }: Offer, name: CountName) =>
  askPath(
    kind === 'europe' ? '/soccer/odds/history/' : '/soccer/ah/stat/',
    { match_id: matchId, provider_id: providerId, ...name, ...device(), ...channel() },
    readPastMatches,
  )
