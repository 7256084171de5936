import type { LiveLottery } from '@/lotteries/lotteries'
import type { Sport } from '@/rules/options'
import type { adSlots } from '@/shell/ads/slots'
import { dayOf, type ScoreMatch } from './match'

/** All in which the lists of matches of one lottery differ from those of another. */
export interface ScoreLottery {
  type: LiveLottery
  sport: Sport
  /** What its tab reads, and what it does where the app shows little. */
  tab: string
  plainTab?: string
  /** What its matches are called in links and in what is counted. */
  name: string

  /** How the servers name it where they count scores and tickets. */
  scores: 'jc' | 'zc' | 'dc'
  tickets: 'JC' | 'LC' | 'ZC' | 'DC'
  /** Matches that follow each other and have the same heading stand under it together. */
  heading: (match: ScoreMatch) => readonly [left: string, right?: string]
  /** Every match names its league, which may have a page. */
  namesLeagues?: boolean
  /** What a match is called in its lottery. */
  title: (match: ScoreMatch) => string
  nameLength: number

  /** The lottery whose results are shown. */
  results: string
  betting: { text: string; lottery: string; counted?: string }
  interstitial: number
  /** The advertisement between the matches that are over and the others. */
  ad?: keyof typeof adSlots
}

/** "周二027": the weekday is that of the sale, the match itself may be played on the next one. */
const number = ({ salesDay, order }: ScoreMatch) => salesDay + order.slice(1)
const numberAndLeague = (match: ScoreMatch) => `${number(match)} ${match.league}`

const football: ScoreLottery = {
  type: 'SportteryWDL',
  sport: 'football',
  tab: '竞彩',
  plainTab: '足球',
  name: '竞彩足球',
  scores: 'jc',
  tickets: 'JC',
  heading: match => [dayOf(match)],
  namesLeagues: true,
  title: number,
  nameLength: 5,
  results: 'SportteryNWDL',
  betting: { text: '竞彩投注', lottery: 'SportteryWDL' },
  interstitial: 403,
  ad: 'sportteryfootballlive298',
}

const basketball: ScoreLottery = {
  type: 'SportteryHWL',
  sport: 'basketball',
  tab: '篮彩',
  plainTab: '篮球',
  name: '竞彩篮球',
  scores: 'jc',
  tickets: 'LC',
  heading: match => [dayOf(match)],
  title: numberAndLeague,
  nameLength: 5,
  results: 'SportteryWL',
  betting: { text: '篮彩投注', lottery: 'SportteryBasketMix', counted: '篮球投注' },
  interstitial: 406,
}

const pools: ScoreLottery = {
  type: 'ToTo',
  sport: 'football',
  tab: '足彩',
  name: '足彩',
  scores: 'zc',
  tickets: 'ZC',
  heading: match => [`第${match.issue}期`, dayOf(match)],
  title: match => match.league,
  nameLength: 5,
  results: 'ToTo',
  betting: { text: '足彩投注', lottery: 'ToTo' },
  interstitial: 404,
}

const beijing: ScoreLottery = {
  type: 'WDL',
  sport: 'football',
  tab: '单场',
  name: '足球单场',
  scores: 'dc',
  tickets: 'DC',
  heading: match => [dayOf(match), `${match.issue}期`],
  title: match => `${match.order} ${match.league}`,
  nameLength: 4,
  results: 'WDL',
  betting: { text: '单场投注', lottery: 'WDL' },
  interstitial: 405,
}

export const lotteries = [football, basketball, pools, beijing] as const

/** The same for the matches that the user follows, which are too few to stand under their leagues. */
export const followedLotteries = [
  {
    ...football,
    namesLeagues: false,
    title: numberAndLeague,
    ad: undefined,
  },
  basketball,
  pools,
  beijing,
] as const satisfies readonly ScoreLottery[]
