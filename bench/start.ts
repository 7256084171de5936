import type { Page } from '@playwright/test'
import type { Figure } from './figure'

/** How much slower than this machine a cheap phone is. */
const SLOWDOWN = 4
/** A usual 4G line: milliseconds until an answer begins, and bytes a second. */
const LINE = { offline: false, latency: 70, downloadThroughput: 1_012_500, uploadThroughput: 168_750 }

interface Growth {
  /** When the home page grew last, and how many files had come by then. */
  grown: { at: number; files: number }
}

/** Runs in the page, before any of its scripts. An advertisement far below the first screen keeps nobody waiting. */
function watchHome() {
  const window = globalThis as unknown as Growth
  window.grown = { at: 0, files: 0 }
  let size = 0
  new MutationObserver(() => {
    const now = document.querySelectorAll('#app_homelist :not(.ad, .ad *)').length
    if (now === size) return
    size = now
    const files = performance.getEntriesByType('resource').filter(({ name }) => /\.(js|css)$/.test(name))
    window.grown = { at: performance.now(), files: files.length + 1 }
  }).observe(document, { childList: true, subtree: true })
}

/** Runs in the page: when the last of the files had come that the start page itself names. */
function timeFiles() {
  const [page] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
  // What scripts ask for begins later.
  const named = files.filter(({ startTime }) => startTime < (page?.domInteractive ?? 0))
  return Math.max(0, ...named.map(({ responseEnd }) => responseEnd))
}

/**
 * What a new guest waits for on the way: everything on the home page but its pictures. He has a browser of his own, since
 * one that has been here before has much of its work done.
 */
export async function benchStart(page: Page, url: string): Promise<Figure[]> {
  const chrome = await page.context().newCDPSession(page)
  await chrome.send('Network.enable')
  await chrome.send('Network.emulateNetworkConditions', LINE)
  await chrome.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  await page.addInitScript(watchHome)
  await page.goto(url)
  await page.waitForLoadState('networkidle')
  const { at, files } = await page.evaluate(() => (globalThis as unknown as Growth).grown)
  return [
    { name: 'Files until the home page is complete', value: files, unit: '', goal: 15 },
    { name: 'The time until then on a 4G line', value: at, unit: 'ms' },
    {
      name: 'Against the time that its files take',
      value: at / (await page.evaluate(timeFiles)),
      unit: '',
      goal: 4,
    },
  ]
}
