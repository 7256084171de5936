/*
 * Checks the tips section: which requests its lists make and when, how a list recovers from a
 * failed page, and how a bought article is marked. The helpers find everything by visible label,
 * inside the hub where a label could occur elsewhere. Request counts from `callsOf` are compared
 * along with the screen, since a needless reload would look the same to the user.
 */
import type { Page } from '@playwright/test'
import { dealPasswordOf } from '../standin/settings'
import { asUser, expect, fail, test } from './app'

const hub = (page: Page) => page.locator('#app_livedirovu')
const toTips = (page: Page) => page.getByRole('button', { name: '锦囊', exact: true }).click()
const segment = (page: Page, name: string) => hub(page).getByRole('tab', { name, exact: true })
/**
 * Pages below stay in the document with back buttons of their own. The last one is taken as that
 * of the page on top.
 */
const back = (page: Page) => page.getByRole('button', { name: '返回' }).last().click()

test('The hub loads each of its lists when it is first seen, and a second tap loads it anew', async ({
  page,
  standin,
}) => {
  // Counts in a fixed order: home, news, experts. So [1, 0, 1] means that the news list was never
  // asked for.
  const asked = () =>
    ['home/index', 'news/getlist', 'expert/getlist'].map(it => standin.callsOf(`/czhd/${it}`).length)
  await page.goto('/')
  await toTips(page)
  await expect(hub(page)).toContainText('高手信心之限量不中退')
  expect(asked()).toEqual([1, 0, 0])

  await hub(page).getByRole('heading', { name: '口碑高手' }).click()
  await expect(segment(page, '高手')).toHaveAttribute('aria-selected', 'true')
  await expect(
    hub(page)
      .getByText(/近30日每10人有\d人复购/)
      .last(),
  ).toBeVisible()
  await page.getByRole('button', { name: '首页', exact: true }).click()
  await toTips(page)
  // Leaving by the bottom bar and coming back has loaded nothing. Only the tap that follows, made
  // while the hub is already open, raises the count for the list in view from 1 to 2.
  expect(asked()).toEqual([1, 0, 1])
  await toTips(page)
  await expect.poll(asked).toEqual([1, 0, 2])
})

test('A list of tips goes on after a page that failed, and shows only what is asked for', async ({
  page,
  standin,
}) => {
  const PATH = '/czhd/confidence/getlist'
  await page.goto('/')
  await toTips(page)
  await hub(page).getByRole('button', { name: '查看全部' }).click()
  const list = page.locator('#darize_dirovudetailbelive')
  const cards = list.locator('article')
  await expect(cards).toHaveCount(10)

  // Only the next call fails. It is set after the first ten cards have come, so it hits page 2.
  standin.disturb(PATH, fail(), 1)
  await cards.last().scrollIntoViewIfNeeded()
  await list.getByRole('button', { name: '加载失败，点击重试' }).click()
  await expect(cards).toHaveCount(20)
  // Page 2 is asked for twice, as a failed page must not advance the counter. Otherwise ten tips
  // would be skipped.
  expect(standin.callsOf(PATH).map(({ params }) => params.page)).toEqual(['1', '2', '2'])

  // What was asked for first comes last, and isn't wanted any more.
  const answer = standin.hold(PATH)
  const asking = page.waitForRequest(address => address.url().includes(PATH))
  await list.getByRole('button', { name: '只看选单' }).click()
  await list.getByRole('button', { name: '只看笔记' }).click()
  await expect(cards.first()).toContainText(' vs ')
  answer()
  // Waits for the outdated answer to arrive. Checked sooner, the absence of its cards would prove
  // nothing.
  await (await asking).response()
  await expect(list.getByText('预期回报')).toHaveCount(0)

  await back(page)
  await expect(list).toHaveCount(0)
  // Still the one request from the start: closing the list doesn't load the hub again.
  expect(standin.callsOf('/czhd/home/index')).toHaveLength(1)
})

test('A paid article opens after payment and is marked as bought, until its reader logs out', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  await page.goto('/')
  await toTips(page)
  await segment(page, '绝招').click()
  // A locator is looked up anew at each use, so the same one serves for the price, the bought mark
  // and the price after logging out.
  const article = hub(page).locator('article', { hasText: '大乐透后区只看两个指标' })
  await expect(article).toContainText('¥8.00')
  await article.getByText('大乐透后区').click()

  const post = page.locator('#circle_shareentitydetail')
  await post.getByRole('button', { name: /¥8.00 阅读全文/ }).click()
  await page.getByRole('button', { name: /账户余额/ }).click()
  await page.getByPlaceholder('输入支付密码后确认支付').fill(dealPasswordOf(standin.world, user))
  await page.getByRole('button', { name: '确认支付', exact: true }).click()
  await expect(post).toContainText('我的思路：从重号里留一个')
  await back(page)
  await expect(article).toContainText('已购')

  await segment(page, '已购').click()
  await expect(hub(page).locator('article')).toHaveCount(1)
  await page.getByRole('button', { name: '我的', exact: true }).click()
  await page.getByLabel('设置').click()
  await page.getByRole('button', { name: '退出登录' }).click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await back(page)
  await toTips(page)
  // The tab that was open exists only for a user with an account here, so the hub has to fall back
  // to the first one.
  await expect(segment(page, '推荐')).toHaveAttribute('aria-selected', 'true')
  await expect(article).toContainText('¥8.00')
  await expect(segment(page, '已购')).toHaveCount(0)
})
