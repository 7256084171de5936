import { sportIds, type Sport } from '@/rules/options'
import { callMethod, callPath, channel, device } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'
import type { ByResult, Filled } from '../api'

/** What is bet on: the result, the handicap, the total, or in basketball who wins. */
export const betKinds = { europe: 1, handicap: 2, total: 3, winner: 10 } as const
export type BetKind = keyof typeof betKinds

/** The odds of one bookmaker for one match. */
export interface Offer {
  sport: Sport
  kind: BetKind
  matchId: string
  providerId: Numeric
  providerName: string
  /** Football. */
  league?: string
}

type Value = 'home' | 'draw' | 'away' | 'over' | 'under'
type Values<T> = Readonly<Partial<Record<Value, T>>>
export interface OddsChange {
  odds: Values<Numeric>
  /** None for the first odds; 0 rose, 1 stayed, anything else fell. */
  change?: Values<Numeric>
  handicap_cn?: string
  boundary?: Numeric
  update_time: string
}
/** How matches ended that had the same odds; the servers spell the total so. */
export type Counts = ByResult & { feild: Numeric }
export type Range = 'all' | 'top5' | 'local'
export interface SameOdds extends Readonly<Partial<Record<Range, Counts>>> {
  stat?: Partial<ByResult>
}
export interface OddsHistory {
  MatchTime?: string
  start_stat?: SameOdds
  end_stat?: SameOdds
  changeOdds?: readonly OddsChange[]
}
export const getOddsHistory = ({ sport, kind, matchId, providerId }: Offer) =>
  callMethod<OddsHistory>('mc.data.stat.getstat', {
    SportId: sportIds[sport],
    MatchID: matchId,
    LId: providerId,
    bettingTypeId: betKinds[kind],
    boundary: '1.00',
  })

/** Names a count: the odds' time, which matches, and how they ended. */
export interface CountName {
  type: 'start' | 'end'
  range: Range
  value: 'home' | 'draw' | 'away' | 'all'
}
export interface SameOddsMatches {
  title: string
  match_list?: readonly {
    league_name: string
    match_date: string
    home_name: string
    home_score: Numeric
    away_score: Numeric
    away_name: string
  }[]
}
export const getSameOddsMatches = ({ kind, matchId, providerId }: Offer, name: CountName) =>
  callPath<Filled<SameOddsMatches>>(kind === 'europe' ? '/soccer/odds/history/' : '/soccer/ah/stat/', {
    match_id: matchId,
    provider_id: providerId,
    ...name,
    ...device(),
    ...channel(),
  })
