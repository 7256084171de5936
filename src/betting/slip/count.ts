import { getMixPrize, getMixZhuShu } from '@/rules/mix'
import type { Sport } from '@/rules/options'
import { BET_PRICE } from '@/rules/price'
import { getSportteryWDLZhuShu } from '@/rules/sports'
import type { Picked } from '../page/play'

/** What a ticket comes to while its multiple is 1. */
export interface Count {
  /** Infinite when they are too many to be counted. */
  readonly bets: number
  /** Yuan, when all goes well. */
  readonly prize: number
}

/** Odds that the schedule lacks count as 1. */
const oddsOf = ({ match, options }: Picked) =>
  options.map(({ code }) => [code, Number(match.odds[code]) || 1] as const)

/** For pages on which a match can have picks of several plays. */
export const mixCount =
  (sport: Sport) =>
  (picked: readonly Picked[], passes: readonly string[]): Count => {
    const matches = picked.map(one => ({
      picks: new Map(oddsOf(one)),
      handicap: Number(one.match.handicap) || 0,
      isBanker: one.isBanker,
    }))
    const bets = getMixZhuShu(sport, matches, passes)
    return bets === false
      ? { bets: Infinity, prize: 0 }
      : { bets, prize: getMixPrize(sport, matches, passes) || 0 }
  }

/** For pages with a single play: its best odds win in every match. */
export function plainCount(picked: readonly Picked[], passes: readonly string[]): Count {
  const sum = (worth: (one: Picked) => number) => {
    const [free, bankers] = [false, true].map(is => picked.filter(one => one.isBanker === is).map(worth))
    return passes.reduce((total, pass) => total + getSportteryWDLZhuShu(pass, free ?? [], bankers), 0)
  }
  return {
    bets: sum(({ options }) => options.length),
    prize: sum(one => Math.max(...oddsOf(one).map(([, odds]) => odds))) * BET_PRICE,
  }
}

/** The same where the lottery has a ceiling for every bet. */
export const cappedCount = (picked: readonly Picked[], passes: readonly string[]): Count => ({
  ...plainCount(picked, passes),
  prize: mixCount('football')(picked, passes).prize,
})
