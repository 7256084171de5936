import { chromium, type Page } from '@playwright/test'
import { createStandin, type Standin } from '../standin'
import { browser } from '../tests/browser'
import { benchRules } from './rules'
import { benchBetting } from './betting'
import { benchDownload } from './download'
import type { Figure } from './figure'
import { benchList } from './list'
import { benchStart } from './start'

/** Opens the built app on a phone-sized page with servers of its own. */
async function withApp<T>(work: (page: Page, url: string, standin: Standin) => Promise<T>): Promise<T> {
  const standin = createStandin()
  const server = await standin.listen()
  const chrome = await chromium.launch(browser())
  const context = await chrome.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  try {
    return await work(await context.newPage(), server.url, standin)
  } finally {
    await chrome.close()
    await server.close()
  }
}

function tell({ name, value, unit, goal }: Figure) {
  const mark = goal === undefined ? '' : `  ${value <= goal ? '✓' : '✗'} at most ${goal}`
  console.log(`${name.padEnd(44)} ${value.toFixed(2).padStart(9)} ${unit}${mark}`)
}

const figures = [
  ...(await withApp(benchDownload)),
  ...(await withApp(benchStart)),
  ...(await withApp(async (page, url, standin) => {
    await page.goto(url)
    return [...(await benchBetting(page, standin)), ...(await benchList(page))]
  })),
  ...benchRules(),
]
figures.forEach(tell)
