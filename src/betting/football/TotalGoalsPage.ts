/*
 * Describes the page for betting on the total number of goals and publishes it. It lists active
 * and announced matches, and leaves the pass rules, side lists and menu to the defaults of
 * footballPlay. A ticket on one match alone goes out with Manner 201 instead of 0.
 */
import { publishPage } from '@/shell/pages/Page'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import GridRow from '../rows/GridRow.vue'
import { cappedCount } from '../slip/count'
import { footballPlay, lists, TOTAL_GOALS } from './football'

/** How many goals there will be. */
const play = footballPlay({
  pageId: 'home_sportterytotalgoalspage',
  reading: { lists: lists.onSale },
  slip: { plays: [TOTAL_GOALS], count: cappedCount },
  ticket: { LotteryType: TOTAL_GOALS.type, LotteryTypeStr: '竞彩总进球', singleManner: 201 },
  look: {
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
    row: GridRow,
    rowHeight: 188,
  },
})

export default publishPage('SportteryTotalGoalsPageController', new MatchBetPage(play), MatchBetPageView)
