/*
 * Turns the text of a sports ticket into matches, plays and chosen options, and from these builds
 * the record of its matches. A table of readings says, for each lottery, how to find a match and
 * which plays its options may belong to. An option is kept as its index, which is shared by the
 * lists of a play, the odds and the results, so their orders must agree. The same readings serve
 * the other way round, to write sample picks. Results appear only once the world's clock has
 * passed the match.
 */
import { lotteryOf } from '../../src/lotteries/lotteries'
import { inOrder } from '../../src/rules/options'
import { ceilingOf } from '../../src/rules/topSum'
import { drawnAbout, type MatchRecord, type TicketRecord } from './told'
import type { World } from '../world'
import { standing, type AnyMatch, type BasketballMatch, type Match } from '../world/matches'
import { TOP_PRIZE } from '../world/issues'
import { footballOdds, footballResult } from '../world/odds'
import type { Ticket } from '../world/tickets'
import { MINUTE, timeText } from '../world/time'
import { inBasketball, inFootball, type Play } from './plays'

/** A match as a lottery offers it, and what came in once it is over. */
export interface Offer {
  /** The match's number in its day or issue. */
  order: number
  /**
   * The match itself, whose own number, closing time and odds may differ from the ones in this
   * offer.
   */
  match: AnyMatch<string>
  /** When bets on it end. */
  closes: Date
  /**
   * The handicap in this lottery, which also decides the result of handicap plays.
   */
  handicap: number
  /**
   * Lists by the name of the play, in the order of its options. Basketball lists may hold a line
   * after the odds, so their length isn't the number of options.
   */
  odds: Readonly<Record<string, readonly string[]>>
  /** The right option of each play. */
  right?: Readonly<Record<string, number>>
  /** The final score, or the score so far. */
  score?: { home: number; away: number; minute?: number }
}

/**
 * `terms` replace the match's own number, closing time and odds. The handicap is settled first
 * because the result depends on it, and the result and score come after the spread so that terms
 * can't override them.
 */
export function footballOffer(match: Match, world: World, terms: Partial<Offer> = {}): Offer {
  const handicap = terms.handicap ?? match.handicap
  const { phase, minute, ...score } = standing(match, world.now)
  const [home, away] = score.full
  return {
    order: match.number,
    match,
    closes: match.closes,
    odds: match.odds,
    ...terms,
    handicap,
    right: phase === 'over' ? footballResult(score, handicap) : undefined,
    score: phase === 'before' ? undefined : { home, away, minute: phase === 'over' ? undefined : minute },
  }
}

/**
 * Basketball counts as over this long after its start; until then no score is given, not even a
 * running one.
 */
const BASKETBALL_TIME = 150 * MINUTE
/** Until the last result of a ticket is known. */
const MATCH_TIME = 120 * MINUTE
/**
 * The highest margin of each band, itself included: 5 falls in the first band and 6 in the second.
 * `Infinity` makes sure that a band is always found.
 */
const BANDS = [5, 10, 15, 20, 25, Infinity]

/**
 * With 98:91 the margin is 7. A handicap of -7.5 leaves -0.5, so option 1 of SportteryHWL is
 * right. The margin lies in the second band, which is option 1 of SportteryWS, or 7 had the away
 * side won by as much.
 */
export function basketballOffer(match: BasketballMatch, world: World): Offer {
  const total = (side: 0 | 1) => match.quarters.reduce((sum, quarter) => sum + quarter[side], 0)
  const [home, away] = [total(0), total(1)]
  const margin = home - away
  // The first two entries are the odds of the options; the third is the line.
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
    closes: match.closes,
    handicap,
    odds: match.odds,
    right: isOver ? right : undefined,
    score: isOver ? { home, away } : undefined,
  }
}

/** How a lottery's tickets are read: which match an entry names, and which plays its options can belong to. */
interface Reading {
  /**
   * Gives `undefined` for a match that can't be found, and the entry is then left out of the
   * ticket.
   */
  offer: (order: string, ticket: Pick<Ticket, 'lotteryNo'>, world: World) => Offer | undefined
  plays: readonly Play[]
  /**
   * Options are then named by their mixed codes, so that one entry can hold options of several
   * plays.
   */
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
    // Basketball is looked up by id, made from the order: "20261222301" becomes "8261222301".
    const match = world.matches.basketballById(`8${order.slice(2)}`)
    return match && basketballOffer(match, world)
  },
  plays: inBasketball,
  isMixed: true,
}
const beijing = (...plays: Play[]): Reading => ({
  offer(order, { lotteryNo }, world) {
    const found = world.beijing.issue(lotteryNo).find(entry => entry.order === Number(order))
    // The issue's entry itself serves as the terms, so what it holds takes the place of the
    // match's own values.
    return found && footballOffer(found.match, world, found)
  },
  plays,
})
const pools: Reading = {
  offer(order, { lotteryNo }, world) {
    const pool = world.pools.byNo(lotteryNo)
    const match = pool?.matches[Number(order) - 1]
    // Orders count from 1. Each match closes with the whole pool, whatever its own closing time.
    return match && footballOffer(match, world, { order: Number(order), closes: pool.closes })
  },
  plays: [inFootball.NWDL],
}
/** A handicap of half a goal, or of half a point, leaves no draw. */
export function winLoseOffer(match: Match | BasketballMatch, order: number, world: World): Offer {
  if (match.sport === 'football') {
    // A handicap of -1 becomes -0.5, so a win by one goal counts as a win and a draw as a loss.
    // The odds have to be worked out anew for it.
    const handicap = match.handicap + 0.5
    const { SportteryWDL } = footballOdds(...match.expected, handicap, 1)
    return footballOffer(match, world, { order, handicap, odds: { SportteryWDL } })
  }
  const { odds, right, ...offer } = basketballOffer(match, world)
  // Two basketball options are laid out as three, with the draw left empty, so that football and
  // basketball share one play. Option 1, the loss, therefore becomes 2.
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
/**
 * Beijing's tickets name the goals by the record's codes, such as "TotalGoals3".
 */
const totalGoals: Play = { ...inFootball.TotalGoals, sent: inFootball.TotalGoals.codes }

/**
 * A lottery counts as sports exactly when it has an entry here, and `recordOf` picks its reader by
 * that.
 */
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
/**
 * One bar anywhere in the picks selects this pair, since scores contain colons themselves.
 */
const BARS = ['|', '/'] as const

/** What tells the picks of a ticket. */
export type Picks = Pick<Ticket, 'lotteryType' | 'lotteryNo' | 'picks' | 'bankers'>

/**
 * Cuts at the first separator only: "20261222001:5:2" gives the order and the one option "5:2".
 */
function entriesOf(picks: string) {
  const [within, between] = picks.includes('|') ? BARS : COLONS
  return picks.split(between).map(entry => {
    const at = entry.indexOf(within)
    return [entry.slice(0, at), entry.slice(at + 1).split(',')] as const
  })
}

/**
 * `chosen` holds indexes into the play's options, and plays without a choice are left out.
 */
export interface Picked {
  offer: Offer
  isBanker: boolean
  plays: { play: Play; chosen: readonly number[] }[]
}

/**
 * Entries whose match isn't found are dropped, and an unknown lottery gives an empty list. The
 * order of the ticket is kept, which lets `sportsRecord` pair two readings by index.
 */
export function pickedOf(ticket: Picks, world: World): Picked[] {
  const reading = readings[ticket.lotteryType]
  const bankers = ticket.bankers.split(',')
  return entriesOf(ticket.picks).flatMap(([order, values]) => {
    const offer = reading?.offer(order, ticket, world)
    if (!reading || !offer) return []
    // Every value is looked up in each play of the reading; where a play doesn't know it, the
    // index is -1 and falls away.
    const plays = reading.plays.map(play => {
      const names = namesOf(play, reading)
      return { play, chosen: values.map(value => names.indexOf(value)).filter(at => at >= 0) }
    })
    return [
      { offer, isBanker: bankers.includes(order), plays: plays.filter(({ chosen }) => chosen.length > 0) },
    ]
  })
}

/**
 * Changes odds by -4% to +4% according to their place, so the outcome is the same each time: three
 * odds of 2.00 become 1.92, 2.00 and 2.08. Empty odds stay empty.
 */
const earlier = (odds: string, at: number) =>
  odds && (Number(odds) * (0.96 + ((at * 7) % 5) * 0.02)).toFixed(2)
/**
 * What was picked, at the odds with which the ticket was handed in: before this world they were a little different,
 * and since then they stand still.
 */
export function handedIn(ticket: Picks & Pick<Ticket, 'madeAt'>, world: World): Picked[] {
  const picked = pickedOf(ticket, world)
  if (ticket.madeAt >= world.begins) return picked
  return picked.map(({ offer, isBanker, plays }) => {
    // Only the plays that were picked keep their odds in this copy of the offer.
    const odds = plays.map(({ play: { play, codes } }) => {
      // A line of basketball stands behind the odds.
      const prices = offer.odds[play]?.map((price, at) => (at < codes.length ? earlier(price, at) : price))
      return [play, prices ?? []] as const
    })
    return { offer: { ...offer, odds: Object.fromEntries(odds) }, isBanker, plays }
  })
}

/**
 * `offer` has the present odds and `before` those at hand-in; both are written under the same
 * names.
 */
function entryOf({ offer, isBanker, plays }: Picked, before: Offer): MatchRecord {
  const { match, right, score } = offer
  const byKey = <T>(value: (picked: Picked['plays'][number]) => T) =>
    Object.fromEntries(plays.map(picked => [picked.play.key, value(picked)]))
  // `fields` may be longer than the options, which is how the basketball line gets its own name
  // beside the odds.
  const oddsIn = ({ odds }: Offer) =>
    byKey(({ play }) =>
      Object.fromEntries(
        (play.fields ?? play.codes).map((field, at) => [field, odds[play.play]?.[at] ?? '']),
      ),
    )
  // Stays undefined until the match is over, which decides below between the final goals and a
  // running score.
  const result = right && {
    ...byKey(({ play }) => play.codes[right[play.play] ?? -1] ?? ''),
    ...Object.fromEntries(
      plays.flatMap(({ play }) => {
        const odds = offer.odds[play.play]?.[right[play.play] ?? -1] ?? ''
        // "Odds" has no play in its name, so with several plays the last one's odds remain there.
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
    SP: oddsIn(offer),
    processOdds: oddsIn(before),
    ...(result && { result, HomeGoals: score?.home, AwayGoals: score?.away }),
    ...(!result &&
      score && {
        score: inOrder(match.sport, score.home, score.away).join(':'),
        minute: score.minute,
      }),
  }
}

/** The odds of Beijing's lottery leave out what it keeps. */
const PAID = 0.65
/** What a bet of two yuan pays that is right. */
export function betPrize(lotteryType: string, odds: readonly number[]): number {
  // Odds of 2 and 3.5 multiply to 7: that pays 14 yuan, or 9.10 in Beijing's lottery. Beijing's
  // limit applies to the finished prize, the other one to the product before it is doubled.
  const product = odds.reduce((result, value) => result * value, 1)
  return lotteryOf(lotteryType)?.group === 'bjsingle'
    ? Math.min(2 * PAID * product, TOP_PRIZE)
    : 2 * Math.min(product, ceilingOf(odds.length))
}

/** What the record tells of the matches of a ticket. */
export function sportsRecord(ticket: Ticket, world: World): Partial<TicketRecord> {
  const picked = pickedOf(ticket, world)
  const before = handedIn(ticket, world)
  // Sale of the ticket ends with its earliest match, while the results wait for the one that
  // starts last.
  const closes = picked.map(({ offer }) => offer.closes.getTime())
  const starts = picked.map(({ offer }) => offer.match.starts.getTime())
  return {
    wager: picked.map((match, at) => entryOf(match, before[at]?.offer ?? match.offer)),
    changci: picked.length,
    showTest: picked.every(({ offer }) => offer.right) ? 2 : 1,
    EndTime: timeText(new Date(Math.min(...closes))),
    prizeTimeCn: drawnAbout(new Date(Math.max(...starts) + MATCH_TIME)),
  }
}

/** Picks that win, lose, or are still open, of the matches that `orders` names; two of some of them. */
export function samplePicks(
  ticket: Pick<Ticket, 'lotteryType' | 'lotteryNo'>,
  orders: readonly string[],
  wins: boolean,
  world: World,
  hasTwo = (at: number) => at % 2 === 1,
): string {
  const reading = readings[ticket.lotteryType]
  const [within, between] = ['WL', 'Score', 'TotalGoals'].includes(ticket.lotteryType) ? BARS : COLONS
  const entries = orders.flatMap((order, i) => {
    const offer = reading?.offer(order, ticket, world)
    // Match by match the plays take turns, so a mixed ticket shows several of them.
    const play = reading?.plays[i % reading.plays.length]
    if (!offer || !play) return []
    const names = namesOf(play, reading)
    const options = names.flatMap((name, at) => (name === '-' ? [] : [at]))
    const odds = offer.odds[play.play] ?? []
    // The option with the lowest odds, or the first of equals.
    const likely = () => options.reduce((a, b) => (Number(odds[b]) < Number(odds[a]) ? b : a))
    // Steps to the following option and from the last back to the first, passing over places
    // marked with a dash.
    const next = (option: number) => options[(options.indexOf(option) + 1) % options.length] ?? 0
    // A losing ticket misses matches 1, 3, 5 and so on, counted from 0; with more than 8 matches
    // only each fourth: 1, 5, 9 and 13 of 14.
    const right = offer.right?.[play.play] ?? likely()
    // Who loses has had some of them right.
    const first = wins || i % (orders.length > 8 ? 4 : 2) !== 1 ? right : next(right)
    // Two of two options would be right in any case.
    const isDouble = hasTwo(i) && options.length > 2
    // A wrong pick stays wrong when doubled: of three options with 0 right, 1 and 2 are taken.
    const picks = (isDouble ? [first, next(first)] : [first]).map(option => names[option])
    return [order + within + picks.join(',')]
  })
  return entries.join(between)
}
