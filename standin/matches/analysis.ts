/*
 * Answers four requests about a football match: its sides' earlier and coming games, the earlier
 * games filtered, a digest of recent form, and a card with score, odds and shares. The first three
 * choose games by handing nearby a test, then read them through finalScore and resultFor; past and
 * blockOf do this for both history requests. The card takes its invented figures from a random
 * stream named after the match. lineCn, which names a handicap, is exported because the bookmaker
 * answers need it too.
 */
import type {
  DigestSideWire,
  DigestType,
  getCard,
  getDigest,
  getHistory,
  getPast,
  NextWire,
  PastBlockWire,
} from '../../src/matches/analysis/api'
import type { Area, AnswerOf, Request } from '../answer'
import type { World } from '../world'
import type { Match } from '../world/matches'
import type { Team } from '../world/teams'
import { DAY, dayOf, timeText } from '../world/time'
import { matchOf, weatherOf } from './common'
import { finalScore, nearby, plays, resultFor, type Keep } from './past'

const shortDay = ({ starts }: Match) => dayOf(starts).slice(2)

/** Who wins with the handicap that the lottery gives. */
function handicapFor(team: Team, match: Match): string {
  // The handicap counts half goals and is added to the home margin; the sign then turns for the
  // away team. A 1-0 win with handicap -1 leaves 0.5, so the home team gets 赢 and the away team 输.
  // With -2 the margin is 0 and both get 走.
  const [home, away] = finalScore(match)
  const margin = (home - away + match.handicap / 2) * (match.home === team ? 1 : -1)
  if (margin === 0) return '走'
  return margin > 0 ? '赢' : '输'
}

/** `ground` says on which one the matches count for the second sum. */
function blockOf(team: Team, ground: 'home' | 'away', matches: readonly Match[]): PastBlockWire {
  // Counts wins, draws and losses of `team` under the keys home, draw and away: results 3, 3, 1, 0
  // give home 2, draw 1, away 1. So home here means won, not played at home.
  const count = (list: readonly Match[]) => {
    const results = list.map(match => resultFor(team, match))
    const [home, draw, away] = [3, 1, 0].map(code => results.filter(result => result === code).length)
    return { home, draw, away }
  }
  // A match in which `team` isn't the home side is treated as its away match, so callers must pass
  // only matches that it plays in.
  return {
    info: matches.map(match => {
      const [homegoal, awaygoal] = finalScore(match)
      const side = match.home === team ? 'home' : 'away'
      return {
        matchid: match.id,
        lname: match.league.name,
        date: shortDay(match),
        home: match.home.name,
        away: match.away.name,
        hRank: match.home.rank,
        aRank: match.away.rank,
        homegoal,
        awaygoal,
        bold: { [side]: 1 },
        color: { [side]: resultFor(team, match) },
        panlu: handicapFor(team, match),
      }
    }),
    sum: count(matches),
    mainSum: count(matches.filter(match => match[ground] === team)),
  }
}

type Kind = 'home' | 'away' | 'vs'
/**
 * Meetings are seen from the home side, so "vs" shares its team with "home".
 */
const teamOf = (match: Match, kind: Kind) => (kind === 'away' ? match.away : match.home)
const past = (world: World, match: Match, kind: Kind, count = 10, keep: Keep = () => true) => {
  const team = teamOf(match, kind)
  // For "vs" the other match must also involve the away side; together with plays(team) below,
  // that leaves only games between the two.
  const isMeeting = (other: Match) => kind !== 'vs' || plays(match.away)(other)
  return blockOf(
    team,
    kind === 'away' ? 'away' : 'home',
    nearby(world, match, other => plays(team)(other) && isMeeting(other) && keep(other), count),
  )
}

function future(world: World, match: Match, team: Team): { info: NextWire[] } {
  // gapDay counts from the start of the match asked about, not from now, and is rounded to whole
  // days: a gap of 3.4 days reads 3天后. Team names serve as ids.
  const info = nearby(world, match, plays(team), 3, 1).map(next => ({
    leagueName: next.league.name,
    date: shortDay(next),
    homeId: next.home.name,
    homeName: next.home.name,
    awayId: next.away.name,
    awayName: next.away.name,
    gapDay: `${Math.round((next.starts.getTime() - match.starts.getTime()) / DAY)}天后`,
    home_team_id: match.home.name,
    away_team_id: match.away.name,
  }))
  return { info }
}

function history(request: Request): AnswerOf<typeof getHistory> {
  const match = matchOf(request)
  const { world } = request
  return {
    home: past(world, match, 'home'),
    away: past(world, match, 'away'),
    vs: past(world, match, 'vs', 6),
    homefuture: future(world, match, match.home),
    awayfuture: future(world, match, match.away),
  }
}

function filteredHistory(request: Request): AnswerOf<typeof getPast> {
  const match = matchOf(request)
  // Count falls back to 10 when it is missing, zero or not a number.
  const { Type = 'home', Filter = 'all', Count } = request.params
  const kind = Type as Kind
  const team = teamOf(match, kind)
  // Compares two booleans: "home" keeps the team's home games, and a value other than "home" and
  // "all" keeps its away games.
  const onGround = (other: Match) => Filter === 'all' || (other.home === team) === (Filter === 'home')
  return past(request.world, match, kind, Number(Count) || 10, onGround)
}

/**
 * The key order is also the order of type_list in the digest.
 */
const TITLES: Readonly<Record<DigestType, string>> = {
  all: '近10场战绩',
  site: '同主客近10场战绩',
  home_grade: '对阵同级别球队',
  away_grade: '对阵上游球队',
}
function digest(request: Request): AnswerOf<typeof getDigest> {
  const match = matchOf(request)
  const type = (request.params.type || 'all') as DigestType
  const side = (team: Team): DigestSideWire => {
    // "site" keeps games on the ground the team has in this match: home games for the home side,
    // away games for the away side. "home_grade" allows a rank gap of up to three, so ranks 5 and
    // 8 pass while 5 and 9 don't.
    const keep: Record<DigestType, Keep> = {
      all: () => true,
      site: other => (other.home === team) === (match.home === team),
      home_grade: other => Math.abs(other.home.rank - other.away.rank) <= 3,
      away_grade: other => Math.min(other.home.rank, other.away.rank) <= 4,
    }
    const matches = nearby(request.world, match, other => plays(team)(other) && keep[type](other), 10)
    const results = matches.map(other => resultFor(team, other))
    // Puts the team's own goals first, so sum(0) is scored and sum(1) conceded: a 1-2 away win
    // becomes [2, 1]. toReversed makes a copy and leaves the array from finalScore as it was.
    const goals = matches.map(other =>
      other.home === team ? finalScore(other) : finalScore(other).toReversed(),
    )
    const count = (code: number) => results.filter(result => result === code).length
    const sum = (at: 0 | 1) => goals.reduce((total, pair) => total + (pair[at] ?? 0), 0)
    return {
      name: team.name,
      list: { win: count(3), draw: count(1), lose: count(0), win_goals: sum(0), lost_goals: sum(1) },
    }
  }
  return {
    type_list: Object.keys(TITLES) as DigestType[],
    data: { title: TITLES[type], left: side(match.home), right: side(match.away) },
  }
}

function card(request: Request): AnswerOf<typeof getCard> {
  const match = matchOf(request)
  // The draws below share this stream: first water, then the three moved prices, then the three
  // sums of money. Reordering them changes the figures on the card.
  const random = request.world.random.part(`card/${match.id}`)
  const [home_ft, away_ft] = finalScore(match)
  const half = (side: 'home' | 'away') =>
    match.goals.filter(goal => goal.side === side && goal.minute <= 45).length
  const [home = '', draw = '', away = ''] = match.odds.SportteryNWDL
  const moved = (odds: string) => (Number(odds) * random.between(0.92, 1.08)).toFixed(2)
  // Lower odds give a larger share: 2.00, 3.00 and 4.00 become 44, 29 and 22. Each is rounded by
  // itself, and they need not add up to 100.
  const shares = [home, draw, away].map(odds => Math.round(88 / Number(odds)))
  // The home price at the start. With 0.90 the pair is 0.90 and 0.98, and at the end 0.84 and
  // 1.04: the home price drops by 0.06 while the away price rises by as much.
  const water = random.between(0.8, 1.04)
  // Whole thousands plus 400, so a draw of 37.2 gives 37400 and one of -5 gives -4600.
  const money = () => Math.round(random.between(-90, 120)) * 1000 + 400
  return {
    match_id: match.id,
    home_name: match.home.name,
    away_name: match.away.name,
    home_ft,
    away_ft,
    home_ht: half('home'),
    away_ht: half('away'),
    home_ot: -1,
    away_ot: -1,
    home_ap: -1,
    away_ap: -1,
    league_name: match.league.name,
    start_time_cn: timeText(match.starts).slice(2, 16),
    weather: weatherOf(match.id).sky,
    avg_odds: {
      start: { home, draw, away },
      end: { home: moved(home), draw: moved(draw), away: moved(away) },
    },
    ah: {
      start: { home: water.toFixed(2), boundaryCn: lineCn(match.handicap), away: (1.88 - water).toFixed(2) },
      end: {
        home: (water - 0.06).toFixed(2),
        boundaryCn: lineCn(match.handicap),
        away: (1.94 - water).toFixed(2),
      },
    },
    trade: { 3: `${shares[0]}%`, 1: `${shares[1]}%`, 0: `${shares[2]}%` },
    profit: { home: money(), draw: money(), away: money() },
  }
}

/**
 * Indexed by the handicap in half goals, without its sign: -3 gives 球半 and 1 gives 受让半球. More than
 * four half goals stay at the last name. The handicap must be whole, or no entry matches.
 */
const LINES = ['平手', '半球', '一球', '球半', '两球']
/** A handicap as bookmakers name it; a home side that gives one is named plainly. */
export const lineCn = (handicap: number) =>
  `${handicap > 0 ? '受让' : ''}${LINES[Math.min(Math.abs(handicap), LINES.length - 1)]}`

export const analysis = {
  'mc.score.history.gethistory': history,
  'mc.score.history.gethistorylist': filteredHistory,
  '/soccer/history/digest/': digest,
  'mc.data.match.getcard': card,
} satisfies Area
