/*
 * Builds the two football pools lotteries from one template. `poolsPlay` turns a short description
 * into the full set of rules that the pages work with: how an issue is loaded and renewed, how the
 * slip counts, which limits a ticket must keep and how the page looks. `toTo` and `nineToTo`
 * supply just what differs, such as size, highest multiple, wording and further limits. The
 * lottery type of the chosen play runs through schedule requests, ticket and records.
 */
import { poolsPlays, type SportsPlay } from '@/rules/options'
import { timeUntil } from '@/shell/requests/times'
import type { Pools } from '../beside/api'
import { PoolsTickets } from '../beside/HotTickets'
import { Notes } from '../beside/Notes'
import type { BetKeys, Look, SlipRules, TicketRules } from '../page/play'
import ResultRow from '../rows/ResultRow.vue'
import { plainCount } from '../slip/count'
import { holdTicket } from '../ticket/api'
import { usualDesk } from '../ticket/saveTicket'
import type { Limit, BetTicket } from '../ticket/ticket'
import { getIssue, renewOdds } from './api'
import type { PoolsPlay } from './play'
import PoolsBar from './PoolsBar.vue'
import PoolsList from './PoolsList.vue'

/**
 * Splitting an empty string gives one empty entry, which the filter drops, so a ticket without
 * matches counts 0 and not 1.
 */
const matchesOf = ({ MatchOrderStr }: BetTicket) => MatchOrderStr.split(',').filter(Boolean).length

interface Description
  extends
    Pick<PoolsPlay, 'pageId' | 'size' | 'confirm' | 'other' | 'sharedAs'>,
    Pick<TicketRules, 'LotteryTypeStr' | 'desk'>,
    Pick<SlipRules, 'bankersAbove'>,
    Pick<Look, 'tab' | 'banner'> {
  readonly play: SportsPlay
  readonly keys: Pick<BetKeys, 'event' | 'view' | 'help' | 'helpView'>
  /** The tickets that users sell. */
  readonly tickets: Pools
  /** The highest multiple. */
  readonly most: number
  /** What a ticket on fewer matches is told. */
  readonly tooFew: string
  /**
   * Pairs of a test that is true for a broken ticket and the words for it; they follow the shared
   * limits on matches and multiple. The fourteen-match lottery bounds bets times multiple, the
   * nine-match one bets alone, and its bankers.
   */
  readonly limits: readonly Limit[]
}

function poolsPlay(it: Description): PoolsPlay {
  const { pageId, size, confirm, other, sharedAs, play, most } = it
  // "14_1" or "9_1". Slip and ticket both take it from here, so they agree on the pass.
  const PassType = `${size}_1`
  const refusal = `投注倍数必须为1-${most}的整数`
  return {
    pageId,
    sport: 'football',
    size,
    confirm,
    other,
    sharedAs,
    schedule: {
      // No issue becomes an empty number, which asks for the one on sale.
      get: (issue = '') => getIssue(play.type, issue),
      stays: 'open',
      renew: {
        // Odds are renewed in place only while the sale runs; once no time is left the issue has
        // to be loaded anew.
        isDue: listing => timeUntil(listing.ends) > 0,
        get: listing => renewOdds(play.type, listing),
      },
    },
    slip: {
      plays: [{ ...play, most: size }],
      fewest: 1,
      bankersAbove: it.bankersAbove,
      passes: [PassType],
      count: plainCount,
      // The slip can still hold a 0, so the limits of the ticket check the same range again, with
      // the same words.
      multiple: () => ({ max: most, refusal }),
    },
    ticket: {
      LotteryType: play.type,
      LotteryTypeStr: it.LotteryTypeStr,
      terms: () => ({ PassType }),
      limits: [
        [ticket => matchesOf(ticket) < size, it.tooFew],
        [({ MultiNum }) => MultiNum < 1 || MultiNum > most, refusal],
        ...it.limits,
      ],
      desk: it.desk,
    },
    look: {
      tab: it.tab,
      sides: page => [new Notes(page), new PoolsTickets(page, it.tickets)],
      keys: {
        ...it.keys,
        data: '查数据',
        records: play.type,
        past: 'ToTo',
        pastEvent: '足球开奖查询',
        hasIssues: true,
        scores: 'ToTo',
      },
      tellsLoading: true,
      list: PoolsList,
      row: ResultRow,
      rowHeight: 108,
      banner: it.banner,
      bar: PoolsBar,
    },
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
  banner: 'totopage299',
  confirm: {
    pageId: 'toto_confirmpage',
    view: 'zq14cquerenxuandan',
    event: 'zuqiu14changquerenxuandan',
    // The confirm page is imported when it is opened, not together with these rules.
    open: () => import('./FourteenConfirm'),
  },
  other: { name: '任选9投注', page: () => import('./NinePage') },
  sharedAs: '足彩胜负彩',
  most: 99,
  tooFew: '胜负彩投注场次必须是14场',
  limits: [[({ bets, MultiNum }) => bets * MultiNum > 100_000, '胜负彩保存方案注数不能超过10万注']],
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
  banner: 'ninetotopage299',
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
    // Replaces the `hold` of the usual desk, so it has to come after the spread. It sends the
    // price of the ticket along as ProjectMoney.
    hold: ticket => holdTicket(ticket, { ProjectMoney: ticket.money }),
  },
})
