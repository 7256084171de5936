/*
 * Finds out what has changed in recent matches and pushes it to the app as events. At a steady
 * pace, and at once after a forced goal, `tell` works out how each match stands, compares that
 * with what it remembers, and replaces the memory. The two generators turn a pair of standings
 * into events, and yield nothing when the two are alike.
 */
import type { BasketballEvent, FootballEvent } from '../../src/scores/live'
import { perWorld, type Request } from '../answer'
import type { World } from '../world'
import { standing, type Match } from '../world/matches'
import { basketball } from './basketball'
import { football } from './football'
import { recentBasketball, recentFootball } from './lists'

type Push = Request['push']
type FootballNow = ReturnType<typeof football>
type BasketballNow = ReturnType<typeof basketball>

const PACE = 5000

/** Tells the app what happens in the matches that are being played. */
class Broadcast {
  private push: Push | undefined
  /** How each match stood when it was last told of. */
  private readonly football = new Map<string, FootballNow>()
  private readonly basketball = new Map<string, BasketballNow>()

  constructor(private readonly world: World) {}

  /** Begins with the first who looks at the scores. */
  start(push: Push) {
    // Later callers change nothing, so there is a single timer and events go to the first caller's
    // `push`. The immediate `tell` records the standings that the next round compares with, and
    // `unref` lets the process end while the timer is running.
    if (this.push) return
    this.push = push
    this.tell()
    setInterval(() => this.tell(), PACE).unref()
  }

  /** Lets a side score now, for whoever can't wait until one does. */
  goal(match: Match, side: 'home' | 'away') {
    // The goal is added to the match itself, so lists asked for later show it too. Telling at once
    // spares the wait of up to five seconds.
    match.goals.push({ minute: standing(match, this.world.now).minute, side })
    this.tell()
  }

  private tell() {
    for (const match of recentFootball(this.world)) {
      const now = football(match, this.world)
      // A match seen for the first time is compared with itself and so causes no events. The
      // memory must be replaced after the comparison, or no change would ever be found.
      for (const event of footballNews(this.football.get(match.id) ?? now, now)) this.push?.('soccer', event)
      this.football.set(match.id, now)
    }
    for (const match of recentBasketball(this.world)) {
      const now = basketball(match, this.world)
      for (const { raw: event, data } of basketballNews(this.basketball.get(match.id) ?? now, now))
        this.push?.('bblive', { raw: 'BasketballLive', data: [{ event, data }] })
      this.basketball.set(match.id, now)
    }
  }
}
export const broadcastOf = perWorld(world => new Broadcast(world))

function* footballNews(old: FootballNow, now: FootballNow): Generator<FootballEvent> {
  const match_id = now.MatchID
  if (old.Status !== now.Status)
    yield {
      raw: 'updateStatus',
      data: { match_id, status: now.Status, current_period_start: now.RealMatchTime },
    }
  // Relies on events being added at the end: with two known and three now, only the third is told.
  // If there was no list before, the whole of the new one is news.
  for (const { type_id, team_type, player_name, time } of now.eventList?.slice(old.eventList?.length) ?? []) {
    const deed = { match_id, team: team_type === 'home' ? 1 : 2, player_name, time }
    yield Number(type_id) === 50
      ? { raw: 'updateCard', data: { ...deed, type: 50 } }
      : { raw: 'updateGoals', data: deed }
  }
  const goal = `${now.HomeGoals}-${now.AwayGoals}`
  if (goal !== `${old.HomeGoals}-${old.AwayGoals}`) yield { raw: 'updateScore', data: { match_id, goal } }
}

function* basketballNews(old: BasketballNow, now: BasketballNow): Generator<BasketballEvent> {
  const { MatchID: match_id, Status: status, LiveTime: time, HomeID = '', AwayID = '' } = now
  // The clock alone is reason enough to go on, so a running quarter sends its score even when no
  // points were added.
  if (old.LiveTime === time && old.Status === status) return
  yield { raw: 'match_state', data: { match_id, status, time } }
  // The place in this list gives the period's key: 15 is third and reads `period3`. Codes outside
  // it, such as 31 or 100, give 0, and then the status is sent without a score.
  const period = [13, 14, 15, 16, 40].indexOf(Number(status)) + 1
  const { [HomeID]: home = 0, [AwayID]: away = 0 } = now.livescore?.[`period${period}`] ?? {}
  if (period) yield { raw: 'match_score', data: { match_id, status, home, away } }
}
