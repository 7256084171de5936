import { inOrder, sportIds, type Sport } from '@/rules/options'
import { number, text, type Raw, type Wire } from '@/shell/requests/read'

/** A match as lists name it. */
export interface Match {
  readonly id: string
  readonly sport: Sport
  readonly league: string
  /** "2026-12-22 23:30:00" */
  readonly time: string
  readonly home: string
  readonly away: string
  /** Both of them, in the order in which their sport names them. */
  readonly teams: readonly [string, string]
  /** Their goals, or points, in that order; none until there is a score. */
  readonly goals: readonly [number, number] | undefined
}

export const readSport = (id: Raw): Sport => (number(id) === sportIds.basketball ? 'basketball' : 'football')

/** The goals or points of a match, or of a part of it; -1 stands for a score that isn't there. */
export function readScore(home: Raw, away: Raw): readonly [home: number, away: number] | undefined {
  const score = [number(home) ?? -1, number(away) ?? -1] as const
  return score.every(count => count >= 0) ? score : undefined
}

/** For answers with names of their own; the two readers below know the usual ones. */
export function match(
  sport: Sport,
  it: Wire<'id' | 'league' | 'time' | 'home' | 'away' | 'homeGoals' | 'awayGoals'>,
): Match {
  const home = text(it.home)
  const away = text(it.away)
  const score = readScore(it.homeGoals, it.awayGoals)
  return {
    id: text(it.id),
    sport,
    league: text(it.league),
    time: text(it.time),
    home,
    away,
    teams: inOrder(sport, home, away),
    goals: score && inOrder(sport, ...score),
  }
}

type Named = 'match_id' | 'league_name' | 'match_time' | `${'home' | 'away'}_${'name' | 'goals'}`
/** As users' notes and the lists beside them write it. */
export const readMatch = (it: Wire<Named | 'sport_id'>): Match =>
  match(readSport(it.sport_id), {
    id: it.match_id,
    league: it.league_name,
    time: it.match_time,
    home: it.home_name,
    away: it.away_name,
    homeGoals: it.home_goals,
    awayGoals: it.away_goals,
  })

type Listed =
  'MatchID' | 'LeagueName' | 'LeagueCnName' | 'MatchTime' | `${'Home' | 'Away'}${'Name' | 'Goals'}`
/** As the lotteries' schedules write it. */
export const readListed = (it: Wire<Listed>, sport: Sport): Match =>
  match(sport, {
    id: it.MatchID,
    league: text(it.LeagueName) || it.LeagueCnName,
    time: it.MatchTime,
    home: it.HomeName,
    away: it.AwayName,
    homeGoals: it.HomeGoals,
    awayGoals: it.AwayGoals,
  })
