/*
 * Measures a first visit: it listens for responses, opens the page, and sums the gzipped scripts
 * and styles while timing the wait for the home list.
 */
import { gzipSync } from 'node:zlib'
import type { Page } from '@playwright/test'
import type { Figure } from './figure'

/** What a new user downloads until he sees the main screen: scripts and styles, compressed. */
export async function benchDownload(page: Page, url: string): Promise<Figure[]> {
  const sizes = { script: 0, stylesheet: 0 }
  const reading: Promise<unknown>[] = []
  // Set before `goto`, or the first files would be missed.
  page.on('response', response => {
    const type = response.request().resourceType()
    if (type !== 'script' && type !== 'stylesheet') return
    // Kept so that the sums can be awaited before they are read; 2048 compressed bytes add 2.
    reading.push(response.body().then(body => (sizes[type] += gzipSync(body).length / 1024)))
  })
  const start = performance.now()
  await page.goto(url)
  await page.locator('#app_homelist').waitFor()
  // Taken before the network falls idle, so that late files don't lengthen it.
  const shown = performance.now() - start
  await page.waitForLoadState('networkidle')
  await Promise.all(reading)
  return [
    { name: 'First download, scripts', value: sizes.script, unit: 'KB' },
    { name: 'First download, styles', value: sizes.stylesheet, unit: 'KB' },
    { name: 'First download', value: sizes.script + sizes.stylesheet, unit: 'KB', goal: 130 },
    { name: 'Until the main screen shows', value: shown, unit: 'ms' },
  ]
}
