import { plainCount } from '../slip/count'
import { isOnSale } from '../page/match'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { publishPage } from '@/shell/pages/Page'
import { footballPlay, MIX, NWDL } from '../football/football'
import { getGuessSchedule, isOfficial } from '../basketball/api'
import { desk, limits, multiple, PLAYS, readOdds, terms } from './guess'
import GuessList from './GuessList.vue'
import GuessRow from './GuessRow.vue'

const labels: Readonly<Record<string, string>> = { 16: '主胜', 14: '客胜' }

/** Single matches: those that the lottery sells alone, and others that are paired with a second one. */
const play = footballPlay({
  pageId: 'home_danguanpeipage',
  LotteryType: MIX,
  LotteryTypeStr: '竞彩足球',
  tab: '猜一场',
  sides: undefined,
  hint: undefined,
  keys: {
    event: 'jingcaicaiyichangtouzhu',
    view: 'danguanpeitouzhu',
    data: '',
    help: 'danguanpeihelp',
    helpView: 'danguanpeiwanfashuoming',
    records: MIX,
  },

  plays: PLAYS,
  order: PLAYS.toReversed().flatMap(play => play.options.toReversed()),
  getSchedule: getGuessSchedule,
  lists: match => isOfficial(match) || isOnSale(match, NWDL.type),
  read: readOdds,
  list: GuessList,
  row: GuessRow,
  rowHeight: 190,
  label: ({ HandicapNumber }, { code, label }) =>
    Number(code) < 14 ? `主 ${HandicapNumber} ${label}` : (labels[code] ?? label),

  excludes: (one, other) => isOfficial(one) !== isOfficial(other),
  fewest: 1,
  passes: ['1_1'],
  count: plainCount,
  prizeName: '最高奖金',
  multiple,
  terms,
  limits,
  desk,
})

export default publishPage('DanGuanPeiPageController', new MatchBetPage(play), MatchBetPageView)
