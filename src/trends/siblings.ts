import { open } from '@/shell/pages/open'
import type { Page } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import type { Drums } from '@/lotteries/lotteries'
import type { KillType } from './api'

/** What the menu of a lottery offers: its chart, and what experts rule out. */
export type Card = 'trendchart' | KillType

/** Puts a page that stands beside `from` in its place. The way back stays the same, however often that is done. */
async function turnTo<P extends Page>(
  from: Page,
  screen: Promise<{ default: P }>,
  enter: (page: P) => unknown,
) {
  if (!(await from.mayLeave())) return
  await open(
    screen,
    page => {
      if (!viewport.pages.includes(page)) page.setBack(from.wayBack)
      enter(page)
      if (viewport.active !== from) from.destroy()
    },
    'kept',
  )
}

export const turnToCard = (from: Page, lottery: Drums, card: Card) =>
  card === 'trendchart'
    ? turnTo(from, import('./DrumsChart'), page => page.turnTo(lottery))
    : turnTo(from, import('./KillRecordPage'), page => page.setData(lottery, card))

/** The experts behind what is ruled out, the best first. */
export const turnToExperts = (from: Page, lottery: Drums, kind: KillType) =>
  turnTo(from, import('./KillExperts'), page => page.getData(lottery, kind))
