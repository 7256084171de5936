/** One ticket as the servers keep it, whatever its lottery and wherever it was made. */
export interface Ticket {
  /** What the app calls `ProjectID` or `pid`. */
  id: string
  /** The owner; empty while the ticket is held for a guest. */
  userId: string
  /** Lottery code, such as "SportteryNWDL" or "SSQ". */
  lotteryType: string
  /** Issue or betting day. */
  lotteryNo: string
  /** What was picked, exactly as the app sent it ("20261222001:3,1;20261222002:0"). */
  picks: string
  /** Chosen pass types ("2_1,3_1"); empty for number lotteries. */
  passType: string
  /** `MatchOrder`s of the bankers, joined by ",". */
  bankers: string
  multiple: number
  /** Whole yuan. */
  money: number
  manner: number
  madeAt: Date
  /** What else the app sent with it. */
  sent: Readonly<Record<string, string>>
}

/** By what others know a user's ticket once he shares it. */
export const sharedId = ({ id }: Ticket) => id.slice(-6)
/** As they see it and may copy it, for a multiple of 1, however much its owner has put on it. */
export const singleOf = (ticket: Ticket): Ticket => ({
  ...ticket,
  multiple: 1,
  money: ticket.money / ticket.multiple,
})

/** Every ticket of the world, the newest last. */
export class Tickets {
  private readonly all = new Map<string, Ticket>()

  constructor(private readonly now: () => Date) {}

  add(ticket: Omit<Ticket, 'id' | 'madeAt'> & Partial<Ticket>): Ticket {
    const madeAt = ticket.madeAt ?? this.now()
    const id = ticket.id ?? this.nextId()
    const added = { ...ticket, id, madeAt }
    this.all.set(id, added)
    return added
  }

  get(id: string) {
    return this.all.get(id)
  }

  /** Whether somebody has picked just that. */
  has({ lotteryType, lotteryNo, picks }: Pick<Ticket, 'lotteryType' | 'lotteryNo' | 'picks'>) {
    return [...this.all.values()].some(
      ticket =>
        ticket.picks === picks && ticket.lotteryType === lotteryType && ticket.lotteryNo === lotteryNo,
    )
  }

  of(userId: string) {
    return [...this.all.values()].filter(ticket => ticket.userId === userId)
  }

  /** The app tells tickets of a list apart by their characters 6 to 9; what is told of one goes by its last two. */
  private nextId() {
    return `88010${100037 + 101 * this.all.size}`
  }
}
