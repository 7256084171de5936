import { lotteryOf } from '../../src/lotteries/lotteries'
import { rangeOf } from '../tickets/prize'
import { recordOf } from '../tickets/record'
import { handedIn, pickedOf } from '../tickets/sports'
import type { World } from '../world'
import { standing, type AnyMatch, type Match } from '../world/matches'
import { footballResult } from '../world/odds'
import { sharedId, type Ticket } from '../world/tickets'
import { timeText } from '../world/time'
import type { User } from '../world/users'
import type { EntityData, Shared } from './community'
import { ON_BASKETBALL, OPINIONS, type Opinion } from './texts'

type Terms = Partial<Omit<Shared, 'type' | 'owner' | 'data' | 'ticket'>>

// ---- tickets ----

/** What its cards call a lottery, by its code or its group. */
const NAMES: Readonly<Record<string, string>> = {
  ToTo: '胜负彩',
  NineToTo: '任选9',
  football: '竞彩足球',
  basketball: '竞彩篮球',
  bjsingle: '北京单场',
}
const nameOf = (lotteryType: string) => NAMES[lotteryType] ?? NAMES[lotteryOf(lotteryType)?.group ?? ''] ?? ''

/** What its cards tell of a ticket, as it stands now. */
function wagerOf(ticket: Ticket, world: World): EntityData['wager'] {
  const { lotteryType, lotteryNo, money, multiple, passType } = ticket
  const { showTest, prize, WagerCount } = recordOf(ticket, world)
  const picked = pickedOf(ticket, world)
  const won = Number(prize) || 0
  const unplayed = handedIn(ticket, world).map(match => ({
    ...match,
    offer: { ...match.offer, right: undefined },
  }))
  const picks = picked.map(({ offer, isBanker, plays }) => ({
    isBanker,
    count: plays.flatMap(({ chosen }) => chosen).length,
    isRight: plays.some(({ play, chosen }) => chosen.includes(offer.right?.[play.play] ?? -1)),
  }))
  const isDrawn = showTest === 2
  return {
    lottery_type: lotteryType,
    lottery_name: nameOf(lotteryType),
    lottery_no: lotteryNo,
    match_count: picked.length,
    pass_type: passType,
    wager_count: WagerCount,
    wager_money: money / multiple,
    wager_abs_count: picks.filter(({ isBanker }) => isBanker).length,
    wager_single_count: picks.filter(({ count }) => count === 1).length,
    wager_double_count: picks.filter(({ count }) => count === 2).length,
    wager_prize: isDrawn ? won : -1,
    huibao: ((isDrawn ? won : rangeOf(ticket, unplayed, world).MaxBouns) / money).toFixed(2),
    hit_num: picks.filter(({ isRight }) => isRight).length,
  }
}

/** A ticket as its owner shows it. */
export function shareTicket(world: World, ticket: Ticket, terms: Terms = {}): Shared<'wager'> {
  const owner = world.users.byId(ticket.userId)
  if (!owner) throw new Error('Nobody owns the ticket')
  // Nobody pays for a ticket whose end is known.
  const asks = () => recordOf(ticket, world).showTest !== 2
  return {
    id: sharedId(ticket),
    type: 'wager',
    owner,
    likes: new Set(),
    ticket,
    ...terms,
    get fee() {
      return asks() ? terms.fee : undefined
    },
    get promotion() {
      return asks() ? terms.promotion : undefined
    },
    get data() {
      return wagerOf(ticket, world)
    },
  }
}

/** How a user has done in the football pools: matches hit in each ticket, and percents of his picks. */
export const poolsFormOf = ({ id }: User, lotteryType: string) => ({
  hits: ((lotteryType === 'NineToTo' ? 6.2 : 9.4) + (Number(id) % 5) / 5).toFixed(1),
  singles: 48 + (Number(id) % 17),
  doubles: 71 + (Number(id) % 13),
})

// ---- what users think of matches ----

const PLAIN = { 3: '主胜', 1: '平局', 0: '客胜' } as const
const WITH_HANDICAP = { 3: '让胜', 1: '让平', 0: '让负' } as const
const SCORES = { 3: [2, 1], 1: [1, 1], 0: [0, 1] } as const
const resultOf = (margin: number) => (margin > 0 ? 3 : margin < 0 ? 0 : 1)
const RED = 1
const BLACK = 3

export const isFootball = (match: AnyMatch<string>): match is Match => match.sport === 'football'

/** Most believe in the favourite. */
function opinionOn(match: AnyMatch<string>, who: number): Opinion {
  const seed = match.number + who
  if (!isFootball(match)) {
    const [text, pick] = ON_BASKETBALL[who % ON_BASKETBALL.length] ?? ['', '']
    return { text, pick }
  }
  const [home = 0, , away = 0] = match.odds.SportteryNWDL.map(Number)
  const code = seed % 4 === 1 ? 1 : home <= away ? 3 : 0
  return { text: OPINIONS[code][who % OPINIONS[code].length] ?? '', code }
}

/** What a user thinks of a match, and how it has come off. */
export function shareNote(
  world: World,
  match: AnyMatch<string>,
  owner: User,
  terms: Terms & { opinion?: Opinion } = {},
): Shared<'match_note'> {
  const id = match.id + owner.id.slice(-2)
  const seed = match.number + Number(owner.id)
  const { opinion = opinionOn(match, Number(owner.id)), ...more } = terms
  const score = SCORES[opinion.code ?? 3]
  const hasHandicap = seed % 3 === 0
  const now = () => (isFootball(match) ? standing(match, world.now) : undefined)
  return {
    id,
    type: 'match_note',
    owner,
    likes: new Set(),
    ...more,
    get hit() {
      const at = now()
      if (!isFootball(match) || at?.phase !== 'over') return undefined
      const { SportteryNWDL } = footballResult(at, match.handicap)
      return SportteryNWDL === [3, 1, 0].indexOf(opinion.code ?? 3) ? RED : BLACK
    },
    get data() {
      const at = now()
      const [home_goals, away_goals] = !at || at.phase === 'before' ? [-1, -1] : at.full
      return {
        match_id: match.id,
        sport_id: isFootball(match) ? 1 : 8,
        league_name: match.league.name,
        home_name: match.home.name,
        away_name: match.away.name,
        home_goals,
        away_goals,
        match_time: timeText(match.starts),
        option: {
          nwdl: opinion.pick ?? PLAIN[opinion.code ?? 3],
          wdl:
            hasHandicap && isFootball(match)
              ? WITH_HANDICAP[resultOf(score[0] + match.handicap - score[1])]
              : '',
          score: isFootball(match) ? score.join(':') : '',
        },
        content_type: 2,
        share: { content: opinion.text },
      }
    },
  }
}

/** An article. */
export const shareArticle = (
  id: string | number,
  owner: User,
  data: EntityData['news'],
  terms: Terms = {},
): Shared<'news'> => ({
  id: String(id),
  type: 'news',
  owner,
  likes: new Set(),
  ...terms,
  data,
})
