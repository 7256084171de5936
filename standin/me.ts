/*
 * Answers the requests of the user's own pages: his profile, what he published, bought or wagered,
 * and one popular paid note. The lists are filtered from the community of the request's world and
 * then go through `listed`, which cuts out the page asked for and turns items into feed records.
 * `own` builds such a handler from a filter, so the table at the end either uses it directly or
 * calls it once the filter has read the request's parameters.
 */
import type { getPopular } from '../src/people/me/api'
import type { PostWire } from '../src/posts/post'
import { needUser, pageOf, reply, type Area, type AnswerOf, type Request } from './answer'
import { communityOf, type EntityData, type Item } from './posts/community'
import { feedRecord } from './posts/records'
import { profile } from './people'
import { rankOf, returnOf } from './people/results'
import { hasPaid } from './wallet/orders'

type Items = readonly PostWire[]

/**
 * The page is cut first, so records are built just for the items that are sent.
 */
const listed = (request: Request, items: readonly Item[]): Items =>
  pageOf(items, request).map(item => feedRecord(request, item))
/** What the user has published himself. */
function own(isShown: (item: Item) => unknown) {
  return (request: Request): Items => {
    const user = needUser(request)
    return listed(request, communityOf(request.world).by(user).filter(isShown))
  }
}

/** What others sell and the user has paid for. */
function bought(request: Request): Items {
  const user = needUser(request)
  // An item with a text of its own is passed over, even if what it shares has been paid for.
  const paid = communityOf(request.world).all.filter(
    ({ shared, text }) => shared && text === undefined && hasPaid(request.world, user, 'read', shared),
  )
  return listed(request, paid)
}

/**
 * The patterns are anchored at the start, which keeps a type beginning with `NineToTo` out of
 * `zucai`.
 */
const LOTTERIES: Readonly<Record<string, RegExp>> = {
  jingcai: /^Sporttery/,
  zucai: /^ToTo/,
  ren9: /^NineToTo/,
}
/**
 * Without a type each wager passes. A type that `LOTTERIES` doesn't know matches nothing, and a
 * wager without a `lottery_type` shows up just under `all`.
 */
const isTicket = ({ shared }: Item, type = 'all') =>
  shared?.type === 'wager' &&
  (type === 'all' || ('lottery_type' in shared.data && LOTTERIES[type]?.test(shared.data.lottery_type)))

function popular(request: Request): AnswerOf<typeof getPopular> {
  const item = communityOf(request.world).items.find(
    ({ shared, text }) => shared?.type === 'match_note' && shared.fee && text === undefined,
  )
  const entity = item && feedRecord(request, item).entity
  if (!entity) return []
  const { match_time = '' } = (item.shared?.data ?? {}) as EntityData['match_note']
  // `create_time` must follow the spread, as it replaces the entity's own time with that of the
  // match. A time written as YYYY-MM-DD HH:MM:SS is cut to MM-DD HH:MM.
  return [
    {
      entity: { ...entity, create_time: match_time.slice(5, 16) },
      return: `${Math.round(returnOf(item.author, request.world))}%`,
      percent: `${rankOf(item.author, request.world)}%`,
    },
  ]
}

export default {
  '/user/member/info/': request => (request.user ? profile(request) : reply({ error: 'invalid_token' })),
  '/member/center/feedlist/': request =>
    own(({ shared, text }) =>
      request.params.entity_type === 'match_note'
        ? shared?.type === 'match_note' && text === undefined
        : true,
    )(request),
  '/member/center/chargesentity/': request =>
    request.params.entity_type === 'paid' ? bought(request) : own(({ shared }) => shared?.fee)(request),
  '/member/center/wagerlist': request => own(item => isTicket(item, request.params.type))(request),
  '/member/center/newslist/': own(({ shared }) => shared?.type === 'news'),
  '/member/center/getmostpopularnote/': popular,
} satisfies Area
