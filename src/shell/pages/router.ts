import { hideQuestion } from '../dialogs/dialogs'

/**
 * Where a link from outside leads: a pattern such as "project/:id", and what is done with its values. It may come while
 * the user writes: a route that waits for something first gives what opens its screen to `afterWait` before it does, so
 * that the way back still leads to his words.
 */
export type Route = readonly [pattern: string, go: (...values: string[]) => unknown]

let routes: readonly Route[] = []

let isFollowing = false
/** Whether what happens now was brought about by a link. It may come while the user writes or picks. */
export const followsLink = () => isFollowing

function follow(go: () => unknown) {
  isFollowing = true
  try {
    go()
  } finally {
    isFollowing = false
  }
}
/** Lets a link wait, as for a log-in: what it brings about then is still its own. */
export const afterWait = (go: () => void) => (isFollowing ? () => follow(go) : go)

/** Starts to follow the address's fragment, beginning with the one that stands there now. */
export function startRouter(table: readonly Route[]) {
  routes = table
  // In a browser, Back leads to old addresses, too: to entries of its history that have a state by then.
  window.addEventListener('hashchange', () => history.state === null && followAddress())
  followAddress()
}

const followAddress = () => goTo(location.hash.slice(1))

/** Goes where `fragment` leads; the first route that fits counts. False when none does. */
export function goTo(fragment: string): boolean {
  for (const [pattern, go] of routes) {
    const match = toRegExp(pattern).exec(fragment)
    if (!match) continue
    // He answers for what he sees, and that is something else now.
    hideQuestion()
    follow(() => go(...match.slice(1)))
    return true
  }
  return false
}

const toRegExp = (pattern: string) => new RegExp(`^${pattern.replace(/:\w+/g, '([\\w%\\-\\s,]+)')}$`)

/** Called by the native shell with an address whose fragment is a route. */
export function handleOpenURL(url: string) {
  const at = url.indexOf('#')
  if (at < 0) return
  const before = location.hash
  location.hash = url.slice(at)
  // Two notifications of one ticket have the same address: the browser tells of no change then.
  if (location.hash === before) followAddress()
}

Object.assign(globalThis, { handleOpenURL })
