import { markRaw } from 'vue'
import { TicketCopy } from '@/posts/TicketCopy'
import { yuan, yuanAndCents } from '@/rules/money'
import { Controller } from '@/shell/pages/Controller'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { shortTime } from '@/shell/requests/times'
import { session } from '@/shell/session/session'
import { getOwnPart, getSharedTicket, type OwnPart, type SharedKey, type SharedTicket } from './api'

/** Those whose matches the board can draw; the others are told on the web site. */
const DRAWN = ['Score', 'NWDL', 'WDL', 'SoccerMix', 'TotalGoals', 'HalfFull'].map(play => `Sporttery${play}`)

/** A ticket on the board, with how often the user wants it. Another ticket is another one of these. */
export class Offer extends Controller {
  readonly loading = new Loader({ silence: '获取详情异常，请重试' })
  private readonly asking = new Loader(quiet)
  ticket: SharedTicket | undefined
  /** What the user himself has in it. */
  own: OwnPart | undefined
  readonly copy = new TicketCopy()

  constructor(readonly key: SharedKey) {
    super()
  }

  /** The user may see what was picked. */
  get isOpen() {
    const { ticket } = this
    if (!ticket) return false
    const isOwner = session.isLogin && ticket.ownerId === session.userId
    return isOwner || ticket.openTo === 'yes' || (ticket.openTo === 'sold' && ticket.isOver)
  }
  get isDrawn() {
    return DRAWN.includes(this.ticket?.lottery ?? '')
  }
  get deadline() {
    return `${shortTime(this.ticket?.deadline)}截止`
  }
  get steps() {
    const [drawn, paid] = this.ticket?.dates ?? []
    return ['现在购买', drawn || '预计开奖时间', paid || '预计派奖时间']
  }
  /** What came of the ticket; for who has bought it, of his own part. */
  get outcome(): 'open' | 'lost' | 'won' {
    const prize = this.own?.prize ?? this.ticket?.prize ?? -1
    if (prize === 0) return 'lost'
    return prize > 0 ? 'won' : 'open'
  }
  get ownPart() {
    if (!this.own) return ''
    const { money, prize } = this.own
    const results = { open: '', lost: '，未中奖', won: `，中奖${yuanAndCents(prize)}元` }
    return `你购买${yuan(money)}元${results[this.outcome]}`
  }

  async load(options?: LoadOptions) {
    const reply = await this.loading.load(getSharedTicket(this.key), options)
    if (!reply?.ok) return
    this.ticket = markRaw(reply.info)
    this.copy.ticket = this.ticket
    if (session.isLogin) await this.loadOwnPart()
  }
  private async loadOwnPart() {
    const reply = await this.asking.load(getOwnPart(this.key))
    if (reply?.ok) this.own = reply.info.money ? reply.info : undefined
  }
}
