import { footballPlays, type SportsOption } from '@/rules/options'
import { toPlay } from '../page/leads'
import { isStopped, type BetMatch, type ScheduleMatch } from '../page/match'
import { jingcaiPasses } from '../slip/passes'
import type { BetPlay, Play, PlayLink } from '../page/play'
import { FootballTickets } from '../beside/HotTickets'
import { Notes } from '../beside/Notes'

/** What can be bet on a football match. */
export const NWDL: Play = { ...footballPlays.SportteryNWDL, most: 8 }
export const WDL: Play = { ...footballPlays.SportteryWDL, most: 8 }
export const TOTAL_GOALS: Play = { ...footballPlays.SportteryTotalGoals, most: 6 }
export const HALF_FULL: Play = { ...footballPlays.SportteryHalfFull, most: 4 }
export const SCORE: Play = { ...footballPlays.SportteryScore, most: 4 }
export const MIX = 'SportterySoccerMix'

const isActive = (match: ScheduleMatch) => match.EnableBuy === 'Y' && match.BetStatus === 'Active'
/** Which matches a page shows. */
export const lists = {
  active: isActive,
  activeOrStopped: (match: ScheduleMatch) => isActive(match) || isStopped(match),
  onSale: (match: ScheduleMatch) => match.EnableBuy === 'Y',
}

/** The menu that leads from one football page to another. */
const links: readonly PlayLink[] = [
  { name: '竞彩足球', pageId: 'home_sportterywdlpage', open: toPlay(() => import('./WinDrawLosePage')) },
  { name: '竞彩比分', pageId: 'home_sportteryscorepage', open: toPlay(() => import('./ScorePage')) },
  {
    name: '竞彩混合',
    pageId: 'home_sportterysoccermixpage',
    open: toPlay(() => import('./MixedPage')),
  },
  { name: '猜一场', pageId: 'home_danguanpeipage', open: toPlay(() => import('../single/SingleMatchPage')) },
  {
    name: '竞彩总进球',
    pageId: 'home_sportterytotalgoalspage',
    open: toPlay(() => import('./TotalGoalsPage')),
  },
  {
    name: '竞彩半全场',
    pageId: 'home_sportteryhalffullpage',
    open: toPlay(() => import('./HalfFullPage')),
  },
]

type Common = 'sport' | 'links' | 'sides' | 'hint' | 'passes'
type Keys = BetPlay['keys']

type Description = Omit<BetPlay, Common | 'keys'> &
  Partial<Pick<BetPlay, Common>> & { keys: Omit<Keys, 'past' | 'pastEvent' | 'scores'> }

/** Adds to the description of a football page what nearly all of them have. */
export const footballPlay = (play: Description): BetPlay => ({
  sport: 'football',
  links,
  sides: page => [new Notes(page), new FootballTickets(page)],
  hint: '红色选项可投单关，蓝色选项至少选2场',
  passes: jingcaiPasses,
  ...play,
  keys: { past: 'SportteryNWDL', pastEvent: '竞彩足球开奖查询', scores: 1, ...play.keys },
})

/** An option where its play has to be told from others: "主-1胜". */
export const fullLabel = (match: BetMatch, option: SportsOption) =>
  (WDL.options.includes(option) ? `主${match.HandicapNumber}` : '') + option.label
