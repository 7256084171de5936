/*
 * Checks the app in a desktop window: the browser's Back, Escape, a reload and a list dragged by
 * the mouse. Each test begins with two unsaved picks from pickTwo, because these are what the app
 * must ask about, keep or clear. The page's clock is set to the moment of the servers' world, so
 * both agree on what is on sale.
 */
import type { Page } from '@playwright/test'
import { asUser, expect, openLottery, tap, test } from './app'

/** A day with an issue of the pools on sale. */
const now = new Date('2026-12-22T13:00:00+08:00')
// A browser with a mouse and a keyboard, and no native shell.
test.use({ world: { now }, isMobile: false, hasTouch: false, viewport: { width: 1000, height: 800 } })
test.beforeEach(({ page }) => page.clock.install({ time: now }))

const question = (page: Page) => page.getByRole('alertdialog')
const picks = (page: Page) => page.locator('article [aria-pressed="true"]:visible')

/** The next way back is the browser's own: the app has said so, and has gone to its first place in the history. */
async function expectLastWarning(page: Page) {
  // Moving through the history finishes some time after it is asked for. Going back before the
  // state is 0 would start from the wrong entry.
  await expect(page.getByText('再按一次退出')).toBeVisible()
  await page.waitForFunction(() => history.state === 0)
}

async function pickTwo(page: Page, lottery: string) {
  await openLottery(page, lottery)
  for (const at of [0, 1])
    await page.locator('article:visible').nth(at).getByRole('button', { name: /^胜/ }).click()
  await expect(picks(page)).toHaveCount(2)
}

test('The browser’s Back is the Back key, until it leaves the main screen', async ({ page }) => {
  await pickTwo(page, '胜负彩')
  await page.getByRole('tab', { name: '足彩' }).click()
  const menu = page.locator('#home_totopage').getByRole('navigation')
  await expect(menu).toBeVisible()
  await page.goBack()
  await expect(menu).toHaveCount(0)
  await page.goBack()
  await expect(question(page)).toContainText('已选的2场还没保存')
  await tap(page, '离开')
  await expect(page.locator('#app_homelist')).toBeVisible()
  await page.goBack()
  await expectLastWarning(page)
  // Opening a page withdraws the warning: Back then leads home, the next one warns afresh, and
  // only the one after that leaves for the blank page where the tab began.
  await page.getByText('胜负彩', { exact: true }).first().click()
  await expect(page.locator('#app_homelist')).toBeHidden()
  await page.goBack()
  await expect(page.locator('#app_homelist')).toBeVisible()
  await page.goBack()
  await expectLastWarning(page)
  await page.goBack()
  await expect(page).toHaveURL('about:blank')
})

test('Esc closes what floats and leaves no page; a word that is being composed keeps it', async ({
  page,
}) => {
  await pickTwo(page, '胜负彩')
  await tap(page, '返回')
  // Dispatched by hand, as a pressed key would not carry isComposing.
  await page.locator('body').dispatchEvent('keydown', { key: 'Escape', isComposing: true })
  await expect(question(page)).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(question(page)).toHaveCount(0)
  // Nothing floats any more, so this Escape must change nothing: the page and both picks stay.
  await page.keyboard.press('Escape')
  await expect(picks(page)).toHaveCount(2)
})

test('A reload asks for two picks, but not where the app begins anew by itself', async ({
  page,
  context,
  standin,
}) => {
  const asked: string[] = []
  // Each dialog has to be answered here, or the reload would wait for it forever.
  page.on('dialog', dialog => {
    asked.push(dialog.type())
    void dialog.accept()
  })
  await asUser(page, standin)
  await pickTwo(page, '竞彩足球')
  await page.reload()
  expect(asked).toEqual(['beforeunload'])

  await pickTwo(page, '竞彩足球')
  const other = await context.newPage()
  await other.goto('/m/')
  // Pages of one context share their storage, and a change made in one is announced to the others.
  // The first page starts over on that, and the list of dialogs must not grow.
  await other.evaluate(() => localStorage.removeItem('access_token'))
  await expect(page.locator('#app_homelist')).toBeVisible()
  expect(asked).toEqual(['beforeunload'])
})

test('A mouse pulls a list down, and taps nothing that it has drawn', async ({ page }) => {
  await pickTwo(page, '竞彩足球')
  await page.mouse.wheel(0, -1000)
  const pull = async () => {
    // Releases the button that a failed attempt left pressed, as toPass repeats the whole pull.
    await page.mouse.up()
    await page.mouse.move(500, 150)
    await page.mouse.down()
    await page.mouse.move(500, 550, { steps: 8 })
    await expect(page.getByText('松开刷新并清空已选')).toBeVisible({ timeout: 500 })
  }
  // The wheel still turns.
  await expect(pull).toPass()
  await page.mouse.up()
  await expect(picks(page)).toHaveCount(0)

  const win = page.locator('article:visible').first().getByRole('button', { name: /^胜/ })
  await win.hover()
  await page.mouse.down()
  const { x = 0, y = 0 } = (await win.boundingBox()) ?? {}
  // Pressed in the middle and released near the corner of the same button, which a browser still
  // reports as a click. It was a drag, so it must not pick; the plain click after it must.
  await page.mouse.move(x + 2, y + 2, { steps: 3 })
  await page.mouse.up()
  await expect(picks(page)).toHaveCount(0)
  await win.click()
  await expect(picks(page)).toHaveCount(1)
})
