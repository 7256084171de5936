import screens from 'virtual:screens'
import { open } from '../pages/open'

type Operation = (...values: unknown[]) => unknown

/** Fetches the screen before its operation is called. */
const waiting = (load: (typeof screens)[string]) =>
  new Proxy({} as Record<string, Operation>, {
    get:
      (_, operation) =>
      (...values: unknown[]) =>
        open(load(), page => (page as unknown as Record<string, Operation>)[String(operation)]?.(...values)),
  })

// The native shell calls controllers by name, whether or not their screen has been opened before.
for (const [alias, load] of Object.entries(screens)) {
  if (!(alias in globalThis)) Object.assign(globalThis, { [alias]: waiting(load) })
}
