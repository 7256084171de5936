/*
 * Listens on the user's own push channel and hands each readable result to its owner, who has to
 * match orderId, since nothing is filtered by order here.
 */
import { PushSocket } from '@/shell/requests/PushSocket'
import { number, one, text, type Maybe, type Wire, type WireOf } from '@/shell/requests/read'
import { session } from '@/shell/session/session'

const readResult = (it: Wire<'order_id' | 'status' | 'msg'>) => ({
  orderId: text(it.order_id),
  isPaid: number(it.status) === 0,
  message: text(it.msg),
})
export type PaymentResult = ReturnType<typeof readResult>

/** Hears what becomes of payments that are made outside the app. */
export class ResultFeed {
  private socket: PushSocket | undefined

  constructor(
    private readonly onResult: (result: PaymentResult) => void,
    /** Results may have been missed. */
    private readonly onGap: () => void,
  ) {}

  follow() {
    // Later orders share the open socket. Its channel keeps the userId of the first call, so
    // another user is heard only after reset.
    if (this.socket) return
    this.socket = new PushSocket(`vdpay_${session.userId}`, ({ data }) => {
      const result = one(data as Maybe<WireOf<typeof readResult>>, readResult)
      if (result) this.onResult(result)
    })
    this.socket.onReturn = this.onGap
    this.socket.start()
  }

  reset() {
    this.socket?.stop()
    this.socket = undefined
  }
}
