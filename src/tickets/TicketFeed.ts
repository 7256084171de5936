import { PushSocket } from '@/shell/requests/PushSocket'
import { session } from '@/shell/session/session'

/** Tells whenever something has happened to a ticket at its store, or may have while the line was broken. */
export class TicketFeed {
  private socket: PushSocket | undefined

  constructor(private readonly onChange: () => void) {}

  follow(id: string) {
    const topic = `${session.userId}_${id}_lottery_shop`
    if (this.socket?.topic === topic) return void this.socket.renew()
    this.reset()
    this.socket = new PushSocket(topic, push => {
      if (!('raw' in push)) this.onChange()
    })
    this.socket.onReturn = this.onChange
    this.socket.start()
  }

  reset() {
    this.socket?.stop()
    this.socket = undefined
  }
}
