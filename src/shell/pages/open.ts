import { tellMissing } from '../requests/connection'
import type { Action, Page } from './Page'
import { viewport } from './viewport'

let openings = 0

/**
 * Opens a screen: `open(import('@/results/ResultsHall'), page => page.getData())`.
 *
 * Its way back leads to where the user is now, unless `back` says otherwise; 'kept' leaves it the one that it
 * has. A screen that arrives after the user has gone somewhere else, or has tapped something else, isn't opened
 * any more. Whoever finds out on the way that there is none, and has told the user, gives no page.
 */
export async function open<P extends Page>(
  screen: Promise<{ default: P | undefined }>,
  enter: (page: P) => unknown = page => page.show(),
  back?: Action | 'kept',
): Promise<P | undefined> {
  const opening = ++openings
  viewport.isOpening = true
  // A way back may open a screen, too; the page that is left closes right after.
  await Promise.resolve()
  const from = viewport.active
  const place = viewport.place
  const module = await screen.catch(() => undefined)
  if (opening !== openings) return
  viewport.isOpening = false
  if (!module) tellMissing()
  const page = module?.default
  if (!page || viewport.place !== place) return
  if (back !== 'kept') page.setBack(back ?? (() => from && viewport.show(from)))
  enter(page)
  return page
}
