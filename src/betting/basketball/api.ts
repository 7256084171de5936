import type { Schedule, ScheduleInfo } from '../page/api'
import type { ScheduleMatch } from '../page/match'
import type { Ticket } from '../ticket/ticket'
import type { readWager } from '@/posts/wager'
import type { readPrice } from '@/readers/price'
import { config } from '@/shell/config'
import { callMethod, callPath, envelope, user } from '@/shell/requests/request'
import type { WireOf } from '@/shell/requests/read'
import type { Numeric } from '@/shell/requests/values'

type Paid = WireOf<typeof readPrice>

/** What narrows a list of what users share. */
export interface Narrowing {
  /** Only by those whom the user follows. */
  isFollow: boolean
  /** Only what costs less today. */
  isPromotion: boolean
}
const flags = ({ isFollow, isPromotion }: Narrowing) => ({
  isFollow: Number(isFollow),
  isPromotion: Number(isPromotion),
})

/** Whoever shares something. */
export interface Author {
  user_name: string
  user_img?: string
  /** 1: an expert. */
  user_level?: Numeric
}

/** What a user thinks of a match. */
export interface Note extends Author, Omit<Paid, 'count_buy'> {
  promotion_type?: string
  note_id: Numeric
  /** How his notes came out so far. */
  user_m_n?: string
  is_recommend?: string
  homeName: string
  awayName: string
  /** -1 until there is a score. */
  homeGoals: Numeric
  awayGoals: Numeric
  match_time: string
  /** Markup. */
  content: string
  buy_count?: Numeric
}
/** The orders in which they come. */
export const noteSorts = { weight: '推荐排序', buy: '购买排序', luckey: '连中排序' }
export type NoteSort = keyof typeof noteSorts

export const getNotes = (
  MatchIds: string,
  sportId: number,
  sortType: NoteSort,
  page: number,
  narrowing: Narrowing,
) =>
  callMethod<readonly Note[]>(
    'mc.data.note.GetListByMatchIds',
    { MatchIds, sportId, sortType, page, ...flags(narrowing), ...user() },
    { post: true },
  )

/** A ticket that its owner sells. */
export interface HotTicket extends Author, Omit<Paid, 'fee'>, WireOf<typeof readWager> {
  promotion_type?: string
  lottery_type: string
  lottery_name?: string
  pass_type?: string
  wager_id: Numeric
  buy_price?: Numeric
  is_recommend?: string
  /** How many users he does better than, in percent. */
  rank_percent?: Numeric
  /** Pools: his average hits, and how many of his single and double choices hit, in percent. */
  zhanji_num?: Numeric
  zhanji_single?: Numeric
  zhanji_double?: Numeric
}

export const getFootballTickets = (page: number, narrowing: Narrowing) =>
  callPath<readonly HotTicket[]>('/jingcai/wager/GetList/', { page, ...flags(narrowing), ...user() })

export type Pools = 'zucai' | 'ren9'
export const getPoolsTickets = (type: Pools, lottery_no: string, page: number, narrowing: Narrowing) =>
  callPath<readonly HotTicket[]>('/zucai/wager/GetList/', {
    type,
    lottery_no,
    page,
    ...flags(narrowing),
    ...user(),
  })

/** A match that can be bet on alone. */
export interface GuessedMatch extends ScheduleMatch {
  MatchTime: string
  MatchTimeStamp?: Numeric
  /** 1: many bet on it. */
  is_hot?: Numeric
  /** What the lottery pays for a win, a draw and a loss of the home side, by play. */
  SP?: Readonly<Record<string, Readonly<Record<'Win' | 'Drawn' | 'Lost', Numeric>>>>
  /** What is told below each outcome, and below them all. */
  home_bear?: string
  draw_bear?: string
  away_bear?: string
  extra_desc?: string
}
interface GuessInfo {
  schedule: Pick<Schedule, 'leagues'> & { matchList: readonly GuessedMatch[] }
}

/** The lottery itself sells bets on this match alone; any other match is paired with a second one. */
export const isOfficial = ({ PassTypeList }: ScheduleMatch) => Boolean(PassTypeList)

/** All of them in one list, whatever their day: the official ones first, each kind as it is played. */
function inOneList({ schedule: { matchList, leagues } }: GuessInfo): ScheduleInfo {
  const time = ({ MatchTimeStamp }: GuessedMatch) => Number(MatchTimeStamp) || 0
  const sorted = matchList.toSorted(
    (a, b) => Number(isOfficial(b)) - Number(isOfficial(a)) || time(a) - time(b),
  )
  return { schedule: { Matches: sorted, leagues } }
}

export const getGuessSchedule = (LotteryNo: string) =>
  callMethod<ScheduleInfo>(
    'mc.data.schedule.GetDanGuanPeiSchedule',
    { LotteryType: 'SportterySoccerMix', LotteryNo, version: config.VersionNum },
    {
      unwrap(body) {
        const reply = envelope<GuessInfo>(body)
        return reply.ok ? { ...reply, info: inOneList(reply.info) } : reply
      },
    },
  )

/** One match of a line. */
export interface PlanLeg {
  opt: string
  /** The handicap. */
  hn?: Numeric
  teamName: string
  optName: string
  odds: Numeric
}
/** One way for the matches of a ticket to end, and the bets that a plan puts on it. */
export interface PlanLine {
  /** Its picks, one for each match, joined by ";". */
  val: string
  passType: string
  num: Numeric
  /** What one bet pays, and what all of them pay. */
  prize: Numeric
  totalPrize: Numeric
  line: Readonly<Record<string, PlanLeg>> | readonly PlanLeg[]
}
export interface Plan {
  PrizeResult: { MinMoney: Numeric; MaxMoney: Numeric }
  LineList: readonly PlanLine[]
  /** The ways in which all matches can end, each with the picks that are right then. */
  LineGroup: Readonly<Record<string, string | readonly string[]>>
}

/** The ways to spread `TotalMoney` over the lines of a ticket. */
export const getPlans = (ticket: Ticket, TotalMoney: number) =>
  callMethod<Readonly<Partial<Record<string, Plan>>>>(
    'mc.data.prizereview.GetPrizeList',
    {
      LotteryType: ticket.LotteryType,
      LotteryNo: ticket.LotteryNo,
      Matches: ticket.prizeMatches,
      PassType: ticket.PassType,
      TotalMoney,
      WagerCount: ticket.bets,
      MultiNum: ticket.MultiNum,
    },
    { post: true },
  )
