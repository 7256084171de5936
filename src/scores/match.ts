import { shallowReactive, toRaw } from 'vue'
import { readScore } from '@/readers/match'
import { isEnded, isPlaying, PERIODS } from '@/readers/status'
import { flag, list, number, text, type Many, type Raw, type Wire } from '@/shell/requests/read'
import { timeOfDay } from '@/shell/requests/times'
import type { BasketballEvent, Deed, FootballEvent } from './live'

export type Side = 'home' | 'away'
type Goals = readonly [home: number, away: number]

/** A goal, a card or something else of a football match. */
interface MatchEvent {
  readonly kind: 'goal' | 'red' | 'other'
  readonly side: Side
  readonly player: string
  readonly minute: string
}

/** A match as the live lists show it. What happens in it changes the record in its place. */
export interface ScoreMatch {
  readonly id: string
  /** Its number in the lottery: "2027" is the 27th of a Tuesday. */
  readonly order: string
  readonly leagueId: string
  readonly league: string
  readonly home: string
  readonly away: string
  /** "2026-12-22 23:30:00" */
  readonly time: string
  /** The day on which the lottery sells it: "周二". */
  readonly salesDay: string
  /** The issue of the pools or of the Beijing lottery. */
  readonly issue: string
  /** Empty where the sides start even. */
  readonly handicap: string
  /** What is known of the score beside its present state: "45' 1:0". */
  readonly parts: readonly string[]
  /** The home side is the away side of the live feed. */
  readonly isReversed: boolean
  /** Somebody writes on it live. */
  readonly hasText: boolean

  /** How far it is, as the servers number that. */
  status: number
  /** None until there is a score. */
  goals: Goals | undefined
  /** When its half began, in seconds of the servers' time. */
  since: number
  /** What the clock of the basketball period shows. */
  clock: string
  /** The oldest first. */
  events: readonly MatchEvent[]
  /** The points of each basketball period, where they are known. */
  periods: readonly (Goals | undefined)[]
  /** The side that has scored a moment ago. */
  scorer: { readonly side: Side } | undefined
}

// ---- as the servers list it ----

const GOAL = 30
const RED_CARD = 50
/** A second yellow card. */
const SENT_OFF = [RED_CARD, 45]
const kinds: Readonly<Record<number, MatchEvent['kind']>> = { [GOAL]: 'goal', [RED_CARD]: 'red' }

const readEvent = (it: Wire<'type_id' | 'team_type' | 'player_name' | 'time'>): MatchEvent => ({
  kind: kinds[number(it.type_id) ?? 0] ?? 'other',
  side: it.team_type === 'home' ? 'home' : 'away',
  player: text(it.player_name),
  minute: text(it.time),
})

type Named = 'MatchID' | 'MatchOrder' | 'LeagueID' | 'LeagueName' | 'MatchTime' | 'WeekCn' | 'LotteryNo'
type Live = 'Status' | 'RealMatchTime' | 'LiveTime' | 'Reversion' | 'IsText' | 'HandicapNumber'
type OfSides = `${'Home' | 'Away'}${'Name' | 'ID' | 'Goals' | 'OtGoals' | 'ApGoals'}`
type HalfTime = 'HalfHomeGoals' | 'HalfAwayGoals'
export type ListedMatch = Wire<Named | Live | OfSides | HalfTime> & {
  readonly eventList?: Many<Parameters<typeof readEvent>[0]>
  /** The points of each period, "period1" to "period5", by team. */
  readonly livescore?: Readonly<Record<string, Readonly<Record<string, Raw>> | null | undefined>> | null
}

const PARTS = ["45'", '加时', '点球'] as const

export function readScoreMatch(it: ListedMatch): ScoreMatch | undefined {
  const id = text(it.MatchID)
  if (!id) return undefined
  const parts = [
    readScore(it.HalfHomeGoals, it.HalfAwayGoals),
    readScore(it.HomeOtGoals, it.AwayOtGoals),
    readScore(it.HomeApGoals, it.AwayApGoals),
  ]
  const pointsOf = (at: number): Goals | undefined => {
    const points = it.livescore?.[`period${at + 1}`]
    return points ? [number(points[text(it.HomeID)]) ?? 0, number(points[text(it.AwayID)]) ?? 0] : undefined
  }
  return {
    id,
    order: text(it.MatchOrder),
    leagueId: text(it.LeagueID),
    league: text(it.LeagueName),
    home: text(it.HomeName),
    away: text(it.AwayName),
    time: text(it.MatchTime),
    salesDay: text(it.WeekCn),
    issue: text(it.LotteryNo),
    handicap: number(it.HandicapNumber) ? text(it.HandicapNumber) : '',
    parts: parts.flatMap((goals, at) => (goals ? `${PARTS[at]} ${goals.join(':')}` : [])),
    isReversed: it.Reversion !== 'N',
    hasText: flag(it.IsText),
    status: number(it.Status) ?? NaN,
    goals: readScore(it.HomeGoals, it.AwayGoals),
    since: number(it.RealMatchTime) ?? NaN,
    clock: text(it.LiveTime),
    events: list(it.eventList, readEvent),
    periods: PERIODS.map((_, at) => pointsOf(at)),
    scorer: undefined,
  }
}

/** Matches that are watched one by one, so that what happens in one redraws nothing of the others. */
export const watched = (matches: readonly ScoreMatch[]): readonly ScoreMatch[] =>
  matches.map(match => shallowReactive(match))

interface LiveMatches {
  readonly matches: readonly ScoreMatch[] | undefined
}
/** The lists whose matches keep up with what happens. */
const lists = shallowReactive(new Set<LiveMatches>())
export const keepsUp = (list: LiveMatches) => void lists.add(list)
/** A match as the first list that has it knows it. */
export function findLive(id: string): ScoreMatch | undefined {
  // Hundreds of matches are looked through, and only the one that is found is to be watched.
  for (const { matches } of lists) {
    const found = matches?.find(match => toRaw(match).id === id)
    if (found) return found
  }
  return undefined
}

// ---- how it stands ----

export const isGoing = ({ status, goals }: ScoreMatch) => isPlaying(status) && goals !== undefined
export const isOver = ({ status }: ScoreMatch) => isEnded(status)

/** "23:30" */
export const kickOff = ({ time }: ScoreMatch) => timeOfDay(time)
const WEEK = '日一二三四五六'
/** "周二 12月22日", whatever day the lottery counts it to. */
export function dayOf({ time }: ScoreMatch) {
  const date = new Date(time.slice(0, 10))
  if (isNaN(date.getTime())) return '时间待定'
  return `周${WEEK[date.getUTCDay()]} ${date.getUTCMonth() + 1}月${date.getUTCDate()}日`
}

export const redCards = ({ events }: ScoreMatch, side: Side) =>
  events.filter(event => event.kind === 'red' && event.side === side).length
export const hasGoals = ({ events }: ScoreMatch) => events.some(({ kind }) => kind === 'goal')
/** All that is told of a match but its red cards, which stand beside the names. */
export const storyOf = ({ events }: ScoreMatch) => events.filter(({ kind }) => kind !== 'red')

// ---- what happens ----

type LiveEvent = FootballEvent | BasketballEvent
type Effects = {
  [E in LiveEvent as E['raw']]: (match: ScoreMatch, data: E['data']) => void
}

/** How long a goal is in the eye. */
const NEWS = 10_000

function tellEvent(match: ScoreMatch, kind: MatchEvent['kind'], { team, player_name, time }: Deed) {
  const isFirst = Number(team) === 1
  const side = isFirst === match.isReversed ? 'away' : 'home'
  match.events = [...match.events, { kind, side, player: text(player_name), minute: text(time) }]
}

function changeStatus(match: ScoreMatch, status: Raw) {
  match.status = number(status) ?? NaN
  if (isPlaying(match.status)) match.goals ??= [0, 0]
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
    const [first = 0, second = 0] = text(goal).split('-').map(Number)
    const [home, away] = match.isReversed ? [second, first] : [first, second]
    const before = match.goals
    if (before && home > before[0]) showScorer(match, 'home')
    else if (before && away > before[1]) showScorer(match, 'away')
    match.goals = [home, away]
  },
  updateStatus(match, { status, current_period_start }) {
    match.since = number(current_period_start) ?? NaN
    changeStatus(match, status)
  },
  updateGoals: (match, deed) => tellEvent(match, 'goal', deed),
  updateCard(match, deed) {
    if (SENT_OFF.includes(Number(deed.type))) tellEvent(match, 'red', deed)
  },

  /** The points of one period: the score is their sum up to that one, unless an earlier one isn't known. */
  match_score(match, { status, home, away }) {
    const at = PERIODS.indexOf(Number(status))
    if (at < 0) return
    match.periods = match.periods.with(at, [number(home) ?? 0, number(away) ?? 0])
    const played = match.periods.slice(0, at + 1).filter(points => points !== undefined)
    const total = (side: 0 | 1) => played.reduce((sum, points) => sum + points[side], 0)
    if (played.length > at) match.goals = [total(0), total(1)]
  },
  match_state(match, { status, time }) {
    match.clock = text(time)
    changeStatus(match, status)
  },
}

/** Lets `event` happen in the first of `matches` that it belongs to; gives that match. */
export function happen(event: LiveEvent, matches: readonly ScoreMatch[]): ScoreMatch | undefined {
  const match = matches.find(({ id }) => id === text(event.data.match_id))
  if (match) (effects[event.raw] as (match: ScoreMatch, data: LiveEvent['data']) => void)(match, event.data)
  return match
}
