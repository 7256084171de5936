import { reactive } from 'vue'
import { nothing, type Chosen, type Zone } from './play'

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

  /** What is chosen in each of the zones, in their order. */
  of(zones: readonly Zone[]): readonly Chosen[] {
    return zones.map(zone => {
      const marked = (mark: Mark) => zone.numbers.filter(number => this.markOf(zone, number) === mark)
      return { bankers: marked('banker'), others: marked('picked') }
    })
  }

  /** One tap picks a number, a second makes it a banker if there may be one more, the next lets it go. */
  tap(zone: Zone, number: string, mostBankers: number) {
    const mark = this.markOf(zone, number)
    const [{ bankers } = nothing] = this.of([zone])
    const mayBeBanker = mark === 'picked' && bankers.length < mostBankers
    this.mark(zone, number, mark ? (mayBeBanker ? 'banker' : undefined) : 'picked')
  }

  /** Chooses these numbers, zone by zone, and no others there. */
  put(zones: readonly Zone[], chosen: readonly Chosen[] = []) {
    for (const [at, zone] of zones.entries()) {
      const { bankers, others } = chosen[at] ?? nothing
      for (const number of zone.numbers) this.mark(zone, number)
      for (const number of bankers) this.mark(zone, number, 'banker')
      for (const number of others) this.mark(zone, number, 'picked')
    }
  }
  reset() {
    this.marks.clear()
  }
}
