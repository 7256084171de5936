import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { dealPasswordOf } from '../standin/settings'
import { standing } from '../standin/world/matches'
import type { User } from '../standin/world/users'
import { asUser, expect, fail, lost, tap, test } from './app'

// The offset fixes the instant whatever zone the machine is in. Matches are still to begin at this
// time of that day, which `openOdds` relies on.
test.use({ world: { now: new Date('2026-12-22T20:10:00+08:00') } })

const shown = (page: Page) => page.locator('#match_soccermatchinfo')
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

/** A match that hasn't begun, on one of its tabs. */
async function openOdds(page: Page, { world }: Standin, tab: '盘' | '赔') {
  // Phases are reckoned against the world's clock, not the machine's. If another `now` left no
  // match to come, the error below would tell so instead of a page that never shows up.
  const match = world.matches.on(world.matches.day()).find(it => standing(it, world.now).phase === 'before')
  if (!match) throw new Error('No match is to come')
  await page.goto(`/#match/${match.id}`)
  // Without `exact` a name matches as a part, and '盘' would also find '盘口'.
  await shown(page).getByRole('tab', { name: tab, exact: true }).click()
  return match
}

/**
 * Stops once the payment is sent and awaits no outcome, so it also serves where the answer is
 * lost. `payFromBalance` adds the wait for success.
 */
async function confirmPayment(page: Page, { world }: Standin, user: User) {
  await button(page, /账户余额/).click()
  await page.getByPlaceholder('输入支付密码后确认支付').fill(dealPasswordOf(world, user))
  await tap(page, '确认支付')
}
async function payFromBalance(page: Page, standin: Standin, user: User) {
  await confirmPayment(page, standin, user)
  // The message has to be seen before its absence means anything: `toBeHidden` passes as well for
  // what was never there. Waiting until it is gone keeps it out of the way of the next click.
  await expect(page.getByText(/^成功付费/)).toBeVisible()
  await expect(page.getByText(/^成功付费/)).toBeHidden()
}

test('Bookmakers are compared: sorted by a price, from one group, on one line', async ({ page, standin }) => {
  await openOdds(page, standin, '盘')
  // Heading rows hold column headers and no cells, so the filter leaves the bookmakers' rows.
  const rows = shown(page)
    .getByRole('row')
    .filter({ has: page.getByRole('cell') })
  // `parseFloat` reads the leading number and drops what follows it, so '0.95↑' would give 0.95.
  // `allTextContents` doesn't wait for rows, which is why their count is awaited before the first
  // reading.
  const prices = async () => (await rows.locator('td:nth-child(5)').allTextContents()).map(Number.parseFloat)
  await expect(rows).toHaveCount(12)
  const before = await prices()
  // Two columns or more carry this name, and the second is meant. The second click turns the order
  // to falling prices.
  const latest = shown(page).getByRole('button', { name: '主水' }).nth(1)
  await latest.click()
  await latest.click()
  // `toSorted` copies, so `before` keeps the order of arrival for the comparison after the sorting
  // is cancelled. Prices 0.9, 1.02, 0.88 would be expected as 1.02, 0.9, 0.88.
  expect(await prices()).toEqual(before.toSorted((a, b) => b - a))
  await tap(page, '取消排序')
  expect(await prices()).toEqual(before)

  await button(page, '百家公司').click()
  // The number in the item's name is the number of rows that must remain of the twelve.
  await page.getByRole('menuitemradio', { name: '主流公司 [4]' }).click()
  await expect(rows).toHaveCount(4)
  await tap(page, '大小球')
  await expect(shown(page).getByRole('columnheader', { name: '大球' }).first()).toBeVisible()
  // Reduces each request to its line and its group, in the order of arrival.
  const asked = () =>
    standin.callsOf('mc.data.ah.getAh').map(({ params }) => [params.betting_type_id, params.makerType])
  // The whole list is compared, so sorting must not have asked for anything. The last pair shows
  // that the chosen group outlives the change of line from '2' to '3'.
  await expect.poll(asked).toEqual([
    ['2', undefined],
    ['2', 'MainBooks'],
    ['3', 'MainBooks'],
  ])

  await tap(page, '盘口')
  await rows.first().click()
  await expect(page.locator('#match_matchindexdetail')).toBeVisible()
})

test('A product shows what it has found to those who have bought it, and only to them', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  const match = await openOdds(page, standin, '赔')
  // A locator is looked up anew at each use, so this one can prove the absence before the payment
  // and the presence after it.
  const finding = page.getByText('欧洲态度')
  await shown(page).getByRole('tab', { name: '星级测评' }).click()
  // Waiting for the price first gives the next line its worth: a count of zero would also pass on
  // a page that has not loaded yet.
  await expect(button(page, /¥12.00\/场/)).toBeVisible()
  await expect(finding).toHaveCount(0)

  await button(page, /¥12.00\/场/).click()
  await expect(page.getByText('Fendri单场内容付费')).toBeVisible()
  await payFromBalance(page, standin, user)
  await expect(finding).toBeVisible()
  // The latest order must name the match that `openOdds` chose. The amount goes out as '12',
  // though the button says 12.00, and further parameters are let through.
  expect(standin.callsOf('/trade/order/fee/').at(-1)?.params).toMatchObject({
    id: match.id,
    type: 'Fendri_Match',
    money: '12',
  })

  await button(page, '详情与讨论').click()
  const details = page.locator('#fendri_fnddetailmain')
  await expect(details.getByRole('tab', { selected: true })).toHaveText('欧赔解读')
  // Looked up within the details, so that the same words on the page left behind can't satisfy it.
  await expect(details.getByText('欧洲态度')).toBeVisible()
})

test('What has been paid for opens, though nobody has heard of it', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  await openOdds(page, standin, '赔')
  await shown(page).getByRole('tab', { name: '星级测评' }).click()
  await button(page, /¥12.00\/场/).click()
  // Set just before the payment and for one call. The order is carried out even so, since the
  // finding opens below without a second payment.
  standin.disturb('/trade/order/fee/', lost(), 1)
  // `payFromBalance` would wait in vain here, as no message of success comes.
  await confirmPayment(page, standin, user)
  await expect(page.getByText(/未获取到支付成功状态/)).toBeVisible()
  await tap(page, '关闭')
  // Leaving the payment page must be enough for the finding to appear.
  await page.locator('#account_circlefeepay').getByRole('button', { name: '返回' }).click()
  await expect(page.getByText('欧洲态度')).toBeVisible()
})

test('Bookmakers and a product that could not be reached are asked for again', async ({ page, standin }) => {
  // Both are set before the match is opened, or its first requests would already have been
  // answered. Each fails once, so whatever asks again gets its answer.
  standin.disturb('mc.data.odds.GetMyBooks', fail(), 1)
  standin.disturb('mc.data.korrin.ispay', fail(), 1)
  await openOdds(page, standin, '盘')
  // Without the groups the button reads '全部公司', where the first test finds '百家公司'. That the menu
  // offers '百家公司' after all shows that they were asked for again.
  await button(page, '全部公司').click()
  await page.getByRole('menuitemradio', { name: '百家公司' }).click()
  await button(page, '详情与讨论').click()
  await tap(page, '加载失败，点击重试')
  await expect(page.getByText('四大盘口分析模块')).toBeVisible()
})

test('Who buys a product by the month looks for its warnings and keeps matches', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  await page.goto('/')
  await page.getByText('投注决策').click()
  await page
    .getByText(/^欧洲赔率预警/)
    .filter({ visible: true })
    .click()
  const home = page.locator('#fendri_fndmain')
  // Two failures are needed: opening the tab uses up the first, the click on '历史复盘' the second,
  // which brings the message. The click after that gets the days.
  standin.disturb('/jingcai/common/getHistoryNo/', fail(), 2)
  await home.getByRole('tab', { name: '预警选场' }).click()
  // Past days that didn't come are asked for by whoever wants to see them.
  await home.getByRole('button', { name: '历史复盘' }).click()
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible()
  await home.getByRole('button', { name: '历史复盘' }).click()
  await home.getByRole('menuitemradio').first().click()
  const matches = home.getByRole('tabpanel').nth(1).getByRole('article')
  const kind = home.getByRole('button', { name: /^赔异动/ })
  await kind.click()
  await expect(page.getByText('该功能付费后可用')).toBeVisible()
  // The filter that was refused must not look switched on.
  await expect(kind).toHaveAttribute('aria-pressed', 'false')

  // Enough for the lowered price only.
  user.balance = 60
  // '8折' is four fifths of the price: 54.40 is 0.8 × 68. A balance of 60 lies between the two, so
  // a check against the full price would report too little money.
  await home.getByRole('button', { name: '8折 立即购买' }).click()
  await expect(page.getByText('活动价54.40元，以实际扣款为准')).toBeVisible()
  await expect(page.getByText('余额不足')).toHaveCount(0)
  await payFromBalance(page, standin, user)
  await expect(home.getByText('立即购买')).toHaveCount(0)
  await expect(matches.first()).toBeVisible()
  // `count` reads once without waiting, so the first match is awaited before it. The number is
  // kept to show that the filter, now paid for, leaves fewer.
  const all = await matches.count()
  await kind.click()
  await expect.poll(() => matches.count()).toBeLessThan(all)

  const star = matches.first().getByRole('button', { name: '收藏' })
  // The first attempt fails and must leave the star unpressed. The second gets through, and the
  // tab counts one match.
  standin.disturb('/soccer/fendri/preserve/', fail(), 1)
  await star.click()
  await expect(star).toHaveAttribute('aria-pressed', 'false')
  await star.click()
  const kept = home.getByRole('tab', { name: '收藏比赛' })
  await expect(kept).toContainText('1')
  await kept.click()
  // Unstarring the one match kept, from within the list of kept ones, empties that list and brings
  // its hint back.
  await home.getByRole('tabpanel').nth(2).getByRole('button', { name: '收藏' }).click()
  await expect(page.getByText(/可收藏比赛/)).toBeVisible()
  await expect(kept).not.toContainText('1')
})
