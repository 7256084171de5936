/*
 * Compares two ways of drawing the same rows in the open page. Each round copies the list's HTML
 * into a box and times that, then empties the controller's `listing`, puts it back and times that,
 * too. The medians of both sides, and their ratio, become the figures.
 */
import type { Page } from '@playwright/test'
import type { Figure } from './figure'

const LIST = '#home_sportterywdlpage'
const ROUNDS = 7

interface Lists {
  SportteryWDLPageController: { listing: unknown }
}

/** The open match list drawn anew, against the same rows put into the page as plain HTML and drawn in full. */
export async function benchList(page: Page): Promise<Figure[]> {
  await page.addStyleTag({ content: '.plain * { content-visibility: visible !important }' })
  const rounds = await page.evaluate(
    async ([list, count]) => {
      const controller = (globalThis as unknown as Lists).SportteryWDLPageController
      const { listing } = controller
      const rounds: [ours: number, plain: number][] = []
      for (let round = 0; round < count; round++) {
        const rows = document.querySelector(`${list} article`)?.closest('main')
        const html = rows?.innerHTML ?? ''
        const parent = document.querySelector(list)
        const box = parent?.appendChild(document.createElement('div'))
        let start = performance.now()
        if (box) Object.assign(box, { className: 'plain', innerHTML: html })
        // Asking for a height forces the layout now, so that it falls within the measured time.
        void document.body.offsetHeight
        const plain = performance.now() - start
        box?.remove()

        // Emptied first, with time to redraw, so that putting the same `listing` back is a change.
        controller.listing = undefined
        await new Promise(done => setTimeout(done, 200))
        start = performance.now()
        controller.listing = listing
        // Lets redrawing that waits in a microtask run before the layout is forced.
        await Promise.resolve()
        void document.body.offsetHeight
        rounds.push([performance.now() - start, plain])
        await new Promise(done => setTimeout(done, 800))
      }
      return rounds
    },
    [LIST, ROUNDS] as const,
  )
  // Of seven sorted rounds, index 7 >> 1 = 3 is the middle one, so a single slow round hardly
  // matters.
  const median = (side: 0 | 1) => rounds.map(round => round[side]).toSorted((a, b) => a - b)[ROUNDS >> 1] ?? 0
  const [ours, plain] = [median(0), median(1)]
  return [
    { name: 'Drawing the list', value: ours, unit: 'ms' },
    { name: 'The same rows as plain HTML', value: plain, unit: 'ms' },
    { name: 'One against the other', value: ours / plain, unit: '', goal: 0.3 },
  ]
}
