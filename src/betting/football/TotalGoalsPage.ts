import { plainCount } from '../slip/count'
import GridRow from '../rows/GridRow.vue'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { publishPage } from '@/shell/pages/Page'
import { footballPlay, lists, TOTAL_GOALS } from './football'

/** How many goals there will be. */
const play = footballPlay({
  pageId: 'home_sportterytotalgoalspage',
  LotteryType: TOTAL_GOALS.type,
  LotteryTypeStr: '竞彩总进球',
  tab: '总进球',
  reloadsOnOwnLink: true,
  keys: {
    event: 'jingcaizongjinqiu',
    view: 'jczqzongjinqiu',
    data: '查数据',
    help: 'sportterytotalgoalshelp',
    helpView: 'jczqzongjinqiushuoming',
    records: TOTAL_GOALS.type,
  },

  plays: [TOTAL_GOALS],
  lists: lists.onSale,
  period: 'schedule',
  row: GridRow,
  rowHeight: 180,

  count: plainCount,
  singleManner: 201,
})

export default publishPage('SportteryTotalGoalsPageController', new MatchBetPage(play), MatchBetPageView)
