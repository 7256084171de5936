import { shortTime } from '@/shell/requests/times'
import type { MatchNote } from './entity'

/** The two sides of a match in the order in which its sport names them, and how it stands or when it begins. */
export function headingOf({ sport_id, ...match }: MatchNote) {
  const home = { name: match.home_name, goals: match.home_goals }
  const away = { name: match.away_name, goals: match.away_goals }
  const [first, second] = Number(sport_id) === 1 ? [home, away] : [away, home]
  const hasScore = (match.home_goals ?? undefined) !== undefined
  return {
    first: first.name,
    second: second.name,
    hasScore,
    middle: hasScore ? `${first.goals}:${second.goals}` : shortTime(match.match_time),
  }
}

/** What the author believes in; the score only where the whole note is shown. */
export function picksOf({ option }: MatchNote, showsScore = false): string[] {
  if (!option || !('nwdl' in option || 'wdl' in option || 'score' in option)) return []
  const { nwdl, wdl, score } = option
  return [nwdl, wdl, showsScore ? score : ''].flatMap(pick => pick || [])
}
