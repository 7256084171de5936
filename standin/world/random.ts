/** Pseudo-random choices that come out the same for the same seed. */
export class Random {
  private state = 0

  constructor(readonly seed: string) {
    for (const letter of seed) this.state = (Math.imul(this.state, 31) + letter.charCodeAt(0)) | 0
  }

  /** At least 0, less than 1. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) | 0
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  /** A whole number from `min` to `max`, both included. */
  whole(min: number, max: number): number {
    return min + Math.floor(this.next() * (max - min + 1))
  }
  between(min: number, max: number): number {
    return min + this.next() * (max - min)
  }
  chance(part: number): boolean {
    return this.next() < part
  }
  pick<T>(list: readonly [T, ...T[]] | readonly T[]): T {
    if (!list.length) throw new RangeError('Nothing to pick from')
    return list[this.whole(0, list.length - 1)] as T
  }
  /** `count` different entries, in a random order. */
  some<T>(list: readonly T[], count = list.length): T[] {
    const rest = [...list]
    return Array.from({ length: Math.min(count, rest.length) }, () => {
      const [taken] = rest.splice(this.whole(0, rest.length - 1), 1)
      return taken as T
    })
  }
  /** Choices of its own for a part of the world, so that parts don't disturb each other. */
  part(name: string) {
    return new Random(`${this.seed}/${name}`)
  }
}
