import { squad } from '../basketball/players'
import { PERIODS } from '../scores/basketball'
import type { World } from '../world'
import type { BasketballMatch } from '../world/matches'
import { MINUTE } from '../world/time'

export type Side = 'home' | 'away'
const SIDES = ['home', 'away'] as const

/** A basket. */
export interface Play {
  at: number
  side: Side
  player: string
  points: number
  /** From 1; 5 is overtime. */
  period: number
}

/** All that is going to be scored, so that the points of each period come out as they must. */
export function playsOf(match: BasketballMatch, world: World): Play[] {
  const random = world.random.part(`plays/${match.id}`)
  return match.quarters
    .flatMap((points, quarter) =>
      SIDES.flatMap((side, place) => {
        const total = points[place] ?? 0
        const { from = 0, takes = 0 } = PERIODS[quarter] ?? {}
        const players = squad(world, match[side])
        const plays: Play[] = []
        for (let scored = 0; scored < total;) {
          const points = Math.min(total - scored, random.pick([2, 2, 2, 3, 1]))
          scored += points
          plays.push({
            at: match.starts.getTime() + (from + (takes * scored) / total) * MINUTE,
            side,
            // The best have the ball most of the time.
            player: players[Math.min(random.whole(0, 9), random.whole(0, 9))]?.name ?? '',
            points,
            period: quarter + 1,
          })
        }
        return plays
      }),
    )
    .toSorted((a, b) => a.at - b.at)
}
