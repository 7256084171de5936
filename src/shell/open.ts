import { checkConnect } from './connection'
import { tip } from './msg'
import type { Action, Page } from './Page'
import { viewport } from './viewport'

let openings = 0

/**
 * Opens a screen: `open(import('@/prize/PrizeList'), page => page.getData())`.
 *
 * Its way back leads to where the user is now, unless `back` says otherwise; 'kept' leaves it the one that it
 * has. A screen that arrives after the user has gone somewhere else, or has tapped something else, isn't opened
 * any more.
 */
export async function open<P extends Page>(
  screen: Promise<{ default: P }>,
  enter: (page: P) => unknown = page => page.show(),
  back?: Action | 'kept',
): Promise<P | undefined> {
  const opening = ++openings
  viewport.isOpening = true
  // A way back may open a screen, too; the page that is left closes right after.
  await Promise.resolve()
  const from = viewport.active
  const place = viewport.place
  const page = await screen.then(
    module => module.default,
    () => undefined,
  )
  if (opening !== openings) return
  viewport.isOpening = false
  if (!page) {
    if (!checkConnect()) tip('页面加载失败，请重试')
    return
  }
  if (viewport.place !== place) return
  if (back !== 'kept') page.setBack(back ?? (() => from && viewport.show(from)))
  enter(page)
  return page
}
