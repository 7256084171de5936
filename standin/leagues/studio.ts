/*
 * Plays out basketball games for the studio, as commentary, scores and box scores. A game's
 * baskets are all laid down when its teller is made, and what is shown is whatever the world's
 * clock has reached by now. The pages ask through `game`, which finds the shared teller, starts it
 * and reads its record; from then on a timer pushes the news every few seconds. Remarks join the
 * baskets by time, but never change the score.
 */
import type {
  BoxScoreWire,
  EventWire,
  GameWire,
  getBoxScore,
  getCommentary,
  LineWire,
} from '../../src/matches/studio/api'
import { perWorld, refuse, type Area, type AnswerOf, type Request } from '../answer'
import { squad } from '../basketball/players'
import { basketball, PERIODS } from '../scores/basketball'
import type { World } from '../world'
import type { BasketballMatch } from '../world/matches'
import { halfOf } from '../world/teams'
import { dayOf, timeText } from '../world/time'
import { playsOf, type Play, type Side } from './plays'

/**
 * Milliseconds between two pushes.
 */
const PACE = 4000
const WORDS: Readonly<Record<number, readonly string[]>> = {
  1: ['站上罚球线，稳稳命中一球。'],
  2: ['突破上篮得手！', '接球急停跳投命中。', '快攻中轻松打进两分。', '篮下强打得手。'],
  3: ['外线果断出手，三分命中！', '底角三分，空心入网！'],
}
const MOST = 100

/** What somebody says beside the baskets. */
interface Remark {
  at: number
  message: string
}

/** Tells one game, as long as it is played. */
class Teller {
  /**
   * Holds baskets still to come as well, so every reader must filter by time.
   */
  private readonly plays: readonly Play[]
  private readonly remarks: Remark[] = []
  private push: Request['push'] | undefined
  /**
   * The time up to which remarks and baskets have been pushed.
   */
  private told = 0

  constructor(
    private readonly match: BasketballMatch,
    private readonly world: World,
  ) {
    this.plays = playsOf(match, world)
  }

  /** Begins with the first who comes to the studio. */
  start(push: Request['push']) {
    // Later visitors share the first one's push and timer; a second timer would send everything
    // twice.
    if (this.push) return
    this.push = push
    // Baskets from before the start are not pushed, since the page gets them with `lines`.
    this.told = this.now
    // `unref` lets the process end although the timer is still running.
    setInterval(() => this.tell(), PACE).unref()
  }

  /** Says something that nobody scores by. */
  say(message: string) {
    // The remark has to be stored first, as `tell` reads it from there. Before anybody has started
    // the teller nothing is pushed, but the remark still shows up in `lines`.
    this.remarks.push({ at: this.now, message })
    this.tell()
  }

  get lines(): LineWire[] {
    return this.since(0).slice(0, MOST)
  }
  get record() {
    const { match } = this
    const { Status, LiveTime } = basketball(match, this.world)
    const starts = timeText(match.starts)
    // `ft` is the whole game and the keys from 1 are its periods. Periods without points are left
    // out, so readers need a fallback of 0.
    const points = (side: Side): { ft: number } & Record<string, number> => ({
      ft: this.points(side),
      ...Object.fromEntries(
        match.quarters.map((_, at) => [at + 1, this.points(side, at + 1)]).filter(([, points]) => points),
      ),
    })
    return {
      away_name: match.away.name,
      home_name: match.home.name,
      AwayRank: match.away.rank,
      HomeRank: match.home.rank,
      AwayFrom: halfOf(match.league, match.away),
      HomeFrom: halfOf(match.league, match.home),
      status: Status,
      time: LiveTime,
      away: points('away'),
      home: points('home'),
      match_date: dayOf(match.starts),
      begin_time: starts.slice(11),
      match_time: starts,
    } satisfies GameWire
  }
  get players(): BoxScoreWire {
    const rows = (side: Side) =>
      squad(this.world, this.match[side]).map((player, at) => {
        const own = this.done.filter(play => play.side === side && play.player === player.name)
        const made = (points: number) => own.filter(play => play.points === points).length
        // Attempts are made up from what went in: 5 made with a `part` of 2 by the player at place
        // 4 gives `5-11`, which is 10 and 4 % 3.
        const tried = (count: number, part: number) => `${count}-${Math.ceil(count * part) + (at % 3)}`
        // The share of the baskets that have fallen. Halfway through, a player with 8 rebounds in
        // the end is shown with 4; at the end the figures are whole.
        const part = Math.min(1, this.done.length / this.plays.length)
        const soFar = (figure: number) => Math.round(figure * part)
        return {
          participate_name: player.name,
          mcFirst: at < 5 ? 1 : 0,
          minutes: soFar(player.minutes),
          points: own.reduce((sum, { points }) => sum + points, 0),
          mcRebound: soFar(player.rebounds),
          assist: soFar(player.assists),
          shot: tried(made(2) + made(3), 2),
          steal: soFar(player.steals),
          block: soFar(at % 4),
          threepoint: tried(made(3), 2.4),
          miss: soFar((at * 3) % 5),
          penalty: tried(made(1), 1.2),
        }
      })
    return { away: rows('away'), home: rows('home') }
  }

  private get now() {
    return this.world.now.getTime()
  }
  private get done() {
    return this.plays.filter(({ at }) => at <= this.now)
  }
  /**
   * A period of 0, or none, means the whole game.
   */
  private points(side: Side, period?: number, until = this.now) {
    return this.plays
      .filter(play => play.at <= until && play.side === side && (!period || play.period === period))
      .reduce((sum, { points }) => sum + points, 0)
  }
  /** What was told after `time`, the newest first. */
  private since(time: number) {
    const baskets = this.plays.map(({ at, player, points }) => {
      // The wording depends on the second of the basket, not on chance, so a line reads the same
      // each time it is asked for.
      const words = WORDS[points] ?? []
      return { at, message: `${player}${words[Math.floor(at / 1000) % words.length] ?? ''}` }
    })
    // Each line carries the score as it stood at its own time, the away side first.
    return [...baskets, ...this.remarks]
      .filter(({ at }) => at > time && at <= this.now)
      .toSorted((a, b) => b.at - a.at)
      .map(({ at, message }) => ({
        score: `${this.points('away', 0, at)}-${this.points('home', 0, at)}`,
        message,
      }))
  }

  private tell() {
    // The news must be taken before `told` moves on, or there would be none. It is turned round so
    // that the oldest is sent first.
    const news = this.since(this.told).toReversed()
    this.told = this.now
    const { status, time, away, home } = this.record
    // Periods count from 1. A status that belongs to no period gives 0, which has no points, so
    // the score sent for it is 0-0.
    const period = PERIODS.findIndex(period => period.status === Number(status)) + 1
    // The score with status -1 is that of the whole game, the other that of the present period.
    const events: EventWire[] = [
      { event: 'match_state', data: { status, time } },
      { event: 'match_score', data: { status: -1, away: away.ft ?? 0, home: home.ft ?? 0 } },
      { event: 'match_score', data: { status, away: away[period] ?? 0, home: home[period] ?? 0 } },
      ...news.map(({ score, message: content }): EventWire => {
        const [away_score = '', home_score = ''] = score.split('-')
        return { event: 'live_received', data: { away_score, home_score, content } }
      }),
    ]
    this.push?.(`bblive_${this.match.id}`, { raw: 'BasketballLive', data: events })
  }
}

/**
 * One teller for each match in a world, so that all visitors see the same remarks and share one
 * timer.
 */
const tellers = perWorld(() => new Map<string, Teller>())
export function tellerOf(world: World, id = ''): Teller {
  const match = world.matches.basketballById(id)
  if (!match) throw refuse(-1, '没有找到这场比赛')
  const teller = tellers(world).get(id) ?? new Teller(match, world)
  tellers(world).set(id, teller)
  return teller
}

function game({ params, world, push }: Request) {
  const teller = tellerOf(world, params.match_id)
  teller.start(push)
  // The other games to choose from are those of the present day that have text commentary, this
  // one included if it is among them.
  const match_list = world.matches
    .basketballOn(world.matches.day())
    .filter(match => basketball(match, world).IsText === 'Y')
    .map(({ id, away, home }) => ({ match_id: id, away_name: away.name, home_name: home.name }))
  return { teller, info: { matchInfo: teller.record, match_list } }
}

export const studio = {
  'mc.live.basketball.index': (request): AnswerOf<typeof getCommentary> => {
    const { teller, info } = game(request)
    return { ...info, textList: teller.lines }
  },
  'mc.live.basketball.getTechStat': (request): AnswerOf<typeof getBoxScore> => {
    const { teller, info } = game(request)
    // While the status is 0 there is no box score, and the page gets an empty list instead of the
    // two sides.
    return { ...info, teamStat: Number(info.matchInfo.status) ? teller.players : [] }
  },
} satisfies Area
