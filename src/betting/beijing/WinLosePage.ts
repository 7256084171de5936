import { bjsinglePlays } from '@/rules/options'
import { passSizes } from '@/rules/passTypes'
import { MatchBetPage } from '../page/MatchBetPage'
import MatchBetPageView from '../page/MatchBetPage.vue'
import ResultRow from '../rows/ResultRow.vue'
import { publishPage } from '@/shell/pages/Page'
import { beijingPlay, passes, readSides, withHandicap } from './beijing'

const FEWEST = 3

/** Win and lose in matches of any sport, with a handicap that leaves no draw. */
const play = beijingPlay({
  pageId: 'home_bjwlpage',
  hasManySports: true,
  LotteryType: 'WL',
  LotteryTypeStr: '胜负过关',
  tab: '胜负过关',
  keys: {
    event: 'shengfuguoguantouzhu',
    view: 'zqdcsfggtouzhu',
    data: '查看数据',
    help: 'bjwlhelp',
    helpView: 'zqdcwanfashuoming',
    scores: undefined,
  },

  plays: [{ ...bjsinglePlays.WL, most: 15 }],
  read: readSides,
  row: ResultRow,
  rowHeight: 122,
  facet: { title: '运动筛选', of: match => match.sportCn ?? '' },
  label: withHandicap,

  fewest: FEWEST,
  hint: `至少选${FEWEST}场`,
  passes: passes.filter(pass => passSizes(pass).every(size => size >= FEWEST)),
})

export default publishPage('BJWLPageController', new MatchBetPage(play), MatchBetPageView)
