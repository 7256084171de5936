/*
 * Buys the tools behind 投注决策 and checks what they show before and after, together with the calls
 * that `standin` received. `openTools` has to come first, as `openProduct` picks a card on that
 * page, and `pay` expects the page of payment to be in front. Answers are held back or failed on
 * the way, so that the product has to find out for itself what has been bought. All of it runs at
 * one fixed time of the world.
 */
import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { saleOf } from '../standin/products'
import { dealPasswordOf } from '../standin/settings'
import { asUser, expect, fail, tap, test } from './app'

/** A day with long streaks. */
test.use({ world: { now: new Date('2026-12-22T22:50:00+08:00') } })

async function openTools(page: Page) {
  await page.goto('/')
  await page.getByText('投注决策', { exact: true }).click()
}
async function openProduct(page: Page, name: string) {
  await page.locator('#goods_goodstouzhujuece article').filter({ hasText: name }).first().click()
  // The id of the page comes from the name in small letters: Quorline gives #goods_goodsquorline.
  return page.locator(`#goods_goods${name.toLowerCase()}`)
}
async function pay(page: Page, { world }: Standin, user: Parameters<typeof dealPasswordOf>[1]) {
  await page.getByRole('button', { name: /账户余额/ }).click()
  await page.getByPlaceholder('输入支付密码后确认支付').fill(dealPasswordOf(world, user))
  await tap(page, '确认支付')
}

test('A product shows what must be paid once it is bought, and keeps matches then', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  await openTools(page)
  const product = await openProduct(page, 'Quorline')
  await product.getByRole('tab', { name: '反弹精选' }).click()
  const first = product.locator('.match').first()
  await expect(first).toContainText('付费可见')
  await expect(first).not.toContainText('%')
  await first.getByRole('button', { name: '收藏' }).click()
  await expect(page.getByText('该功能付费后可用')).toBeVisible()
  // The page turns him down by itself, without asking the servers.
  expect(standin.callsOf('/jingcai/common/preserve')).toEqual([])

  await product.getByRole('button', { name: '28元/月' }).click()
  await expect(page.getByText('Quorline包月付费')).toBeVisible()
  // He doesn't wait for the answer.
  const answer = standin.hold('/trade/order/fee/')
  await pay(page, standin, user)
  await tap(page, '关闭')
  await page.locator('#account_circlefeepay').getByRole('button', { name: '返回' }).click()
  // The answer is let go only now that he has left the payment, and the product must still open.
  answer()
  await expect(first).toContainText('%')
  await expect(product.getByText('付费可见')).toHaveCount(0)
  await expect(product.getByRole('button', { name: '28元/月' })).toHaveCount(0)

  // Matches in another order than the one that is named would mislead.
  standin.disturb('/jingcai/rebound/getlist', fail(), 1)
  await product.getByRole('button', { name: '反弹概率' }).click()
  await product.getByText('反弹概率降序').click()
  // The old matches are taken away when the new order fails to load, and come back with the retry.
  await expect(product.locator('.match')).toHaveCount(0)
  await product.getByText(/点击重试/).click()

  await first.getByRole('button', { name: '收藏' }).click()
  await product.getByRole('tab', { name: /收藏比赛 ?1/ }).click()
  await product.getByRole('button', { name: '取消收藏' }).click()
  await expect(product.getByText(/页面点击/)).toBeVisible()

  await product.getByRole('button', { name: '返回' }).click()
  await page.getByRole('tab', { name: '我已购买' }).click()
  await expect(page.locator('#goods_goodstouzhujuece article').filter({ hasText: '到期' })).toContainText(
    'Quorline',
  )
})

test('What may have been paid for a month is looked for, and not paid for a quarter unasked', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  await openTools(page)
  const product = await openProduct(page, 'Quorline')
  await product.getByRole('button', { name: '28元/月' }).click()
  standin.disturb('/trade/order/fee/', fail(), 1)
  await pay(page, standin, user)
  await tap(page, '关闭')
  // One asking so far, from before the payment. Going back must cause the second, since the failed
  // answer leaves open whether he has paid.
  expect(standin.callsOf('/jingcai/common/isbuy')).toHaveLength(1)
  await page.locator('#account_circlefeepay').getByRole('button', { name: '返回' }).click()
  await expect.poll(() => standin.callsOf('/jingcai/common/isbuy').length).toBe(2)

  await product.getByRole('button', { name: '70元/季' }).click()
  await page.getByRole('button', { name: /账户余额/ }).click()
  await expect(page.getByText(/可能重复扣款/)).toBeVisible()
  await tap(page, '取消')
  // The failed order is the one that counts here; cancelling the warning must not have sent
  // another.
  expect(standin.callsOf('/trade/order/fee/')).toHaveLength(1)

  await page.getByRole('button', { name: /账户余额/ }).click()
  await tap(page, '确定')
  await page.getByPlaceholder('输入支付密码后确认支付').fill(dealPasswordOf(standin.world, user))
  await tap(page, '确认支付')
  // Index 1 is the second order. It must carry the 70 of the quarter, and not repeat the 28 of the
  // month.
  await expect
    .poll(() => standin.callsOf('/trade/order/fee/').at(1)?.params)
    .toMatchObject({ id: '3', money: '70' })
})

test('A discount that ends while the page is open gives way to the usual price', async ({
  page,
  standin,
}) => {
  await openTools(page)
  await expect(page.locator('#goods_goodstouzhujuece article').first()).toBeVisible()
  // Counted from the moment the list is there, so that loading it takes nothing from the five
  // seconds.
  saleOf(standin.world).ends = new Date(standin.world.now.getTime() + 5000)
  standin.disturb('/jingcai/common/paycount', fail(), 1)
  const product = await openProduct(page, 'Mervane')
  await tap(page, '重试')
  // The countdown has to be seen before it runs out; the usual price below is then waited for.
  await expect(product.getByText('活动结束剩余')).toBeVisible()
  await expect(product.getByRole('button', { name: '5折 立即购买' })).toBeVisible()
  await expect(product.getByRole('button', { name: '28元/月' })).toBeVisible()
  await expect(product.getByText('活动结束剩余')).toHaveCount(0)
  // The failed asking and its retry are two. The third is for the price after the sale, and a page
  // that kept on asking would exceed it.
  expect(standin.callsOf('/jingcai/common/paycount')).toHaveLength(3)
})
