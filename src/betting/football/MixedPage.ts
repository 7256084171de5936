/*
 * Describes and publishes the page where five football plays share one slip. Its schedule keeps
 * stopped matches next to active ones, and its tickets go out under the mixed lottery type.
 */
import { inCodeOrder } from '@/rules/options'
import { publishPage } from '@/shell/pages/Page'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { mixCount } from '../slip/count'
import { footballPlay, fullLabel, HALF_FULL, lists, MIX, NWDL, SCORE, TOTAL_GOALS, WDL } from './football'
import MixRow from './MixRow.vue'

/**
 * This order does not decide how a ticket is written, since inCodeOrder sorts the options again:
 * picks 02, 16, 33 and 13 come out as 13,16,33,02.
 */
const plays = [NWDL, WDL, TOTAL_GOALS, HALF_FULL, SCORE]

/** All plays on one ticket. */
const play = footballPlay({
  pageId: 'home_sportterysoccermixpage',
  reading: { lists: lists.activeOrStopped, keepsName: true },
  slip: {
    plays,
    order: inCodeOrder(plays.flatMap(({ options }) => options)),
    count: mixCount('football'),
  },
  ticket: { LotteryType: MIX, LotteryTypeStr: '竞彩足球' },
  look: {
    tab: '混合',
    keys: {
      event: 'jingcaihunhetouzhu',
      view: 'jczqhhggtouzhu',
      data: '查数据',
      help: 'sportterysoccermixhelp',
      helpView: 'jczqwanfashuoming',
      records: MIX,
    },
    row: MixRow,
    rowHeight: 126,
    label: fullLabel,
    roundsPrize: true,
    prizeName: '最高奖金',
    quietPrizes: true,
  },
})

export default publishPage('SportterySoccerMixPageController', new MatchBetPage(play), MatchBetPageView)
