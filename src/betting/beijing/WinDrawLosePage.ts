import { bjsinglePlays } from '@/rules/options'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import ResultRow from '../rows/ResultRow.vue'
import { Notes } from '../beside/Notes'
import { publishPage } from '@/shell/pages/Page'
import { beijingPlay, readSides, withHandicap } from './beijing'

/** Win, draw and lose with the handicap that the match has. */
const play = beijingPlay({
  pageId: 'home_wdlpage',
  staysAlive: true,
  LotteryType: 'WDL',
  LotteryTypeStr: '足球单场',
  tab: '单场',
  sides: page => [new Notes(page)],
  keys: {
    event: 'zuqiudanchangtouzhu',
    view: 'zqdctouzhu',
    help: 'wdlhelp',
    helpView: 'zqdcwanfashuoming',
  },

  plays: [{ ...bjsinglePlays.WDL, most: 15 }],
  lists: match => ['Y', 'N'].includes(match.EnableBuy),
  read: readSides,
  tellsLoading: true,
  hintsClear: true,
  row: ResultRow,
  rowHeight: 122,
  ad: 'wdlpage299',
  facet: {
    title: '让球值',
    of: match => String(match.HandicapNumber),
    names: [
      ['-1', '主让1球'],
      ['-2', '主让2球'],
      ['-3', '主让3球'],
      ['+1', '客让1球'],
      ['+2', '客让2球'],
      ['+3', '客让3球'],
      ['0', '不让球'],
    ],
    counts: true,
  },
  label: withHandicap,
  marks: undefined,
})

export default publishPage('WDLPageController', new MatchBetPage(play), MatchBetPageView)
