/*
 * Describes the half-time/full-time betting page and publishes it. The description names a single
 * play and the matches that are active or announced; footballPlay fills in the schedule request,
 * pass rules and menu, and MatchBetPage runs on the result.
 */
import { publishPage } from '@/shell/pages/Page'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import GridRow from '../rows/GridRow.vue'
import { cappedCount } from '../slip/count'
import { footballPlay, HALF_FULL, lists } from './football'

/** Who leads at half time and who wins in the end. */
const play = footballPlay({
  pageId: 'home_sportteryhalffullpage',
  reading: { lists: lists.onSale },
  slip: { plays: [HALF_FULL], count: cappedCount },
  ticket: { LotteryType: HALF_FULL.type, LotteryTypeStr: '竞彩半全场', singleManner: 201 },
  look: {
    tab: '半全场',
    keys: {
      event: 'jingcaibanquanchangtouzhu',
      view: 'jczqbanquanchang',
      data: '查数据',
      help: 'sportteryhalffullhelp',
      helpView: 'jczqbanquanchangshuoming',
      records: HALF_FULL.type,
    },
    row: GridRow,
    rowHeight: 240,
    // Only the first slash is replaced, which is enough for a label of two parts.
    label: (_, { label }) => label.replace('/', '-'),
  },
})

export default publishPage('SportteryHalfFullPageController', new MatchBetPage(play), MatchBetPageView)
