import { exitPrompt, checkBack, closeTop } from './navigator'
import { viewport } from './viewport'

/** What a browser brings along where there is no native shell: its Back, a keyboard, a reload and a mouse. */
export function adaptToBrowser() {
  followHistory()
  closeByEscape()
  askBeforeReload()
  if (!('ontouchstart' in window)) letMouseDraw()
}

/** How often Back can be pressed without a tap in between. */
const MOST = 10

/** Makes the browser's Back the Back key. */
function followHistory() {
  /** The number of the entry in the browser's history where the user is. Back leads to a lower one. */
  let entry = Number(history.state ?? 0)
  const mark = (number: number) => history.replaceState((entry = number), '')
  const add = () => history.pushState(++entry, '')

  mark(entry)
  // Browsers pass over entries that no tap has made.
  addEventListener(
    'click',
    ({ isTrusted }) => {
      if (!isTrusted) return
      // Whoever taps on stays.
      exitPrompt.isShown = false
      // On the main screen, Back first says that the next one leaves the app.
      if (entry === 0) add()
      if (entry < MOST) add()
    },
    true,
  )
  // A link has made one of its own.
  addEventListener('hashchange', () => history.state === null && mark(entry + 1))
  addEventListener('popstate', ({ state }: PopStateEvent) => {
    if (state === null) return
    const isBack = state < entry
    entry = state
    if (!isBack || exitPrompt.isShown) return
    checkBack()
    // The next press is the browser's own.
    if (exitPrompt.isShown && entry > 0) history.go(-entry)
  })
}

function closeByEscape() {
  addEventListener('keydown', event => {
    // 229 is what older browsers say while a word is being composed.
    if (event.key === 'Escape' && !event.isComposing && event.keyCode !== 229) closeTop()
  })
}

/** Leads to another app. Browsers take that for leaving, though the page stays. */
const CALL = 'a[href^="tel:"], a[href^="sms:"], a[href^="mailto:"]'

function askBeforeReload() {
  let isCall = false
  addEventListener(
    'click',
    ({ target }) => (isCall = target instanceof Element && target.closest(CALL) !== null),
  )
  addEventListener('beforeunload', event => {
    if (isCall) return void (isCall = false)
    if (!viewport.pages.some(page => page.lostByReload)) return
    event.preventDefault()
    // Older browsers want this.
    event.returnValue = true
  })
}

/** How far a mouse may slip while it clicks, in px. */
const SLIP = 10

/** Makes a mouse do what a finger does. */
function letMouseDraw() {
  void import('@vant/touch-emulator').catch(() => {})
  // A picture that is dragged away takes the mouse's button along: the list would follow it from then on.
  addEventListener('dragstart', event => event.preventDefault())
  // A finger that draws doesn't tap, but a mouse clicks on whatever it is still over.
  let from = { x: 0, y: 0 }
  addEventListener('mousedown', ({ x, y }) => (from = { x, y }), true)
  addEventListener(
    'click',
    event => {
      const { x, y, detail } = event
      // Keys click without a place.
      if (detail === 0 || Math.hypot(x - from.x, y - from.y) <= SLIP) return
      event.preventDefault()
      event.stopPropagation()
    },
    true,
  )
}
