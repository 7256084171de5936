import { asUser, expect, openLottery, refuse, tap, test } from './app'

/** Early in a betting day. In Los Angeles it is still the day before, and so it is by a clock that is slow. */
const now = new Date('2026-12-22T13:00:00+08:00')
test.use({ world: { now }, timezoneId: 'America/Los_Angeles' })
test.beforeEach(({ page }) => page.clock.install({ time: now.getTime() - 5 * 3_600_000 }))

test('On a phone abroad whose clock is slow, sales, tickets and records go by the time in China', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  // He is there before the app knows how wrong his clock is.
  standin.disturb('mc.sys.common.gettime', refuse(1, ''), 1)
  const asked = page.waitForResponse(/gettime/)
  await page.goto('/')
  await asked
  await page.getByText('竞彩足球', { exact: true }).first().click()
  const matches = page.locator('#home_sportterywdlpage article')
  for (const at of [0, 1]) await matches.nth(at).locator('[aria-pressed]').first().click()
  await tap(page, '保存')
  const ticket = page.locator('#MyBet_projectdetails')
  await ticket.getByRole('button', { name: '返回' }).click()
  expect(standin.callsOf('mc.trade.lottery.sportprocess')[0]?.params.LotteryNo).toBe('2026-12-22')

  await page.getByText('双色球', { exact: true }).first().click()
  await expect(page.getByText('距截止')).toContainText('06:59:')
  await tap(page, '返回')

  await page.locator('#app_tabbar').getByText('我的').click()
  await page.getByText('保存记录', { exact: true }).click()
  await expect
    .poll(() => standin.callsOf('/ruvo/account/betlist/')[0]?.params)
    .toMatchObject({ start: '2026-12-15', end: '2026-12-22' })

  // He sets the clock right while the app is open.
  await tap(page, '返回')
  await page.locator('#app_tabbar').getByText('首页').click()
  await page.getByText('双色球', { exact: true }).first().click()
  await page.clock.setSystemTime(now)
  await expect(page.getByText('距截止')).toContainText('01:59:')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(page.getByText('距截止')).toContainText('06:59:')
})

test('A list of bets that was left open for hours offers only what is on sale when the app is back', async ({
  page,
  standin,
  allowError,
}) => {
  allowError(/ERR_INTERNET_DISCONNECTED/)
  await openLottery(page, '竞彩足球')
  const first = page.locator('#home_sportterywdlpage article').first()
  const before = await first.innerText()
  standin.world.now = new Date('2026-12-22T23:30:00+08:00')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(first).not.toHaveText(before, { useInnerText: true })

  // In the morning it is in front before the phone has a line.
  const atNight = await first.innerText()
  await page.context().setOffline(true)
  standin.world.now = new Date('2026-12-23T10:00:00+08:00')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.context().setOffline(false)
  await expect(first).not.toHaveText(atNight, { useInnerText: true })

  // Later on he is in the midst of it: when the line comes and goes, only the time is asked for, and the list stays.
  const times = () => standin.callsOf('mc.sys.common.gettime').length
  await expect(async () => {
    const before = times()
    await page.context().setOffline(true)
    const asked = page.waitForResponse(/gettime/)
    await page.context().setOffline(false)
    await asked
    expect(times()).toBe(before + 1)
  }).toPass()
})
