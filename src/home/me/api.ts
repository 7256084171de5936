import type { Entity, FeedItem, MatchNote } from '@/circle/entity'
import { PAGE_SIZE } from '@/circle/Timeline'
import { callPath, ofUser, source, user, type Params } from '@/shell/request'
import { session } from '@/shell/session'

type Numeric = number | string

const owner = () => ({ owner_id: session.userId, ...user() })

/** The league that the user knows best. */
export interface League {
  /** 1 Europe, 2 North and 3 South America, 4 Asia, 5 Oceania, 6 Africa. */
  continent_id: Numeric
  name: string
  /** "62%" */
  rate: string
}
export interface Profile {
  avatar?: string
  atteNum: Numeric
  fansNum: Numeric
  /** Above 0: an expert, and what in. */
  owner_level?: Numeric
  owner_desc?: string
  /** An empty list while there is none. */
  strongLeague: League | readonly never[]
  /** How he does compared with others. */
  scoreDesc?: string
}
/** None when the servers no longer know the user's token. */
export const getProfile = () =>
  callPath<Profile | undefined>('/user/member/info/', owner(), { fresh: true, read: ofUser })

/** One page of what the user has published, bought or shared. */
export const getOwnItems = (list: string, p: number, more: Params = {}) =>
  callPath<readonly FeedItem[]>(`/member/center/${list}`, {
    ...more,
    p,
    n: PAGE_SIZE,
    channelid: source().channelid,
    ...owner(),
  })

/** What others buy. */
export interface Popular {
  entity: Entity<MatchNote> & { create_time?: string }
  /** How the author's picks pay, and how many users he is better than. */
  return?: Numeric
  percent?: Numeric
}
export const getPopular = () =>
  callPath<readonly Popular[] | undefined>('/member/center/getmostpopularnote/', user(), { quiet: true })

/** The data products that the user has bought. */
export const getPurchases = () =>
  callPath<{ list?: readonly unknown[] }>('/jingcai/betting/mypurchased', user(), { fresh: true })
