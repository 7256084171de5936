/*
 * Asks the servers for schedules, past days, prize ranges and reference matches, and turns their
 * loosely typed answers into plain values. Each answer passes through a small reader whose return
 * type doubles as the exported type, so a field changed in a reader changes for its users as well.
 * While sales are closed, a schedule request is followed by a second one, whose matches to read
 * about are handed on as an ordinary listing.
 */
import { markRaw } from 'vue'
import { sportIds, type Sport } from '@/rules/options'
import { config } from '@/shell/config'
import { list, number, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import { after, anyCode, askMethod, bare, type Answer, type Reply } from '@/shell/requests/request'
import type { BetTicket } from '../ticket/ticket'
import { NOTHING, readListing, type Listing, type Reading, type ScheduleWire } from './schedule'

/** The matches of a betting day or an issue. */
export const getSchedule = (LotteryType: string, LotteryNo: string, reading: Reading) =>
  askMethod(
    'mc.data.schedule.getSportterySchedule',
    { LotteryType, LotteryNo, version: config.VersionNum },
    (info: ScheduleWire) => readListing(info, LotteryNo, reading),
  )

/**
 * Missing counts become 0, but `upsets` has no such fallback, so an unknown number stays distinct
 * from none.
 */
const readPastDay = (it: Wire<'lotteryNo' | 'lotteryNoCn' | 'end' | 'win' | 'draw' | 'lost' | 'cold'>) => ({
  no: text(it.lotteryNo),
  name: text(it.lotteryNoCn),
  ended: number(it.end) ?? 0,
  /** How the home sides did. */
  win: number(it.win) ?? 0,
  draw: number(it.draw) ?? 0,
  lost: number(it.lost) ?? 0,
  upsets: number(it.cold),
})
/** What a betting day brought so far. */
export type PastDay = ReturnType<typeof readPastDay>
/**
 * The body is taken as the list itself, without a code around it. Anything but an array reads as
 * no past days rather than as an error.
 */
export const getPastDays = (lotterytype: string, num = 3) =>
  askMethod(
    'mc.lottery.schedule.getpastinfo',
    { lotterytype, num },
    (days: Many<WireOf<typeof readPastDay>>) => list(days, readPastDay),
    { unwrap: body => bare(Array.isArray(body) ? body : []), quiet: true },
  )

const readPrize = (it: Wire<'hitnum' | 'dannum' | 'tuonum' | 'MinMoney' | 'MaxMoney'>) => ({
  hits: text(it.hitnum),
  /** The same with bankers: how many of them, and of the others. */
  bankers: text(it.dannum),
  others: text(it.tuonum),
  least: number(it.MinMoney) ?? 0,
  most: number(it.MaxMoney) ?? 0,
})
/**
 * MatchBetPage takes an empty list of these for a failed calculation and shows a message instead.
 */
export type PrizeRow = ReturnType<typeof readPrize>
/** What the ticket pays for each number of hits. */
export const getPrizeRange = (ticket: BetTicket) =>
  askMethod(
    'mc.data.schedule.getlotterybonus',
    {
      LotteryType: ticket.LotteryType,
      LotteryNo: ticket.LotteryNo,
      Matches: ticket.prizeMatches,
      PassTypeStr: ticket.PassType,
      MultiNum: ticket.MultiNum,
      AbsMatches: ticket.AbsOrder,
      MinHit: ticket.danNum,
      MaxHit: ticket.danNum,
      LotteryTool: ticket.LotteryTool ?? '',
    },
    (rows: Many<WireOf<typeof readPrize>>) => list(rows, readPrize),
    { unwrap: anyCode },
  )

// ---- while sales are closed ----

type ReferenceWire = Wire<'matchId' | 'leagueName' | 'color' | 'startTime' | 'homeName' | 'awayName'> & {
  /**
   * The odds may be absent or null as a whole, so the reader reaches into them with optional
   * chaining.
   */
  readonly odds?: Wire<'home' | 'draw' | 'away'> | null
}
const readReference = (it: ReferenceWire) => ({
  id: text(it.matchId),
  league: { name: text(it.leagueName), colour: text(it.color) },
  starts: text(it.startTime),
  home: { name: text(it.homeName), odds: text(it.odds?.home) },
  away: { name: text(it.awayName), odds: text(it.odds?.away) },
  draw: { name: '平', odds: text(it.odds?.draw) },
})
/** A match to read about while nothing can be bet. */
export type ReferenceMatch = ReturnType<typeof readReference>

/**
 * The date serves as both key and note, so two entries with the same date would share a key.
 */
const readReferenceDay = (it: Wire<'week' | 'date'> & { readonly list?: Many<ReferenceWire> }) => ({
  key: text(it.date),
  label: text(it.week),
  note: text(it.date),
  rows: list(it.list, readReference),
})
export const getReferenceMatches = (sport: Sport) =>
  askMethod(
    'mc.data.schedule.RecommendScheduleList',
    { sportId: sportIds[sport], version: config.VersionNum },
    (days: Many<WireOf<typeof readReferenceDay>>) => list(days, readReferenceDay),
  )

/**
 * The one code that orReference answers with a substitute.
 */
const SALES_CLOSED = -10001

/** Gives matches to read about in the place of a schedule while nothing is sold. */
export const orReference = (request: Answer<Listing>, sport: Sport) =>
  after(request, async (reply): Promise<Reply<Listing>> => {
    // Successes and other failures pass through unchanged, so the page still sees a refusal and
    // keeps its old list.
    if (reply.code !== SALES_CLOSED) return reply
    const found = await getReferenceMatches(sport)
    // If this request fails too, the result is a listing with nothing to read about, not a second
    // error.
    const closed = found.ok ? found.info : []
    // Two days with the ids 1, 2 and 3 give '1,2,3'; no days give an empty string, which the page
    // tells apart from ids not known yet.
    const matchIds = closed.flatMap(({ rows }) => rows.map(({ id }) => id)).join(',')
    // Spreading makes a new object, so markRaw and the two fields leave the shared NOTHING
    // untouched.
    return bare(markRaw({ ...NOTHING, closed, matchIds }))
  })
