import type { Summary } from '@/matches/ShownMatch'
import type { WarnedMatch } from './api'

/** What the products need to know of a match: the match itself, or what a list tells of it. */
export interface OddsMatch {
  readonly id: string
  /** Nothing while it isn't known. */
  readonly hasBegun: boolean | undefined
  readonly isOver: boolean
  /** "2026-12-22 23:30:00" */
  readonly startTime: string
  readonly summary: Summary | undefined
}

export function matchOf({ id, home, away, league, shortTime, ...match }: WarnedMatch): OddsMatch {
  const hasScore = home.goals !== ''
  return {
    id,
    startTime: match.startTime,
    hasBegun: match.hasBegun,
    isOver: match.isOver,
    summary: {
      title: league,
      time: '',
      teams: [
        { name: home.name, notes: [] },
        { name: away.name, notes: [] },
      ],
      centre: hasScore ? `${home.goals}-${away.goals}` : shortTime,
      hasScore,
      state: '',
    },
  }
}
