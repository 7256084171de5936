/*
 * Answers with the league table around a match and with a comparison of its two teams. Both
 * handlers read places, wins and losses from world.tables. The comparison also goes through the
 * games already played this season and judges them with beatsLine and isOver, the same tests that
 * the game lists use.
 */
import type { getLeague, getTables, RankedWire, RowWire } from '../../src/matches/basket/league/api'
import type { Area, AnswerOf } from '../answer'
import { plays } from '../matches/past'
import { Season } from '../world/season'
import { halfOf, type Team } from '../world/teams'
import { ofBasketball } from './common'
import { beatsLine, isOver } from './games'

const tables = ofBasketball((match, { world }): AnswerOf<typeof getTables> => {
  const { league } = match
  // Without a half, the filter keeps the teams for which halfOf has none, which is how a league
  // that is not split gets one table. Positions are counted within the chosen half.
  const table = (half?: string): RowWire[] => {
    const rows = world.tables.of(league).filter(({ team }) => halfOf(league, team) === half)
    // The leader's wins minus losses are the base for gb. With a leader at 10-2 the lead is 8, and
    // a team at 7-5 is (8 - 7 + 5) / 2 = 3 games behind.
    const lead = (rows[0]?.won ?? 0) - (rows[0]?.lost ?? 0)
    // Teams that tie for the most or the fewest wins all get the mark. With no rows the result is
    // infinite, but no row is left to be compared with it.
    const most = Math.max(...rows.map(({ won }) => won))
    const fewest = Math.min(...rows.map(({ won }) => won))
    return rows.map(({ team, played, won, lost }, at) => ({
      own_home: team === match.home ? 1 : 0,
      own_away: team === match.away ? 1 : 0,
      positionTotal: at + 1,
      name: team.name,
      matchesTotal: played,
      winTotal: won,
      loseTotal: lost,
      win_max: won === most ? 1 : 0,
      lost_key: won === fewest ? 1 : 0,
      totalWinRatio: won / (played || 1),
      gb: (lead - won + lost) / 2,
    }))
  }
  // The home team's half decides for the whole league whether there are two tables or one.
  const hasHalves = halfOf(league, match.home) !== undefined
  return {
    rank: hasHalves ? { east: table('东部'), west: table('西部') } : { cup: table() },
    rank_desc: hasHalves ? '' : '前4名晋级淘汰赛',
    rule: '胜场数多的球队排名靠前；<b>胜场数相同</b>时，比较相互间的战绩。',
    desc: '<p>常规赛每支球队每两天打一场，之后进入淘汰赛阶段。</p>',
  }
})

const league = ofBasketball((match, { world }): AnswerOf<typeof getLeague> => {
  // A team that is missing from the table of a year has no row, and its wins and losses are then
  // left undefined.
  const rowOf = (team: Team, yearsAgo = 0) =>
    world.tables.of(match.league, yearsAgo).find(row => row.team === team)
  const side = (team: Team, yearsAgo: number): RankedWire => ({
    win: rowOf(team, yearsAgo)?.won,
    lose: rowOf(team, yearsAgo)?.lost,
    rank_cn: `${halfOf(match.league, team) ?? '联盟'}${world.tables.placeOf(team, yearsAgo)}`,
  })
  const season = (name: string, yearsAgo: number) => ({
    name,
    away: side(match.away, yearsAgo),
    home: side(match.home, yearsAgo),
  })
  // The features cover only the current season up to now, while the comparison of ranks goes back
  // two years.
  const games = new Season(world.matches, match.league).playedGames(world.now)
  const [away, home] = [match.away, match.home].map(team => games.filter(plays(team)))
  const totals = { away_total: away?.length, home_total: home?.length }
  const beaten = (own: typeof away, team: Team) => own?.filter(game => beatsLine(team, game)).length
  // A game between these two teams is in both lists, so it counts twice here, in high as well as
  // in the length.
  const both = [...(away ?? []), ...(home ?? [])]
  const high = both.filter(isOver).length
  return {
    rank: {
      title: '两队赛季排名对比',
      compare: { cur: season('本赛季', 0), pre: season('上赛季', 1), for: season('前赛季', 2) },
    },
    feature: {
      rf: { away: beaten(away, match.away), home: beaten(home, match.home), ...totals },
      dx: { win: high, win_total: both.length, lose: both.length - high, lose_total: both.length },
      sf: { away: rowOf(match.away)?.won, home: rowOf(match.home)?.won, ...totals },
    },
  }
})

const answers = {
  '/basketball/history/feature/': league,
  'mc.data.rank.getRank': tables,
} satisfies Area
export { answers as league }
