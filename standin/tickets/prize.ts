import { lotteryOf } from '../../src/lotteries/lotteries'
import { getMixPrize } from '../../src/rules/mix'
import { passMatches, passSizes } from '../../src/rules/passTypes'
import { passSum } from '../../src/rules/passSum'
import { spreadRange } from '../spread'
import type { World } from '../world'
import { TOP_PRIZE } from '../world/issues'
import type { Ticket } from '../world/tickets'
import { betPrize, pickedOf, type Picked, type Picks } from './sports'

type Sent = Pick<Ticket, 'lotteryType' | 'passType'>

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)
const countOf = ({ plays }: Picked) => sum(plays.map(({ chosen }) => chosen.length))
const isOver = ({ offer }: Picked) => offer.right !== undefined

/** A match with only what has come in, or still may. */
const aliveIn = ({ offer, isBanker, plays }: Picked): Picked => ({
  offer,
  isBanker,
  plays: plays.map(({ play, chosen }) => ({
    play,
    chosen: chosen.filter(at => !offer.right || offer.right[play.play] === at),
  })),
})
const oddsOf = ({ offer, plays }: Picked) =>
  plays.flatMap(({ play, chosen }) => chosen.map(at => Number(offer.odds[play.play]?.[at])))

/** What all bets come to where each match is worth so much. */
const sumUp = (picked: readonly Picked[], { passType }: Sent, worth: (match: Picked) => number) =>
  passSum(
    picked.map(match => ({ isBanker: match.isBanker, entries: match.plays.length, value: worth(match) })),
    passType.split(','),
  )

/** Yuan, for every bet that the picks make. */
export const priceOf = (ticket: Sent & Picks & Pick<Ticket, 'multiple'>, world: World) =>
  sumUp(pickedOf(ticket, world), ticket, countOf) * 2 * ticket.multiple

/** What the worst bet of a pass type pays: the smallest one, on the lowest odds that can stand together. */
function leastOf(alive: readonly Picked[], pass: string, lotteryType: string): number {
  const lowest = (are: boolean) =>
    alive
      .filter(match => match.isBanker === are && countOf(match) > 0)
      .map(match => Math.min(...oddsOf(match)))
      .toSorted((one, other) => one - other)
  const bankers = alive.filter(({ isBanker }) => isBanker).length
  const free = lowest(false).slice(0, Math.max(0, passMatches(pass) - bankers))
  const odds = [...lowest(true), ...free].toSorted((one, other) => one - other)
  const size = Math.min(...passSizes(pass))
  return odds.length < size ? Infinity : betPrize(lotteryType, odds.slice(0, size))
}

/** The prize of the pools isn't known before all has been played, but for its ceiling. */
function poolsPrize(ticket: Ticket, picked: readonly Picked[], alive: readonly Picked[], world: World) {
  const right = sumUp(alive, ticket, countOf)
  const prizes = world.pools.byNo(ticket.lotteryNo)?.prizes
  if (!prizes || !picked.every(isOver)) return right && TOP_PRIZE
  if (ticket.lotteryType === 'NineToTo') return right * prizes.nine.money
  const counts = picked.map((match, at) => [countOf(match), countOf(alive[at] ?? match)] as const)
  const allButOne = counts.map((_, wrong) =>
    counts.reduce((bets, [all, hits], at) => bets * (at === wrong ? all - hits : hits), 1),
  )
  return right * prizes.first.money + sum(allButOne) * prizes.second.money
}

/** What a ticket with a multiple of 1 pays if all goes well from now on. */
function mostOf(ticket: Ticket, picked: readonly Picked[], alive: readonly Picked[], world: World): number {
  const { lotteryType, passType } = ticket
  const group = lotteryOf(lotteryType)?.group
  if (group === 'pools') return poolsPrize(ticket, picked, alive, world)
  if (group !== 'football' && group !== 'basketball') {
    const best = sumUp(alive, ticket, match => Math.max(0, ...oddsOf(match)))
    return betPrize(lotteryType, [best])
  }
  const matches = picked.map(({ offer, isBanker, plays }, match) => ({
    isBanker,
    handicap: offer.handicap,
    picks: new Map(
      plays.flatMap(({ play, chosen }, at) => {
        const open = alive[match]?.plays[at]?.chosen
        return chosen.map(option => {
          const odds = open?.includes(option) ? Number(offer.odds[play.play]?.[option]) : 0
          return [play.mixed[option] ?? '', odds] as const
        })
      }),
    ),
  }))
  return getMixPrize(group, matches, passType.split(',')) || 0
}

/** The least and the most that a ticket pays at the odds of `picked`, and how many of its bets may still win. */
export function rangeOf(ticket: Ticket, picked: readonly Picked[], world: World) {
  if (ticket.sent.MatchesDetail) return spreadRange(ticket, picked)
  const alive = picked.map(aliveIn)
  const most = mostOf(ticket, picked, alive, world)
  const least = ticket.passType.split(',').map(pass => leastOf(alive, pass, ticket.lotteryType))
  return {
    MinBouns: Math.min(most, ...least) * ticket.multiple,
    MaxBouns: most * ticket.multiple,
    SurvivalNum: sumUp(alive, ticket, countOf),
  }
}
