import screens from 'virtual:screens'
import { open } from '../pages/open'

type Operation = (...values: unknown[]) => unknown

/** Fetches the screen before its operation is called, unless `early`, which is there without it, can do it. */
const waiting = (load: (typeof screens)[string], early: Record<string, Operation> = {}) =>
  new Proxy({} as Record<string, Operation>, {
    get:
      (_, operation) =>
      (...values: unknown[]) => {
        const name = String(operation)
        if (name in early) return early[name]?.(...values)
        return open(load(), page => (page as unknown as Record<string, Operation>)[name]?.(...values))
      },
  })

// The native shell calls controllers by name, whether or not their screen has been opened before.
for (const [alias, load] of Object.entries(screens)) {
  const early = Reflect.get(globalThis, alias) as Record<string, Operation> | undefined
  if (!early || !('pageId' in early)) Object.assign(globalThis, { [alias]: waiting(load, early) })
}
