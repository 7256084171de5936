import { Maker } from './makeProject'
import { locate, submitToStore } from './submitToStore'
import type { BetTicket } from './ticket'

/** A page that makes tickets of matches. */
export abstract class TicketMaker extends Maker<BetTicket> {
  /** Counts a tap, if the page's taps are counted. */
  clickEvent(_label: string) {}

  private located: () => void = () => {}

  /** Looks for a store that takes the saved ticket, near to the device if that can be found. */
  findStore() {
    if (!this.saved) return
    const place = new Promise<void>(found => {
      this.located = found
      locate(`${this.alias}.getLotteryStoreData`, found)
    })
    void submitToStore(this.saved, this.saving, place)
  }
  /** Called by the shell when it has looked for the device's place. */
  getLotteryStoreData() {
    this.located()
  }
}
