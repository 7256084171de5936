import {
  callMethod,
  callPath,
  device,
  envelope,
  source,
  user,
  type Params,
  type Reply,
} from '@/shell/requests/request'
import type { Group } from '@/shell/native/sheets'
import { is, type Flag, type Numeric } from '@/shell/requests/values'
import type { FeedItem, Kind } from './entity'

/** What changes something is never answered from a cache, nor asked for twice. */
const changing = { fresh: true }
const posted = { post: true }
const everyone = () => ({ ...source(), ...device(), ...user() })
/** Who looks at something, and through which channel. */
export const viewer = () => ({ channelid: source().channelid, ...user() })

// ---- timelines ----

export const getFeed = (p: number, n: number) =>
  callPath<readonly FeedItem[]>('/sns/feed/', { p, n, ...source(), ...user() })

export type FirstPostOrder = 'weight' | 'time' | 'bounty'
/** The first posts of talks, ten to a page. */
export const getFirstPosts = (sortKey: FirstPostOrder, page: number) =>
  callPath<readonly FeedItem[]>('/sns/feed/GetOriginalWeiboList', { sortKey, page, ...user() })

/** The lists that can tell the user's newest item: the followed feed, the first posts, the answers of one talk. */
export type NewestOf = 'cicle' | 'original' | 'talk'
export const getNewest = (position: NewestOf, fromId: Numeric = '') =>
  callPath<readonly FeedItem[]>('/sns/feed/getFirstWeibo/', { position, fromId, ...user() })

export interface RecommendedUser {
  user_id: Numeric
  user_name: string
  user_avatar?: string
  /** 1: he has posted something new. */
  has_new_feed?: Flag
}
export const getRecommendedUsers = () =>
  callPath<readonly RecommendedUser[]>('/sns/feed/recommendUser', { ...source(), ...user() }, { quiet: true })

/** Takes another user's item out of the user's timeline. */
export const hideItem = (id: Numeric) =>
  callPath<unknown>('/user/entity/delsharing/', { id, ...everyone() }, posted)
export const deleteItem = (id: Numeric) =>
  callPath<unknown>('/user/entity/delfeed/', { id, ...everyone() }, posted)

// ---- likes ----

/** Gives whether the user likes it now: each request turns it over. */
function readLike(body: unknown): Reply<boolean> {
  const reply = envelope<{ status?: Flag } | undefined>(body)
  if (!reply.ok) return reply
  const { status } = body as { status?: Flag }
  return { ...reply, info: is(status ?? reply.info?.status, 1) }
}
export const likeEntity = (type: Kind | '', id: Numeric) =>
  callPath<boolean>('/user/entity/like/', { type, id, ...everyone() }, { ...changing, unwrap: readLike })
export const likeComment = (com_id: Numeric, user_id: Numeric) =>
  callPath<boolean>('/user/group/like/', { com_id, user_id, ...everyone() }, { ...posted, unwrap: readLike })

// ---- one post and its comments ----

export const getDetail = (type: string, id: Numeric) =>
  callPath<FeedItem>('/sns/entity/detail/', { type, id, ...viewer() })

export interface Comment {
  id: Numeric
  user_id?: Numeric
  user_name: string
  user_img?: string
  user_level?: Numeric
  comment?: string
  create_time_str?: string
  count_like?: Flag
  is_like?: Flag
  /** 1, or missing: may be seen. */
  is_open?: Numeric
}
/** By their likes, or by the time. */
export const getComments = (type: string, id: Numeric, p: number, n: number, s?: 'like') =>
  callPath<readonly Comment[]>('/user/info/commentlist/', { id, type, p, n, ...(s && { s }), ...viewer() })

export const setCommentPermission = (type: string, id: Numeric, status: Numeric) =>
  callPath<unknown>('/sns/entity/closecomment/', { id, type, status, ...viewer() }, changing)

// ---- talks ----

export type AnswerOrder = 'like' | 'time'
export const getAnswers = (weiboId: Numeric, sortKey: AnswerOrder, page: number, limit: number) =>
  callPath<readonly FeedItem[]>('/sns/feed/GetTalkWeiboList', { page, limit, weiboId, sortKey, ...user() })

export const chooseBest = (first_weibo_id: Numeric, talk_weibo_id: Numeric) =>
  callPath<unknown>('/user/entity/setBestWeibo', { first_weibo_id, talk_weibo_id, ...user() }, changing)

// ---- writing ----

/** Whether the user may comment, told by a refusal when he may not. */
export const mayComment = (type: string, id: Numeric) =>
  callPath<unknown>('/sns/entity/iscomment/', { id, type, ...everyone() }, posted)

export const addComment = (request: { content: string; id: Numeric; type: string; user_name?: string }) =>
  callPath<unknown>('/user/group/AddComment/', { ...request, ...everyone() }, posted)

interface Publication {
  content: string
  id: Numeric
  type: string
  /** "circle", or a group's id. */
  share: Numeric
  fee?: string
  promotion_type?: string
}
/** Publishes a new post, or relays what is there already. */
export const publish = (request: Publication) =>
  callPath<unknown>('/user/entity/relay/', { ...request, ...everyone() }, posted)

/** A relay and a comment in one. */
export const relayAndComment = (request: Params) =>
  callPath<unknown>('/user/group/RelayAndComment/', { ...request, ...everyone() }, posted)

/** The user's groups that something can be relayed to. */
export const getOwnGroups = () =>
  callPath<{ list?: readonly Group[] }>(
    '/user/group/getlist/',
    { type: 4, p: 1, n: 20, ...user() },
    { quiet: true },
  )

/** A ticket as it is attached to a post. */
export interface AttachedTicket {
  wager_id: Numeric
  /** 0 lost, -1 not drawn yet, else what it has won. */
  wager_prize: Numeric
  /** A multiple of the stake. */
  prize_return: string
  lottery_type_cn?: string
  match_num: Numeric
  pass_type_cn?: string
  wager_count?: Numeric
  /** 1: it has been shared before, and its fee stays. */
  is_shared: Flag
  fee?: Flag
  /** "yes" while it can be bought. */
  allow_buy: string
}
export interface OwnTicket extends AttachedTicket {
  create_time: string
  status_cn: string
  wager_money: Numeric
}
export const getOwnTickets = () => callMethod<readonly OwnTicket[]>('mc.wager.wager.mywager', user())

/** Tells that an uploaded picture won't be published. */
export const cancelPicture = (album_id: string, timestamp: Numeric, path: string) =>
  callMethod<unknown>(
    'vd.album.user.cancelpublish',
    { album_id, timestamp, path, ...user() },
    { ...changing, quiet: true },
  )

// ---- users ----

export interface RankedUser {
  user_id: Numeric
  user_name?: string
  UserName?: string
  user_avatar?: string
  user_level?: Numeric
  desc?: string
  relation?: Numeric
}
interface Contest {
  data?: readonly RankedUser[]
  /** The number of the week. */
  weak?: Numeric
  time?: string
}
export interface Boards {
  attitude?: Contest
  luckey?: Contest
  hot?: readonly RankedUser[]
  note?: readonly RankedUser[]
  wager?: readonly RankedUser[]
}
export const getBoards = () => callPath<Boards>('/user/score/getrandlist/', { p: 1, n: 5, ...user() })

export type Ranking = 'hot' | 'note' | 'wager'
export type RankingPage = readonly RankedUser[] | { rank?: readonly RankedUser[] }
export const getRanking = (type: Ranking, p: number, n: number) =>
  callPath<RankingPage>('/user/score/getlist/', { type, cycle: '', cycle_type: '1', p, n, ...user() })
/** Who has tipped a post. */
export const getTippers = (type: string, id: Numeric, p: number, n: number) =>
  callPath<RankingPage>('/sns/entity/supportuser/', { id, type, p, n })

export const getRelations = (users: readonly Numeric[]) =>
  callPath<readonly { user_id: Numeric; relation: Numeric }[]>(
    '/user/relation/getrelation/',
    { uid: users.join(','), ...user() },
    { quiet: true },
  )
