import { askPath, callPath, channel, source, user } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'
import { viewer } from '@/posts/api'
import { readPosts } from '@/posts/post'

const posted = { post: true }
/** What is told when nobody knows whether something has been done. */
export const SILENCE = '网络异常，请稍后重试'

// ---- finding groups ----

/** A group as lists show it. */
export interface Group {
  id: Numeric
  name: string
  logo?: string
  digest?: string
  count_member?: Numeric
  count_feed?: Numeric
  owner_id?: Numeric
  owner_name?: string
  /** 1 active, 0 waits for the operators' approval, -1 forbidden, -2 blocked. */
  status?: Numeric
  /** Who waits for the leader's approval. */
  count_verify_member?: Numeric
  /** Percent. */
  zhanji_return?: Numeric
}

export type Recommendation = 'groupRecommend' | 'groupNumber' | 'groupReturnRate' | 'groupFeed'
export type Recommendations = { [K in Recommendation]?: readonly Group[] }
export const getRecommendations = () =>
  callPath<Recommendations>('/group/entity/getrecomgroups', { ...source(), ...user() })

/** The servers decode the words twice. */
export const searchGroups = (words: string) =>
  callPath<readonly Group[]>('/group/entity/Search/', { keyword: encodeURI(words), ...channel() })

export interface GroupPage {
  total: Numeric
  list?: readonly Group[]
}
/** The groups that the user leads or has joined. */
export const getMyGroups = (p: number, n: number) =>
  callPath<GroupPage>('/user/group/getlist/', { type: 0, p, n, ...source(), ...user() })

// ---- one group ----

/** A group as its own page shows it. */
export interface GroupInfo extends Pick<Group, 'id' | 'name' | 'logo' | 'digest' | 'owner_id' | 'status'> {
  /** The leader. */
  user_name?: string
  /** What the user is here: 1 and 2 lead, 3 belongs to it, -2 has applied; anybody else is a visitor. */
  role?: Numeric
  /** Who waits for approval, told to those who lead. */
  verify_num?: Numeric
  /** It has a query already. */
  share_url?: string
}
export const getGroup = (id: Numeric) => callPath<GroupInfo>('/group/entity/GetInfo/', { id, ...viewer() })

export const applyToGroup = (id: Numeric) =>
  callPath<unknown>('/user/group/JoinApply/', { id, ...viewer() }, posted)
export const leaveGroup = (id: Numeric) => callPath<unknown>('/user/group/exit/', { id, ...viewer() }, posted)

export const getGroupFeed = (id: Numeric, p: number, n: number) =>
  askPath('/group/square/feedlist/', { id, p, n, ...viewer() }, readPosts)
export const deleteFromGroup = (id: Numeric, feed_id: string) =>
  callPath<unknown>('/user/entity/delgroupfeed/', { id, feed_id, ...viewer() }, posted)

// ---- its people ----

export interface Member {
  user_id: Numeric
  user_name: string
  user_avatar?: string
  /** Above 0: verified. */
  user_level?: Numeric
  /** As in `GroupInfo`. */
  role?: Numeric
  relation?: Numeric
  /** How many he follows, and how many follow him. */
  atteNum?: Numeric
  fansNum?: Numeric
  /** What he gets back of his money. */
  zhanji?: Numeric
}
export const getMembers = (id: Numeric, p: number, n: number) =>
  callPath<readonly Member[]>('/group/entity/GetUserList/', { id, p, n, ...user() })
export const getApplicants = (id: Numeric, p: number, n: number) =>
  callPath<readonly Member[]>('/group/entity/verifyuserlist/', { id, p, n, ...user() })

export const removeMember = (group_id: Numeric, u_id: Numeric) =>
  callPath<unknown>('/user/group/remove/', { group_id, u_id, ...viewer() }, posted)
export const judgeApplicant = (group_id: Numeric, u_id: Numeric, isWelcome: boolean) =>
  callPath<unknown>(
    '/user/group/verify/',
    { is_agree: isWelcome ? 1 : 0, group_id, u_id, ...viewer() },
    posted,
  )

// ---- creating and editing ----

/** 1 while the user may create one more. */
export const mayCreate = () => callPath<Numeric>('/user/group/GroupCount/', viewer())

/** How long the words of a group may be. */
export const LONGEST = { name: 8, digest: 88 }

/** What the servers answer when there is a group of that name. */
export const NAME_TAKEN = 2
export const createGroup = (group: { logo: string; name: string; digest: string }) =>
  callPath<unknown>('/user/group/add/', { ...group, ...source(), ...user() }, posted)

export const changeDigest = (id: Numeric, digest: string) =>
  callPath<unknown>('/group/entity/Update', { id, digest, ...source(), ...user() }, posted)
export const changeLogo = (id: Numeric, logo: string) =>
  callPath<unknown>('/group/entity/Update', { id, logo, ...source(), ...user() }, { fresh: true })

export const getRandomLogo = () => callPath<string>('/group/entity/GetRandomAvatar', source())
/** The pictures that a group can take, by kind. */
export const getLogos = () =>
  callPath<readonly { list?: readonly string[] }[]>('/group/entity/getdefaultavatarList/', source())
