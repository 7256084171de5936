import { callMethod } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'

/** The periods of a game: its quarters and, as the fifth, overtime. */
export const periods = ['1', '2', '3', '4', '5'] as const
export type Period = (typeof periods)[number]
/** A side's points: in each period, and all of them. */
export type Points = { ft?: Numeric } & Partial<Record<Period, Numeric>>

export interface GameRecord {
  away_name: string
  home_name: string
  AwayRank?: Numeric
  HomeRank?: Numeric
  /** The conference; its first letter says enough. */
  AwayFrom?: string
  HomeFrom?: string
  status: Numeric
  /** What the clock of the period shows. */
  time?: string
  away?: Points
  home?: Points
  match_date?: string
  /** "08:30:00" */
  begin_time?: string
  /** "2026-12-22 08:30:00" */
  match_time?: string
}
export interface OtherGame {
  match_id: Numeric
  away_name: string
  home_name: string
}
interface GameInfo {
  matchInfo: GameRecord
  match_list?: readonly OtherGame[]
}

export interface Line {
  /** "54-60", the guests first. */
  score: string
  message: string
}
export const getCommentary = (match_id: string) =>
  callMethod<GameInfo & { textList?: readonly Line[] }>(
    'mc.live.basketball.index',
    { page: 1, page_size: 100, match_id },
    { post: true },
  )

export interface PlayerLine {
  participate_name: string
  /** 1: he was on the court from the beginning. */
  mcFirst?: Numeric
  minutes?: Numeric
  points?: Numeric
  mcRebound?: Numeric
  assist?: Numeric
  /** "8-15": made and tried. */
  shot?: string
  steal?: Numeric
  block?: Numeric
  threepoint?: string
  miss?: Numeric
  penalty?: string
}
export type BoxScore = Readonly<Record<'away' | 'home', readonly PlayerLine[]>>
export const getBoxScore = (match_id: string) =>
  callMethod<GameInfo & { teamStat?: BoxScore | readonly never[] }>(
    'mc.live.basketball.getTechStat',
    { match_id },
    { post: true },
  )

/** What is pushed of one game. */
export type GameEvent =
  | { event: 'match_state'; data: { status: Numeric; time?: string } }
  | {
      event: 'match_score'
      data: { /** The period, or -1 for all. */ status: Numeric; away: Numeric; home: Numeric }
    }
  | { event: 'live_received'; data: { away_score: Numeric; home_score: Numeric; content: string } }
