import { lotteryOf } from '../../src/lotteries/lotteries'
import type * as api from '../../src/people/api'
import type { AnswerOf } from '../answer'
import { numberOf } from '../scores/common'
import { isSports, pickedOf } from '../tickets/sports'
import { recordOf } from '../tickets/record'
import { submissionsOf } from '../tickets/submissions'
import { userTickets } from '../wallet/history'
import type { World } from '../world'
import type { Ticket } from '../world/tickets'
import { dayOf } from '../world/time'
import { levelOf, type User } from '../world/users'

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
type Pick = ReturnType<typeof picksOf>[number]
const byLeague = (picks: readonly Pick[]) => tally(picks.map(pick => ({ ...pick, name: pick.league })))
const byType = (picks: readonly Pick[]) => tally(picks.map(pick => ({ ...pick, name: TYPES[pick.type] })))

const prizeOf = (ticket: Ticket, world: World) => Number(recordOf(ticket, world).prize) || 0
const betsOf = (tickets: readonly Ticket[], world: World) =>
  tickets.map(ticket => ({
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
    return {
      date,
      rank_desc: tickets.length ? '本月盈利超过72%的彩友' : '',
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

/** All that a user has made so far. */
export function resultsOf(owner: User, world: World, note: string): AnswerOf<typeof api.getResults> {
  const settled = userTickets(owner.id, world).filter(ticket => isSports(ticket) && isSettled(ticket, world))
  const picks = picksOf(settled, world)
  const [all = { return: '0%', total_num: 0, prize_num: 0 }] = tally(
    betsOf(settled, world).map(bet => ({ ...bet, name: '' })),
  )
  const leagues = byLeague(picks)
  const codes = Object.entries(TYPES)
  return {
    user_avatar: owner.avatar,
    user_level: levelOf(owner),
    score: { ...all, rank_desc: note },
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
  const picks = picksOf(userTickets(owner.id, world), world)
  const rows = group === 'league' ? byLeague(picks) : byType(picks)
  return rows.map(({ name, total_num, prize_num, exact }, at) => ({
    ranking: at + 1,
    entity_name: name,
    num: total_num,
    hit_num: prize_num,
    avg_return: `${exact.toFixed(2)}%`,
  }))
}
