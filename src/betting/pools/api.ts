import { markRaw } from 'vue'
import { poolsPlays } from '@/rules/options'
import { list, number, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import { askMethod, bare, channel, device, envelope, user } from '@/shell/requests/request'
import { shortTime } from '@/shell/requests/times'
import type { BetMatch } from '../page/match'
import {
  oddsEntry,
  readListing,
  type Listing,
  type MatchWire,
  type Reading,
  type ScheduleWire,
} from '../page/schedule'
import { project } from '../ticket/api'
import type { BetTicket } from '../ticket/ticket'

const ON_SALE = 2

const readIssue = (it: Wire<'lottery_no' | 'status'>) => ({
  no: text(it.lottery_no),
  isOnSale: number(it.status) === ON_SALE,
})
/** An issue whose matches are known. */
export type Issue = ReturnType<typeof readIssue>
export const getIssues = (lotterytype: string) =>
  askMethod(
    'mc.lottery.schedule.getfutureinfo',
    { lotterytype },
    (issues: Many<WireOf<typeof readIssue>>) => list(issues, readIssue),
    { unwrap: body => bare(Array.isArray(body) ? body : []), quiet: true },
  )

/** The odds come in the order of the options; "0.00" is none. */
function readOdds(id: string, info: ScheduleWire) {
  const entry = Object.values(oddsEntry(info, id) || []).map(text)
  return Object.fromEntries(
    poolsPlays.ToTo.options.map(({ code }, at) => [code, Number(entry[at]) ? (entry[at] ?? '') : '']),
  )
}
const readRow = (it: MatchWire, info: ScheduleWire): Partial<BetMatch> => ({
  odds: readOdds(text(it.MatchID), info),
  // Its matches stand for days to come.
  starts: shortTime(text(it.BetTime)),
  // It plays no part here.
  handicap: '',
})
const reading: Reading = { plays: [], lists: ({ sale }) => sale !== 'none', read: readRow }

/** The matches of an issue; without its number those of the one on sale. */
export const getIssue = (LotteryType: string, LotteryNo: string) =>
  askMethod('mc.data.schedule.getSportterySchedule', { LotteryType, LotteryNo }, (info: ScheduleWire) =>
    readListing(info, LotteryNo, reading),
  )

/** The same matches with newer odds, as far as there are any. */
export const renewOdds = (LotteryType: string, listing: Listing) =>
  askMethod('mc.data.schedule.getSportterySchedule', { LotteryType }, (info: ScheduleWire): Listing => {
    const renew = (match: BetMatch) =>
      oddsEntry(info, match.id) ? { ...match, odds: readOdds(match.id, info) } : match
    return markRaw({
      ...listing,
      days: listing.days.map(day => ({ ...day, rows: day.rows.map(renew) })),
    })
  })

/** The words that go with a shared ticket, who gets to read them, and what they pay: nothing if it is empty. */
export interface Words {
  readonly content: string
  readonly share: string
  readonly fee: string
}
export const publishTicket = (ticket: BetTicket, words: Words) =>
  askMethod(
    'mc.trade.lottery.publishwager',
    {
      ...project(ticket),
      ProjectMoney: ticket.money,
      ...words,
      ...channel(),
      ...device(),
      ...user(),
    },
    ({ wagerId }: Wire<'wagerId'>) => text(wagerId) || undefined,
    {
      post: true,
      unwrap(body) {
        const { msg } = body as { msg?: string }
        return envelope(msg ? { ...(body as object), code_str: msg } : body)
      },
    },
  )
