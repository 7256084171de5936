/*
 * Publishes the win, draw and lose page, whose settings override the defaults of `beijingPlay`.
 * `readSides` turns odds named by side into odds by option code. The explicit `marks: undefined`
 * matters: leaving it out would bring back the default marks '|' and '/'.
 */
import { bjsinglePlays } from '@/rules/options'
import { publishPage } from '@/shell/pages/Page'
import { Notes } from '../beside/Notes'
import { footballLeagues, type Facet } from '../page/filter'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import ResultRow from '../rows/ResultRow.vue'
import { beijingPlay, readSides, withHandicap } from './beijing'

const handicaps: Facet = {
  title: '让球值',
  // The values are compared as written, so '+1' keeps its sign; a handicap beyond three goals has
  // no name here.
  of: ({ handicap }) => handicap,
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
}

/** Win, draw and lose with the handicap that the match has. */
const play = beijingPlay({
  pageId: 'home_wdlpage',
  reading: {
    // Wider than the default, which takes only active and announced matches: those whose sale has
    // stopped are listed too.
    lists: ({ sale }) => sale !== 'none',
    groups: 'weekday',
    needsNumber: true,
    read: readSides,
  },
  schedule: { stays: 'untilSaleEnds' },
  slip: { plays: [{ ...bjsinglePlays.WDL, most: 15 }] },
  ticket: { LotteryType: 'WDL', LotteryTypeStr: '足球单场', marks: undefined },
  look: {
    tab: '单场',
    sides: page => [new Notes(page)],
    keys: {
      event: 'zuqiudanchangtouzhu',
      view: 'zqdctouzhu',
      help: 'wdlhelp',
      helpView: 'zqdcwanfashuoming',
    },
    tellsLoading: true,
    hintsClear: true,
    row: ResultRow,
    rowHeight: 126,
    label: withHandicap,
    filter: [handicaps, { ...footballLeagues, counts: true }],
    ad: 'wdlpage299',
  },
})

export default publishPage('WDLPageController', new MatchBetPage(play), MatchBetPageView)
