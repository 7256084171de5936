/*
 * Publishes the football league page with its five tabs. Only the last two have a key, so setData
 * opens them for 'zixun' and 'daren'; any other name, or none, opens the matches.
 */
import { publishPage } from '@/shell/pages/Page'
import NewsPane from '@/matches/news/NewsPane.vue'
import { Experts } from './Experts'
import ExpertsPane from './ExpertsPane.vue'
import { LeaguePage } from './LeaguePage'
import LeaguePageView from './LeaguePage.vue'
import MonthPane from './MonthPane.vue'
import { MonthTab } from './MonthTab'
import PlayersPane from './PlayersPane.vue'
import { PlayersTab } from './PlayersTab'
import { Predictions } from './Predictions'
import TablePane from './TablePane.vue'
import { TableTab } from './TableTab'

/**
 * Each make runs again for every league that is opened, so a tab never carries its rows over from
 * one league to the next.
 */
const page = new LeaguePage({
  pageId: 'db_soccermatchdb',
  sport: 'football',
  event: 'bifenzhibo',
  tabs: [
    { text: '赛程', make: league => new MonthTab(league), pane: MonthPane },
    { text: '积分', make: league => new TableTab(league), pane: TablePane },
    { text: '球员', make: league => new PlayersTab(league), pane: PlayersPane },
    { text: '预测', key: 'zixun', make: league => new Predictions(league), pane: NewsPane },
    { text: '达人', key: 'daren', make: league => new Experts(league), pane: ExpertsPane },
  ],
})

export default publishPage('SoccerMatchDBController', page, LeaguePageView)
