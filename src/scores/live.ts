import type { Numeric } from '@/ui/numeric'
/*
 * What happens in the matches that are being played, as it happens. Whoever shows a match follows its sport:
 *
 *   const stop = feeds.football.follow(event => …, reload)
 */
import { PushSocket, type Push } from '@/shell/requests/PushSocket'

/** Somebody of the feed's home side, which is 1, or of the other one. */
export interface Deed {
  match_id: Numeric
  team: Numeric
  player_name: string
  /** The match minute. */
  time: Numeric
}
export type FootballEvent =
  | {
      raw: 'updateScore'
      data: { match_id: Numeric; /** "2-1", the feed's home side first. */ goal: string }
    }
  | {
      raw: 'updateStatus'
      data: { match_id: Numeric; status: Numeric; /** Seconds. */ current_period_start?: Numeric }
    }
  | { raw: 'updateGoals'; data: Deed }
  | { raw: 'updateCard'; data: Deed & { type: Numeric } }
export type BasketballEvent =
  | {
      raw: 'match_score'
      data: { match_id: Numeric; /** The period. */ status: Numeric; home: Numeric; away: Numeric }
    }
  | {
      raw: 'match_state'
      data: { match_id: Numeric; status: Numeric; /** The period's clock. */ time?: string }
    }

interface Follower<Event> {
  onEvent: (event: Event) => void
  /** Runs after a break of the line: what happened meanwhile is known to the servers only. */
  catchUp: () => void
}

/** The events of one sport. Its socket opens with the first follower and stays open for the rest of the run. */
class Feed<Event> {
  private readonly followers = new Set<Follower<Event>>()
  private readonly socket: PushSocket
  private isOpen = false

  constructor(topic: string, read: (push: Push) => Event | undefined) {
    this.socket = new PushSocket(topic, push => {
      const event = read(push)
      if (event) this.tell(follower => follower.onEvent(event))
    })
    this.socket.onReturn = () => this.tell(follower => follower.catchUp())
  }

  /** Gives what ends it. */
  follow(onEvent: Follower<Event>['onEvent'], catchUp = () => {}): () => void {
    const follower = { onEvent, catchUp }
    this.followers.add(follower)
    if (!this.isOpen) this.socket.start()
    this.isOpen = true
    return () => void this.followers.delete(follower)
  }

  /** One page that fails must not keep the news from the others. */
  private tell(news: (follower: Follower<Event>) => void) {
    for (const follower of this.followers) {
      try {
        news(follower)
      } catch (error) {
        console.error(error)
      }
    }
  }
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

const FOOTBALL = ['updateScore', 'updateStatus', 'updateGoals', 'updateCard']
const SCORE = /^\d+-\d+$/
function readFootball(push: Push): FootballEvent | undefined {
  const { raw = '', data } = push
  if (!FOOTBALL.includes(raw) || !isRecord(data)) return undefined
  return raw === 'updateScore' && !SCORE.test(String(data.goal)) ? undefined : (push as FootballEvent)
}

/** A push is a list of which only the first entry counts. */
function readBasketball({ raw, data }: Push): BasketballEvent | undefined {
  const first: unknown = raw === 'BasketballLive' && Array.isArray(data) ? data[0] : undefined
  if (!isRecord(first) || !isRecord(first.data) || Number(first.data.status) === 0) return undefined
  const isKnown = first.event === 'match_score' || first.event === 'match_state'
  return isKnown ? ({ raw: first.event, data: first.data } as BasketballEvent) : undefined
}

export const feeds = {
  football: new Feed('soccer', readFootball),
  basketball: new Feed('bblive', readBasketball),
}
