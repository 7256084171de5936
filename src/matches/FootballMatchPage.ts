/*
 * Describes the football match page as a table of tabs and a plan, from which one `MatchPage` is
 * made and published. The page filters the table by how much of the app is shown, makes a match
 * and its tabs for the id it is given, and then selects one of them. A new tab needs a row in
 * `tabs`, and a place at the end of `numbered` if the native shell is to open it.
 */
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { Analysis } from './analysis/Analysis'
import AnalysisPane from './analysis/AnalysisPane.vue'
import { League } from './competition/League'
import LeaguePane from './competition/LeaguePane.vue'
import LineupPane from './lineup/LineupPane.vue'
import { LineupTab } from './lineup/LineupTab'
import { MatchPage, type TabPlan } from './MatchPage'
import MatchPageView from './MatchPage.vue'
import { News } from './news/News'
import NewsPane from './news/NewsPane.vue'
import { Opinions } from '@/opinions/Opinions'
import OpinionsPane from '@/opinions/OpinionsPane.vue'
import { footballOpinions } from '@/opinions/plans'
import OddsPane from './odds/OddsPane.vue'
import { OddsTab } from './odds/OddsTab'
import { asiaOdds, europeOdds } from './odds/views'
import { Profit } from './profit/Profit'
import ProfitPane from './profit/ProfitPane.vue'
import { FootballMatch } from './FootballMatch'

/**
 * Rows without `modes` are shown everywhere. Those are `data`, `league` and `live`, which leaves
 * the news with "析赛阵".
 */
const tabs: readonly TabPlan<FootballMatch>[] = [
  {
    key: 'profit',
    text: '盈',
    event: '查看盈亏',
    // Runs as soon as a match is opened, for every shown tab at once, when the match's head hasn't
    // been asked for yet.
    make: match => new Profit(match),
    pane: ProfitPane,
    modes: ['full', 'reduced'],
  },
  {
    key: 'asiaOdds',
    text: '盘',
    event: '查看亚盘',
    make: match => new OddsTab(match, asiaOdds),
    pane: OddsPane,
    modes: ['full'],
  },
  {
    key: 'europeOdds',
    text: '赔',
    event: '查看欧赔',
    make: match => new OddsTab(match, europeOdds),
    pane: OddsPane,
    modes: ['full'],
  },
  { key: 'data', text: '析', event: '查看战绩', make: match => new Analysis(match), pane: AnalysisPane },
  {
    key: 'notes',
    text: '态',
    event: '查看态度',
    also: 'zuqiubisaitaidu',
    make: match => new Opinions(match, footballOpinions),
    pane: OpinionsPane,
    modes: ['full', 'reduced'],
  },
  { key: 'league', text: '赛', event: '查看积分', make: match => new League(match), pane: LeaguePane },
  { key: 'live', text: '阵', event: '查看阵容', make: match => new LineupTab(match), pane: LineupPane },
  {
    key: 'news',
    text: '测',
    event: '查看资讯',
    make: match => new News(match, 'football'),
    pane: NewsPane,
    modes: ['full', 'reduced'],
  },
]

/**
 * Tab number 2 means `europeOdds`. In the reduced app that one isn't shown, so the page falls back
 * to `first`, which has to be a tab without `modes` to be found in every mode.
 */
const page = new MatchPage({
  pageId: 'match_soccermatchinfo',
  event: 'zuqiushuju',
  make: id => new FootballMatch(id),
  tabs,
  numbered: ['profit', 'asiaOdds', 'europeOdds', 'data', 'notes', 'league', 'live', 'news'],
  first: 'data',
  firstOfNews: 'live',
  // Also runs with false when another match replaces the one on show, even if its head was small.
  countHead: isOpen => clickEvent('zuqiushuju', isOpen ? '展开' : '收起'),
})

export default publishPage('SoccerMatchInfoController', page, MatchPageView)
