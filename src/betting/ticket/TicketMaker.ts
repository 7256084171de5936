import { Maker } from './makeProject'
import { locate, submitToStore } from './submitToStore'
import type { Ticket } from './ticket'

/** A page that makes tickets of matches. */
export abstract class TicketMaker extends Maker<Ticket> {
  /** Counts a tap, if the page's taps are counted. */
  clickEvent(_label: string) {}

  /** Looks for a store that takes the saved ticket. */
  findStore() {
    locate(`${this.alias}.getLotteryStoreData`, () => this.getLotteryStoreData())
  }

  /** Called by the shell, too, when it has found out where the device is. */
  getLotteryStoreData() {
    if (this.saved) void submitToStore(this.saved, this.saving)
  }
}
