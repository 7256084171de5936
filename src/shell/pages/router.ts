/** Where a link from outside leads: a pattern such as "project/:id", and what is done with its values. */
export type Route = readonly [pattern: string, go: (...values: string[]) => unknown]

let routes: readonly Route[] = []

/** Starts to follow the address's fragment, beginning with the one that stands there now. */
export function startRouter(table: readonly Route[]) {
  routes = table
  window.addEventListener('hashchange', follow)
  follow()
}

const follow = () => goTo(location.hash.slice(1))

/** Goes where `fragment` leads; the first route that fits counts. False when none does. */
export function goTo(fragment: string): boolean {
  for (const [pattern, go] of routes) {
    const match = toRegExp(pattern).exec(fragment)
    if (!match) continue
    go(...match.slice(1))
    return true
  }
  return false
}

const toRegExp = (pattern: string) => new RegExp(`^${pattern.replace(/:\w+/g, '([\\w%\\-\\s,]+)')}$`)

/** Called by the native shell with an address whose fragment is a route. */
export function handleOpenURL(url: string) {
  const at = url.indexOf('#')
  if (at >= 0) location.hash = url.slice(at)
}

Object.assign(globalThis, { handleOpenURL })
