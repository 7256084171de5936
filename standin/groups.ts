/*
 * Answers the requests about groups and changes them: listing and ranking, showing one, applying,
 * leaving, judging, removing members or posts, creating and editing. Handlers for a single group
 * reach it through `find`, or through `findOwn` where only its owner may act; both throw a refusal
 * that ends the operation. A user enters `applicants` by `apply`, moves to `members` by `judge`,
 * and goes out by `leave` or `removeMember`. These write straight to the group objects, and users
 * are compared by identity, so the same user object has to be used throughout.
 */
import type * as api from '../src/groups/api'
import { needUser, pageOf, pass, refuse, type Area, type AnswerOf, type Request } from './answer'
import { returnOf } from './people/results'
import { communityOf } from './posts/community'
import { groupsOf, type Group } from './posts/groups'
import { feedRecord } from './posts/records'
import { relationOf } from './posts/relation'
import type { World } from './world'
import { authorOf, levelOf, type User } from './world/users'

function find({ world, params }: Request, id = params.id ?? params.group_id): Group {
  const group = groupsOf(world).byId(id)
  if (!group) throw refuse(2, '该小组不存在')
  return group
}
/** The group, for those who lead it. */
function findOwn(request: Request): Group {
  const group = find(request)
  // `needUser` throws for a guest, so this refusal with 3 meets only users who aren't the owner.
  // An unknown group is refused with 2 before either.
  if (group.owner !== needUser(request)) throw refuse(3, '只有组长可以操作')
  return group
}
/**
 * Gives a new array and leaves `users` as it was, so callers must assign the result. When `gone`
 * is undefined nobody matches, and all stay.
 */
const without = (users: User[], gone: User | undefined) => users.filter(user => user !== gone)

// ---- records ----

const postsOf = (request: Request, { id }: Group) =>
  communityOf(request.world).items.filter(item => item.group === id)

/** What comes back to its members, in percent. */
const returnsOf = ({ members }: Group, world: World) =>
  Math.round(members.reduce((sum, user) => sum + returnOf(user, world), 0) / members.length)

const listed = (request: Request, group: Group) => ({
  id: group.id,
  name: group.name,
  logo: group.logo,
  digest: group.digest,
  count_member: group.members.length,
  count_feed: postsOf(request, group).length,
  owner_id: group.owner.id,
  owner_name: group.owner.name,
  status: groupsOf(request.world).statusOf(group),
  count_verify_member: group.applicants.length,
  zhanji_return: returnsOf(group, request.world),
})

/**
 * Nonzero means tied to the group: 1 the owner, 3 a member, -2 an applicant still waiting. `apply`
 * relies on this when it refuses on a nonzero role.
 */
export function roleOf({ owner, members, applicants }: Group, user: User | undefined) {
  if (!user) return 0
  // Tested before the members, so that an owner who is also among them gets 1 and not 3.
  if (owner === user) return 1
  return members.includes(user) ? 3 : applicants.includes(user) ? -2 : 0
}

const person = (request: Request, group: Group, user: User) => ({
  ...authorOf(user),
  user_level: levelOf(user),
  role: roleOf(group, user),
  relation: relationOf(request.user, user),
  atteNum: user.follows.size,
  fansNum: request.world.users.fansOf(user).length,
  zhanji: `${Math.round(returnOf(user, request.world))}%`,
})

// ---- finding groups ----

function recommendations(request: Request): AnswerOf<typeof api.getRecommendations> {
  const groups = groupsOf(request.world)
  const open = groups.all.filter(group => groups.statusOf(group) === 1).map(group => listed(request, group))
  // `toSorted` copies, so each ranking starts from the order of `open`, and ties keep that order.
  const best = (field: 'count_member' | 'zhanji_return' | 'count_feed') =>
    open.toSorted((a, b) => Number(b[field]) - Number(a[field])).slice(0, 4)
  return {
    groupRecommend: open.slice(2, 6),
    groupNumber: best('count_member'),
    groupReturnRate: best('zhanji_return'),
    groupFeed: best('count_feed'),
  }
}

function search(request: Request): AnswerOf<typeof api.searchGroups> {
  const word = decodeURI(request.params.keyword ?? '')
  const found = groupsOf(request.world).all.filter(({ name, digest }) => `${name} ${digest}`.includes(word))
  return found.map(group => listed(request, group))
}

function mine(request: Request): AnswerOf<typeof api.getMyGroups> {
  const groups = groupsOf(request.world).of(needUser(request))
  // `total` counts all of the user's groups, while figures are worked out only for those on the
  // page.
  return { total: groups.length, list: pageOf(groups, request).map(group => listed(request, group)) }
}

// ---- one group ----

function info(request: Request): AnswerOf<typeof api.getGroup> {
  const group = find(request)
  // `share_url` begins with `/m/`, which `send` in index.ts recognises by `PLACES` and completes
  // with the host.
  const { id, name, logo, digest, owner, applicants } = group
  return {
    id,
    name,
    logo,
    digest,
    user_name: owner.name,
    owner_id: owner.id,
    role: roleOf(group, request.user),
    status: groupsOf(request.world).statusOf(group),
    verify_num: applicants.length,
    share_url: `/m/group?id=${id}`,
  }
}

function apply(request: Request) {
  const user = needUser(request)
  const group = find(request)
  if (roleOf(group, user)) throw refuse(4, '您已申请或加入该小组')
  group.applicants.push(user)
}

function leave(request: Request) {
  const user = needUser(request)
  const group = find(request)
  if (group.owner === user) throw refuse(4, '组长不能退出小组')
  group.members = without(group.members, user)
}

function deletePost(request: Request) {
  const user = needUser(request)
  const group = find(request)
  const { items } = communityOf(request.world)
  const at = items.findIndex(({ id }) => id === request.params.feed_id)
  // When the post isn't found `at` is -1 and `items[at]` is undefined, so everyone but the group's
  // owner is refused.
  if (items[at]?.author !== user && group.owner !== user) throw refuse(3, '没有权限删除该动态')
  // The owner gets this far without a post as well, and `splice(-1, 1)` would remove the last item
  // of the list.
  if (at >= 0) items.splice(at, 1)
}

function removeMember(request: Request) {
  const group = findOwn(request)
  group.members = without(group.members, request.world.users.byId(request.params.u_id))
}

function judge(request: Request) {
  const group = findOwn(request)
  // Sought among the applicants and not among all users, so that only someone who has applied can
  // be let in.
  const applicant = group.applicants.find(({ id }) => id === request.params.u_id)
  if (!applicant) throw refuse(4, '该用户已撤回申请')
  group.applicants = without(group.applicants, applicant)
  // The application is gone by now whatever the verdict; only '1' adds the user to the members.
  if (request.params.is_agree === '1') group.members.push(applicant)
}

// ---- creating and editing ----

function create(request: Request) {
  const owner = needUser(request)
  const { name = '', digest = '', logo = '' } = request.params
  const groups = groupsOf(request.world)
  // Only an exact match counts as taken. This comes before the limit, so a taken name gives 2 even
  // to someone who may create no more.
  if (groups.all.some(group => group.name === name)) throw refuse(2, '该小组已存在')
  if (!groups.mayCreate(owner)) throw refuse(5, '小组创建数量已达到上限')
  groups.create(owner, { name, digest, logo })
}

function update(request: Request) {
  const { digest, logo } = request.params
  Object.assign(findOwn(request), digest ? { digest } : { logo })
}

export default {
  '/group/entity/getrecomgroups': recommendations,
  '/group/entity/Search/': search,
  '/user/group/getlist/': mine,

  '/group/entity/GetInfo/': info,
  '/user/group/JoinApply/': apply,
  '/user/group/exit/': leave,
  '/group/square/feedlist/': (request): AnswerOf<typeof api.getGroupFeed> =>
    pageOf(postsOf(request, find(request)), request).map(item => ({
      ...feedRecord(request, item),
      group_name: undefined,
    })),
  '/user/entity/delgroupfeed/': deletePost,

  '/group/entity/GetUserList/': (request): AnswerOf<typeof api.getMembers> => {
    const group = find(request)
    return pageOf(group.members, request).map(user => person(request, group, user))
  },
  '/group/entity/verifyuserlist/': (request): AnswerOf<typeof api.getApplicants> => {
    const group = findOwn(request)
    return pageOf(group.applicants, request).map(user => person(request, group, user))
  },
  '/user/group/remove/': removeMember,
  '/user/group/verify/': judge,

  '/user/group/GroupCount/': (request): AnswerOf<typeof api.mayCreate> =>
    groupsOf(request.world).mayCreate(needUser(request)) ? 1 : 0,
  '/user/group/add/': create,
  '/group/entity/Update': update,
  '/group/entity/GetRandomAvatar': ({ world }): AnswerOf<typeof api.getRandomLogo> => {
    const logos = groupsOf(world).logos.flat()
    // The clock picks the logo: at 1005 ms with 4 logos, 1005 % 4 = 1 gives the second. With no
    // logos the remainder is NaN, and the fallback is used.
    return logos[world.now.getTime() % logos.length] ?? ''
  },
  '/group/entity/getdefaultavatarList/': ({ world }): AnswerOf<typeof api.getLogos> =>
    groupsOf(world).logos.map(list => ({ list })),

  /** What is shown of a group while it is shared. */
  '/sns/entity/detail/': request => {
    // `pass` makes `answer` in index.ts try the next area that has this operation, so only groups
    // are dealt with here.
    if (request.params.type !== 'group') return pass
    return feedRecord(request, communityOf(request.world).groupItem(find(request)), true)
  },
} satisfies Area
