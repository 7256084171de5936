import { PERIODS } from '@/readers/status'
import { Controller } from '@/shell/pages/Controller'
import { Loader, type LoadOptions } from '@/shell/requests/Loader'
import { httpLog } from '@/shell/requests/request'
import { is } from '@/shell/requests/values'
import { filled } from '../figures'
import {
  getBoxScore,
  getCommentary,
  periods,
  type BoxScore,
  type GameEvent,
  type GameRecord,
  type Line,
  type OtherGame,
} from './api'

/** The game on show, with all that is told of it. Another game is another one of these. */
export class Game extends Controller {
  /** Both tabs tell how the game stands: what was asked for last counts. */
  readonly loader = new Loader({ refusal: 'none' })
  record: GameRecord | undefined
  others: readonly OtherGame[] = []
  /** The newest first; none until they have been loaded. */
  lines: readonly Line[] | undefined
  players: BoxScore | undefined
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
    const { matchInfo, match_list = [], textList = [] } = reply.info
    const isNew = (line: Line) => !textList.some(told => isSame(told, line))
    Object.assign(this, {
      record: matchInfo,
      others: match_list,
      lines: [...this.news.filter(isNew), ...textList],
    })
  }

  async loadBoxScore(options?: LoadOptions) {
    const reply = await this.loader.load(getBoxScore(this.id), options)
    if (!reply) return
    httpLog('mc.live.basketball.getTechStat', reply)
    if (!reply.ok) return
    const { matchInfo, match_list = [], teamStat } = reply.info
    Object.assign(this, { record: matchInfo, others: match_list, players: filled(teamStat) ?? this.players })
  }

  /** Something happens; before the game is known there is nothing that it could change. */
  hear({ event, data }: GameEvent) {
    const { record } = this
    if (event === 'live_received') {
      const line = { score: `${data.away_score}-${data.home_score}`, message: data.content }
      this.news.unshift(line)
      if (this.lines) this.lines = [line, ...this.lines]
    }
    if (!record) return
    if (event === 'match_state') Object.assign(record, { status: data.status, time: data.time })
    if (event !== 'match_score') return
    const part = is(data.status, -1) ? 'ft' : periods[PERIODS.indexOf(Number(data.status))]
    if (!part) return
    record.away = { ...record.away, [part]: data.away }
    record.home = { ...record.home, [part]: data.home }
  }
}

const isSame = (one: Line, other: Line) => one.score === other.score && one.message === other.message
