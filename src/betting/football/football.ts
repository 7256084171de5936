/*
 * Holds what the football betting pages share: their plays, the menu between them, the rules for
 * which matches are listed, and a function that completes a page's description. Each page passes
 * its own part to footballPlay and gives the result to MatchBetPage. The pages import this module,
 * so the menu reaches them through dynamic imports, which avoids a static import cycle.
 */
import { findOption, footballPlays, type SportsOption } from '@/rules/options'
import { FootballTickets } from '../beside/HotTickets'
import { Notes } from '../beside/Notes'
import { getSchedule } from '../page/api'
import { footballLeagues } from '../page/filter'
import { toPlay } from '../page/leads'
import { bettingDay, type BetMatch } from '../page/match'
import type { BetKeys, BetPlay, Look, Play, PlayLink, ScheduleRules, SlipRules } from '../page/play'
import type { Reading } from '../page/schedule'
import { jingcaiPasses } from '../slip/passes'

/** What can be bet on a football match. */
export const NWDL: Play = { ...footballPlays.SportteryNWDL, most: 8 }
/**
 * The longest pass a pick of this play allows; the strictest play on a slip decides. Seven matches
 * with one score among them get 4_1, not 7_1.
 */
export const WDL: Play = { ...footballPlays.SportteryWDL, most: 8 }
export const TOTAL_GOALS: Play = { ...footballPlays.SportteryTotalGoals, most: 6 }
export const HALF_FULL: Play = { ...footballPlays.SportteryHalfFull, most: 4 }
export const SCORE: Play = { ...footballPlays.SportteryScore, most: 4 }
/**
 * A ticket type only, not a Play: it has no options or limit of its own.
 */
export const MIX = 'SportterySoccerMix'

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

/** Which matches a page shows. */
export const lists = {
  active: ({ sale }) => sale === 'active',
  activeOrStopped: ({ sale }) => sale === 'active' || sale === 'stopped',
  onSale: ({ sale }) => sale === 'active' || sale === 'announced',
} satisfies Record<string, Reading['lists']>

interface Description extends Pick<BetPlay, 'pageId' | 'ticket'> {
  /** What the page shows of the usual schedule. */
  readonly reading?: Omit<Reading, 'plays'>
  readonly schedule?: Partial<ScheduleRules>
  /**
   * Everything is required except passes, which footballPlay supplies unless a page brings its
   * own.
   */
  readonly slip: Omit<SlipRules, 'passes'> & Partial<SlipRules>
  /**
   * The omitted keys are the same for all football pages, so a page cannot set them here.
   */
  readonly look: Omit<Look, 'keys'> & { readonly keys: Omit<BetKeys, 'past' | 'pastEvent' | 'scores'> }
}

/** Adds to the description of a football page what nearly all of them have. */
export const footballPlay = ({ reading, schedule, slip, look, ...play }: Description): BetPlay => ({
  ...play,
  sport: 'football',
  schedule: {
    // The betting day is worked out at each request, so a page left open does not keep asking for
    // the day it was loaded on. The page's own reading is spread last and may replace the
    // defaults, such as lists.
    get: () =>
      getSchedule(play.ticket.LotteryType, bettingDay(), {
        plays: slip.plays,
        lists: lists.active,
        groups: 'date',
        league: 'LeagueName',
        ...reading,
      }),
    ...schedule,
  },
  slip: { passes: jingcaiPasses, ...slip },
  look: {
    links,
    // A function, because each list is bound to the page it stands beside. The page's look is
    // spread after these defaults, but keys are merged on their own; otherwise look.keys would
    // wipe out past, pastEvent and scores.
    sides: page => [new Notes(page), new FootballTickets(page)],
    hint: '红色选项可投单关，蓝色选项至少选2场',
    filter: [footballLeagues],
    ...look,
    keys: {
      past: 'SportteryNWDL',
      pastEvent: '竞彩足球开奖查询',
      isHeadPlain: true,
      scores: 'SportteryWDL',
      ...look.keys,
    },
  },
})

/** An option where its play has to be told from others: "主-1胜". */
export const fullLabel = ({ handicap }: BetMatch, option: SportsOption) =>
  (findOption('football', option.code)?.play === WDL.type ? `主${handicap}` : '') + option.label
