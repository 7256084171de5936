import { readShared } from '@/posts/shared'
import type { Profile } from '../api'
import { askPath, callPath, ofUser, user } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { list, one, text, type Many, type Maybe, type Wire, type WireOf } from '@/shell/requests/read'

/** The user as others see him; none when the servers no longer know his token. */
export const getOwnProfile = () =>
  callPath<Profile | undefined>(
    '/user/member/info/',
    { owner_id: session.userId, ...user() },
    { fresh: true, unwrap: ofUser },
  )

/** What others buy: how its author's picks pay, and how many users he is better than. */
function readPopular(
  it: Wire<'return' | 'percent'> & { entity?: Maybe<WireOf<typeof readShared> & Wire<'create_time'>> },
) {
  const shared = one(it.entity, readShared)
  return (
    shared && {
      shared,
      time: text(one(it.entity, ({ create_time }) => create_time)),
      gain: text(it.return) || '-',
      rank: text(it.percent) || '-',
    }
  )
}
export type Popular = Exclude<ReturnType<typeof readPopular>, undefined>
export const getPopular = () =>
  askPath(
    '/member/center/getmostpopularnote/',
    user(),
    (it: Many<WireOf<typeof readPopular>>) => list(it, readPopular),
    { quiet: true },
  )
