let count = 0
/** Taken when something is asked for: by it, `Changes` know whether the answer is older than they are. */
export const moment = () => count

/** What the user has changed by a tap. An answer that was asked for before doesn't know of it, and doesn't overrule it. */
export class Changes<Key> {
  private readonly last = new Map<Key, number>()

  note(key: Key) {
    this.last.set(key, ++count)
  }
  /** Whether an answer that was `asked` for at that moment knows how this stands. */
  areKnown(key: Key, asked: number) {
    return (this.last.get(key) ?? 0) <= asked
  }
}
