/*
 * Publishes the basketball league page, with matches by month and tables by conference. Neither
 * tab has a key, so setData opens the first whatever it is asked for; coming to the second is
 * counted as '球队'.
 */
import { publishPage } from '@/shell/pages/Page'
import ConferencesPane from './ConferencesPane.vue'
import { ConferencesTab } from './ConferencesTab'
import { LeaguePage } from './LeaguePage'
import LeaguePageView from './LeaguePage.vue'
import MonthPane from './MonthPane.vue'
import { MonthTab } from './MonthTab'

const page = new LeaguePage({
  pageId: 'db_basketmatchdb',
  sport: 'basketball',
  event: 'nbaziliao',
  tabs: [
    { text: '赛程', make: league => new MonthTab(league), pane: MonthPane },
    { text: '排名', event: '球队', make: league => new ConferencesTab(league), pane: ConferencesPane },
  ],
})

export default publishPage('BasketMatchDBController', page, LeaguePageView)
