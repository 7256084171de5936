/*
 * Answers requests about users: profiles, published items, follow lists, results, bills and
 * messages. The default export maps each operation or path to its handler, and two factories,
 * `published` and `follows`, make the handlers that differ only in a filter or a search. Most look
 * up the owner first and refuse if there is none. Where users ask about themselves, some return
 * `pass` instead of an answer. Reading messages is the one request here that also changes the
 * world.
 */
import type * as api from '../src/people/api'
import type { getMessages, MessageKind } from '../src/messages/api'
import { needUser, pageOf, pass, refuse, type Area, type AnswerOf, type Request } from './answer'
import { communityOf, type Item } from './posts/community'
import { feedRecord } from './posts/records'
import { relationOf } from './posts/relation'
import { messagesOf } from './people/messages'
import { billOf, groupsOf, rankText, resultsOf, strongLeague } from './people/results'
import type { World } from './world'
import { aboutOf, levelOf, type User } from './world/users'

// ---- users ----

/** Whom a request is about. */
function ownerOf({ world, params }: Request, id = params.owner_id): User {
  // The default also applies when a caller passes an undefined id, so a follow list without
  // `user_id` falls back to `owner_id`.
  const owner = world.users.byId(id)
  if (!owner) throw refuse(1, '用户不存在')
  return owner
}

export function profile(request: Request): AnswerOf<typeof api.getProfile> {
  const { user, world } = request
  const owner = ownerOf(request)
  return {
    avatar: owner.avatar,
    atteNum: owner.follows.size,
    fansNum: world.users.fansOf(owner).length,
    owner_level: levelOf(owner),
    owner_desc: aboutOf(owner),
    relation: relationOf(user, owner),
    strongLeague: strongLeague(owner, world),
    scoreDesc: rankText(owner, world),
  }
}

/** What others have published; the user's own lists are told elsewhere. */
const published = (isShown: (item: Item, type: string) => unknown) => (request: Request) => {
  const { entity_type = '', type = '' } = request.params
  const owner = ownerOf(request)
  // Compares the objects themselves, so the request's user has to be the same instance that the
  // world holds.
  if (owner === request.user) return pass
  // Filters before paging; the other way round, pages would come out short.
  const items = communityOf(request.world)
    .by(owner)
    .filter(item => isShown(item, entity_type || type))
  return pageOf(items, request).map(item => feedRecord(request, item)) satisfies AnswerOf<typeof api.getItems>
}

const follows = (find: (world: World, owner: User) => readonly User[]) => (request: Request) => {
  const { world, params } = request
  const users = find(world, ownerOf(request, params.user_id))
  // Here `user_id` is the one whose list is shown and `owner_id` the one looking at it, who may be
  // unknown. Each relation is told from the viewer's side.
  const viewer = world.users.byId(params.owner_id)
  // The count covers the whole list, not just the page.
  return {
    count: users.length,
    page: Number(params.page),
    list: pageOf(users, request).map(other => ({
      user_id: other.id,
      UserName: other.name,
      user_img: other.avatar,
      user_level: levelOf(other),
      relation: relationOf(viewer, other),
    })),
  } satisfies AnswerOf<typeof api.getFollows>
}

// ---- messages ----

/** What is told is read from then on. */
function messages(request: Request): AnswerOf<typeof getMessages> {
  const user = needUser(request)
  const { type } = request.params
  const all = messagesOf(request.world)
  // Copies are taken before the loop below marks the originals. Without them the answer would show
  // each new message as already read.
  const list = pageOf(all.of(user, type), request).map(message => ({ ...message }))
  // Marks all messages of the type, not just those on the page; without a type, those of every
  // kind.
  for (const message of all.of(user, type)) message.is_read = 1
  user.unread = all.unread(user)
  // Counted after marking, so the type just listed comes out as 0: after reading `sns`, only
  // `base` and `like` can have any left.
  const count = (kind: MessageKind) => all.unread(user, kind)
  return { count: { base: count('base'), sns: count('sns'), like: count('like') }, list }
}

export default {
  'mc.user.user.getUserID': ({ world, params }): AnswerOf<typeof api.getUserId> => {
    const user = world.users.byName(params.UserName)
    if (!user) throw refuse(1, '用户不存在')
    return { UserID: user.id }
  },
  'mc.user.userinfo.getuserimg': (request): AnswerOf<typeof api.getAvatar> => ({
    user_img: `${ownerOf(request, request.params.user_id).avatar}?v=1`,
  }),
  'mc.user.relation.getfollowfromlist': follows(({ users }, owner) => users.fansOf(owner)),
  'mc.user.relation.getfollowtolist': follows((world, owner) =>
    world.users.all.filter(({ id }) => owner.follows.has(id)),
  ),
  '/user/member/info/': request => (ownerOf(request) === request.user ? pass : profile(request)),
  '/member/center/feedlist/': published(
    ({ shared, text }, type) => type !== 'match_note' || (shared?.type === type && text === undefined),
  ),
  '/member/center/chargesentity/': published(({ shared }) => shared?.fee),
  '/member/center/wagerlist': published(({ shared }) => shared?.type === 'wager'),
  '/member/center/newslist/': published(({ shared }) => shared?.type === 'news'),

  '/user/account/bill/': request => billOf(needUser(request), request.world, request.params.cycle),
  '/user/score/myscore/': request => resultsOf(ownerOf(request), request.world),
  '/user/score/group/': request => groupsOf(ownerOf(request), request.world, request.params.type ?? ''),
  '/user/message/list/': messages,
} satisfies Area
