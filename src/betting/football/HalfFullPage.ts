import { plainCount } from '../slip/count'
import GridRow from '../rows/GridRow.vue'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { publishPage } from '@/shell/pages/Page'
import { footballPlay, HALF_FULL, lists } from './football'

/** Who leads at half time and who wins in the end. */
const play = footballPlay({
  pageId: 'home_sportteryhalffullpage',
  LotteryType: HALF_FULL.type,
  LotteryTypeStr: '竞彩半全场',
  tab: '半全场',
  keys: {
    event: 'jingcaibanquanchangtouzhu',
    view: 'jczqbanquanchang',
    data: '查数据',
    help: 'sportteryhalffullhelp',
    helpView: 'jczqbanquanchangshuoming',
    records: HALF_FULL.type,
  },

  plays: [HALF_FULL],
  lists: lists.onSale,
  period: 'schedule',
  row: GridRow,
  rowHeight: 222,

  count: plainCount,
  singleManner: 201,
})

export default publishPage('SportteryHalfFullPageController', new MatchBetPage(play), MatchBetPageView)
