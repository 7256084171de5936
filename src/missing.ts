/*
 * What web views of some years ago lack of the language, each where it is missing. The type checker knows of nothing
 * newer in `src`, and browsers that lack more than this are told by the start page that they are too old.
 */
/* oxlint-disable unicorn/no-array-reverse, unicorn/no-array-sort */

function add(where: object, functions: object) {
  for (const [name, value] of Object.entries(functions))
    if (!(name in where)) Object.defineProperty(where, name, { value, configurable: true, writable: true })
}

type Test = (entry: unknown, at: number, all: readonly unknown[]) => unknown
const place = (length: number, at: number) => (at < 0 ? length + at : at)

function at(this: ArrayLike<unknown>, index: number) {
  return this[place(this.length, Math.trunc(index) || 0)]
}

add(Object, {
  hasOwn: (it: object, name: PropertyKey) => Object.prototype.hasOwnProperty.call(it, name),
})
add(String.prototype, {
  at,
  replaceAll(this: string, what: string | RegExp, by: string) {
    const every =
      typeof what === 'string' ? new RegExp(what.replace(/[$()*+.?[\\\]^{|}]/g, '\\$&'), 'g') : what
    return this.replace(every, by)
  },
})
add(Array.prototype, {
  at,
  findLast(this: unknown[], test: Test) {
    return this[this.findLastIndex(test)]
  },
  findLastIndex(this: unknown[], test: Test) {
    let at = this.length - 1
    while (at >= 0 && !test(this[at], at, this)) at--
    return at
  },
  with(this: unknown[], at: number, value: unknown) {
    const copy = this.slice()
    copy[place(copy.length, at)] = value
    return copy
  },
  toReversed(this: unknown[]) {
    return this.slice().reverse()
  },
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number) {
    return this.slice().sort(compare)
  },
  toSpliced(this: unknown[], ...change: [number, number, ...unknown[]]) {
    const copy = this.slice()
    copy.splice(...change)
    return copy
  },
})
