import type { getLeague, getTables, RankedWire, RowWire } from '../../src/matches/basket/league/api'
import type { Area, AnswerOf } from '../answer'
import type { BasketballMatch } from '../world/matches'
import type { Team } from '../world/teams'
import { ofBasketball } from './common'

const PLAYED = 32
const winsOf = ({ strength }: Team) => Math.round(((strength - 96) / 20) * PLAYED)

function table(teams: readonly Team[], match: BasketballMatch): RowWire[] {
  const best = Math.max(...teams.map(winsOf))
  const fewest = Math.min(...teams.map(winsOf))
  return teams.map((team, at) => ({
    own_home: team === match.home ? 1 : 0,
    own_away: team === match.away ? 1 : 0,
    positionTotal: at + 1,
    name: team.name,
    matchesTotal: PLAYED,
    winTotal: winsOf(team),
    loseTotal: PLAYED - winsOf(team),
    win_max: winsOf(team) === best ? 1 : 0,
    lost_key: winsOf(team) === fewest ? 1 : 0,
    totalWinRatio: winsOf(team) / PLAYED,
    gb: best - winsOf(team),
  }))
}

const tables = ofBasketball((match): AnswerOf<typeof getTables> => {
  const { teams, name } = match.league
  const half = (rest: number) =>
    table(
      teams.filter((_, at) => at % 2 === rest),
      match,
    )
  return {
    rank: name === '美篮' ? { east: half(0), west: half(1) } : { cup: table(teams, match) },
    rank_desc: name === '美篮' ? '' : '前4名晋级淘汰赛',
    rule: '胜场数多的球队排名靠前；<b>胜场数相同</b>时，比较相互间的战绩。',
    desc: '<p>常规赛每支球队进行32轮比赛，之后进入淘汰赛阶段。</p>',
  }
})

const league = ofBasketball((match): AnswerOf<typeof getLeague> => {
  const side = (team: Team, change: number): RankedWire => ({
    win: winsOf(team) - change,
    lose: PLAYED - winsOf(team) + change,
    rank_cn: `联盟${Math.max(1, team.rank + change)}`,
  })
  const season = (name: string, change: number) => ({
    name,
    away: side(match.away, change),
    home: side(match.home, -change),
  })
  const totals = { away_total: PLAYED, home_total: PLAYED }
  return {
    rank: {
      title: '两队赛季排名对比',
      compare: { cur: season('本赛季', 0), pre: season('上赛季', 1), for: season('前赛季', -2) },
    },
    feature: {
      rf: { away: 15, home: 18, ...totals },
      dx: { win: 17, win_total: PLAYED, lose: 15, lose_total: PLAYED },
      sf: { away: winsOf(match.away), home: winsOf(match.home), ...totals },
    },
  }
})

const answers = {
  '/basketball/history/feature/': league,
  'mc.data.rank.getRank': tables,
} satisfies Area
export { answers as league }
