import { lotteryOf } from '../../src/lotteries/lotteries'
import { inOrder } from '../../src/rules/options'
import { drawnAbout, type MatchRecord, type TicketRecord } from './told'
import type { World } from '../world'
import { standing, type AnyMatch, type BasketballMatch, type Match } from '../world/matches'
import { footballOdds, footballResult } from '../world/odds'
import type { Ticket } from '../world/tickets'
import { MINUTE, timeText } from '../world/time'
import { inBasketball, inFootball, type Play } from './plays'
import { estimate, rangesOf, type Leg } from './prize'

/** A match as a lottery offers it, and what came in once it is over. */
export interface Offer {
  /** The match's number in its day or issue. */
  order: number
  match: AnyMatch<string>
  handicap: number
  odds: Readonly<Record<string, readonly string[]>>
  /** The right option of each play. */
  right?: Readonly<Record<string, number>>
  /** The final score, or the score so far. */
  score?: { home: number; away: number; minute?: number }
}

export function footballOffer(match: Match, world: World, terms: Partial<Offer> = {}): Offer {
  const handicap = terms.handicap ?? match.handicap
  const { phase, minute, ...score } = standing(match, world.now)
  const [home, away] = score.full
  return {
    order: match.number,
    match,
    odds: match.odds,
    ...terms,
    handicap,
    right: phase === 'over' ? footballResult(score, handicap) : undefined,
    score: phase === 'before' ? undefined : { home, away, minute: phase === 'over' ? undefined : minute },
  }
}

const BASKETBALL_TIME = 150 * MINUTE
/** Until the last result of a ticket is known. */
const MATCH_TIME = 120 * MINUTE
const BANDS = [5, 10, 15, 20, 25, Infinity]

export function basketballOffer(match: BasketballMatch, world: World): Offer {
  const total = (side: 0 | 1) => match.quarters.reduce((sum, quarter) => sum + quarter[side], 0)
  const [home, away] = [total(0), total(1)]
  const margin = home - away
  const handicap = Number(match.odds.SportteryHWL[2])
  const line = Number(match.odds.SportteryBS[2])
  const isOver = world.now.getTime() - match.starts.getTime() > BASKETBALL_TIME
  const right = {
    SportteryWL: margin > 0 ? 0 : 1,
    SportteryHWL: margin + handicap > 0 ? 0 : 1,
    SportteryBS: home + away > line ? 0 : 1,
    SportteryWS: BANDS.findIndex(most => Math.abs(margin) <= most) + (margin > 0 ? 0 : 6),
  }
  return {
    order: match.number,
    match,
    handicap,
    odds: match.odds,
    right: isOver ? right : undefined,
    score: isOver ? { home, away } : undefined,
  }
}

/** How a lottery's tickets are read: which match an entry names, and which plays its options can belong to. */
interface Reading {
  offer: (order: string, ticket: Pick<Ticket, 'lotteryNo'>, world: World) => Offer | undefined
  plays: readonly Play[]
  isMixed?: boolean
}

const jingcai = (...plays: Play[]): Reading => ({
  offer(order, _ticket, world) {
    const match = world.matches.byOrder(order)
    return match && footballOffer(match, world)
  },
  plays,
})
const basketball: Reading = {
  offer(order, _ticket, world) {
    const match = world.matches.basketballById(`8${order.slice(2)}`)
    return match && basketballOffer(match, world)
  },
  plays: inBasketball,
  isMixed: true,
}
const beijing = (...plays: Play[]): Reading => ({
  offer(order, { lotteryNo }, world) {
    const found = world.beijing.issue(lotteryNo).find(entry => entry.order === Number(order))
    return found && footballOffer(found.match, world, found)
  },
  plays,
})
const pools: Reading = {
  offer(order, { lotteryNo }, world) {
    const match = world.pools.byNo(lotteryNo)?.matches[Number(order) - 1]
    return match && footballOffer(match, world, { order: Number(order) })
  },
  plays: [inFootball.NWDL],
}
/** A handicap of half a goal, or of half a point, leaves no draw. */
export function winLoseOffer(match: Match | BasketballMatch, order: number, world: World): Offer {
  if (match.sport === 'football') {
    const handicap = match.handicap + 0.5
    const { SportteryWDL } = footballOdds(...match.expected, handicap, 1)
    return footballOffer(match, world, { order, handicap, odds: { SportteryWDL } })
  }
  const { odds, right, ...offer } = basketballOffer(match, world)
  const [home = '', away = ''] = odds.SportteryHWL ?? []
  return {
    ...offer,
    order,
    odds: { SportteryWDL: [home, '', away] },
    right: right && { SportteryWDL: right.SportteryHWL ? 2 : 0 },
  }
}
const winLose: Reading = {
  offer(order, { lotteryNo }, world) {
    const match = world.beijing.winLose(lotteryNo)[Number(order) - 1]
    return match && winLoseOffer(match, Number(order), world)
  },
  plays: [{ ...inFootball.WDL, key: 'WL', sent: ['Win', '-', 'Lost'] }],
}
const totalGoals: Play = { ...inFootball.TotalGoals, sent: inFootball.TotalGoals.codes }

const readings: Readonly<Partial<Record<string, Reading>>> = {
  SportteryNWDL: jingcai(inFootball.NWDL),
  SportteryWDL: jingcai(inFootball.WDL),
  SportteryScore: jingcai(inFootball.Score),
  SportteryTotalGoals: jingcai(inFootball.TotalGoals),
  SportteryHalfFull: jingcai(inFootball.HalfFull),
  SportterySoccerMix: { ...jingcai(...Object.values(inFootball)), isMixed: true },
  SportteryBasketMix: basketball,
  SportteryHWL: basketball,
  SportteryBS: basketball,
  WDL: beijing(inFootball.WDL),
  WL: winLose,
  Score: beijing(inFootball.Score),
  TotalGoals: beijing(totalGoals),
  ToTo: pools,
  NineToTo: pools,
}
const namesOf = (play: Play, { isMixed }: Reading) => (isMixed ? play.mixed : play.sent)

export const isSports = ({ lotteryType }: Picks) => readings[lotteryType] !== undefined

/** "20261222001:3,1;20261222002:0", or "12|1:0,2:0/15|1:1" in most plays of Beijing. */
const COLONS = [':', ';'] as const
const BARS = ['|', '/'] as const

/** What tells the picks of a ticket. */
export type Picks = Pick<Ticket, 'lotteryType' | 'lotteryNo' | 'picks' | 'bankers'>

function entriesOf(picks: string) {
  const [within, between] = picks.includes('|') ? BARS : COLONS
  return picks.split(between).map(entry => {
    const at = entry.indexOf(within)
    return [entry.slice(0, at), entry.slice(at + 1).split(',')] as const
  })
}

interface Picked {
  offer: Offer
  isBanker: boolean
  plays: { play: Play; chosen: readonly number[] }[]
}

export function pickedOf(ticket: Picks, world: World): Picked[] {
  const reading = readings[ticket.lotteryType]
  const bankers = ticket.bankers.split(',')
  return entriesOf(ticket.picks).flatMap(([order, values]) => {
    const offer = reading?.offer(order, ticket, world)
    if (!reading || !offer) return []
    const plays = reading.plays.map(play => {
      const names = namesOf(play, reading)
      return { play, chosen: values.map(value => names.indexOf(value)).filter(at => at >= 0) }
    })
    return [
      { offer, isBanker: bankers.includes(order), plays: plays.filter(({ chosen }) => chosen.length > 0) },
    ]
  })
}

/** The odds of the chosen options; or only of those that have come in, or still may. */
const legOf = ({ offer, isBanker, plays }: Picked, isAlive = false): Leg => ({
  isBanker,
  odds: plays.map(({ play, chosen }) =>
    chosen
      .filter(at => !isAlive || !offer.right || offer.right[play.play] === at)
      .map(at => Number(offer.odds[play.play]?.[at])),
  ),
})

/** Odds at the time when the ticket was handed in were a little different. */
const earlier = (odds: string, at: number) => (Number(odds) * (0.96 + ((at * 7) % 5) * 0.02)).toFixed(2)

function entryOf({ offer, isBanker, plays }: Picked): MatchRecord {
  const { match, right, score } = offer
  const byKey = <T>(value: (picked: Picked['plays'][number]) => T) =>
    Object.fromEntries(plays.map(picked => [picked.play.key, value(picked)]))
  const oddsAt = (change: (odds: string, at: number) => string) =>
    byKey(({ play }) => {
      const fields = play.fields ?? play.codes
      const odds = offer.odds[play.play] ?? []
      return Object.fromEntries(
        fields.map((field, at) => [field, field === 'Handicap' ? odds[at] : change(odds[at] ?? '', at)]),
      )
    })
  const result = right && {
    ...byKey(({ play }) => play.codes[right[play.play] ?? -1] ?? ''),
    ...Object.fromEntries(
      plays.flatMap(({ play }) => {
        const odds = offer.odds[play.play]?.[right[play.play] ?? -1] ?? ''
        return [`${play.key}Odds`, 'Odds'].map(name => [name, odds])
      }),
    ),
  }
  return {
    MatchID: match.id,
    MatchOrder: offer.order,
    MatchOrderCn: match.orderCn.slice(0, 2) + String(offer.order).padStart(3, '0'),
    LeagueName: match.league.name,
    sportCn: match.sport === 'football' ? '足球' : '篮球',
    HomeName: match.home.name,
    AwayName: match.away.name,
    HandicapNumber: offer.handicap > 0 ? `+${offer.handicap}` : String(offer.handicap),
    MatchTime: timeText(match.starts),
    isAbs: isBanker ? 'Y' : 'N',
    touzhu: byKey(({ play, chosen }) => chosen.map(at => play.codes[at] ?? '')),
    SP: oddsAt(odds => odds),
    processOdds: oddsAt(earlier),
    ...(result && { result, HomeGoals: score?.home, AwayGoals: score?.away }),
    ...(!result &&
      score && {
        score: inOrder(match.sport, score.home, score.away).join(':'),
        minute: score.minute,
      }),
  }
}

/** The odds of Beijing's lottery leave out what it keeps. */
export const paidShare = (lotteryType: string) => (lotteryOf(lotteryType)?.group === 'bjsingle' ? 0.65 : 1)

function rangeOf({ lotteryType, passType, multiple }: Ticket, legs: readonly Leg[]) {
  const { MinBouns, MaxBouns, SurvivalNum } = estimate(legs, passType, multiple)
  const paid = paidShare(lotteryType)
  return { MinBouns: MinBouns * paid, MaxBouns: MaxBouns * paid, SurvivalNum }
}
/** The least and the most that a ticket could win when it was made. */
export const estimateOf = (ticket: Ticket, world: World) =>
  rangeOf(
    ticket,
    pickedOf(ticket, world).map(match => legOf(match)),
  )
/** Yuan, for every bet that the picks make. */
export function priceOf(ticket: Picks & Pick<Ticket, 'passType' | 'multiple'>, world: World): number {
  const legs = pickedOf(ticket, world).map(match => legOf(match))
  return estimate(legs, ticket.passType, 1).SurvivalNum * 2 * ticket.multiple
}

/** What the record tells of the matches and the prize of a ticket. */
export function sportsRecord(ticket: Ticket, world: World): Partial<TicketRecord> {
  const picked = pickedOf(ticket, world)
  const isOver = picked.every(({ offer }) => offer.right)
  const times = (of: 'starts' | 'closes') => picked.map(({ offer }) => offer.match[of].getTime())
  const prize = rangeOf(
    ticket,
    picked.map(match => legOf(match, true)),
  )
  return {
    wager: picked.map(entryOf),
    changci: picked.length,
    showTest: isOver ? 2 : 1,
    prize: isOver && prize.MaxBouns > 0 ? prize.MaxBouns.toFixed(2) : '',
    ...rangesOf(prize),
    EndTime: timeText(new Date(Math.min(...times('closes')))),
    prizeTimeCn: drawnAbout(new Date(Math.max(...times('starts')) + MATCH_TIME)),
  }
}

/**
 * Picks that win, lose, or are still open, of the matches that `orders` names: two of every second match, or of the
 * first `doubles`.
 */
export function samplePicks(
  ticket: Pick<Ticket, 'lotteryType' | 'lotteryNo'>,
  orders: readonly string[],
  wins: boolean,
  world: World,
  doubles?: number,
): string {
  const reading = readings[ticket.lotteryType]
  const [within, between] = ['WL', 'Score', 'TotalGoals'].includes(ticket.lotteryType) ? BARS : COLONS
  const entries = orders.flatMap((order, i) => {
    const offer = reading?.offer(order, ticket, world)
    const play = reading?.plays[i % reading.plays.length]
    if (!offer || !play) return []
    const names = namesOf(play, reading)
    const options = names.flatMap((name, at) => (name === '-' ? [] : [at]))
    const odds = offer.odds[play.play] ?? []
    const likely = () => options.reduce((a, b) => (Number(odds[b]) < Number(odds[a]) ? b : a))
    const next = (option: number) => options[(options.indexOf(option) + 1) % options.length] ?? 0
    const right = offer.right?.[play.play] ?? likely()
    // Who loses has had some of them right.
    const first = wins || i % (orders.length > 8 ? 4 : 2) !== 1 ? right : next(right)
    // Two of two options would be right in any case.
    const isDouble = (doubles === undefined ? i % 2 === 1 : i < doubles) && options.length > 2
    const picks = (isDouble ? [first, next(first)] : [first]).map(option => names[option])
    return [order + within + picks.join(',')]
  })
  return entries.join(between)
}
