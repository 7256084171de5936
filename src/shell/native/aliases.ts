import screens from 'virtual:screens'
import { tellMissing } from '../requests/connection'

type Operation = (...values: unknown[]) => unknown
type Operations = Readonly<Record<string, Operation | undefined>>

/** Stands for a screen until it is fetched, unless `early`, which is there without it, can do what is asked. */
function waiting(load: (typeof screens)[string], early: Operations = {}) {
  let fetched: ReturnType<typeof load> | undefined
  const fetch = () => (fetched ??= load())
  const giveUp = (reason: unknown) => {
    fetched = undefined
    tellMissing(reason)
  }
  const call =
    (name: string): Operation =>
    (...values) =>
      name in early
        ? early[name]?.(...values)
        : fetch().then(({ default: page }) => (page as unknown as Operations)[name]?.(...values), giveUp)
  return new Proxy({}, { get: (_, name) => call(String(name)) })
}

// The native shell calls controllers by name, whether or not their screen has been opened before.
for (const [alias, load] of Object.entries(screens)) {
  const early = Reflect.get(globalThis, alias) as Operations | undefined
  if (!early || !('pageId' in early)) Object.assign(globalThis, { [alias]: waiting(load, early) })
}
