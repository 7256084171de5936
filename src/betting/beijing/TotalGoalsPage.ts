/*
 * Publishes the betting page for total goals, joining six matches at most. `beijingPlay` fills in
 * whatever isn't set here. Because of `asksOnSale`, its requests carry an empty issue number
 * instead of that of the last list.
 */
import { bjsinglePlays } from '@/rules/options'
import { publishPage } from '@/shell/pages/Page'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import GridRow from '../rows/GridRow.vue'
import { beijingPlay } from './beijing'

/** How many goals there will be. */
const play = beijingPlay({
  pageId: 'home_totalgoalspage',
  asksOnSale: true,
  slip: { plays: [{ ...bjsinglePlays.TotalGoals, most: 6 }] },
  ticket: { LotteryType: 'TotalGoals', LotteryTypeStr: '单场总进球' },
  look: {
    tab: '单场总进球',
    keys: {
      event: 'danchangzongjinqiutouzhu',
      view: 'bjdczongjinqiu',
      help: 'totalgoalshelp',
      helpView: 'bjdczongjinqiushuoming',
    },
    row: GridRow,
    rowHeight: 188,
  },
})

export default publishPage('TotalGoalsPageController', new MatchBetPage(play), MatchBetPageView)
