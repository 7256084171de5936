import type { SportsOption } from '@/rules/options'
import { passMatches, passSizes, passTypes } from '@/rules/passTypes'
import { getSchedule, type ScheduleInfo } from '../page/api'
import { plainCount, type Count } from '../slip/count'
import { toPlay } from '../page/leads'
import type { BetMatch, ScheduleMatch } from '../page/match'
import { isPlain } from '../slip/passes'
import type { BetKeys, BetPlay, Picked, PlayLink } from '../page/play'

/** The menu that leads from one Beijing page to another. */
const links: readonly PlayLink[] = [
  { name: '单场胜平负', pageId: 'home_wdlpage', open: toPlay(() => import('./WinDrawLosePage')) },
  { name: '单场比分', pageId: 'home_scorepage', open: toPlay(() => import('./ScorePage')) },
  { name: '胜负过关', pageId: 'home_bjwlpage', open: toPlay(() => import('./WinLosePage')) },
  { name: '单场总进球', pageId: 'home_totalgoalspage', open: toPlay(() => import('./TotalGoalsPage')) },
]

// ---- the schedule ----

const compare = (one: ScheduleMatch, other: ScheduleMatch) =>
  one.BetDate.localeCompare(other.BetDate) ||
  one.BetTime.localeCompare(other.BetTime) ||
  Number(one.MatchOrder) - Number(other.MatchOrder)

/** An issue with its matches in the order in which their sales end. Without a number it is the one on sale. */
export async function getIssue(LotteryType: string, LotteryNo: string) {
  const reply = await getSchedule(LotteryType, LotteryNo)
  const schedule = reply.ok ? reply.info?.schedule : undefined
  if (!reply.ok || !schedule?.Matches) return reply
  return {
    ...reply,
    info: { ...reply.info, schedule: { ...schedule, Matches: schedule.Matches.toSorted(compare) } },
  }
}

const SIDES = { 3: 'home', 1: 'draw', 0: 'away' }
/** The odds of plays on who wins are named by the side that they are for. */
export function readSides({ MatchOrder }: ScheduleMatch, { odds }: ScheduleInfo) {
  const entry = odds?.[MatchOrder] as Readonly<Record<string, string>> | undefined
  return {
    odds: Object.fromEntries(Object.entries(SIDES).map(([code, side]) => [code, entry?.[side] ?? ''])),
  }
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
export const withHandicap = ({ HandicapNumber }: BetMatch, { label }: SportsOption) =>
  `主${Number(HandicapNumber) ? HandicapNumber : ''}${label}`

type OwnKeys = 'event' | 'view' | 'help' | 'helpView'
type Own = 'pageId' | 'LotteryType' | 'LotteryTypeStr' | 'tab' | 'plays' | 'row' | 'rowHeight'
type Description = Pick<BetPlay, Own> &
  Partial<Omit<BetPlay, 'keys'>> & { keys: Pick<BetKeys, OwnKeys> & Partial<BetKeys> }

/** Adds to the description of a Beijing page what nearly all of them have. */
export const beijingPlay = (play: Description): BetPlay => ({
  sport: 'football',
  links,
  period: 'issue',
  getSchedule: LotteryNo => getIssue(play.LotteryType, LotteryNo),
  lists: match => match.EnableBuy === 'Y',
  fewest: 1,
  hint: '至少选1场',
  passes,
  count,
  marks: ['|', '/'],
  ...play,
  keys: {
    data: '查数据',
    filter: '筛选确定',
    panes: ['修改过关方式', '过关方式中设置设胆'],
    records: play.LotteryType,
    past: 'WDL',
    pastEvent: '足球单场开奖查询',
    scores: 4,
    ...play.keys,
  },
})
