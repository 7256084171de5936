import { markRaw, shallowReactive } from 'vue'
import { setServerTime } from '@/ui/clock'
import { feeds, type FootballEvent } from '@/scores/live'
import { footballStatus, stageOf } from '@/readers/status'
import type { Sport } from '@/rules/options'
import { Controller } from '@/shell/pages/Controller'
import type { Fixture, ScheduleInfo } from './api'

/** Matches that nobody reports live have a score afterwards. */
const UNREPORTED = -1
const TO_COME = 0
/** Its score is worth more than its time. */
export const showsScore = (sport: Sport, { status, score }: Fixture) =>
  score !== undefined && (status === UNREPORTED || stageOf(sport, status) !== undefined)

/** What the servers say of a basketball match that hasn't begun, or that nobody reports. */
const SILENT = ['未开始', '无直播']
/** How far a match is, or its day while there is nothing to tell; `now` is the servers' time in seconds. */
export function statusOf(sport: Sport, { status, since, word, day }: Fixture, now: number) {
  if (sport === 'basketball') return SILENT.includes(word) ? '' : word
  if (status === TO_COME || status === UNREPORTED) return day
  return footballStatus(status, since, now, 'sign') || word
}

/** Matches day by day, as they stand now. */
export class Schedule extends Controller {
  /** None until they have been loaded. */
  days: ScheduleInfo['days'] | undefined
  results: ScheduleInfo['results'] | undefined
  /** The place of the day that the list is read from, whenever `turn` grows. */
  start = 0
  turn = 0

  reset() {
    this.days = undefined
    this.results = undefined
    this.start = 0
  }

  /** Without `from` the user goes on reading where he is. */
  take({ days, results, start, time }: ScheduleInfo, from?: 'day' | 'top') {
    setServerTime(time)
    this.days = markRaw(
      days.map(({ name, matches }) => ({ name, matches: matches.map(match => shallowReactive(match)) })),
    )
    this.results = results.played > 0 ? results : undefined
    if (!from) return
    const present = start < 0 ? days.length - 1 : start
    this.start = from === 'day' ? present : 0
    this.turn++
  }

  /** Hears of what happens in football matches; gives what ends it. */
  follow(catchUp: () => void) {
    return feeds.football.follow(event => this.hear(event), catchUp)
  }
  private hear({ raw, data }: FootballEvent) {
    const match = this.days?.flatMap(({ matches }) => matches).find(({ id }) => id === String(data.match_id))
    if (!match) return
    if (raw === 'updateScore') {
      const [home = 0, away = 0] = data.goal.split('-').map(Number)
      match.score = [home, away]
    }
    if (raw !== 'updateStatus') return
    match.status = Number(data.status)
    match.since = Number(data.current_period_start)
    if (stageOf('football', match.status) === 'playing') match.score ??= [0, 0]
  }
}
