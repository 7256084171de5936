import {
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { askMethod, postToRead } from '@/shell/requests/request'

/** The periods of a game: its quarters and, as the fifth, overtime. */
export const periods = ['1', '2', '3', '4', '5'] as const
export type Period = (typeof periods)[number]

type PointsWire = Wire<'ft' | Period>
/** A side's points: all of them, and in each period. */
const readPoints = (it: Maybe<PointsWire>) => {
  const points = one(it, found => found) ?? {}
  return { total: text(points.ft) || '0', periods: periods.map(period => text(points[period])) }
}
/** "东3": the first letter of the conference says enough. */
const readPlace = (from: Raw, rank: Raw) => (text(rank) ? text(from).slice(0, 1) + text(rank) : '-')

type Listed =
  | `${'away' | 'home'}_name`
  | `${'Away' | 'Home'}${'Rank' | 'From'}`
  | 'status'
  | 'time'
  | 'match_date'
  | 'begin_time'
  | 'match_time'
export type GameWire = Wire<Listed> & { away?: Maybe<PointsWire>; home?: Maybe<PointsWire> }
const readGame = (it: GameWire) => ({
  away: { name: text(it.away_name), place: readPlace(it.AwayFrom, it.AwayRank), ...readPoints(it.away) },
  home: { name: text(it.home_name), place: readPlace(it.HomeFrom, it.HomeRank), ...readPoints(it.home) },
  status: number(it.status),
  /** What the clock of the period shows. */
  clock: text(it.time),
  date: text(it.match_date),
  /** "08:30" */
  time: text(it.begin_time).slice(0, 5),
  /** "2026-12-22 08:30" */
  starts: text(it.match_time).slice(0, 16),
})
export type GameRecord = ReturnType<typeof readGame>
/** A game that the servers haven't told of yet. */
export const unknown = readGame({})

const readOther = (it: Wire<'match_id' | 'away_name' | 'home_name'>) => ({
  id: text(it.match_id),
  name: `${text(it.away_name)} VS ${text(it.home_name)}`,
})
export type OtherGame = ReturnType<typeof readOther>
interface GameInfo {
  matchInfo?: Maybe<GameWire>
  match_list?: Many<WireOf<typeof readOther>>
}
/** Nothing without the game itself. */
const readInfo = (it: GameInfo) => {
  const record = one(it.matchInfo, readGame)
  return record && { record, others: list(it.match_list, readOther) }
}

const readLine = (it: Wire<'score' | 'message'>) => ({
  /** "54-60", the guests first. */
  score: text(it.score),
  /** Markup. */
  message: text(it.message),
})
export type Line = ReturnType<typeof readLine>
export type LineWire = WireOf<typeof readLine>
export const getCommentary = (match_id: string) =>
  askMethod(
    'mc.live.basketball.index',
    { page: 1, page_size: 100, match_id },
    (it: GameInfo & { textList?: Many<LineWire> }) => {
      const info = readInfo(it)
      return info && { ...info, lines: list(it.textList, readLine) }
    },
    postToRead,
  )

/** What is told of a player; shots as made and tried: "8-15". */
export const figures = [
  { head: '出场(时间)', name: 'minutes' },
  { head: '得分', name: 'points' },
  { head: '篮板', name: 'mcRebound' },
  { head: '助攻', name: 'assist' },
  { head: '投篮(中-投)', name: 'shot' },
  { head: '抢断', name: 'steal' },
  { head: '盖帽', name: 'block' },
  { head: '三分(中-投)', name: 'threepoint' },
  { head: '失误', name: 'miss' },
  { head: '罚球(中-投)', name: 'penalty' },
] as const
type PlayerWire = Wire<'participate_name' | 'mcFirst' | (typeof figures)[number]['name']>
const readPlayer = (it: PlayerWire) => ({
  name: text(it.participate_name),
  isStarter: number(it.mcFirst) === 1,
  figures: figures.map(({ name }) => text(it[name])),
})
export type Player = ReturnType<typeof readPlayer>
export type BoxScoreWire = { readonly [Side in 'away' | 'home']?: Many<PlayerWire> }
export const getBoxScore = (match_id: string) =>
  askMethod(
    'mc.live.basketball.getTechStat',
    { match_id },
    (it: GameInfo & { teamStat?: Maybe<BoxScoreWire> }) => {
      const info = readInfo(it)
      const players = one(it.teamStat, ({ away, home }) => ({
        away: list(away, readPlayer),
        home: list(home, readPlayer),
      }))
      return info && { ...info, players }
    },
    postToRead,
  )

/** What is pushed of a game: how far it is, the points of a period or, with a status of -1, all of them, and lines. */
export type EventWire =
  | { event: 'match_state'; data: Wire<'status' | 'time'> }
  | { event: 'match_score'; data: Wire<'status' | 'away' | 'home'> }
  | { event: 'live_received'; data: Wire<'away_score' | 'home_score' | 'content'> }
export const ALL = -1
export const readNews = {
  state: (it: Wire<'status' | 'time'>) => ({ status: number(it.status), clock: text(it.time) }),
  score: (it: Wire<'status' | 'away' | 'home'>) => ({
    status: number(it.status),
    away: text(it.away),
    home: text(it.home),
  }),
  line: (it: Wire<'away_score' | 'home_score' | 'content'>): Line => ({
    score: `${text(it.away_score)}-${text(it.home_score)}`,
    message: text(it.content),
  }),
}
