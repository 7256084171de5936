import type { SportsOption } from '@/rules/options'
import { passMatches, passSizes, passTypes } from '@/rules/passTypes'
import { text } from '@/shell/requests/read'
import { timeUntil } from '@/shell/requests/times'
import { after } from '@/shell/requests/request'
import { getSchedule } from '../page/api'
import { toPlay } from '../page/leads'
import { footballLeagues } from '../page/filter'
import type { BetMatch, Day } from '../page/match'
import type {
  BetKeys,
  BetPlay,
  Look,
  Picked,
  PlayLink,
  ScheduleRules,
  SlipRules,
  TicketRules,
} from '../page/play'
import { NOTHING, oddsEntry, type MatchWire, type Reading, type ScheduleWire } from '../page/schedule'
import { plainCount, type Count } from '../slip/count'
import { isPlain } from '../slip/passes'

/** The menu that leads from one Beijing page to another. */
const links: readonly PlayLink[] = [
  { name: '单场胜平负', pageId: 'home_wdlpage', open: toPlay(() => import('./WinDrawLosePage')) },
  { name: '单场比分', pageId: 'home_scorepage', open: toPlay(() => import('./ScorePage')) },
  { name: '胜负过关', pageId: 'home_bjwlpage', open: toPlay(() => import('./WinLosePage')) },
  { name: '单场总进球', pageId: 'home_totalgoalspage', open: toPlay(() => import('./TotalGoalsPage')) },
]

// ---- the schedule ----

const isOpen = ({ rows }: Day) => rows.some(({ closes }) => timeUntil(closes) > 0)
/** Asks for the issue of the last list by its number until it is over; without a number it is the one on sale. */
function nextIssue(LotteryType: string, reading: Reading): ScheduleRules['get'] {
  let last = NOTHING
  return () =>
    after(getSchedule(LotteryType, last.days.some(isOpen) ? last.no : '', reading), reply => {
      if (reply.ok) last = reply.info
      return reply
    })
}

/** The odds of plays on who wins are named by the side that they are for. */
export function readSides({ MatchOrder }: MatchWire, info: ScheduleWire) {
  const { home, draw, away } = (oddsEntry(info, text(MatchOrder)) || {}) as Readonly<Record<string, string>>
  return { odds: { 3: text(home), 1: text(draw), 0: text(away) } }
}

// ---- the ticket ----

/** A pass type of several bets always holds the one on all its matches. */
export const passes = passTypes.filter(
  pass => isPlain(pass) || (passMatches(pass) <= 6 && passSizes(pass).includes(passMatches(pass))),
)

/** What is left for the winners, whose prize follows from what was bet on each option in the end. */
const SHARE = 0.65
const TOP_PRIZE = 5_000_000
function count(picked: readonly Picked[], passes: readonly string[]): Count {
  const { bets, prize } = plainCount(picked, passes)
  return { bets, prize: Math.min(prize * SHARE, TOP_PRIZE) }
}

/** "主-1胜" */
export const withHandicap = ({ handicap }: BetMatch, { label }: SportsOption) =>
  `主${Number(handicap) ? handicap : ''}${label}`

interface Description extends Pick<BetPlay, 'pageId'> {
  readonly reading?: Partial<Reading>
  /** Only the issue on sale is ever asked for. */
  readonly asksOnSale?: boolean
  readonly schedule?: Partial<ScheduleRules>
  readonly slip: Pick<SlipRules, 'plays'> & Partial<SlipRules>
  readonly ticket: TicketRules
  readonly look: Omit<Look, 'keys'> & {
    readonly keys: Pick<BetKeys, 'event' | 'view' | 'help' | 'helpView'> & Partial<BetKeys>
  }
}

/** Adds to the description of a Beijing page what nearly all of them have. */
export function beijingPlay({
  reading,
  asksOnSale,
  schedule,
  slip,
  ticket,
  look,
  ...play
}: Description): BetPlay {
  const { LotteryType } = ticket
  const read: Reading = {
    plays: slip.plays,
    lists: ({ sale }) => sale === 'active' || sale === 'announced',
    groups: 'date',
    sorts: true,
    ...reading,
  }
  return {
    ...play,
    sport: 'football',
    schedule: {
      get: asksOnSale ? () => getSchedule(LotteryType, '', read) : nextIssue(LotteryType, read),
      ...schedule,
    },
    slip: { fewest: 1, passes, count, ...slip },
    ticket: { marks: ['|', '/'], ...ticket },
    look: {
      links,
      hint: '至少选1场',
      filter: [footballLeagues],
      ...look,
      keys: {
        data: '查数据',
        filter: '筛选确定',
        panes: ['修改过关方式', '过关方式中设置设胆'],
        records: LotteryType,
        past: 'WDL',
        pastEvent: '足球单场开奖查询',
        hasIssues: true,
        scores: 'WDL',
        ...look.keys,
      },
    },
  }
}
