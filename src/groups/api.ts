import { author, readOwner, readPerson } from '@/readers/author'
import { flag, list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { askPath, channel, fresh, nothing, post, source, user } from '@/shell/requests/request'
import type { Numeric } from '@/ui/numeric'
import { viewer } from '@/posts/api'
import { readPosts } from '@/posts/post'

/** Whether the operators have looked at a group, and what they think of it. */
export type State = 'open' | 'pending' | 'forbidden' | 'blocked'
const STATES: Readonly<Partial<Record<string, State>>> = { 0: 'pending', [-1]: 'forbidden', [-2]: 'blocked' }
const readState = (raw: Raw) => STATES[text(raw)] ?? 'open'

/** What a user is in a group. */
type Role = 'leader' | 'member' | 'applicant' | 'visitor'
const ROLES: Readonly<Partial<Record<string, Role>>> = {
  1: 'leader',
  2: 'leader',
  3: 'member',
  [-2]: 'applicant',
}
const readRole = (raw: Raw) => ROLES[text(raw)] ?? 'visitor'

// ---- finding groups ----

type Listed = 'id' | 'name' | 'logo' | 'digest' | 'status' | 'zhanji_return' | `count_${'member' | 'feed'}`
/** A group as lists show it. */
const readGroup = (it: WireOf<typeof readOwner> & Wire<Listed | 'count_verify_member'>) => ({
  id: text(it.id),
  name: text(it.name),
  logo: text(it.logo),
  digest: text(it.digest),
  leader: readOwner(it),
  state: readState(it.status),
  members: number(it.count_member) ?? 0,
  posts: number(it.count_feed) ?? 0,
  /** How many wait for the leader's approval. */
  waiting: number(it.count_verify_member) ?? 0,
  /** Percent. */
  returns: text(it.zhanji_return),
})
export type Group = ReturnType<typeof readGroup>
type GroupsWire = Many<WireOf<typeof readGroup>>
const readGroups = (it: GroupsWire) => list(it, readGroup)

const readRecommendations = (
  it: Readonly<Partial<Record<`group${'Recommend' | 'Number' | 'ReturnRate' | 'Feed'}`, GroupsWire>>>,
) => ({
  official: readGroups(it.groupRecommend),
  largest: readGroups(it.groupNumber),
  luckiest: readGroups(it.groupReturnRate),
  busiest: readGroups(it.groupFeed),
})
export type Recommendations = ReturnType<typeof readRecommendations>
export const getRecommendations = () =>
  askPath('/group/entity/getrecomgroups', { ...source(), ...user() }, readRecommendations)

/** The servers decode the words twice. */
export const searchGroups = (words: string) =>
  askPath('/group/entity/Search/', { keyword: encodeURI(words), ...channel() }, readGroups)

const readOwnGroups = (it: Wire<'total'> & { list?: GroupsWire }) => ({
  total: number(it.total) ?? 0,
  groups: readGroups(it.list),
})
export type OwnGroups = ReturnType<typeof readOwnGroups>
/** The groups that the user leads or has joined. */
export const getMyGroups = (p: number, n: number) =>
  askPath('/user/group/getlist/', { type: 0, p, n, ...source(), ...user() }, readOwnGroups)

// ---- one group ----

/** A group as its own page shows it; there is none without an id. */
const readGroupInfo = (
  it: Wire<'id' | 'name' | 'logo' | 'digest' | 'user_name' | 'owner_id' | 'role' | 'status'> &
    Wire<'verify_num' | 'share_url'>,
) =>
  text(it.id)
    ? {
        id: text(it.id),
        name: text(it.name),
        logo: text(it.logo),
        digest: text(it.digest),
        leader: author(it.owner_id, it.user_name),
        /** What the user is here. */
        role: readRole(it.role),
        state: readState(it.status),
        /** How many wait for approval, told to those who lead. */
        waiting: number(it.verify_num) ?? 0,
        /** It has a query already. */
        address: text(it.share_url),
      }
    : undefined
export type GroupInfo = NonNullable<ReturnType<typeof readGroupInfo>>
export const getGroup = (id: string) => askPath('/group/entity/GetInfo/', { id, ...viewer() }, readGroupInfo)

export const applyToGroup = (id: Numeric) =>
  askPath('/user/group/JoinApply/', { id, ...viewer() }, nothing, post)
export const leaveGroup = (id: string) => askPath('/user/group/exit/', { id, ...viewer() }, nothing, post)

export const getGroupFeed = (id: string, p: number, n: number) =>
  askPath('/group/square/feedlist/', { id, p, n, ...viewer() }, readPosts)
export const deleteFromGroup = (id: string, feed_id: string) =>
  askPath('/user/entity/delgroupfeed/', { id, feed_id, ...viewer() }, nothing, post)

// ---- its people ----

const readMember = (it: WireOf<typeof readPerson> & Wire<'role' | 'atteNum' | 'fansNum' | 'zhanji'>) => ({
  ...readPerson(it),
  /** He has founded it. */
  isFounder: number(it.role) === 1,
  /** How many he follows, and how many follow him. */
  follows: number(it.atteNum) ?? 0,
  followers: number(it.fansNum) ?? 0,
  /** What he gets back of his money. */
  returns: text(it.zhanji),
})
export type Member = ReturnType<typeof readMember>
const readMembers = (it: Many<WireOf<typeof readMember>>) => list(it, readMember)

export const getMembers = (id: string, p: number, n: number) =>
  askPath('/group/entity/GetUserList/', { id, p, n, ...user() }, readMembers)
export const getApplicants = (id: string, p: number, n: number) =>
  askPath('/group/entity/verifyuserlist/', { id, p, n, ...user() }, readMembers)

export const removeMember = (group_id: string, u_id: string) =>
  askPath('/user/group/remove/', { group_id, u_id, ...viewer() }, nothing, post)
export const judgeApplicant = (group_id: string, u_id: string, isWelcome: boolean) =>
  askPath('/user/group/verify/', { is_agree: isWelcome ? 1 : 0, group_id, u_id, ...viewer() }, nothing, post)

// ---- creating and editing ----

/** Whether the user may create one more. */
export const mayCreate = () => askPath('/user/group/GroupCount/', viewer(), (it: Raw) => flag(it))

/** How long the words of a group may be. */
export const LONGEST = { name: 8, digest: 88 }

/** What the servers answer when there is a group of that name. */
export const NAME_TAKEN = 2
export const createGroup = (group: { logo: string; name: string; digest: string }) =>
  askPath('/user/group/add/', { ...group, ...source(), ...user() }, nothing, post)

export const changeDigest = (id: string, digest: string) =>
  askPath('/group/entity/Update', { id, digest, ...source(), ...user() }, nothing, post)
export const changeLogo = (id: string, logo: string) =>
  askPath('/group/entity/Update', { id, logo, ...source(), ...user() }, nothing, fresh)

export const getRandomLogo = () =>
  askPath('/group/entity/GetRandomAvatar', source(), (it: Raw) => text(it), { quiet: true })
/** The pictures that a group can take, by kind. */
export const getLogos = () =>
  askPath('/group/entity/getdefaultavatarList/', source(), (it: Many<{ list?: Many<Raw> }>) => {
    const kinds = list(it, kind => list(kind.list, text))
    return kinds.length ? kinds : undefined
  })
