import { plainCount } from '../slip/count'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import ScoreRow from '../rows/ScoreRow.vue'
import { publishPage } from '@/shell/pages/Page'
import { footballPlay, lists, SCORE } from './football'

/** The final score. */
const play = footballPlay({
  pageId: 'home_sportteryscorepage',
  LotteryType: SCORE.type,
  LotteryTypeStr: '竞彩比分',
  tab: '比分',
  keys: {
    event: 'jingcaizuqiubifentouzhu',
    view: 'jczqbifen',
    data: '查数据',
    help: 'sportteryscorehelp',
    helpView: 'jczqbifenshuoming',
    records: SCORE.type,
  },

  plays: [SCORE],
  lists: lists.active,
  row: ScoreRow,
  rowHeight: 140,

  fewest: 1,
  count: plainCount,
  roundsPrize: true,
  quietPrizes: true,
})

export default publishPage('SportteryScorePageController', new MatchBetPage(play), MatchBetPageView)
