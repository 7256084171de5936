import { shallowReactive } from 'vue'
import { timeOfDay } from '@/shell/requests/times'
import { isThere, type Numeric } from '@/shell/requests/values'
import type { BasketballEvent, Deed, FootballEvent } from './live'
import { isEnded, isPlaying, PERIODS } from '@/readers/status'

/** The lotteries whose matches can be watched, as the servers call them. */
export type LotteryType = 'SportteryWDL' | 'SportteryHWL' | 'ToTo' | 'WDL'

type Side = 'home' | 'away'

const GOAL = 30
const RED_CARD = 50
/** A second yellow card. */
const SENT_OFF = [RED_CARD, 45]

/** A goal, a card or something else of a football match. */
export interface MatchEvent {
  type_id: Numeric
  team_type: Side
  player_name: string
  time: Numeric
}

/** A match as the servers list it. What happens in it changes the record in its place. */
export interface ScoreMatch {
  readonly MatchID: Numeric
  readonly MatchOrder?: Numeric
  readonly LeagueID?: Numeric
  readonly LeagueName: string
  readonly HomeName: string
  readonly AwayName: string
  /** "2026-12-22 23:30:00" */
  readonly MatchTime: string
  readonly WeekCn?: string
  /** The issue of the pools or of the Beijing lottery. */
  readonly LotteryNo?: Numeric
  readonly HandicapNumber?: Numeric

  Status: Numeric
  /** -1 until there is a score. */
  HomeGoals?: Numeric
  AwayGoals?: Numeric

  // football
  /** When its half began, in seconds of the servers' time. */
  RealMatchTime?: Numeric
  /** "N": the home side is the home side of the live feed, too. */
  readonly Reversion?: string
  readonly HalfHomeGoals?: Numeric
  readonly HalfAwayGoals?: Numeric
  readonly HomeOtGoals?: Numeric
  readonly AwayOtGoals?: Numeric
  readonly HomeApGoals?: Numeric
  readonly AwayApGoals?: Numeric
  /** The oldest first. */
  eventList?: readonly MatchEvent[]

  // basketball
  /** What the clock of the period shows. */
  LiveTime?: string
  readonly HomeID?: Numeric
  readonly AwayID?: Numeric
  /** "Y": somebody writes on it live. */
  readonly IsText?: string
  /** The points of each period, "period1" to "period5", by team. */
  livescore?: Readonly<Record<string, Readonly<Record<string, Numeric>> | undefined>>

  /** The side that has scored a moment ago. */
  scorer?: { readonly side: Side }
}

export const hasScore = ({ HomeGoals }: ScoreMatch) => isThere(HomeGoals)
export const isGoing = (match: ScoreMatch) => isPlaying(match.Status) && hasScore(match)
export const isOver = (match: ScoreMatch) => isEnded(match.Status)

/** "23:30" */
export const kickOff = ({ MatchTime }: ScoreMatch) => timeOfDay(MatchTime)
/** "12月22日" */
export const dayOf = ({ MatchTime }: ScoreMatch) =>
  `${Number(MatchTime.slice(5, 7))}月${Number(MatchTime.slice(8, 10))}日`

/** What is known of the score beside its present state. */
export function partScores(match: ScoreMatch): readonly string[] {
  const parts = [
    ["45'", match.HalfHomeGoals, match.HalfAwayGoals],
    ['加时', match.HomeOtGoals, match.AwayOtGoals],
    ['点球', match.HomeApGoals, match.AwayApGoals],
  ] as const
  return parts.flatMap(([name, home, away]) =>
    isThere(home) && isThere(away) ? `${name} ${home}:${away}` : [],
  )
}

const is = (type: number) => (event: MatchEvent) => Number(event.type_id) === type
export const redCards = ({ eventList = [] }: ScoreMatch, side: Side) =>
  eventList.filter(event => is(RED_CARD)(event) && event.team_type === side).length
export const hasGoals = ({ eventList = [] }: ScoreMatch) => eventList.some(is(GOAL))
/** All that is told of a match but its red cards, which stand beside the names. */
export const storyOf = ({ eventList = [] }: ScoreMatch) => eventList.filter(event => !is(RED_CARD)(event))

// ---- what happens ----

type LiveEvent = FootballEvent | BasketballEvent
type Effects = {
  [E in LiveEvent as E['raw']]: (match: ScoreMatch, data: E['data']) => void
}

/** How long a goal is in the eye. */
const NEWS = 10_000

const isSameWay = ({ Reversion }: ScoreMatch) => Reversion === 'N'
const sideOf = (match: ScoreMatch, team: Numeric): Side =>
  (Number(team) === 1) === isSameWay(match) ? 'home' : 'away'

function tellEvent(match: ScoreMatch, type_id: number, { team, player_name, time }: Deed) {
  match.eventList = [
    ...(match.eventList ?? []),
    { type_id, team_type: sideOf(match, team), player_name, time },
  ]
}

function changeStatus(match: ScoreMatch, status: Numeric) {
  match.Status = status
  if (isPlaying(status) && !hasScore(match)) Object.assign(match, { HomeGoals: 0, AwayGoals: 0 })
}

function showScorer(match: ScoreMatch, side: Side) {
  const scorer = { side }
  match.scorer = scorer
  setTimeout(() => {
    if (match.scorer === scorer) match.scorer = undefined
  }, NEWS)
}

const effects: Effects = {
  updateScore(match, { goal }) {
    const goals = goal.split('-').map(Number)
    const [home = 0, away = 0] = isSameWay(match) ? goals : goals.toReversed()
    const grown =
      home > Number(match.HomeGoals) ? 'home' : away > Number(match.AwayGoals) ? 'away' : undefined
    if (grown && hasScore(match)) showScorer(match, grown)
    Object.assign(match, { HomeGoals: home, AwayGoals: away })
  },
  updateStatus(match, { status, current_period_start }) {
    match.RealMatchTime = current_period_start
    changeStatus(match, status)
  },
  updateGoals: (match, deed) => tellEvent(match, GOAL, deed),
  updateCard(match, deed) {
    if (SENT_OFF.includes(Number(deed.type))) tellEvent(match, RED_CARD, deed)
  },

  /** The points of one period: the score is their sum up to that one. */
  match_score(match, { status, home, away }) {
    const periods = PERIODS.slice(0, PERIODS.indexOf(Number(status)) + 1).map((_, at) => `period${at + 1}`)
    const [period] = periods.slice(-1)
    if (!period) return
    const { HomeID = 'home', AwayID = 'away' } = match
    const livescore = { ...match.livescore, [period]: { [HomeID]: home, [AwayID]: away } }
    const total = (team: Numeric) =>
      periods.reduce((sum, name) => sum + (Math.trunc(Number(livescore[name]?.[team])) || 0), 0)
    Object.assign(match, { livescore, HomeGoals: total(HomeID), AwayGoals: total(AwayID) })
  },
  match_state(match, { status, time }) {
    match.LiveTime = time
    changeStatus(match, status)
  },
}

/** Lets `event` happen in the first of `matches` that it belongs to; gives that match. */
export function happen(event: LiveEvent, matches: readonly ScoreMatch[]): ScoreMatch | undefined {
  const match = matches.find(({ MatchID }) => String(MatchID) === String(event.data.match_id))
  if (match) (effects[event.raw] as (match: ScoreMatch, data: LiveEvent['data']) => void)(match, event.data)
  return match
}

/** Matches that are watched one by one, so that what happens in one redraws nothing of the others. */
export const watched = (matches: readonly ScoreMatch[]): readonly ScoreMatch[] =>
  matches.map(match => shallowReactive({ ...match }))
