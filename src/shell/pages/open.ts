import { watch } from 'vue'
import { holdTaps } from '@/ui/taps'
import { tip } from '../dialogs/dialogs'
import { tellMissing } from '../requests/connection'
import { session } from '../session/identity'
import { losersOf, toMain, type Action, type Page } from './Page'
import { followsLink } from './router'
import { SlotPage } from './SlotPage'
import { keepUnsent } from './unsent'
import { viewport } from './viewport'

let openings = 0

/** Changes with every step that the user takes, also back to what the same page has shown before. */
const whereabouts = () => `${viewport.place} ${viewport.returns}`

/** How a page was opened last: enough to begin it anew, and where it led back to. */
interface Opening {
  begin: Action
  readonly back: Action
}
const opened = new WeakMap<Page, Opening>()

function begin<P extends Page>(page: P, enter: (page: P) => unknown, back?: Action) {
  // He has been led away while he wrote, and writes on the same page for something else: his words wait for him.
  const { written } = page
  if (written && losersOf([page]).length > 0) keepUnsent(page, written)
  if (back) page.setBack(back)
  enter(page)
  const way = back ?? page.wayBack
  opened.set(page, { begin: () => begin(page, enter, way), back: way })
}

/**
 * Leads back to `page`. One that was closed meanwhile begins as it was opened; if it was opened for another user, or
 * for a guest who is in by now, the way leads on to where it came from.
 */
export function backTo(page = viewport.active): Action {
  if (page === viewport.main) return toMain
  const opening = page && opened.get(page)
  const { userId } = session
  return () => {
    if (page && viewport.pages.includes(page)) page.comeBack()
    else if (!opening) toMain()
    else if (userId !== session.userId) opening.back()
    else opening.begin()
  }
}

/**
 * Closes a page that nobody is to come upon again, such as one that has sent something. Whoever is still there is back
 * where he came from, and a second tap does nothing there; behind anybody else, ways back to it lead on to there.
 */
export function conclude(page: Page) {
  if (page.isActive) {
    holdTaps(document.body)
    page.goBack()
  }
  const opening = opened.get(page)
  if (opening) opening.begin = opening.back
  page.destroy()
}

/**
 * Opens a screen: `open(import('@/results/ResultsHall'), page => page.getData())`.
 *
 * Its way back leads to where the user is now, unless `back` says otherwise; 'kept' leaves it the one that it
 * has. What a link opens while he writes or picks leads back to that in any case.
 *
 * `enter` runs once more when he comes back to a screen that was closed meanwhile. What it needs of the page that he
 * leaves here is taken before, since that may show something else by then.
 *
 * A screen that arrives after the user has gone somewhere else, or has tapped something else, isn't opened any more.
 * Whoever finds out on the way that there is none, and has told the user, gives no page.
 */
export async function open<P extends Page>(
  screen: Promise<{ default: P | undefined }>,
  enter: (page: P) => unknown = page => page.show(),
  back?: Action | 'kept',
): Promise<P | undefined> {
  const opening = ++openings
  viewport.isOpening = true
  const isInterrupted = followsLink() && losersOf(viewport.pages).length > 0
  const given = isInterrupted ? undefined : back
  // Called from a way back, the page that the user leaves is still in front, and closes in a moment.
  await Promise.resolve()
  const from = viewport.active
  const place = whereabouts()
  // Who has gone elsewhere doesn't wait for it any more.
  const stop = watch(whereabouts, () => (viewport.isOpening = false), { flush: 'sync', once: true })
  const { page, reason } = await screen.then(
    ({ default: page }) => ({ page, reason: undefined }),
    (reason: unknown) => ({ page: undefined, reason }),
  )
  stop()
  if (opening !== openings) return
  viewport.isOpening = false
  if (reason) tellMissing(reason)
  if (!page || whereabouts() !== place) return
  // Opened again while it is in front, a page keeps the way back that it has. Only a `SlotPage` leads back to itself.
  const isOver = page === from && (isInterrupted || !(page instanceof SlotPage))
  viewport.opened = page
  begin(page, enter, given === 'kept' || (isOver && !given) ? undefined : (given ?? backTo(from)))
  return page
}

/**
 * Opens what has just been made or done. If its screen can't be fetched, or the user has gone on meanwhile, he hears
 * `done`: he would take a word on the connection for a failure, and do it again.
 */
export async function openDone<P extends Page>(
  done: string,
  ...[screen, enter, back]: Parameters<typeof open<P>>
): Promise<P | undefined> {
  const page = await open(
    screen.catch(() => ({ default: undefined })),
    enter,
    back,
  )
  if (!page) tip(done)
  return page
}
