import { bjsinglePlays } from '@/rules/options'
import GridRow from '../rows/GridRow.vue'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { publishPage } from '@/shell/pages/Page'
import { beijingPlay, getIssue } from './beijing'

/** How many goals there will be. */
const play = beijingPlay({
  pageId: 'home_totalgoalspage',
  LotteryType: 'TotalGoals',
  LotteryTypeStr: '单场总进球',
  tab: '单场总进球',
  keys: {
    event: 'danchangzongjinqiutouzhu',
    view: 'bjdczongjinqiu',
    help: 'totalgoalshelp',
    helpView: 'bjdczongjinqiushuoming',
  },

  plays: [{ ...bjsinglePlays.TotalGoals, most: 6 }],
  getSchedule: () => getIssue('TotalGoals', ''),
  row: GridRow,
  rowHeight: 180,
})

export default publishPage('TotalGoalsPageController', new MatchBetPage(play), MatchBetPageView)
