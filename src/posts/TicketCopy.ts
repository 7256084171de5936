import { buyHeldTicket } from '@/betting/ticket/api'
import { inRecords } from '@/betting/ticket/makeProject'
import type { Ticket } from '@/tickets/ticket'
import { Controller } from '@/shell/pages/Controller'
import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { requireLogin } from '@/shell/session/session'
import { TypedNumber } from '@/ui/fields/keypadRules'

const MOST_MONEY = 2_000_000

/** The most that it can win for a multiple of 1. */
export const prizeOfOne = (ticket?: Ticket) => ticket?.prizes.latest?.most ?? 0

/** What the servers call a ticket that somebody else has shared. */
const SHARED = 51
const buyShared = ({ sharedId, sharerId, picksId, period }: Ticket, times: number) =>
  buyHeldTicket(
    picksId,
    { LotteryNo: period, MultiNum: times, Manner: SHARED },
    { wager_owner_id: sharerId, DBWagerID: sharedId },
  )

/** A shared ticket that the user makes his own, as many times over as he likes. */
export class TicketCopy extends Controller {
  ticket: Ticket | undefined
  readonly multiple = new TypedNumber({ max: 100_000, refusal: '投注倍数必须为1-10万的整数' })
  readonly buying = new Loader({ busy: 'mask' })

  get money() {
    return this.multiple.value * (this.ticket?.unitMoney ?? 0)
  }
  /** The most that it can win, and what it can for each multiple. */
  get prize() {
    return this.multiple.value * this.prizeOfOne
  }
  get prizeOfOne() {
    return prizeOfOne(this.ticket)
  }

  /** Makes it a ticket of the user, a new one each time; `then` gets its id. A guest logs in first. */
  buy(then: (projectId: string) => void) {
    const refusal = this.multiple.refusal || (this.money > MOST_MONEY ? '方案金额不能超过200万' : '')
    if (refusal) tip(refusal)
    else requireLogin(() => void this.send(then))
  }
  private async send(then: (projectId: string) => void) {
    const { ticket, multiple } = this
    if (!ticket) return
    const times = multiple.value
    const reply = await settle(this.buying, {
      key: `buy/${ticket.sharedId}/${times}`,
      send: () => buyShared(ticket, times),
      unknown: `没有收到结果，选单可能已保存，请先到${inRecords('保存')}查看`,
      risk: '重复生成方案',
      done: `选单已保存，可在${inRecords('保存')}查看`,
    })
    if (reply?.ok) then(reply.info)
  }

  reset() {
    this.ticket = undefined
    this.multiple.reset()
    this.buying.reset()
  }
}
