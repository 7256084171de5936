import { mixCount } from '../slip/count'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { publishPage } from '@/shell/pages/Page'
import { footballPlay, fullLabel, HALF_FULL, lists, MIX, NWDL, SCORE, TOTAL_GOALS, WDL } from './football'
import MixRow from './MixRow.vue'

/** All plays on one ticket. */
const play = footballPlay({
  pageId: 'home_sportterysoccermixpage',
  LotteryType: MIX,
  LotteryTypeStr: '竞彩足球',
  tab: '混合',
  keys: {
    event: 'jingcaihunhetouzhu',
    view: 'jczqhhggtouzhu',
    data: '查数据',
    help: 'sportterysoccermixhelp',
    helpView: 'jczqwanfashuoming',
    records: MIX,
  },

  plays: [NWDL, WDL, TOTAL_GOALS, HALF_FULL, SCORE],
  order: [WDL, NWDL]
    .flatMap(play => play.options.toReversed())
    .concat(HALF_FULL.options, SCORE.options, TOTAL_GOALS.options),
  lists: lists.activeOrStopped,
  row: MixRow,
  rowHeight: 122,
  label: fullLabel,

  count: mixCount,
  roundsPrize: true,
  prizeName: '最高奖金',
  quietPrizes: true,
})

export default publishPage('SportterySoccerMixPageController', new MatchBetPage(play), MatchBetPageView)
