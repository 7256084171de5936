import type { Numeric } from '@/shell/requests/values'
import { bare, callMethod } from '@/shell/requests/request'

interface Choice {
  matchNum: number
}
/** What the matches of a betting day can be filtered by, each with the number of matches behind it. */
export interface FilterIndex {
  league: readonly (Choice & { id: number; name: string })[]
  hotLeague: readonly number[]
  /** By length of the streak, then by its kind. */
  continueMatch: Readonly<Record<string, Readonly<Record<string, number>>>>
  handicap: readonly (Choice & { id: Numeric; name: string })[]
  odds: readonly (Choice & { name: string; nameCn: string })[]
}

const LotteryType = 'SportterySoccerMix'

/** An empty list when there is nothing to filter. */
export const getFilterIndex = (LotteryNo: string) =>
  callMethod<FilterIndex | readonly never[]>(
    'mc.data.schedule.getfilterindex',
    { LotteryType, LotteryNo },
    { unwrap: bare },
  )

export interface FilterChoice {
  league: string
  odds: string
  handicap: string
  homeContinueType: number
  homeContinueMatch: string
  awayContinueType: number
  awayContinueMatch: string
}
/** The `MatchID`s of the matches that fit. */
export const getFilterResult = (LotteryNo: string, choice: FilterChoice) =>
  callMethod<readonly number[]>(
    'mc.data.schedule.getfilterresult',
    // The server decodes the handicaps twice.
    { LotteryType, LotteryNo, ...choice, handicap: encodeURI(choice.handicap) },
    { unwrap: bare },
  )
