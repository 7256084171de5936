import { readShared } from '@/posts/shared'
import { readProfile } from '../api'
import { askPath, bare, envelope, user } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { list, one, text, type Many, type Maybe, type Wire, type WireOf } from '@/shell/requests/read'

/** The user as others see him; none when the servers no longer know his token. */
export const getOwnProfile = () =>
  askPath(
    '/user/member/info/',
    { owner_id: session.userId, ...user() },
    (it: WireOf<typeof readProfile> & Wire<'error'>) => (it.error ? null : readProfile(it)),
    { fresh: true, unwrap: body => (isStranger(body) ? bare(body) : envelope(body)) },
  )
const isStranger = (body: unknown) => Boolean((body as Wire<'error'> | null)?.error)

/** What others buy: how its author's picks pay, and how many users he is better than. */
function readPopular(it: Wire<'return' | 'percent'> & { entity?: Maybe<WireOf<typeof readShared>> }) {
  const shared = one(it.entity, readShared)
  return (
    shared && {
      shared,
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
