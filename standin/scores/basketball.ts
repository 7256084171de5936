/*
 * Works out how a basketball match stands at the world's present moment. The quarters' final
 * points are known beforehand, and the time passed since the start decides what share of them
 * shows; score, clock and status all follow from those shares. Nothing is remembered between
 * calls.
 */
import type { ListedMatch } from '../../src/scores/match'
import type { World } from '../world'
import type { BasketballMatch } from '../world/matches'
import { MINUTE } from '../world/time'
import { common, numberOf } from './common'

/** Each period's code, when it begins and how long it takes, in minutes from the start of the match. */
export const PERIODS = [
  { status: 13, from: 0, takes: 28 },
  { status: 14, from: 30, takes: 28 },
  { status: 15, from: 72, takes: 28 },
  { status: 16, from: 102, takes: 30 },
  { status: 40, from: 134, takes: 14 },
]
const QUARTER = 12 * 60

/** A basketball match as the live lists show it now. */
export function basketball(match: BasketballMatch, { now }: World) {
  const passed = (now.getTime() - match.starts.getTime()) / MINUTE
  const periods = match.quarters.map((points, at) => {
    const { from = 0, takes = 1, status = 0 } = PERIODS[at] ?? {}
    // The share is held between 0 and 1. Fifty minutes after the start, the first quarter is
    // complete, the second stands at 20 / 28 and shows 17 of 25 points, and the third is still at
    // 0.
    const part = Math.min(Math.max((passed - from) / takes, 0), 1)
    return { status, part, points: points.map(all => Math.floor(all * part)) }
  })
  // In a break this remains the quarter just ended, so the clock shows 0.0. Before the match there
  // is none, which gives a clock of 12:00 and totals of -1.
  const current = periods.findLast(({ part }) => part > 0)
  const left = Math.ceil((1 - (current?.part ?? 0)) * QUARTER)
  const HomeID = numberOf(match.home.name)
  // The offset keeps the teams apart even if both names give the same number; in `livescore` the
  // ids are keys of one object, where equal ones would overwrite each other.
  const AwayID = 1e6 + numberOf(match.away.name)
  const total = (side: 0 | 1) =>
    current ? periods.reduce((sum, { points }) => sum + (points[side] ?? 0), 0) : -1
  return {
    ...common(match),
    Status: statusOf(periods, current),
    LiveTime: left ? `${Math.floor(left / 60)}:${String(left % 60).padStart(2, '0')}` : '0.0',
    HomeID,
    AwayID,
    HomeGoals: total(0),
    AwayGoals: total(1),
    livescore: Object.fromEntries<Record<string, number>>(
      periods.map(({ points: [home = 0, away = 0] }, at) => [
        `period${at + 1}`,
        { [HomeID]: home, [AwayID]: away },
      ]),
    ),
    IsText: match.number % 3 ? 'Y' : 'N',
  } satisfies ListedMatch
}

interface Period {
  status: number
  part: number
}
/**
 * A finished last period ends the match: 100 after four, 110 after more. The end of the second
 * quarter gives 31 for half-time, while the other breaks keep the code of the quarter before.
 */
function statusOf(periods: readonly Period[], current: Period | undefined) {
  if (!current) return 0
  const isDone = current.part === 1
  if (isDone && current === periods.at(-1)) return periods.length > 4 ? 110 : 100
  return isDone && current.status === 14 ? 31 : current.status
}
