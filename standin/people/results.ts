import { lotteryOf } from '../../src/lotteries/lotteries'
import type * as api from '../../src/people/api'
import { perWorld, type AnswerOf } from '../answer'
import { numberOf } from '../scores/common'
import { pickedOf } from '../tickets/sports'
import { recordOf } from '../tickets/record'
import { submissionsOf } from '../tickets/submissions'
import { userTickets } from '../wallet/history'
import type { World } from '../world'
import type { Ticket } from '../world/tickets'
import { dayOf } from '../world/time'
import { levelOf, type User } from '../world/users'
import { decidedTickets } from './career'

// How a user's tickets came off, reckoned from the tickets.

/** Something that was bet on, and what came back of it. */
interface Bet {
  name: string
  stake: number
  back: number
}

/** The bets of each name: how many there are, how many came off, and what came back; the best first. */
function tally(bets: readonly Bet[]) {
  const sum = (list: readonly Bet[], of: 'stake' | 'back') => list.reduce((total, bet) => total + bet[of], 0)
  return [...new Set(bets.map(({ name }) => name))]
    .map(name => {
      const own = bets.filter(bet => bet.name === name)
      const back = (100 * sum(own, 'back')) / sum(own, 'stake')
      return { name, back, total_num: own.length, prize_num: own.filter(bet => bet.back > 0).length }
    })
    .toSorted((a, b) => b.back - a.back)
    .map(({ back, ...row }) => ({ ...row, return: `${Math.round(back)}%`, exact: back }))
}

const TYPES = { 3: '主优比赛', 1: '均势比赛', 0: '客优比赛', 4: '让球比赛' } as const
type Type = keyof typeof TYPES
/** What kind of match it was, by its odds; odds so close favour nobody. */
const CLOSE = 0.4
function typeOf(odds: Readonly<Record<string, readonly string[]>>, play: string): Type {
  if (['SportteryWDL', 'SportteryHWL'].includes(play)) return 4
  const [home = 0, ...others] = (odds.SportteryNWDL ?? odds.SportteryWL ?? []).map(Number)
  const away = others.at(-1) ?? home
  return Math.abs(home - away) < CLOSE ? 1 : home < away ? 3 : 0
}

/** Each match that he has picked and that is over, as if he had bet on it alone. */
const picksOf = (tickets: readonly Ticket[], world: World) =>
  tickets.flatMap(ticket =>
    pickedOf(ticket, world).flatMap(({ offer: { match, odds, right }, plays }) =>
      plays.flatMap(({ play: { play }, chosen }) => {
        if (!right) return []
        const at = right[play] ?? -1
        const back = chosen.includes(at) ? Number(odds[play]?.[at]) || 0 : 0
        return [{ league: match.league.name, type: typeOf(odds, play), stake: chosen.length, back }]
      }),
    ),
  )
type Guess = ReturnType<typeof picksOf>[number]
const byLeague = (picks: readonly Guess[]) => tally(picks.map(pick => ({ ...pick, name: pick.league })))
const byType = (picks: readonly Guess[]) => tally(picks.map(pick => ({ ...pick, name: TYPES[pick.type] })))

const prizeOf = (ticket: Ticket, world: World) => Number(recordOf(ticket, world).prize) || 0
const betsOf = (tickets: readonly Ticket[], world: World) =>
  tickets.map(ticket => ({
    madeAt: ticket.madeAt,
    name: lotteryNameOf(ticket, world),
    stake: ticket.money,
    back: prizeOf(ticket, world),
  }))
const NAMES = { football: '竞彩足球', basketball: '竞彩篮球', bjsingle: '北京单场', pools: '足彩' }
const lotteryNameOf = (ticket: Ticket, world: World) =>
  NAMES[lotteryOf(ticket.lotteryType)?.group as keyof typeof NAMES] ??
  recordOf(ticket, world).LotteryTypeCN ??
  ''

const isSettled = (ticket: Ticket, world: World) => recordOf(ticket, world).showTest === 2

/** A month of a user's own ("202612"), and the one before it. */
export function billOf(user: User, world: World, cycle?: string): AnswerOf<typeof api.getBill> {
  const month = cycle || dayOf(world.now).replaceAll('-', '').slice(0, 6)
  const before = new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(4)) - 2, 1))
  const all = userTickets(user.id, world)
  const madeIn = (date: string) => all.filter(({ madeAt }) => dayOf(madeAt).replace('-', '').startsWith(date))
  const submissions = submissionsOf(world)
  const sum = (tickets: readonly Ticket[]) => {
    const prizes = tickets.map(ticket => prizeOf(ticket, world)).filter(prize => prize > 0)
    return {
      total_num: tickets.length,
      prize_num: prizes.length,
      total_money: tickets.reduce((total, { money }) => total + money, 0),
      prize: prizes.reduce((total, prize) => total + prize, 0).toFixed(2),
    }
  }
  const score = [month, before.toISOString().slice(0, 7).replace('-', '')].map(date => {
    const tickets = madeIn(date)
    const decided = betsOf(
      tickets.filter(ticket => isSettled(ticket, world)),
      world,
    )
    return {
      date,
      rank_desc: decided.length ? `本月盈利超过${rankAt(totalOf(decided).exact)}%的彩友` : '',
      save: sum(tickets.filter(({ id }) => !submissions.has(id))),
      pay: sum(tickets.filter(({ id }) => submissions.has(id))),
    }
  })
  const settled = madeIn(month).filter(ticket => isSettled(ticket, world))
  const picks = picksOf(settled, world)
  return {
    score,
    league: byLeague(picks).map(({ name, ...row }) => ({ ...row, leagueCn: name })),
    lottery: tally(betsOf(settled, world)).map(({ name, ...row }) => ({ ...row, lottery_type_cn: name })),
    match: byType(picks).map(({ name, ...row }) => ({ ...row, matchTypeCn: name })),
  }
}

// ---- what others are told ----

interface Form {
  tickets: readonly Ticket[]
  /** The newest first. */
  bets: ReturnType<typeof betsOf>
  picks: readonly Guess[]
}
/** The experts' past doesn't change. */
const formsOf = perWorld(() => new Map<User, Form>())

/** What came of a user's tickets of late, and of each match that he picked: all that is told of him goes by that. */
export function formOf(user: User, world: World): Form {
  const known = formsOf(world).get(user)
  if (known) return known
  const tickets = decidedTickets(user, world)
  const form = { tickets, bets: betsOf(tickets, world), picks: picksOf(tickets, world) }
  if (user.isExpert) formsOf(world).set(user, form)
  return form
}

const totalOf = (bets: readonly Bet[]) =>
  tally(bets.map(bet => ({ ...bet, name: '' })))[0] ?? { return: '0%', total_num: 0, prize_num: 0, exact: 0 }

/** Percent. */
export const returnOf = (user: User, world: World) => totalOf(formOf(user, world).bets).exact

/** How many percent of all users do worse than who gets so many percent back. */
const rankAt = (returns: number) => Math.floor((100 * returns ** 2) / (returns ** 2 + 75 ** 2))
export const rankOf = (user: User, world: World) => rankAt(returnOf(user, world))
export const rankText = (user: User, world: World) =>
  formOf(user, world).bets.length ? `做单成绩超过${rankOf(user, world)}%的Tomvi` : '还没有做单成绩'

const CONTINENTS = { europe: 1, america: 2, southAmerica: 3, asia: 4 }
const OCEANIA = 5
/** The league that he is best at. */
export function strongLeague(user: User, world: World) {
  const { matches } = world
  const [best] = byLeague(formOf(user, world).picks)
  const league = [...matches.leagues, ...matches.basketballLeagues].find(({ name }) => name === best?.name)
  if (!best || !league) return []
  const continent_id = league.name.startsWith('澳') ? OCEANIA : CONTINENTS[league.zone]
  return { continent_id, name: league.name, rate: best.return }
}

/** What he has picked in a league; nothing if that is none. */
export const inLeague = (user: User, league: number, world: World) =>
  byLeague(formOf(user, world).picks).find(({ name }) => numberOf(name) === league)

const LONGSHOT = 20
/** What speaks for somebody who sells tickets; the first figures are reckoned from his last ones. */
export function tipsterOf(user: User, world: World) {
  const { tickets, bets } = formOf(user, world)
  const counted = (list: readonly Pick<Bet, 'back'>[], most: number) => {
    const last = list.slice(0, most)
    return { of: last.length, won: last.filter(({ back }) => back > 0).length }
  }
  const isPair = (_: unknown, at: number) => tickets[at]?.passType === '2_1'
  const returns = bets.map(({ stake, back }) => back / stake)
  const percent = (name: string, min: number, max: number) =>
    world.random.part(`tipster/${name}/${user.id}`).whole(min, max)
  return {
    last: counted(bets, 20),
    pairs: counted(bets.filter(isPair), 12),
    singles: counted(picksOf(tickets.filter(isPair), world), 24),
    longshots: returns.filter(times => times >= LONGSHOT).length,
    highest: Math.max(0, ...returns),
    spread: percent('spread', 72, 168),
    explained: percent('explained', 40, 95),
    answered: percent('answered', 15, 85),
    /** Of his buyers, how many come again. */
    returning: percent('returning', 30, 88),
  }
}

export function resultsOf(owner: User, world: World): AnswerOf<typeof api.getResults> {
  const { bets, picks } = formOf(owner, world)
  const leagues = byLeague(picks)
  const codes = Object.entries(TYPES)
  return {
    user_avatar: owner.avatar,
    user_level: levelOf(owner),
    score: { ...totalOf(bets), rank_desc: rankText(owner, world) },
    league: picks.length
      ? {
          league_num_cn: `投过${leagues.length}个赛事`,
          list: leagues.slice(0, 3).map(({ name: leagueCn, ...row }, at) => ({
            ...row,
            rank: at + 1,
            leagueCn,
            league: numberOf(leagueCn),
            logo: '',
          })),
        }
      : [],
    match: picks.length
      ? {
          match_num_cn: `投过${picks.length}场比赛`,
          list: byType(picks)
            .slice(0, 3)
            .map(({ name: matchTypeCn, ...row }) => ({
              ...row,
              matchType: codes.find(([, name]) => name === matchTypeCn)?.[0],
              matchTypeCn,
            })),
        }
      : [],
  }
}

export function groupsOf(owner: User, world: World, group: string): AnswerOf<typeof api.getGroupResults> {
  const { picks } = formOf(owner, world)
  const rows = group === 'league' ? byLeague(picks) : byType(picks)
  return rows.map(({ name, total_num, prize_num, exact }, at) => ({
    ranking: at + 1,
    entity_name: name,
    num: total_num,
    hit_num: prize_num,
    avg_return: `${exact.toFixed(2)}%`,
  }))
}
