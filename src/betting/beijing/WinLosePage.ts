/*
 * Publishes the win and lose page for matches of several sports. `beijingPlay` supplies the common
 * settings, while the slip here replaces the usual minimum and pass types. Filters go by sport and
 * by league.
 */
import { bjsinglePlays } from '@/rules/options'
import { passSizes } from '@/rules/passTypes'
import { publishPage } from '@/shell/pages/Page'
import { leagues, quickChoices, type Facet } from '../page/filter'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import ResultRow from '../rows/ResultRow.vue'
import { beijingPlay, passes, readSides, withHandicap } from './beijing'

/**
 * Used for the slip's minimum, its pass types and the hint, which must agree. A pass type is kept
 * only if each of its bets covers at least this many matches: with five matches '5_16' remains,
 * but one containing pairs is dropped.
 */
const FEWEST = 3
const { 全选, 反选, 全清 } = quickChoices
const sports: Facet = { title: '运动筛选', of: ({ sport }) => sport.name }

/** Win and lose in matches of any sport, with a handicap that leaves no draw. */
const play = beijingPlay({
  pageId: 'home_bjwlpage',
  reading: { groups: 'weekday', needsNumber: true, read: readSides },
  slip: {
    plays: [{ ...bjsinglePlays.WL, most: 15 }],
    fewest: FEWEST,
    passes: passes.filter(pass => passSizes(pass).every(size => size >= FEWEST)),
  },
  ticket: { LotteryType: 'WL', LotteryTypeStr: '胜负过关' },
  look: {
    tab: '胜负过关',
    keys: {
      event: 'shengfuguoguantouzhu',
      view: 'zqdcsfggtouzhu',
      data: '查看数据',
      help: 'bjwlhelp',
      helpView: 'zqdcwanfashuoming',
      scores: undefined,
    },
    hasManySports: true,
    row: ResultRow,
    rowHeight: 126,
    label: withHandicap,
    filter: [sports, leagues({ 全选, 反选, 全清 })],
    hint: `至少选${FEWEST}场`,
  },
})

export default publishPage('BJWLPageController', new MatchBetPage(play), MatchBetPageView)
