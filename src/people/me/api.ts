import type { Entity, MatchNote } from '@/posts/entity'
import type { Profile } from '../api'
import { callPath, ofUser, user } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import type { Numeric } from '@/shell/requests/values'

/** The user as others see him; none when the servers no longer know his token. */
export const getOwnProfile = () =>
  callPath<Profile | undefined>(
    '/user/member/info/',
    { owner_id: session.userId, ...user() },
    { fresh: true, unwrap: ofUser },
  )

/** What others buy. */
export interface Popular {
  entity: Entity<MatchNote> & { create_time?: string }
  /** How the author's picks pay, and how many users he is better than. */
  return?: Numeric
  percent?: Numeric
}
export const getPopular = () =>
  callPath<readonly Popular[] | undefined>('/member/center/getmostpopularnote/', user(), { quiet: true })
