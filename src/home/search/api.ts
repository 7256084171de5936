import { callPath, channel, user } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'

export interface FoundUser {
  user_id: Numeric
  user_name: string
  user_avatar?: string
  /** Above 0: verified. */
  user_level?: Numeric
  /** How many he follows, and how many follow him. */
  atte_num: Numeric
  fans_num: Numeric
  is_atten: Numeric
}
export interface FoundMatch {
  match_id: Numeric
  /** 1 football, anything else basketball. */
  sport_id: Numeric
  league_name: string
  color?: string
  home_name: string
  away_name: string
  /** Below 0: there is no score yet. */
  home_goal: Numeric
  away_goal: Numeric
  match_time: string
}
export interface FoundGroup {
  id: Numeric
  name: string
  logo?: string
  count_member: Numeric
  /** What the user is there: -2 has applied, -1 and 0 nothing, above 0 a member. */
  role: Numeric
}
export interface FoundStore {
  id: Numeric
  station_name: string
  icon?: string
  /** Up to 5 stars. */
  rank: Numeric
}

/** What a search finds, by the servers' names for it. */
export interface Hits {
  usr: FoundUser
  mch: FoundMatch
  grp: FoundGroup
  shp: FoundStore
}
export type HitKind = keyof Hits
export type Found = { readonly [K in HitKind]?: readonly Hits[K][] }

/** Three of each kind, or a page of one kind. The servers decode the word twice. */
export const search = (word: string, type: HitKind | '' = '', p = 1) =>
  callPath<Found>('/search/home/result/', {
    wd: encodeURI(word),
    type,
    p,
    ...channel(),
    ...user(),
  })
