/*
 * Answers for opinions, votes and articles on a basketball match. `notesOn` puts what users said
 * during this run before opinions drawn from the world's random, and the list and the voters are
 * both worked out from that. `state` is the one writer of `saidOf`; `own` reads it directly, so it
 * finds just what was really said.
 */
import type {
  getOpinions,
  getOwnOpinion,
  getVoters,
  hasPaidOpinions,
  OpinionWire,
} from '../../src/opinions/api'
import type { ArticleWire, getArticles } from '../../src/matches/news/api'
import { needUser, pageOf, perWorld, refuse, reply, type Area, type AnswerOf } from '../answer'
import { fresh } from '../matches/notes'
import type { World } from '../world'
import { finalPoints, type BasketballMatch } from '../world/matches'
import { authorOf, levelOf, type User } from '../world/users'
import { ofBasketball } from './common'

const PAGE = 10
const NOTES = [
  '主队近五个主场场均得分过110，节奏一旦起来客队很难跟上。',
  '客队昨天刚打完加时，今天背靠背，第四节体能要打折扣。',
  '两队内线都强，篮板拉锯，总分看小。',
  '让5分半有点深，末节垃圾时间容易被追，稳一点选胜负。',
  '主力控卫复出后球队五胜一负，三分命中率明显回升。',
]
const VOTES: Readonly<Record<string, string>> = { 3: '胜', 0: '负' }

/**
 * `code` keeps the vote even where the record hides it, as paid opinions do, so counts and filters
 * go by `code`.
 */
interface Said {
  owner: User
  code: string
  record: OpinionWire
}
/** What users have said while the stand-in runs, by match. */
const saidOf = perWorld(() => new Map<string, Said[]>())

/**
 * With id 'xx1234' and `at` 7 this gives '8123407'. Drawn opinions use 0 to 21 and `state` 90 to
 * 99, so the two don't collide within a match.
 */
const idOf = ({ id }: BasketballMatch, at: number) => `8${id.slice(2)}${String(at).padStart(2, '0')}`

function notesOn(world: World, match: BasketballMatch): Said[] {
  const random = world.random.part(`notes/${match.id}`)
  const owners = random.some(world.users.all.slice(1))
  // The lower a side's odds, the more votes it gets: at 1.5 for home and 2.5 for away, '3' has a
  // chance of 2.5 / 4, or 0.625.
  const [home = 2, away = 2] = match.odds.SportteryWL.map(Number)
  // Between 14 and 22 opinions. There may be fewer owners than that, so they are used in turn and
  // one user can have several.
  const old = Array.from({ length: 14 + (match.number % 9) }, (_, at): Said => {
    const owner = owners[at % owners.length] as User
    const code = random.chance(away / (home + away)) ? '3' : '0'
    const isPaid = at % 5 === 1
    const record: OpinionWire = {
      note_id: idOf(match, at),
      user_id: owner.id,
      user_name: owner.name,
      user_level: levelOf(owner),
      is_inviter: at === 2 ? 'Y' : 'N',
      vote: isPaid ? '' : VOTES[code],
      content: random.pick(NOTES),
      is_fee: isPaid ? 'Y' : 'N',
      is_buy: 'N',
      ...(isPaid && { fee: 5.8, count_buy: random.whole(3, 60) }),
      good_num: random.whole(0, 40),
      comment_num: random.whole(0, 6),
      relay_num: random.whole(0, 4),
    }
    return { owner, code, record }
  })
  return [...(saidOf(world).get(match.id) ?? []), ...old]
}

const list = ofBasketball((match, request) => {
  const { world, params, user } = request
  const isOver = match.starts < world.now
  const [home, away] = finalPoints(match)
  const all = notesOn(world, match)
  // 'fee' keeps paid opinions, 'relation' those of users the asker follows, and `isPromotion`
  // finds none. `isDraw` keeps the votes that came true: after 98 to 90 for the home side those
  // with code '3', and before the start none.
  const found = all.filter(({ owner, code, record }) => {
    if (params.nodeType === 'fee' && record.is_fee !== 'Y') return false
    if (params.nodeType === 'relation' && !user?.follows.has(owner.id)) return false
    if (params.isPromotion === '1') return false
    return params.isDraw !== '1' || (isOver && home > away === (code === '3'))
  })
  // Counted over all opinions, so filters don't move the shares. The other share is the rest to
  // 100: 10 of 16 gives 63% and 37%.
  const wins = Math.round((all.filter(({ code }) => code === '3').length / all.length) * 100)
  const info: AnswerOf<typeof getOpinions> = {
    notePages: Math.ceil(found.length / PAGE) || 1,
    votelist: { win: { rate: `${wins}%` }, lost: { rate: `${100 - wins}%` } },
    noteList: pageOf(found, request, PAGE).map(({ record }) => fresh(request, record)),
  }
  // `match_code` stands beside `info`, not in it, so the whole envelope is written here.
  return reply({ code: 0, code_str: '', info, match_code: params.isPromotion === '1' ? 1005 : 1003 })
})

const own = ofBasketball((match, request): AnswerOf<typeof getOwnOpinion> => {
  const user = needUser(request)
  const said = saidOf(request.world)
    .get(match.id)
    ?.find(({ owner }) => owner === user)
  return said ? { vote: said.code, note: fresh(request, said.record) } : {}
})

const state = ofBasketball((match, request) => {
  const { world, params } = request
  const owner = needUser(request)
  if (match.starts < world.now) throw refuse(4, '比赛已开始，不能再表态')
  const { vote: code = '3', content = '', fee = '', privacy } = params
  // A user has one opinion per match: his earlier one is left out here, and the new one goes to
  // the front.
  const others = (saidOf(world).get(match.id) ?? []).filter(said => said.owner !== owner)
  const record: OpinionWire = {
    note_id: idOf(match, 90 + (Number(owner.id) % 10)),
    user_id: owner.id,
    user_name: owner.name,
    vote: VOTES[code],
    content: content.replaceAll('\n', '<br />'),
    privacy,
    fee,
    is_fee: Number(fee) > 0 ? 'Y' : 'N',
    is_buy: 'Y',
  }
  saidOf(world).set(match.id, [{ owner, code, record }, ...others])
  return undefined
})

const voters = ofBasketball((match, { world, params }): AnswerOf<typeof getVoters> => {
  const all = notesOn(world, match)
  // A set, because an owner with several opinions counts once. Whoever voted both ways is in both
  // lists, so the two rates can add up to more than 100.
  const owners = new Set(all.filter(({ code }) => code === params.vote).map(({ owner }) => owner))
  return {
    list: {
      num: owners.size,
      allrate: Math.round((owners.size / new Set(all.map(({ owner }) => owner)).size) * 100),
      toprate: 40 + match.number,
      list: [...owners].map(({ id, name, avatar }) => ({
        uname: name,
        userid: id,
        user_img: avatar,
        win: 45 + (Number(id) % 30),
      })),
    },
  }
})

const TITLES: readonly ((match: BasketballMatch) => string)[] = [
  ({ home }) => `${home.name}主场得分火力足，让分盘怎么看？`,
  ({ away }) => `${away.name}背靠背作战，体能是最大疑问`,
  ({ home, away }) => `${away.name}客战${home.name}：内线对位决定走势`,
]
const news = ofBasketball((match, request): AnswerOf<typeof getArticles> => {
  const { world } = request
  const random = world.random.part(`articles/${match.id}`)
  // Some matches have no articles, so that the empty list occurs too: number 101 leaves 5 when
  // divided by 6 and gets none, while 102 gets 3 + 3.
  const all = Array.from(
    { length: match.number % 6 === 5 ? 0 : 3 + (match.number % 9) },
    (_, at): ArticleWire => {
      const author = random.pick(world.users.all.slice(1))
      return {
        id: `${idOf(match, at)}0`,
        type: 'Info_News',
        ...authorOf(author),
        title: TITLES[at % TITLES.length]?.(match) ?? '',
        brief: random.pick(NOTES),
        create_time: `${at + 1}小时前`,
        is_buy: 0,
        is_open: 1,
        like_num: random.whole(0, 30),
        comment_num: random.whole(0, 5),
        forward_num: random.whole(0, 3),
      }
    },
  )
  return pageOf(all, request)
})

export const attitudes = {
  'mc.data.note.hasfeenote': ofBasketball((): AnswerOf<typeof hasPaidOpinions> => ({ has_fee_list: false })),
  'mc.data.note.getlist': list,
  'mc.data.attitude.MyAttitude': own,
  'mc.data.attitude.Vote': state,
  'mc.data.note.GetVoteListByMatchId': voters,
  '/basketball/news/getlist': news,
} satisfies Area
