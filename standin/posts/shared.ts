import { lotteryOf } from '../../src/lotteries/lotteries'
import type { Code } from '../../src/opinions/api'
import { nameOf, type Play } from '../../src/opinions/choice'
import { sportIds } from '../../src/rules/options'
import { rangeOf } from '../tickets/prize'
import { payday, recordOf } from '../tickets/record'
import { basketballOffer, footballOffer, handedIn, pickedOf } from '../tickets/sports'
import type { World } from '../world'
import type { EitherMatch } from '../world/matches'
import { sharedId, singleOf, type Ticket } from '../world/tickets'
import { timeText } from '../world/time'
import type { User } from '../world/users'
import type { EntityData, Shared } from './community'
import { OPINIONS, REASONS, type Opinion } from './texts'

type Terms = Partial<Omit<Shared, 'type' | 'owner' | 'data' | 'ticket'>>

/** What everybody may read of a text that is paid for. */
export const openingOf = (text = '') => text.slice(0, 60)

// ---- tickets ----

/** What its cards call a lottery, by its code or its group. */
const NAMES: Readonly<Record<string, string>> = {
  ToTo: '胜负彩',
  NineToTo: '任选9',
  football: '竞彩足球',
  basketball: '竞彩篮球',
  bjsingle: '北京单场',
}
const lotteryName = (lotteryType: string) =>
  NAMES[lotteryType] ?? NAMES[lotteryOf(lotteryType)?.group ?? ''] ?? ''

/** What its cards tell of a ticket, as it stands now. */
function wagerOf(ticket: Ticket, world: World): EntityData['wager'] {
  const { lotteryType, lotteryNo, money, passType } = ticket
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
    lottery_name: lotteryName(lotteryType),
    lottery_no: lotteryNo,
    match_count: picked.length,
    pass_type: passType,
    wager_count: WagerCount,
    wager_money: money,
    wager_abs_count: picks.filter(({ isBanker }) => isBanker).length,
    wager_single_count: picks.filter(({ count }) => count === 1).length,
    wager_double_count: picks.filter(({ count }) => count === 2).length,
    wager_prize: isDrawn ? won : -1,
    huibao: ((isDrawn ? won : rangeOf(ticket, unplayed, world).MaxBouns) / money).toFixed(2),
    hit_num: picks.filter(({ isRight }) => isRight).length,
  }
}

/** A ticket as its owner shows it. */
export function shareTicket(world: World, own: Ticket, terms: Terms = {}): Shared<'wager'> {
  const ticket = singleOf(own)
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

const SCORES: Readonly<Record<Code, readonly (readonly [home: number, away: number])[]>> = {
  3: [
    [2, 1],
    [1, 0],
    [2, 0],
  ],
  1: [
    [1, 1],
    [0, 0],
  ],
  0: [
    [0, 1],
    [1, 2],
  ],
}
const codeOf = (margin: number): Code => (margin > 0 ? '3' : margin < 0 ? '0' : '1')
const RED = 1
const BLACK = 3

/** The results of a match, in the order of its odds. */
const codesOf = ({ sport }: EitherMatch): readonly Code[] =>
  sport === 'football' ? ['3', '1', '0'] : ['3', '0']

/** What an expert thinks of a match: most believe in the favourite. */
export function opinionOn(world: World, match: EitherMatch, { id }: User): Opinion {
  const { sport, odds, number, handicap } = match
  const random = world.random.part(`opinion/${match.id}/${id}`)
  const prices = 'SportteryWL' in odds ? odds.SportteryWL : odds.SportteryNWDL
  const chances = codesOf(match).map((code, at) => ({ code, chance: 1 / Number(prices[at]) }))
  let left = random.next() * chances.reduce((sum, { chance }) => sum + chance, 0)
  const { code } = chances.find(({ chance }) => (left -= chance) < 0) ?? { code: '3' }
  const texts = OPINIONS[sport][code] ?? []
  const [home, away] = random.pick(SCORES[code])
  const isFootball = sport === 'football'
  return {
    // Neighbours say something else.
    text: texts[(Number(id) + 3 * number) % texts.length] ?? '',
    reasons: REASONS[sport],
    plain: [code],
    handicap: isFootball && random.chance(0.3) ? [codeOf(home + handicap - away)] : [],
    scores: isFootball ? `${home}:${away}` : '',
  }
}

/** What is written on a match begins with its id. */
export const thingOn = (match: EitherMatch, two: string) => match.id + two
export const matchOfThing = ({ matches }: World, id: string) =>
  id.length === 12 ? matches.eitherById(id.slice(0, 10)) : undefined
/** A user writes one note on a match. */
export const noteId = (match: EitherMatch, { id }: User) => thingOn(match, id.slice(-2))

/** What a user thinks of a match, and how it has come off. */
export function shareNote(
  world: World,
  match: EitherMatch,
  owner: User,
  { opinion = opinionOn(world, match, owner), ...terms }: Terms = {},
): Shared<'match_note'> {
  const { sport } = match
  const { plain, handicap, scores, text } = opinion
  const now = () => (sport === 'football' ? footballOffer(match, world) : basketballOffer(match, world))
  const words = (play: Play, codes: readonly Code[]) =>
    codes.map(code => nameOf({ play, handicap: String(match.handicap) }, code)).join(' ')
  return {
    id: noteId(match, owner),
    type: 'match_note',
    owner,
    likes: new Set(),
    opinion,
    ...terms,
    get hit() {
      const { right } = now()
      const play = sport === 'basketball' ? 'SportteryWL' : plain.length ? 'SportteryNWDL' : 'SportteryWDL'
      const code = codesOf(match)[right?.[play] ?? -1]
      return code && ((plain.length ? plain : handicap).includes(code) ? RED : BLACK)
    },
    get data() {
      const { home, away } = now().score ?? { home: -1, away: -1 }
      return {
        match_id: match.id,
        sport_id: sportIds[sport],
        league_name: match.league.name,
        home_name: match.home.name,
        away_name: match.away.name,
        home_goals: home,
        away_goals: away,
        match_time: timeText(match.starts),
        option: { nwdl: words('plain', plain), wdl: words('handicap', handicap), score: scores },
        content_type: 2,
        share: { content: terms.fee ? openingOf(text) : text },
      }
    },
  }
}

/** When buyers who were promised it got their money back: for a note that missed, or a ticket that lost money. */
export function refundedAt(shared: Shared, world: World): Date | undefined {
  const { id, hit, ticket } = shared
  if (ticket) {
    const { showTest, prize, EndTime } = recordOf(ticket, world)
    return showTest === 2 && Number(prize) < ticket.money ? payday(ticket, EndTime, world) : undefined
  }
  const match = matchOfThing(world, id)
  return match && hit === BLACK ? payday(shared, timeText(match.closes), world) : undefined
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
