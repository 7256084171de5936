import { chromium, type Page } from '@playwright/test'
import { createStandin, type Standin } from '../standin'
import { browser } from '../tests/browser'

/** Opens the built app on a phone-sized page, in a browser and with servers of its own. */
export async function withApp<T>(
  work: (page: Page, url: string, standin: Standin) => Promise<T>,
): Promise<T> {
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
