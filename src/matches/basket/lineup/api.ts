/*
 * Asks for the figures of both basketball teams and turns the servers' loosely typed fields into
 * values ready to show. getLineup passes its reply to readLineup, which builds pairs with the away
 * team first, and getPoints gives its two teams in the same order. A missing figure ends as an
 * empty string, a dash or 0, depending on its reader, so callers never meet the raw fields.
 */
import { byName, number, one, text, type Maybe, type Raw, type Wire } from '@/shell/requests/read'
import { anyCode, askPath } from '@/shell/requests/request'
import { config } from '@/shell/config'
import { askOfMatch } from '../api'

type Two<T> = readonly [away: T, home: T]
/** 0 stands for what isn't known. */
const known = (raw: Raw) => (number(raw) ? text(raw) : '')

/** The servers spell the heights so. */
type Team = `${'a' | 'h'}_${'avg' | 'first' | 'zf' | 'qf' | 'hw'}_${'price' | 'age' | 'hight'}`
type Average = `${'away' | 'home'}_${'goal' | 'ast' | 'tot' | 'rate' | 'lose'}`
export type FiguresWire = Wire<Team | Average>
type BestWire = Wire<'id' | 'name' | 'goal' | 'ast' | 'tot'>

/**
 * The field names are put together from side and group: 'zf' reads a_zf_price, a_zf_age and
 * a_zf_hight for the away team, then the same with h_. An unknown worth becomes 0, but an unknown
 * age or height an empty string.
 */
const readBody = (it: FiguresWire, group: 'avg' | 'first' | 'zf' | 'qf' | 'hw'): Two<Body> => {
  const of = (side: 'a' | 'h'): Body => ({
    worth: number(it[`${side}_${group}_price`]) ?? 0,
    age: known(it[`${side}_${group}_age`]),
    height: known(it[`${side}_${group}_hight`]),
  })
  return [of('a'), of('h')]
}
interface Body {
  readonly worth: number
  readonly age: string
  readonly height: string
}
const readAverage = (it: FiguresWire, figure: 'goal' | 'ast' | 'tot' | 'rate' | 'lose'): Two<string> => [
  known(it[`away_${figure}`]),
  known(it[`home_${figure}`]),
]

/** By their places from "0" to "4"; a place that nobody has stays empty. */
type Five = Maybe<Readonly<Partial<Record<string, BestWire>>>>
const PLACES = ['0', '1', '2', '3', '4']
const readFive = (it: Five, positions: Readonly<Partial<Record<string, string>>>) => {
  const five = byName(it, (player: BestWire) => player)
  const players = PLACES.map(place => five[place])
  // Absent players count as 0, so there is a maximum even for an empty five. Ties are all marked:
  // with 22, 18 and 22 points, two players get isMost. If the best is 0, those with a readable 0
  // are marked too.
  const most = (figure: 'goal' | 'ast' | 'tot') =>
    Math.max(0, ...players.map(player => number(player?.[figure]) ?? 0))
  const figure = (player: BestWire, name: 'goal' | 'ast' | 'tot') => ({
    text: text(player[name]) || '-',
    isMost: number(player[name]) === most(name),
  })
  // An empty place stays undefined instead of being dropped, so an index here still equals the
  // place on the court list.
  return players.map(
    player =>
      player && {
        name: text(player.name).slice(0, 4),
        position: positions[text(player.id)] ?? '',
        points: figure(player, 'goal'),
        assists: figure(player, 'ast'),
        rebounds: figure(player, 'tot'),
      },
  )
}

/** What is known of the teams' players. */
const readLineup = (
  it: FiguresWire & { away?: Five; home?: Five; pos?: Maybe<Readonly<Partial<Record<string, Raw>>>> },
) => {
  // Positions arrive apart from the players, keyed by player id, so both fives look theirs up in
  // this one map.
  const positions = byName(it.pos, text)
  return {
    whole: readBody(it, 'avg'),
    averages: {
      points: readAverage(it, 'goal'),
      assists: readAverage(it, 'ast'),
      rebounds: readAverage(it, 'tot'),
      threes: readAverage(it, 'rate'),
      pointsAgainst: readAverage(it, 'lose'),
    },
    /** The starters, the centres, the forwards and the guards. */
    groups: [readBody(it, 'first'), readBody(it, 'zf'), readBody(it, 'qf'), readBody(it, 'hw')],
    best: { away: readFive(it.away, positions), home: readFive(it.home, positions) },
  }
}
export type Lineup = ReturnType<typeof readLineup>
export const getLineup = (match_id: string) =>
  askPath('/basketball/match/infodata/', { match_id }, readLineup, { unwrap: anyCode })

/** Average points, scored and allowed. */
const readPoints = (it: Maybe<Wire<'win_score' | 'lost_score'>>) => {
  // The empty object lets the destructuring pass when there is no record; both figures then read
  // "-".
  const { win_score, lost_score } = one(it, found => found) ?? {}
  return { scored: text(win_score) || '-', allowed: text(lost_score) || '-' }
}
type PointsWire = Parameters<typeof readPoints>[0]
export const getPoints = (matchId: string) =>
  askOfMatch(
    'mc.data.team.getInfo',
    matchId,
    (it: { record?: Maybe<{ away?: PointsWire; home?: PointsWire }> }) => {
      const { away, home } = one(it.record, found => found) ?? {}
      return [readPoints(away), readPoints(home)] as const
    },
    { ruvokey: config.ruvokey, app_key: config.app_key, device_id: config.device_id },
  )
