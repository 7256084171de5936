/*
 * Reckons league tables from match results. Asked for a league, a number of years back and a part
 * of the matches, `of` has `make` gather the season's results, tally them for each team and sort
 * the rows; `placeOf` looks a team up in the rows that come out. Tables are kept by league, year
 * and part, and made anew once the clock shows another minute.
 */
import { finalPoints, standing, type AnyMatch, type Matches } from './matches'
import { Season, yearOf } from './season'
import { halfOf, type League, type Team } from './teams'
import { MINUTE } from './time'

/** A match that is over. */
interface Result {
  match: AnyMatch<string>
  score: readonly [home: number, away: number]
}
/** Which matches of a table count; of the last ones six. */
export type Part = 'all' | 'home' | 'away' | 'recent'

/** What a team's matches come to. */
export interface Tally {
  team: Team
  played: number
  won: number
  drawn: number
  lost: number
  scored: number
  conceded: number
}
export const pointsOf = ({ won, drawn }: Tally) => won * 3 + drawn

/**
 * Each score is turned so that the team's own side comes first: an away team's 1:3 becomes [3, 1],
 * a win. Whoever isn't at home is taken for the guest, so `results` may hold only matches of this
 * team.
 */
function tally(team: Team, results: readonly Result[]): Tally {
  const scores = results.map(({ match, score: [home, away] }) =>
    match.home === team ? ([home, away] as const) : ([away, home] as const),
  )
  const count = (sign: number) => scores.filter(([own, other]) => Math.sign(own - other) === sign).length
  const total = (side: 0 | 1) => scores.reduce((all, score) => all + score[side], 0)
  return {
    team,
    played: scores.length,
    won: count(1),
    drawn: count(0),
    lost: count(-1),
    scored: total(0),
    conceded: total(1),
  }
}

const lead = ({ won, lost }: Tally) => won - lost
const byWins = (a: Tally, b: Tally) => lead(b) - lead(a)
/**
 * Points first, then goal difference, then goals scored. With equal points, 10:4 comes before 8:3,
 * by 6 to 5. What is still equal stays in the order of `league.teams`, as sorting is stable.
 */
const byPoints = (a: Tally, b: Tally) =>
  pointsOf(b) - pointsOf(a) || b.scored - b.conceded - a.scored + a.conceded || b.scored - a.scored

/** The tables of all leagues, as they stand now. */
export class Tables {
  private readonly kept = new Map<string, { minute: number; table: readonly Tally[] }>()

  constructor(
    private readonly matches: Matches,
    private readonly now: () => Date,
  ) {}

  /** Of a league's season, the present one or one before; the best first. */
  of(league: League, yearsAgo = 0, part: Part = 'all'): readonly Tally[] {
    const key = `${league.name}/${yearsAgo}/${part}`
    const minute = Math.floor(this.now().getTime() / MINUTE)
    const kept = this.kept.get(key)
    if (kept?.minute === minute) return kept.table
    const table = this.make(league, yearsAgo, part)
    this.kept.set(key, { minute, table })
    return table
  }

  /** A team's place, from 1, in its half of the league if that has two. */
  placeOf(team: Team, yearsAgo = 0): number {
    const league = this.matches.leagueOf(team)
    const half = halfOf(league, team)
    // In a league without halves both sides are undefined, so every row stays in.
    const rows = this.of(league, yearsAgo).filter(row => halfOf(league, row.team) === half)
    return rows.findIndex(row => row.team === team) + 1
  }

  private make(league: League, yearsAgo: number, part: Part) {
    const results = this.results(
      new Season(this.matches, league, yearOf(league, this.matches.day()) - yearsAgo),
    )
    // `recent` takes the end of the list, so it relies on the order in which `results` gives the
    // matches.
    const parts: Record<Part, (team: Team) => readonly Result[]> = {
      all: team => results.filter(({ match }) => match.home === team || match.away === team),
      home: team => results.filter(({ match }) => match.home === team),
      away: team => results.filter(({ match }) => match.away === team),
      recent: team => parts.all(team).slice(-6),
    }
    return league.teams
      .map(team => tally(team, parts[part](team)))
      .toSorted(league.sport === 'football' ? byPoints : byWins)
  }

  private results(season: Season): Result[] {
    // One moment serves both for choosing the matches that are over and for reading their scores.
    const now = this.now()
    return [
      ...season.played(now).map(match => ({ match, score: standing(match, now).full })),
      ...season.playedGames(now).map(match => ({ match, score: finalPoints(match) })),
    ]
  }
}
