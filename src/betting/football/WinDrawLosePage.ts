/*
 * Describes and publishes the page that offers win, draw and lose with and without a handicap on
 * one slip. Because of splitsByPlay, a ticket whose picks all belong to one play goes out under
 * that play's own type; only a true mixture uses MIX.
 */
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { FootballTickets } from '../beside/HotTickets'
import { Notes } from '../beside/Notes'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { mixCount } from '../slip/count'
import { footballPlay, fullLabel, lists, MIX, NWDL, WDL } from './football'
import WdlRow from './WdlRow.vue'

/** Win, draw and lose, with and without the handicap. */
const play = footballPlay({
  pageId: 'home_sportterywdlpage',
  reading: { lists: lists.activeOrStopped, needsNumber: true, keepsName: true },
  schedule: { stays: 'untilNoon', overlooksHidden: true },
  slip: { plays: [NWDL, WDL], count: mixCount('football') },
  ticket: { LotteryType: MIX, LotteryTypeStr: '竞彩足球', splitsByPlay: true, singleManner: 201 },
  look: {
    tab: '竞足',
    // Replaces the default pair from footballPlay, which makes FootballTickets without the second
    // argument.
    sides: page => [new Notes(page), new FootballTickets(page, true)],
    keys: {
      event: 'jingcaizuqiutouzhu',
      view: 'jczqtouzhu',
      data: '查数据-析',
      notes: true,
      help: 'sportterywdlhelp',
      helpView: 'jczqwanfashuoming',
      records: MIX,
    },
    tellsLoading: true,
    hintsClear: true,
    row: WdlRow,
    rowHeight: 172,
    // Only codes 16 and 14 get a special wording; 15 keeps its plain label, and 13 with handicap
    // -1 becomes 主-1胜 through fullLabel.
    label: (match, option) => ({ 16: '主胜', 14: '主负' })[option.code] ?? fullLabel(match, option),
    filter: page => open(import('./FilterPage'), filter => filter.getFilterData(page)),
    ad: 'sportterywdl298',
    tellsEnded: true,
    roundsPrize: true,
  },
})

export default publishPage('SportteryWDLPageController', new MatchBetPage(play), MatchBetPageView)
