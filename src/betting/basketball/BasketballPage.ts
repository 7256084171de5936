import type { OddsTable, ScheduleInfo } from '../page/api'
import { mixCount } from '../slip/count'
import type { BetMatch, ScheduleMatch } from '../page/match'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { jingcaiPasses } from '../slip/passes'
import type { BetPlay } from '../page/play'
import { publishPage } from '@/shell/pages/Page'
import { BS, fullLabel, HWL, margins, WL, WS } from './basketball'
import BasketRow from './BasketRow.vue'
import { Notes } from '../beside/Notes'

interface BasketMatch extends ScheduleMatch {
  homerank?: string
  awayrank?: string
}

/** The handicap and the total stand behind the odds of their plays. */
function read(match: BasketMatch, info: ScheduleInfo): Partial<BetMatch> {
  const odds = info.odds as Readonly<Record<string, OddsTable>> | undefined
  const line = (type: string) => Object.values(odds?.[type]?.[match.MatchOrder] ?? [])[2]
  return {
    homeRank: match.homerank,
    awayRank: match.awayrank,
    HandicapNumber: line(HWL.type),
    total: line(BS.type),
  }
}

const [away, home] = margins.map(({ options }) => options)

/** Basketball: who wins, by how much, and how many points there are, all on one ticket. */
const play: BetPlay = {
  pageId: 'home_sportterybasketmixpage',
  sport: 'basketball',
  staysAlive: true,
  LotteryType: 'SportteryBasketMix',
  LotteryTypeStr: '竞彩篮球',
  tab: '竞篮',
  sides: page => [new Notes(page)],
  keys: {
    event: 'jingcailanqiutouzhu',
    view: 'jclqhhggtouzhu',
    data: '查数据',
    help: 'sportterybasketmixhelp',
    helpView: 'jclqhhggwanfashuoming',
    records: 'SportteryBasketMix',
    past: 'SportteryWL',
    pastEvent: '篮彩开奖查询',
    scores: 2,
  },

  plays: [WL, HWL, BS, WS],
  order: [away, [WL, HWL, BS].flatMap(({ options }) => options.toReversed()), home].flatMap(
    options => options ?? [],
  ),
  lists: match => match.EnableBuy === 'Y' && match.BetStatus === 'Active' && Boolean(match.MatchOrderCn),
  read,
  tellsLoading: true,
  row: BasketRow,
  rowHeight: 164,
  hint: '红色选项可投单关，蓝色选项至少选2场',
  label: fullLabel,

  passes: jingcaiPasses,
  count: mixCount,
  singleManner: 202,
}

export default publishPage('SportteryBasketMixPageController', new MatchBetPage(play), MatchBetPageView)
