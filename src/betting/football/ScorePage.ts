/*
 * Describes the page for betting on final scores and publishes it, with active matches only. One
 * match is enough for a ticket here, even one that is not marked for betting alone. No
 * singleManner is given, so such a 1_1 ticket carries Manner 0.
 */
import { publishPage } from '@/shell/pages/Page'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import ScoreRow from '../rows/ScoreRow.vue'
import { cappedCount } from '../slip/count'
import { footballPlay, lists, SCORE } from './football'

/** The final score. */
const play = footballPlay({
  pageId: 'home_sportteryscorepage',
  reading: { lists: lists.active, keepsName: true },
  slip: { plays: [SCORE], fewest: 1, count: cappedCount },
  ticket: { LotteryType: SCORE.type, LotteryTypeStr: '竞彩比分' },
  look: {
    tab: '比分',
    keys: {
      event: 'jingcaizuqiubifentouzhu',
      view: 'jczqbifen',
      data: '查数据',
      help: 'sportteryscorehelp',
      helpView: 'jczqbifenshuoming',
      records: SCORE.type,
    },
    row: ScoreRow,
    rowHeight: 140,
    roundsPrize: true,
    quietPrizes: true,
  },
})

export default publishPage('SportteryScorePageController', new MatchBetPage(play), MatchBetPageView)
