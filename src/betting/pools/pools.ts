import { poolsPlays, type SportsPlay } from '@/rules/options'
import type { ScheduleInfo } from '../page/api'
import { plainCount } from '../slip/count'
import type { BetMatch, ScheduleMatch } from '../page/match'
import type { BetKeys } from '../page/play'
import ResultRow from '../rows/ResultRow.vue'
import { holdTicket } from '../ticket/api'
import { usualDesk } from '../ticket/saveTicket'
import type { Limit, Ticket } from '../ticket/ticket'
import type { Pools } from '../basketball/api'
import { PoolsTickets } from '../beside/HotTickets'
import { Notes } from '../beside/Notes'
import { shortTime } from '@/shell/requests/times'
import { getIssue } from './api'
import PoolsBar from './PoolsBar.vue'
import PoolsList from './PoolsList.vue'
import type { PoolsPlay } from './play'

/** The odds come in the order of the options, and the matches stand for days to come. */
export function read({ MatchID, BetTime }: ScheduleMatch, { odds }: ScheduleInfo): Partial<BetMatch> {
  const entry = Object.values(odds?.[MatchID] ?? []) as readonly string[]
  return {
    odds: Object.fromEntries(
      poolsPlays.ToTo.options.map(({ code }, at) => [code, Number(entry[at]) ? String(entry[at]) : '']),
    ),
    starts: shortTime(BetTime),
    // It plays no part here.
    HandicapNumber: undefined,
  }
}

const matchesOf = ({ MatchOrderStr }: Ticket) => MatchOrderStr.split(',').filter(Boolean).length

type Own = 'pageId' | 'LotteryTypeStr' | 'tab' | 'ad' | 'size' | 'confirm' | 'other' | 'sharedAs'
type Description = Pick<PoolsPlay, Own | 'bankersAbove' | 'desk'> & {
  readonly play: SportsPlay
  readonly keys: Pick<BetKeys, 'event' | 'view' | 'help' | 'helpView'>
  /** The tickets that users sell. */
  readonly tickets: Pools
  /** The highest multiple. */
  readonly most: number
  /** What a ticket on fewer matches is told. */
  readonly tooFew: string
  readonly limits: readonly Limit[]
}

function poolsPlay({ play, keys, tickets, most, tooFew, limits, ...own }: Description): PoolsPlay {
  const { size } = own
  const PassType = `${size}_1`
  const refusal = `投注倍数必须为1-${most}的整数`
  return {
    sport: 'football',
    LotteryType: play.type,
    sides: page => [new Notes(page), new PoolsTickets(page, tickets)],
    keys: {
      ...keys,
      data: '查数据',
      records: play.type,
      past: 'ToTo',
      pastEvent: '足球开奖查询',
      scores: 3,
    },

    plays: [{ ...play, most: size }],
    period: 'issue',
    getSchedule: LotteryNo => getIssue(play.type, LotteryNo),
    lists: match => ['Y', 'N'].includes(match.EnableBuy),
    read,
    tellsLoading: true,
    list: PoolsList,
    row: ResultRow,
    rowHeight: 104,
    bar: PoolsBar,

    fewest: 1,
    passes: [PassType],
    count: plainCount,
    multiple: () => ({ max: most, refusal }),
    terms: () => ({ PassType }),
    limits: [
      [ticket => matchesOf(ticket) < size, tooFew],
      [({ MultiNum }) => MultiNum < 1 || MultiNum > most, refusal],
      ...limits,
    ],
    ...own,
  }
}

/** All fourteen matches of an issue. */
export const toTo = poolsPlay({
  pageId: 'home_totopage',
  play: poolsPlays.ToTo,
  size: 14,
  LotteryTypeStr: '足球14场',
  tab: '足彩',
  tickets: 'zucai',
  keys: {
    event: 'zuqiu14changtouzhu',
    view: 'zq14ctouzhu',
    help: 'totohelp',
    helpView: 'zq14cwanfashuoming',
  },
  ad: 'totopage299',
  confirm: {
    pageId: 'toto_confirmpage',
    view: 'zq14cquerenxuandan',
    event: 'zuqiu14changquerenxuandan',
    open: () => import('./FourteenConfirm'),
  },
  other: { name: '任选9投注', page: () => import('./NinePage') },
  sharedAs: '足彩胜负彩',

  most: 99,
  tooFew: '胜负彩投注场次必须是14场',
  limits: [[({ money }) => money > 200_000, '胜负彩保存方案注数不能超过10万注']],
})

/** Nine matches of an issue: every nine of those that are picked are a bet. */
export const nineToTo = poolsPlay({
  pageId: 'home_ninetotopage',
  play: poolsPlays.NineToTo,
  size: 9,
  LotteryTypeStr: '足球任选9',
  tab: '任九',
  tickets: 'ren9',
  keys: {
    event: 'zuqiurenxuan9touzhu',
    view: 'zqr9touzhu',
    help: 'ninetotohelp',
    helpView: 'zqr9wanfashuoming',
  },
  ad: 'ninetotopage299',
  confirm: {
    pageId: 'ninetoto_confirmpage',
    view: 'zqr9querenxuandan',
    event: 'zuqiurenxuan9querenxuandan',
    open: () => import('./NineConfirm'),
  },
  other: { name: '足球14场投注', page: () => import('./FourteenPage') },
  sharedAs: '足彩任选九',

  bankersAbove: 9,
  most: 1000,
  tooFew: '场次不能少于9场',
  limits: [
    [({ bets }) => bets > 100_000, '任九单倍方案注数不能超过10万注'],
    [({ danNum }) => danNum > 9, '胆不能超过9场'],
  ],
  desk: {
    ...usualDesk,
    hold: ticket => holdTicket(ticket, { ProjectMoney: ticket.money }),
  },
})
