import { markRaw, shallowReactive } from 'vue'
import { setServerTime } from '@/ui/clock'
import { feeds, type FootballEvent } from '@/scores/live'
import { stageOf } from '@/readers/status'
import { Controller } from '@/shell/pages/Controller'
import { is, isThere } from '@/shell/requests/values'
import { filled } from '@/matches/figures'
import type { Fixture, Results, ScheduleInfo } from './api'

/** Its score is worth more than its time. Matches that nobody reports live, code -1, have one afterwards. */
export const showsScore = ({ mcStatus, HomeGoals }: Fixture) =>
  Boolean(stageOf('football', mcStatus)) || (is(mcStatus, -1) && isThere(HomeGoals))

export interface Day {
  name: string
  matches: readonly Fixture[]
}

/** Matches day by day, as they stand now. */
export class Schedule extends Controller {
  /** None until they have been loaded. */
  days: readonly Day[] | undefined
  results: Results = {}
  /** The place of the day that the list is read from, whenever `turn` grows. */
  start = 0
  turn = 0

  reset() {
    this.days = undefined
    this.results = {}
    this.start = 0
  }

  /** Without `from` the user goes on reading where he is. */
  take({ match_list, total, dayList = [], timestamp = '' }: ScheduleInfo, from?: 'day' | 'top') {
    setServerTime(Number(timestamp))
    const days = Object.entries(filled(match_list) ?? {}).map(([name, matches]) => ({
      name,
      matches: matches.map(match => shallowReactive({ ...match })),
    }))
    this.days = markRaw(days)
    this.results = total ?? {}
    if (!from) return
    const marked = Object.values(dayList).findIndex(mark => Math.trunc(Number(mark)) === 1)
    const present = marked < 0 ? days.length - 1 : marked
    this.start = from === 'day' ? present : 0
    this.turn++
  }

  /** Hears of what happens in football matches; gives what ends it. */
  follow(catchUp: () => void) {
    return feeds.football.follow(event => this.hear(event), catchUp)
  }
  private hear({ raw, data }: FootballEvent) {
    const match = this.days
      ?.flatMap(({ matches }) => matches)
      .find(({ MatchID }) => is(data.match_id, String(MatchID)))
    if (!match) return
    if (raw === 'updateScore') [match.HomeGoals, match.AwayGoals] = data.goal.split('-').map(Number)
    if (raw !== 'updateStatus') return
    Object.assign(match, { mcStatus: data.status, RealMatchTime: data.current_period_start })
    if (stageOf('football', data.status) === 'playing' && !isThere(match.HomeGoals))
      Object.assign(match, { HomeGoals: 0, AwayGoals: 0 })
  }
}
