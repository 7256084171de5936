/*
 * Publishes the betting page for final scores, joining three matches at most. Its own settings
 * pass through `beijingPlay`, which adds the schedule request, the pass types and the prize count.
 * A ticket of 50,000 bets stays within the save limit; 50,001 exceeds it.
 */
import { bjsinglePlays } from '@/rules/options'
import { publishPage } from '@/shell/pages/Page'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import ScoreRow from '../rows/ScoreRow.vue'
import { saveLimits } from '../ticket/ticket'
import { beijingPlay } from './beijing'

/** The final score. */
const play = beijingPlay({
  pageId: 'home_scorepage',
  slip: { plays: [{ ...bjsinglePlays.Score, most: 3 }] },
  ticket: {
    LotteryType: 'Score',
    LotteryTypeStr: '单场比分',
    limits: saveLimits([({ bets }) => bets > 50_000, '您的保存方案注数超过5万注']),
  },
  look: {
    tab: '单场比分',
    keys: {
      event: 'zuqiudanchangbifentouzhu',
      view: 'bjdcbifen',
      help: 'scorehelp',
      helpView: 'bjdcbifenshuoming',
    },
    row: ScoreRow,
    rowHeight: 140,
    quietPrizes: true,
  },
})

export default publishPage('ScorePageController', new MatchBetPage(play), MatchBetPageView)
