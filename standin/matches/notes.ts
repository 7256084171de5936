import type {
  getOpinions,
  getOwnOpinion,
  getPlays,
  getStatedOpinion,
  getVoters,
  hasPaidOpinions,
  OpinionWire,
} from '../../src/opinions/api'
import type { ArticleWire, getArticles } from '../../src/matches/news/api'
import {
  needUser,
  pageOf,
  pass,
  perWorld,
  refuse,
  reply,
  type Area,
  type AnswerOf,
  type Request,
} from '../answer'
import type { Shared } from '../posts/community'
import { shareArticle } from '../posts/shared'
import { OPINIONS, type Opinion } from '../posts/texts'
import type { World } from '../world'
import { standing, type Match } from '../world/matches'
import { authorOf, hitsOf, levelOf, type User } from '../world/users'
import { matchOf } from './common'
import { finalScore, resultFor } from './past'

const PAGE = 10
const NAMES: Readonly<Record<string, string>> = { 3: '胜', 1: '平', 0: '负' }
const PLAIN: Readonly<Record<string, string>> = { 3: '主胜', 1: '平局', 0: '主负' }

/** What a user has said, as the app sent it. */
interface Said {
  user: User
  match: Match
  content: string
  privacy: string
  fee: string
  type: string
  codes: string[]
  scores: string
}
class Notebook {
  readonly said: Said[] = []
  readonly likes = new Map<string, Set<User>>()
  readonly comments = new Map<string, number>()

  of(user: User | undefined, match: Match) {
    return this.said.find(said => said.user === user && said.match === match)
  }
}
const notebookOf = perWorld(() => new Notebook())

const idOf = (match: Match, at: number) => String(Number(match.id.slice(1)) * 100 + at)
const isNote = (id: string) => /^\d{11}$/.test(id)
const isArticle = (id: string) => /^\d{12}$/.test(id)

const EXTRA = [
  '\n两边最近的防守都不差，比分不会太大。',
  '',
  '\n\n首发出来之前先轻注，临场再看水位。大家怎么看？',
]

interface Note {
  record: OpinionWire
  owner: User
  code: string
  opinion: Opinion
}
/** What users who aren't logged in have said. */
const notesOn = (world: World, match: Match): Note[] => {
  const random = world.random.part(`notes/${match.id}`)
  const owners = random.some(world.users.all.slice(1))
  const [home = 2, draw = 3] = match.odds.SportteryNWDL.map(Number)
  const beliefs = owners.map(() => {
    const roll = random.next()
    return roll < 0.9 / home ? 3 : roll < 0.9 / home + 0.9 / draw ? 1 : 0
  })
  return Array.from({ length: random.whole(12, 26) }, (_, at): Note => {
    const owner = owners[at % owners.length] as User
    const code = beliefs[at % owners.length] ?? 3
    const isPaid = at % 4 === 1
    const text = `${random.pick(OPINIONS[code])}${EXTRA[at % EXTRA.length]}`
    const record: OpinionWire = {
      note_id: idOf(match, at),
      user_id: owner.id,
      user_name: owner.name,
      user_level: levelOf(owner),
      is_inviter: at === 2 ? 'Y' : 'N',
      user_m_n: `近10中${hitsOf(owner)}`,
      user_luck: random.whole(52, 91),
      user_attitude_desc: at % 3 ? '竞彩分析师，专注五大联赛' : '',
      user_desc: '看球十五年',
      vote: NAMES[code],
      new_vote: isPaid ? '-2' : PLAIN[code],
      content: text.replaceAll('\n', '<br />'),
      content_type: 2,
      is_recommend: at === 0 ? 'Y' : 'N',
      is_fee: isPaid ? 'Y' : 'N',
      is_buy: 'N',
      ...(isPaid && { fee: at % 8 === 1 ? 8 : 5.8, count_buy: random.whole(3, 80) }),
      ...(at % 8 === 5 && { promotion_type: 'discount', original_fee: 12, discount_end_time: 42 }),
      good_num: random.whole(0, 60),
      comment_num: random.whole(0, 9),
      relay_num: random.whole(0, 6),
    }
    return { record, owner, code: String(code), opinion: { text, code } }
  })
}

/** What a user has said of a match, if he has. */
export const opinionOf = (world: World, match: Match, user: User) =>
  notesOn(world, match).find(({ owner }) => owner === user)?.opinion

/** A note by its id: whose it is, and what he thinks. */
export function noteBy(world: World, id: string) {
  const match = isNote(id) ? world.matches.byId(`1${id.slice(0, 9)}`) : undefined
  if (!match) return undefined
  const note = notesOn(world, match)[Number(id.slice(9))]
  if (note) {
    const { owner, opinion, record } = note
    return { match, owner, terms: { opinion, fee: Number(record.fee) || undefined } }
  }
  const said = notebookOf(world).said.find(said => toNote(said).note_id === id)
  if (!said) return undefined
  const opinion = { text: said.content, code: Number(said.codes[0]) as 3 | 1 | 0 }
  return { match, owner: said.user, terms: { opinion, words: '', fee: Number(said.fee) || undefined } }
}

const toNote = ({ user, match, content, privacy, fee, codes, scores, type }: Said): OpinionWire => {
  const names = codes.map(code => (type === '2' ? `主${match.handicap}${NAMES[code]}` : PLAIN[code]))
  return {
    note_id: idOf(match, 90 + (Number(user.id) % 10)),
    user_id: user.id,
    user_name: user.name,
    vote: NAMES[codes[0] ?? ''],
    new_vote: [...names, scores].filter(Boolean).join(' '),
    content: content.replaceAll('\n', '<br />'),
    privacy,
    fee,
    fee_status: 'Y',
    is_fee: Number(fee) > 0 ? 'Y' : 'N',
    is_buy: 'Y',
  }
}

const TITLES: readonly ((match: Match) => string)[] = [
  ({ home, away }) => `${home.name}对${away.name}：伤停名单决定比赛走向`,
  ({ home }) => `${home.name}主场不好惹，盘口却浅了一档`,
  ({ away }) => `${away.name}客战能力被低估，防冷为上`,
  ({ league }) => `${league.name}焦点战：三组数据看懂本场`,
]
const BRIEFS = [
  '伤停、赛程和盘口，三件事放在一起看，答案会清楚很多。',
  '近五场的数据都在这里，先看进球时间，再看防守。',
  '首发公布之前，先把两队最近的轮换理一遍。',
]
function articles(request: Request): AnswerOf<typeof getArticles> {
  return pageOf(articlesOn(matchOf(request), request), request)
}

export function articlesOn(match: Match, { world, user }: Request): ArticleWire[] {
  const random = world.random.part(`articles/${match.id}`)
  const authors = world.users.all.slice(1)
  const { likes, comments } = notebookOf(world)
  return Array.from({ length: match.number % 7 === 3 ? 0 : random.whole(4, 13) }, (_, at): ArticleWire => {
    const author = random.pick(authors)
    const id = `${idOf(match, at)}0`
    const isPaid = at % 4 === 2
    const fans = likes.get(id)
    return {
      id,
      type: 'Info_News',
      ...authorOf(author),
      buy_info: isPaid ? '¥6.00 购买后查看完整预测' : '',
      title: TITLES[at % TITLES.length]?.(match) ?? '',
      brief: random.pick(BRIEFS),
      img: Array.from({ length: [0, 3, 1, 5][at % 4] ?? 0 }, (_, i) => `/pictures/news-${(i % 4) + 1}.svg`),
      create_time: `${at + 1}小时前`,
      is_buy: 0,
      is_like: user && fans?.has(user) ? 1 : 0,
      like_num: random.whole(0, 40) + (fans?.size ?? 0),
      is_open: isPaid ? 0 : 1,
      close_comment: 0,
      comment_num: random.whole(0, 6) + (comments.get(id) ?? 0),
      forward_num: random.whole(0, 4),
    }
  })
}

/** An article on a match by its id. */
export function articleBy(request: Request, id: string): Shared<'news'> | undefined {
  const match = isArticle(id) ? request.world.matches.byId(`1${id.slice(0, 9)}`) : undefined
  const article = match && articlesOn(match, request).find(article => article.id === id)
  const owner = request.world.users.byId(String(article?.user_id))
  if (!article || !owner) return undefined
  const { title, brief, img } = article
  const picture = Array.isArray(img) ? String(img[0] ?? '') : ''
  const fee = article.buy_info ? 6 : undefined
  return shareArticle(id, owner, { title: String(title), brief, img: picture }, { fee })
}

/** With the likes and comments of those who use the app now. */
export function fresh({ world, user }: Request, note: OpinionWire): OpinionWire {
  const { likes, comments } = notebookOf(world)
  const id = String(note.note_id)
  const fans = likes.get(id)
  return {
    ...note,
    is_voted: user && fans?.has(user) ? 1 : 0,
    good_num: Number(note.good_num ?? 0) + (fans?.size ?? 0),
    comment_num: Number(note.comment_num ?? 0) + (comments.get(id) ?? 0),
  }
}

/** How many of those who have said something expect a win, a draw and a loss, such as "48%". */
export function votesOn(world: World, match: Match) {
  const said = notebookOf(world).said.filter(one => one.match === match)
  const codes = [...notesOn(world, match).map(({ code }) => code), ...said.map(({ codes }) => codes[0])]
  return ['3', '1', '0'].map(result => {
    const count = codes.filter(code => code === result).length
    return `${Math.round((count / (codes.length || 1)) * 100)}%`
  })
}

function attitudes(request: Request) {
  const { world, params, user } = request
  const match = matchOf(request)
  const isOver = standing(match, world.now).phase === 'over'
  const [home, away] = finalScore(match)
  const hit = String(home === away ? 1 : resultFor(match.home, match))
  const all = notesOn(world, match)
  const found = all.filter(({ record, owner, code }) => {
    if (params.nodeType === 'verify' && !record.user_level) return false
    if (params.nodeType === 'fee' && record.is_fee !== 'Y') return false
    if (params.nodeType === 'relation' && !user?.follows.has(owner.id)) return false
    if (params.optionType === 'score') return false
    if (params.isPromotion === '1' && record.promotion_type !== 'discount') return false
    return params.isDraw !== '1' || (isOver && code === hit)
  })
  const [win, draw, lost] = votesOn(world, match).map(rate => ({ rate }))
  const info: AnswerOf<typeof getOpinions> = {
    notePages: Math.ceil(found.length / PAGE) || 1,
    votelist: { win, draw, lost },
    noteList: pageOf(found, request, PAGE).map(({ record }) => fresh(request, record)),
  }
  const match_code = params.isPromotion === '1' ? 1005 : isOver ? 1001 : 1003
  return reply({ code: 0, code_str: '', info, match_code })
}

function own(request: Request): AnswerOf<typeof getOwnOpinion> {
  const match = matchOf(request)
  const said = notebookOf(request.world).of(needUser(request), match)
  // Nothing has come off before the match is over.
  if (!said || (request.params.isDraw === '1' && standing(match, request.world.now).phase !== 'over'))
    return {}
  return { vote: said.codes[0], option: said.codes, note: fresh(request, toNote(said)) }
}

function stated(request: Request): AnswerOf<typeof getStatedOpinion> {
  const match = matchOf(request)
  const said = notebookOf(request.world).of(needUser(request), match)
  if (!said) throw refuse(3, '您还没有表态')
  const codes = said.codes.join()
  return {
    note: { content: said.content.replaceAll('\n', '<br />') },
    option: {
      nwdl: said.type === '1' ? codes : -1,
      wdl: said.type === '2' ? codes : -1,
      score: said.scores || -1,
      handicap: match.handicap,
    },
  }
}

function state(request: Request) {
  const { params, world } = request
  const user = needUser(request)
  const match = matchOf(request)
  if (standing(match, world.now).phase !== 'before') throw refuse(4, '比赛已开始，不能再表态')
  const notebook = notebookOf(world)
  const old = notebook.of(user, match)
  if (old) notebook.said.splice(notebook.said.indexOf(old), 1)
  const { content = '', privacy = 'open', fee = '', optionType = '1', optionContent = '' } = params
  const codes = optionContent.split(',').filter(Boolean)
  notebook.said.push({
    user,
    match,
    content,
    privacy,
    fee,
    type: optionType,
    codes,
    scores: params.scoreContent ?? '',
  })
  return undefined
}

function odds(request: Request) {
  const { eventid = '' } = request.params
  const match = request.world.matches.byId(`1${eventid}`)
  const prices = (list: readonly string[] = []) => ({ home: list[0], draw: list[1], away: list[2] })
  const data: AnswerOf<typeof getPlays> = match
    ? {
        homeodds: prices(match.odds.SportteryNWDL),
        jingcaiodds: { ...prices(match.odds.SportteryWDL), handicap: match.handicap },
      }
    : { homeodds: [] }
  return reply({ code: 0, data })
}

function voters(request: Request): AnswerOf<typeof getVoters> {
  const { vote } = request.params
  const match = matchOf(request)
  const all = notesOn(request.world, match)
  const owners = new Set(all.filter(({ code }) => code === vote).map(({ owner }) => owner))
  const random = request.world.random.part(`voters/${match.id}/${vote}`)
  return {
    list: {
      num: owners.size,
      allrate: Math.round((owners.size / (new Set(all.map(({ owner }) => owner)).size || 1)) * 100),
      toprate: random.whole(20, 70),
      list: [...owners].map(({ id, name, avatar }) => ({
        uname: name,
        userid: id,
        user_img: avatar,
        win: random.whole(38, 82),
      })),
    },
  }
}

/** What is written on matches is counted here, too. */
const onMatches = (answer: (request: Request, id: string) => unknown) => (request: Request) => {
  const { id = '', type } = request.params
  return (type === 'match_note' && isNote(id)) || (type === 'news' && isArticle(id))
    ? answer(request, id)
    : pass
}

export const notes = {
  'mc.data.note.hasfeenote': (request): AnswerOf<typeof hasPaidOpinions> => ({
    has_fee_list: matchOf(request).number % 3 === 0,
  }),
  'mc.data.note.getlist': attitudes,
  'mc.data.attitude.MyAttitude': own,
  'mc.data.attitude.getNote': stated,
  'mc.data.attitude.Vote': state,
  'vd.soccer.odds.GetOdds': odds,
  'mc.data.note.GetVoteListByMatchId': voters,
  '/soccer/news/getlist': articles,

  '/user/entity/like/': onMatches((request, id) => {
    const { likes } = notebookOf(request.world)
    const fans = likes.get(id) ?? new Set()
    likes.set(id, fans)
    const user = needUser(request)
    if (!fans.delete(user)) fans.add(user)
    return pass
  }),
  '/user/group/AddComment/': onMatches((request, id) => {
    needUser(request)
    const { comments } = notebookOf(request.world)
    comments.set(id, (comments.get(id) ?? 0) + 1)
    return pass
  }),
} satisfies Area
