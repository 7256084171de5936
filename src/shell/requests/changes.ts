let count = 0
/** When the answer that is being read was asked for. */
let asked: number | undefined
/** Taken with a request, so that `Changes` can tell later whether its answer knows of a tap. */
export const moment = () => asked ?? count
/** Reads an answer that was asked for at `then`: its readers get that as their `moment()`. */
export function readAsOf<T>(then: number, read: () => T): T {
  asked = then
  try {
    return read()
  } finally {
    asked = undefined
  }
}

/**
 * What the user has changed by a tap, such as a star. An answer that was asked for before doesn't know of it, and doesn't
 * overrule it. A default needs no such care: it is kept beside the choice, and holds as long as there is none
 * (`chosen ?? usual`).
 */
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
