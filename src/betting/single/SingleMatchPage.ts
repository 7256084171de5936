/*
 * Sets up the page for bets on single matches and publishes it. It adapts the football play:
 * matches come from getSingles, each pick stands alone in the pass "1_1", and the rules of
 * multiple, ticket and limits come from `guess`.
 */
import { publishPage } from '@/shell/pages/Page'
import { footballPlay, MIX } from '../football/football'
import { bettingDay } from '../page/match'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import { plainCount } from '../slip/count'
import { getSingles } from './api'
import { desk, isOfficial, limits, multiple, PLAYS, playsOf, terms } from './guess'
import GuessList from './GuessList.vue'
import GuessRow from './GuessRow.vue'

const labels: Readonly<Record<string, string>> = { 16: '主胜', 14: '客胜' }

/** Single matches: those that the lottery sells alone, and others that are paired with a second one. */
const play = footballPlay({
  pageId: 'home_danguanpeipage',
  schedule: {
    // An official match is kept in any case, a paired one only if it has a play to bet on.
    get: () => getSingles(bettingDay(), PLAYS, match => isOfficial(match) || playsOf(match).length > 0),
  },
  slip: {
    plays: PLAYS,
    // A slip holds official or paired matches, never both.
    excludes: (one, other) => isOfficial(one) !== isOfficial(other),
    fewest: 1,
    passes: ['1_1'],
    count: plainCount,
    multiple,
  },
  ticket: { LotteryType: MIX, LotteryTypeStr: '竞彩足球', inCodeOrder: true, terms, limits, desk },
  look: {
    tab: '猜一场',
    sides: undefined,
    hint: undefined,
    filter: undefined,
    keys: {
      event: 'jingcaicaiyichangtouzhu',
      view: 'danguanpeitouzhu',
      data: '',
      help: 'danguanpeihelp',
      helpView: 'danguanpeiwanfashuoming',
      records: MIX,
      isHeadPlain: false,
      prizesInSheet: true,
    },
    list: GuessList,
    row: GuessRow,
    rowHeight: 190,
    // Codes below 14 show the handicap before their label. Of the others 16 and 14 get their own
    // words, and 15 keeps its label.
    label: ({ handicap }, { code, label }) =>
      Number(code) < 14 ? `主 ${handicap} ${label}` : (labels[code] ?? label),
    prizeName: '最高奖金',
  },
})

export default publishPage('DanGuanPeiPageController', new MatchBetPage(play), MatchBetPageView)
