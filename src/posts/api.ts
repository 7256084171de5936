import { reactive } from 'vue'
import { readAuthor, readPerson, type Person } from '@/readers/author'
import { learnRelation } from '@/readers/relations'
import {
  askMethod,
  askPath,
  device,
  envelope,
  fresh,
  nothing,
  post,
  source,
  user,
  type CallOptions,
  type Params,
} from '@/shell/requests/request'
import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import type { Subject } from './kinds'
import { readPost, readPosts, readQuestion, type Permission } from './post'

const everyone = () => ({ ...source(), ...device(), ...user() })
/** Who looks at something, and through which channel. */
export const viewer = () => ({ channelid: source().channelid, ...user() })

// ---- timelines ----

export const getFeed = (p: number, n: number) =>
  askPath('/sns/feed/', { p, n, ...source(), ...user() }, readPosts)

export type QuestionOrder = 'weight' | 'time' | 'bounty'
/** The first posts of talks, ten to a page. */
export const getQuestions = (sortKey: QuestionOrder, page: number) =>
  askPath(
    '/sns/feed/GetOriginalWeiboList',
    { sortKey, page, ...user() },
    (it: Many<WireOf<typeof readQuestion>>) => list(it, readQuestion),
  )

/** The lists that can tell the user's newest item: the followed feed, the first posts, the answers of one talk. */
export type NewestOf = 'cicle' | 'original' | 'talk'
export const getNewest = (position: NewestOf, fromId = '') =>
  askPath(
    '/sns/feed/getFirstWeibo/',
    { position, fromId, ...user() },
    (it: Many<WireOf<typeof readQuestion>>) => list(it, position === 'original' ? readQuestion : readPost),
  )

const readRecommended = (it: WireOf<typeof readAuthor> & Wire<'has_new_feed'>) => ({
  ...readAuthor(it),
  hasNews: flag(it.has_new_feed),
})
export type RecommendedUser = ReturnType<typeof readRecommended>
export const getRecommendedUsers = () =>
  askPath(
    '/sns/feed/recommendUser',
    { ...source(), ...user() },
    (it: Many<WireOf<typeof readRecommended>>) => list(it, readRecommended),
    { quiet: true },
  )

/** Takes another user's item out of the user's timeline. */
export const hideItem = (id: string) =>
  askPath('/user/entity/delsharing/', { id, ...everyone() }, nothing, post)
export const deleteItem = (id: string) =>
  askPath('/user/entity/delfeed/', { id, ...everyone() }, nothing, post)

// ---- likes ----

/** Whether the user likes it now, since each request turns it over. It may stand beside the rest of the answer. */
const likeOptions: CallOptions<Wire<'status'>> = {
  unwrap(body) {
    const reply = envelope<Wire<'status'> | null>(body)
    const { status } = (body ?? {}) as Wire<'status'>
    return reply.ok ? { ...reply, info: { status: status ?? reply.info?.status } } : reply
  },
}
const readLike = (it: Wire<'status'>) => number(it.status) === 1
export const likeSubject = ({ kind: type, id }: Subject) =>
  askPath('/user/entity/like/', { type, id, ...everyone() }, readLike, { ...fresh, ...likeOptions })
export const likeComment = (com_id: string, user_id: string) =>
  askPath('/user/group/like/', { com_id, user_id, ...everyone() }, readLike, { ...post, ...likeOptions })

// ---- one post and its comments ----

const DETAIL = '/sns/entity/detail/'
export const getDetail = ({ kind: type, id }: Subject) => askPath(DETAIL, { type, id, ...viewer() }, readPost)
/** The first post of a talk. */
export const getQuestion = (id: string) => askPath(DETAIL, { type: 'weibo', id, ...viewer() }, readQuestion)

export interface Comment {
  readonly id: string
  readonly author: ReturnType<typeof readAuthor>
  readonly text: string
  readonly time: string
  isLiked: boolean
  likes: number
}
type Said = 'id' | 'comment' | 'create_time_str' | 'count_like' | 'is_like' | 'is_open'
/** Watched, since its likes change. */
export const readComment = (it: WireOf<typeof readAuthor> & Wire<Said>): Comment =>
  reactive({
    id: text(it.id),
    author: readAuthor(it),
    text: (number(it.is_open) ?? 1) === 1 ? text(it.comment) : '该内容已隐藏',
    time: text(it.create_time_str),
    isLiked: number(it.is_like) === 1,
    likes: number(it.count_like) ?? 0,
  })
/** By their likes, or by the time. */
export const getComments = ({ kind: type, id }: Subject, p: number, n: number, s?: 'like') =>
  askPath(
    '/user/info/commentlist/',
    { id, type, p, n, ...(s && { s }), ...viewer() },
    (it: Many<WireOf<typeof readComment>>) => list(it, readComment),
  )

export const setCommentPermission = ({ kind: type, id }: Subject, status: Permission) =>
  askPath('/sns/entity/closecomment/', { id, type, status, ...viewer() }, nothing, fresh)

// ---- talks ----

export type AnswerOrder = 'like' | 'time'
export const getAnswers = (weiboId: string, sortKey: AnswerOrder, page: number, limit: number) =>
  askPath('/sns/feed/GetTalkWeiboList', { page, limit, weiboId, sortKey, ...viewer() }, readPosts)

export const chooseBest = (first_weibo_id: string, talk_weibo_id: string) =>
  askPath('/user/entity/setBestWeibo', { first_weibo_id, talk_weibo_id, ...viewer() }, nothing, fresh)

// ---- writing ----

/** Gives the comment's id. */
const readId = (it: string | number | object) => (typeof it === 'object' ? '' : String(it))
export const addComment = (request: { content: string; id: string; type: string; user_name?: string }) =>
  askPath('/user/group/AddComment/', { ...request, ...everyone() }, readId, post)

interface Publication {
  content: string
  id: string
  type: string
  /** "circle", or a group's id. */
  share: string
  fee?: string
  promotion_type?: string
}
/** Publishes a new post, or relays what is there already. */
export const publish = (request: Publication) =>
  askPath('/user/entity/relay/', { ...request, ...everyone() }, readId, post)

/** A relay and a comment in one. */
export const relayAndComment = (request: Params) =>
  askPath('/user/group/RelayAndComment/', { ...request, ...everyone() }, readId, post)

const readGroup = (it: Wire<'id' | 'name' | 'count_member'>) => ({
  id: text(it.id),
  name: text(it.name),
  count_member: text(it.count_member),
})
/** The user's groups that something can be relayed to. */
export const getOwnGroups = () =>
  askPath(
    '/user/group/getlist/',
    { type: 4, p: 1, n: 20, ...user() },
    (it: { list?: Many<WireOf<typeof readGroup>> }) => list(it.list, readGroup),
    { quiet: true },
  )

/** Tells that an uploaded picture won't be published. */
export const cancelPicture = (album_id: string, timestamp: string, path: string) =>
  askMethod('vd.album.user.cancelpublish', { album_id, timestamp, path, ...user() }, nothing, {
    ...fresh,
    quiet: true,
  })

// ---- users ----

type PersonWire = WireOf<typeof readPerson> & Wire<'UserName'>
const readRanked = (it: PersonWire): Person => ({
  ...readPerson(it),
  name: text(it.user_name ?? it.UserName),
})
const readPeople = (it: Many<PersonWire>) => list(it, readRanked)

const readContest = (it: Wire<'weak' | 'time'> & { data?: Many<PersonWire> }) => ({
  people: readPeople(it.data),
  /** The week, by its number, and when that is. */
  period: text(it.time) && `第${text(it.weak)}周 ${text(it.time)}`,
})
const readBoards = (
  it: Partial<Record<'attitude' | 'luckey', Maybe<WireOf<typeof readContest>>>> &
    Partial<Record<Ranking, Many<PersonWire>>>,
) => ({
  opinions: one(it.attitude, readContest),
  luck: one(it.luckey, readContest),
  hot: readPeople(it.hot),
  note: readPeople(it.note),
  wager: readPeople(it.wager),
})
export type Boards = ReturnType<typeof readBoards>
export const getBoards = () => askPath('/user/score/getrandlist/', { p: 1, n: 5, ...user() }, readBoards)

export type Ranking = 'hot' | 'note' | 'wager'
/** The list itself, or a record that holds it. */
const readRanking = (it: readonly PersonWire[] | { rank?: Many<PersonWire> }) =>
  readPeople('rank' in it ? it.rank : (it as readonly PersonWire[]))
export const getRanking = (type: Ranking, p: number, n: number) =>
  askPath('/user/score/getlist/', { type, cycle: '', cycle_type: '1', p, n, ...user() }, readRanking)
/** Who has tipped a post. */
export const getTippers = ({ kind: type, id }: Subject, p: number, n: number) =>
  askPath('/sns/entity/supportuser/', { id, type, p, n }, readRanking)

const readKnown = (it: Wire<'user_id' | 'relation'>) => learnRelation(it.user_id, it.relation)
/** Asks how the user is to others. */
export const getRelations = (users: readonly string[]) =>
  askPath(
    '/user/relation/getrelation/',
    { uid: users.join(','), ...user() },
    (it: Many<WireOf<typeof readKnown>>) => list(it, readKnown),
    { quiet: true },
  )
