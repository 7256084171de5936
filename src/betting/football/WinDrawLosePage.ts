import { mixCount } from '../slip/count'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { footballPlay, fullLabel, lists, MIX, NWDL, WDL } from './football'
import WdlRow from './WdlRow.vue'

/** Win, draw and lose, with and without the handicap. */
const play = footballPlay({
  pageId: 'home_sportterywdlpage',
  staysAlive: true,
  LotteryType: MIX,
  LotteryTypeStr: '竞彩足球',
  tab: '竞足',
  keys: {
    event: 'jingcaizuqiutouzhu',
    view: 'jczqtouzhu',
    data: '查数据-析',
    notes: true,
    help: 'sportterywdlhelp',
    helpView: 'jczqwanfashuoming',
    records: MIX,
  },

  plays: [NWDL, WDL],
  lists: lists.activeOrStopped,
  needsNumber: true,
  tellsLoading: true,
  hintsClear: true,
  row: WdlRow,
  rowHeight: 164,
  ad: 'sportterywdl298',
  tellsEnded: true,
  openFilter: page => open(import('./FilterPage'), filter => filter.getFilterData(page)),
  label: (match, option) => ({ 16: '主胜', 14: '主负' })[option.code] ?? fullLabel(match, option),

  count: mixCount,
  roundsPrize: true,
  splitsByPlay: true,
  singleManner: 201,
})

export default publishPage('SportteryWDLPageController', new MatchBetPage(play), MatchBetPageView)
