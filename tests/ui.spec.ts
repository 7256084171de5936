/*
 * Tests the screen kit on a gallery page of its own: cleaned markup, scroll position, pull to
 * refresh, endless lists and tabs that are swiped. The gallery is built once for a worker into a
 * temporary folder, and each test then gets a server for that folder, whose address becomes
 * `baseURL`. That is why the tests can open the page by a bare path.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import { expect, swipe, test as base } from './app'

/** The page that shows the screen kit, built for these tests alone. */
const test = base.extend<object, { gallery: string }>({
  gallery: [
    // oxlint-disable-next-line no-empty-pattern -- Playwright insists on a pattern
    async ({}, use) => {
      // A folder with a name of its own keeps parallel workers from writing over each other's
      // build.
      const outDir = mkdtempSync(join(tmpdir(), 'gallery-'))
      await build({
        logLevel: 'warn',
        build: { outDir, rolldownOptions: { input: 'www/gallery.html' } },
      })
      await use(outDir)
      // Runs when the worker ends, after its last test has used the folder.
      rmSync(outDir, { recursive: true })
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ standin, gallery }, use) => {
    // Port 0 lets the system choose a free one, so servers of several workers don't collide. It is
    // closed after each test.
    const { url, close } = await standin.listen(0, gallery)
    await use(url)
    await close()
  },
})
// Keeps the tests of this file in one worker, in order, so that the slow build isn't repeated for
// each of them. Unlike serial mode, a failure doesn't skip the rest.
test.describe.configure({ mode: 'default' })

test('Markup from outside is drawn without what runs, covers the page or leads astray', async ({ page }) => {
  await page.goto('/gallery.html')
  const text = page.locator('.rich')
  await expect(text.locator('b')).toHaveText('开奖')
  expect(await text.innerHTML()).not.toMatch(/onerror|script|iframe|form|input|position|class|id=|src=/)
  await expect(text.getByText('蓝色')).toHaveCSS('color', 'rgb(22, 119, 210)')
  expect(await page.evaluate(() => 'hit' in window)).toBe(false)

  await text.getByText('假链接').tap()
  // Exact, because the label of the false link contains this one.
  await text.getByText('链接', { exact: true }).tap()
  await expect(page.getByText('https://example.com/a')).toBeVisible()
  // The address is shown to the user, and the page itself has not moved.
  expect(page.url()).toContain('/gallery.html')
})

test('What is read stays in its place while a row above it grows, in Safari, too', async ({ page }) => {
  await page.addInitScript(() => {
    // The real function is kept, bound to its object, before it is replaced. Only the question by
    // name and value for `overflow-anchor` gets a false answer.
    const supports = CSS.supports.bind(CSS)
    CSS.supports = (name: string, value?: string) =>
      name !== 'overflow-anchor' && (value === undefined ? supports(name) : supports(name, value))
  })
  await page.goto('/gallery.html#1')
  // Denying support only changes what the page believes. The browser's own anchoring must be off
  // as well, or it would do the work that is tested here.
  const content = '* { overflow-anchor: none !important; content-visibility: visible !important }'
  await page.addStyleTag({ content })
  const row = (name: string) => page.getByText(name, { exact: true })
  // With its foot, the list is as high as it will be.
  await expect(page.locator('.end').first()).toHaveText('上滑查看更多')
  await row('第 20 行').scrollIntoViewIfNeeded()
  // The page hears of a scroll with the next frame.
  await page.evaluate(() => new Promise(requestAnimationFrame))
  const before = await row('第 18 行').boundingBox()
  await row('第 2 行').evaluate(it => void (it.style.paddingTop = '80px'))
  // Row 2 grew by 80 pixels, so the page has to scroll by as much for row 18 to keep its box. That
  // may take a moment, hence the poll.
  await expect.poll(() => row('第 18 行').boundingBox()).toEqual(before)
})

test('A list loads anew when it is pulled far enough, and grows at its end', async ({ page }) => {
  await page.goto('/gallery.html#1')
  const rows = page.getByText(/^第 \d+ 行$/)
  const head = page.locator('.head').first()
  await expect(rows).toHaveCount(20)

  // A pull of 100 pixels is too short to load, one of 200 is enough.
  await swipe(page, [180, 300], [180, 400])
  await expect(head).not.toHaveText('正在刷新')
  await swipe(page, [180, 300], [180, 500])
  await expect(head).toHaveText('正在刷新')
  await expect(head).toHaveText('下拉刷新')

  const foot = page.locator('.end').first()
  await foot.scrollIntoViewIfNeeded()
  await foot.getByText('加载失败，点击重试').tap()
  await expect(rows).toHaveCount(40)
  await foot.scrollIntoViewIfNeeded()
  await expect(foot).toHaveText('已加载全部内容')
  // Twenty rows come with each page: 20, then 40 after the retry, then 60, where the list ends.
  await expect(rows).toHaveCount(60)
})

test('Tabs follow the finger, and make a pane only when it is seen', async ({ page }) => {
  await page.goto('/gallery.html#1')
  const tab = (name: string) => page.getByRole('tab', { name, exact: true })
  await expect(page.getByText('加载失败', { exact: true }).last()).toBeVisible()
  await swipe(page, [350, 400], [20, 405])
  await expect(tab('没有数据')).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText('暂无数据')).toBeInViewport()
  // The neighbour of the open tab has not been made yet. It appears only once its tab is tapped.
  await expect(page.getByText('周二')).toHaveCount(0)
  await tab('分组').tap()
  await expect(page.getByText('周二')).toBeInViewport()

  await swipe(page, [40, 400], [340, 405])
  await tab('没有数据').tap()
  // What is left of the swipe doesn't undo the tap.
  await page.waitForTimeout(500)
  // Checked after a fixed wait, as there is no event for a swipe that rightly has no further
  // effect.
  await expect(page.getByText('暂无数据')).toBeInViewport()
})
