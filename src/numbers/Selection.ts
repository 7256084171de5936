import { reactive } from 'vue'
import type { Chosen, Zone } from './play'

type Mark = 'picked' | 'banker'

/** The numbers that are chosen, zone by zone. A ball that asks for its own mark is drawn anew only when it changes. */
export class Selection {
  private readonly marks = new Map<string, Mark>()

  constructor() {
    return reactive(this) as this
  }

  markOf({ name }: Zone, number: string) {
    return this.marks.get(name + number)
  }
  private mark({ name }: Zone, number: string, mark?: Mark) {
    if (mark) this.marks.set(name + number, mark)
    else this.marks.delete(name + number)
  }

  /** In the zone's order. */
  of(zone: Zone): Chosen {
    const marked = (mark: Mark) => zone.numbers.filter(number => this.markOf(zone, number) === mark)
    return { bankers: marked('banker'), others: marked('picked') }
  }

  /** One tap picks a number, a second makes it a banker if there may be one more, the next lets it go. */
  tap(zone: Zone, number: string, mostBankers: number) {
    const mark = this.markOf(zone, number)
    // A banker of an earlier play stays one while there can be no others.
    if (mark === 'banker' && mostBankers === 0) return
    const mayBeBanker = mark === 'picked' && this.of(zone).bankers.length < mostBankers
    this.mark(zone, number, mark ? (mayBeBanker ? 'banker' : undefined) : 'picked')
  }

  set(zone: Zone, { bankers, others }: Chosen) {
    this.clear([zone])
    for (const number of bankers) this.mark(zone, number, 'banker')
    for (const number of others) this.mark(zone, number, 'picked')
  }

  clear(zones: readonly Zone[]) {
    for (const zone of zones) for (const number of zone.numbers) this.mark(zone, number)
  }
  reset() {
    this.marks.clear()
  }
}
