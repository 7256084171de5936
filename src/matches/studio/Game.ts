import { PERIODS } from '@/readers/status'
import { Controller } from '@/shell/pages/Controller'
import { Loader, type LoadOptions } from '@/shell/requests/Loader'
import { httpLog } from '@/shell/requests/request'
import {
  ALL,
  getBoxScore,
  getCommentary,
  readNews,
  type EventWire,
  type GameRecord,
  type Line,
  type OtherGame,
  type Player,
} from './api'

/** The game on show, with all that is told of it. Another game is another one of these. */
export class Game extends Controller {
  /** Both tabs tell how the game stands: what was asked for last counts. */
  readonly loader = new Loader({ refusal: 'none' })
  record: GameRecord | undefined
  others: readonly OtherGame[] = []
  /** The newest first; none until they have been loaded. */
  lines: readonly Line[] | undefined
  players: Readonly<Record<'away' | 'home', readonly Player[]>> | undefined
  /** What was pushed while the commentary was on its way. */
  private news: Line[] = []

  constructor(readonly id: string) {
    super()
  }

  async loadCommentary(options?: LoadOptions) {
    this.news = []
    const reply = await this.loader.load(getCommentary(this.id), options)
    if (!reply) return
    httpLog('mc.live.basketball.index', reply)
    if (!reply.ok) return
    const { record, others, lines } = reply.info
    const isNew = (line: Line) => !lines.some(told => isSame(told, line))
    this.record = record
    this.others = others
    this.lines = [...this.news.filter(isNew), ...lines]
  }

  async loadBoxScore(options?: LoadOptions) {
    const reply = await this.loader.load(getBoxScore(this.id), options)
    if (!reply) return
    httpLog('mc.live.basketball.getTechStat', reply)
    if (!reply.ok) return
    const { record, others, players } = reply.info
    this.record = record
    this.others = others
    this.players = players ?? this.players
  }

  /** Something happens; before the game is known there is nothing that it could change. */
  hear({ event, data }: EventWire) {
    const { record } = this
    if (event === 'live_received') {
      const line = readNews.line(data)
      this.news.unshift(line)
      if (this.lines) this.lines = [line, ...this.lines]
    }
    if (!record) return
    if (event === 'match_state') this.record = { ...record, ...readNews.state(data) }
    if (event === 'match_score') this.score(record, readNews.score(data))
  }
  private score({ away, home }: GameRecord, news: ReturnType<typeof readNews.score>) {
    if (news.status === ALL) {
      away.total = news.away
      home.total = news.home
      return
    }
    const period = PERIODS.indexOf(news.status ?? 0)
    if (period < 0) return
    away.periods[period] = news.away
    home.periods[period] = news.home
  }
}

const isSame = (one: Line, other: Line) => one.score === other.score && one.message === other.message
