import type { Numeric } from '@/shell/requests/values'
import { PushSocket } from '@/shell/requests/PushSocket'
import { session } from '@/shell/session/session'

export interface PaymentResult {
  order_id: Numeric
  /** 0: paid. */
  status: Numeric
  msg?: string
}

/** Hears what becomes of payments that are made outside the app. */
export class ResultFeed {
  private socket: PushSocket | undefined

  constructor(
    private readonly onResult: (result: PaymentResult) => void,
    /** Results may have been missed. */
    private readonly onGap: () => void,
  ) {}

  follow() {
    if (this.socket) return
    this.socket = new PushSocket(`vdpay_${session.userId}`, ({ data }) => {
      if (data) this.onResult(data as PaymentResult)
    })
    this.socket.onReturn = this.onGap
    this.socket.start()
  }

  reset() {
    this.socket?.stop()
    this.socket = undefined
  }
}
