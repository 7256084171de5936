import type { getFootballTickets, getNotes, getPoolsTickets } from '../src/betting/beside/api'
import type { getSchedule } from '../src/betting/page/api'
import type { getSingles, SingleWire } from '../src/betting/single/api'
import { pass, perWorld, type Area, type AnswerOf, type Outcome, type Request } from './answer'
import { toMatch, toSchedule } from './betting'
import { NOTES } from './posts/texts'
import { plans } from './spread'
import type { World } from './world'
import type { AnyMatch, BasketballMatch, Match } from './world/matches'
import { timeText } from './world/time'
import { levelOf, type User } from './world/users'

type Entry<Answer> = Answer extends readonly (infer T)[] ? T : never
type Note = Entry<AnswerOf<typeof getNotes>>
type HotTicket = Entry<AnswerOf<typeof getFootballTickets>>

const pageOf = <T>(list: readonly T[], { page }: Request['params']) =>
  list.slice((Number(page) - 1) * 10, Number(page) * 10)

const authorOf = (user: User) => ({
  user_name: user.name,
  user_img: user.avatar,
  user_level: levelOf(user),
})

/** What is asked for some of the notes and tickets. */
const priceOf = (i: number) =>
  [{}, { fee: 8, promotion_type: 'rebate' }, {}, { fee: 18 }, { fee: 6, ...DISCOUNT }][i % 5] ?? {}
const DISCOUNT = { original_fee: 12, promotion_type: 'discount', discount_end_time: 42 }

interface Shared<T> {
  owner: User
  record: T
}
/** Those that the user asked for: by whom he follows, or what costs less today. */
const narrowed = <T extends { readonly promotion_type?: unknown }>(
  list: readonly Shared<T>[],
  { params, user }: Request,
) =>
  list
    .filter(({ owner }) => params.isFollow !== '1' || user?.follows.has(owner.id))
    .map(({ record }) => record)
    .filter(({ promotion_type }) => params.isPromotion !== '1' || promotion_type === 'discount')

// ---- what users think of the matches ----

function noteOn(match: AnyMatch<string>, i: number, world: World): Shared<Note> {
  const users = world.users.all.slice(1)
  const owner = users[(i * 5 + match.number) % users.length] as User
  const price = priceOf(i)
  const record = {
    ...authorOf(owner),
    ...price,
    note_id: 70101 + i,
    user_m_n: `近10中${5 + (i % 5)}，${i % 4 ? `${i % 4}连红` : '胜率稳定'}`,
    is_recommend: i % 6 === 0 ? 'Y' : 'N',
    homeName: match.home.name,
    awayName: match.away.name,
    homeGoals: -1,
    awayGoals: -1,
    match_time: timeText(match.starts).slice(5, 16),
    content: `<p>${match.sport === 'football' ? NOTES[i % NOTES.length] : ON_BASKETBALL[i % ON_BASKETBALL.length]}</p>`,
    buy_count: 'fee' in price ? 12 + ((i * 17) % 90) : 0,
  }
  return { owner, record }
}
const ON_BASKETBALL = [
  '主队背靠背第二场，轮换又少一人，末节体能是个问题，看好客队受让。',
  '两队近五次交手四次总分超过盘口，节奏都快，大分值得一试。',
  '客队内线主力复出，篮板优势回来了，分差不会大。',
  '主场八连胜，防守效率联盟前三，让分还能接受。',
]

function notes(request: Request): AnswerOf<typeof getNotes> {
  const { world, params } = request
  const ids = (params.MatchIds ?? '').split(',')
  const { matches } = world
  const found = [...matches.onSale(), ...matches.basketballOnSale()].filter(({ id }) => ids.includes(id))
  const all = narrowed(
    found.slice(0, 23).map((match, i) => noteOn(match, i, world)),
    request,
  )
  const worth: Readonly<Record<string, (note: Note) => number>> = {
    buy: note => Number(note.buy_count),
    luckey: note => Number(/(\d)连红/.exec(String(note.user_m_n))?.[1] ?? 0),
  }
  const by = worth[params.sortType ?? '']
  return pageOf(by ? all.toSorted((a, b) => by(b) - by(a)) : all, params)
}

// ---- tickets that users sell ----

const PASSES = ['2_1', '3_1', '2_1,3_1', '4_1']

const ticketsOf = perWorld(world =>
  [0, 1].flatMap(round =>
    world.users.all.slice(1).map((owner, at, { length }): Shared<HotTicket> => {
      const i = at + round * length
      const price = priceOf(i + 1)
      const record = {
        ...authorOf(owner),
        ...price,
        wager_id: 60101 + i,
        buy_price: 'fee' in price ? price.fee : 0,
        is_recommend: i % 7 === 0 ? 'Y' : 'N',
        rank_percent: 99 - ((i * 7) % 40),
        lottery_type: 'SportterySoccerMix',
        lottery_name: '竞彩足球',
        match_count: 2 + (i % 3),
        pass_type: PASSES[i % PASSES.length],
        wager_count: 1 + ((i * 3) % 8),
        huibao: (2.4 + ((i * 37) % 90) / 10).toFixed(1),
        wager_prize: [-1, -1, -1, 0, 268][i % 5],
        count_buy: 'fee' in price ? 8 + ((i * 13) % 60) : 0,
      }
      return { owner, record }
    }),
  ),
)

const footballTickets = (request: Request): AnswerOf<typeof getFootballTickets> =>
  pageOf(narrowed(ticketsOf(request.world), request), request.params)

function poolsTickets(request: Request): AnswerOf<typeof getPoolsTickets> {
  const isNine = request.params.type === 'ren9'
  const tickets = narrowed(ticketsOf(request.world), request).map((ticket, i) => ({
    ...ticket,
    zhanji_num: ((isNine ? 6.2 : 9.4) + (i % 5) / 5).toFixed(1),
    zhanji_single: 48 + (i % 17),
    zhanji_double: 71 + (i % 13),
    lottery_type: isNine ? 'NineToTo' : 'ToTo',
    lottery_name: isNine ? '任选9' : '14场胜负',
    lottery_no: request.params.lottery_no,
    match_count: isNine ? 9 : 14,
    wager_money: isNine ? 32 : 64,
    wager_abs_count: 0,
    wager_single_count: isNine ? 5 : 9,
    wager_double_count: isNine ? 4 : 5,
    wager_prize: -1,
  }))
  return pageOf(tickets, request.params)
}

// ---- basketball ----

const byOrder = <V>(matches: readonly BasketballMatch[], value: (match: BasketballMatch) => V) =>
  Object.fromEntries(matches.map(match => [match.order, value(match)]))

function basketball({ world, params }: Request): AnswerOf<typeof getSchedule> | Outcome {
  if (params.LotteryType !== 'SportteryBasketMix') return pass
  const matches = world.matches.basketballOnSale()
  return {
    schedule: {
      Matches: matches.map(match => ({
        ...toMatch(match),
        homerank: String(match.home.rank),
        awayrank: String(match.away.rank),
      })),
    },
    odds: Object.fromEntries(
      BASKETBALL_PLAYS.map(play => [play, byOrder(matches, match => match.odds[play])] as const),
    ),
  }
}
const BASKETBALL_PLAYS = ['SportteryWL', 'SportteryHWL', 'SportteryBS', 'SportteryWS'] as const

// ---- guess one match ----

/** What speaks for each side of a match, and what pays the same for both plays. */
function guessed(match: Match, i: number): SingleWire {
  const singles = match.singles.filter(play => play.endsWith('WDL'))
  const [share = 0, draw = 0] = [38 + ((i * 11) % 40), 8 + ((i * 5) % 16)]
  const pays = ([Win = '', Drawn = '', Lost = '']: readonly string[]) => ({ Win, Drawn, Lost })
  return {
    ...toSchedule(match),
    ...(singles.length === 0 && { PassTypeList: undefined }),
    MatchTime: timeText(match.starts).slice(5, 16),
    MatchTimeStamp: match.starts.getTime() / 1000,
    is_hot: i % 3 === 0 ? 1 : 0,
    SP: {
      SportteryNWDL: pays(match.odds.SportteryNWDL),
      SportteryWDL: pays(match.odds.SportteryWDL),
    },
    home_bear: `${share}%看好`,
    draw_bear: `${draw}%看好`,
    away_bear: `${100 - share - draw}%看好`,
    extra_desc: `近6次交手主队${1 + (i % 4)}胜${i % 3}平，${i % 2 ? '客队近5场不败' : '主队近5场进9球'}`,
  }
}

function guess({ world }: Request): AnswerOf<typeof getSingles> {
  const matches = world.matches.onSale(2)
  const leagues = [...new Set(matches.map(match => match.league.name))]
  return {
    schedule: {
      matchList: matches.map(guessed),
      leagues: leagues.map((Name, i) => ({
        Name,
        LeagueID: String(i + 1),
        Num: matches.filter(match => match.league.name === Name).length,
      })),
    },
  }
}

export default {
  'mc.data.prizereview.GetPrizeList': plans,
  'mc.data.schedule.GetDanGuanPeiSchedule': guess,
  'mc.data.schedule.getSportterySchedule': basketball,
  'mc.data.note.GetListByMatchIds': notes,
  '/jingcai/wager/GetList/': footballTickets,
  '/zucai/wager/GetList/': poolsTickets,
} satisfies Area
