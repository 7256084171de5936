/*
 * Describes the page of a basketball match and publishes it under its controller name. Each entry
 * of the tab table pairs a factory, which is given the match, with the pane for what it makes. The
 * plan of the page adds the factory of the match itself and refers to the tabs by their keys.
 */
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { MatchPage, type TabPlan } from '../MatchPage'
import MatchPageView from '../MatchPage.vue'
import { News } from '../news/News'
import NewsPane from '../news/NewsPane.vue'
import { Opinions } from '@/opinions/Opinions'
import OpinionsPane from '@/opinions/OpinionsPane.vue'
import { basketballOpinions } from '@/opinions/plans'
import { BasketballMatch } from './BasketballMatch'
import LeaguePane from './league/LeaguePane.vue'
import { LeagueTab } from './league/LeagueTab'
import LineupPane from './lineup/LineupPane.vue'
import { LineupTab } from './lineup/LineupTab'
import { LineTab, WinnerTab } from './odds/Odds'
import OddsPane from './odds/OddsPane.vue'
import { RecordTab } from './record/Record'
import RecordPane from './record/RecordPane.vue'

/**
 * Handicap, notes and news also name the reduced mode; data, league and lineup name none and leave
 * that to MatchPage.
 */
const tabs: readonly TabPlan<BasketballMatch>[] = [
  {
    key: 'winner',
    text: '胜负',
    event: '点击胜负',
    make: match => new WinnerTab(match),
    pane: OddsPane,
    modes: ['full'],
  },
  {
    key: 'total',
    text: '大小',
    event: '点击大小',
    // One class serves totals and handicap alike; the second argument tells them apart.
    make: match => new LineTab(match, 'total'),
    pane: OddsPane,
    modes: ['full'],
  },
  {
    key: 'handicap',
    text: '让分',
    event: '点击让分',
    make: match => new LineTab(match, 'handicap'),
    pane: OddsPane,
    modes: ['full', 'reduced'],
  },
  { key: 'data', text: '战绩', event: '点击战绩', make: match => new RecordTab(match), pane: RecordPane },
  {
    key: 'notes',
    text: '态度',
    event: '点击态度',
    make: match => new Opinions(match, basketballOpinions),
    pane: OpinionsPane,
    modes: ['full', 'reduced'],
  },
  { key: 'league', text: '赛事', event: '点击赛事', make: match => new LeagueTab(match), pane: LeaguePane },
  { key: 'lineup', text: '阵容', event: '点击阵容', make: match => new LineupTab(match), pane: LineupPane },
  {
    key: 'news',
    text: '预测',
    event: '点击情报',
    make: match => new News(match, 'basketball'),
    pane: NewsPane,
    modes: ['full', 'reduced'],
  },
]

/**
 * `numbered` holds the tab keys in the order of the table, and `first` and `firstOfNews` are such
 * keys, too: whoever renames a key above has to change it here as well.
 */
const page = new MatchPage({
  pageId: 'match_basketmatchinfo',
  event: 'lanqiushuju',
  // A new match has no head yet. LineupTab, for one, awaits `match.arrival` before it reads it.
  make: id => new BasketballMatch(id),
  tabs,
  numbered: ['winner', 'total', 'handicap', 'data', 'notes', 'league', 'lineup', 'news'],
  first: 'data',
  firstOfNews: 'data',
  countHead: isOpen => {
    clickEvent('zuqiushuju', isOpen ? '点击联赛名展开' : '点击联赛名收起')
    if (!isOpen) clickEvent('lanqiushuju')
  },
})

export default publishPage('BasketMatchInfoController', page, MatchPageView)
