/*
 * Follows the results from the hall to a single draw, its history, the calculator of winnings and
 * the days of matches. Each group sets the world's clock, either after the draws or shortly before
 * one, and the expected numbers are read from that same world. Pages stay apart by their titles
 * through `screen`, whose locators are looked up anew at each use and so still hold after going
 * back. Recorded calls show what was loaded, and how often.
 */
import type { Page } from '@playwright/test'
import { expect, refuse, tap, test } from './app'

/** The page in front, by its title. */
const screen = (page: Page, title: string) =>
  page.locator('.screen').filter({ has: page.getByRole('heading', { name: title, exact: true }) })
const toHall = async (page: Page) => {
  await page.goto('/')
  await page.getByText('开奖大厅').click()
  return screen(page, '开奖大厅')
}

test.describe('After the evening’s draws', () => {
  test.use({ world: { now: new Date('2026-12-22T22:45:00+08:00') } })

  test('From the hall to a draw, to one before it, and back step by step', async ({ page, standin }) => {
    const [latest, earlier] = standin.world.draws.past('SSQ', 2)
    const hall = await toHall(page)
    await hall.getByText('双色球').click()
    const detail = screen(page, '双色球开奖详情')
    // The zones become one row of two-digit texts, 7 as "07". A list given to `toHaveText` fixes
    // both the number of balls and their order.
    const numbers = latest?.zones.flat().map(number => String(number).padStart(2, '0')) ?? []
    await expect(detail.locator('.ball')).toHaveText(numbers)
    await expect(detail.getByRole('row', { name: /^一等奖/ })).toContainText(
      `${latest?.first.money.toLocaleString('en-US')}元`,
    )

    await detail.getByRole('button', { name: '其他期次' }).click()
    const history = screen(page, '双色球历史开奖')
    await history.getByText(`${earlier?.no}期`).click()
    // Both draws have the same title, so only the number of the draw tells which one `detail`
    // shows.
    await expect(detail.getByText(`${earlier?.no}期`)).toBeVisible()

    // Nothing is loaded for the page that is out of sight.
    const ads = () =>
      standin.callsOf('/ad/game/show/').filter(({ params }) => params.position === 'price').length
    // One for each of the two draws that were opened.
    await expect.poll(ads).toBe(2)
    await detail.getByLabel('返回').click()
    await expect(history.getByText(`${earlier?.no}期`)).toBeVisible()
    // Not polled, as the number is to stay what it was: going back shows the history without
    // loading anything for the draw beneath.
    expect(ads()).toBe(2)
    await history.getByLabel('返回').click()
    await expect(detail.getByText(`${latest?.no}期`)).toBeVisible()
    await detail.getByLabel('返回').click()
    await expect(hall.getByText('双色球')).toBeVisible()
    await hall.getByLabel('返回').click()
    await expect(page.getByText('全彩种选号')).toBeVisible()
  })

  test('The calculator tells what a ticket won', async ({ page, standin }) => {
    const [draw] = standin.world.draws.past('SSQ', 1)
    const [reds = [], blues = []] = draw?.zones ?? []
    // Five of the drawn reds and two others, the drawn blue and another.
    const others = (drawn: readonly number[], count: number) =>
      Array.from({ length: 16 }, (_, at) => at + 1)
        .filter(number => !drawn.includes(number))
        .slice(0, count)
    // Sorting as text is right only because each number has been padded: otherwise "10" would come
    // before "9".
    const two = (numbers: readonly number[]) =>
      numbers.map(number => String(number).padStart(2, '0')).toSorted()
    // Seven reds hold seven choices of six, and with either of two blues that makes 14 bets. The
    // keys are also the beginning of the buttons' names, as in 红球07.
    const picked = {
      红球: two([...reds.slice(0, 5), ...others(reds, 2)]),
      蓝球: two([...blues, ...others(blues, 1)]),
    }

    await page.goto(`/#lotteryresultlist/SSQ/${draw?.no}/1`)
    await page.getByText('奖金计算').click()
    const calculator = screen(page, '双色球奖金计算')
    await calculator.getByRole('button', { name: '计算奖金' }).click()
    await expect(page.getByText('红球选择不能少于6个')).toBeVisible()
    for (const [zone, numbers] of Object.entries(picked))
      for (const number of numbers) await calculator.getByRole('button', { name: zone + number }).click()
    await calculator.getByRole('button', { name: '1 倍' }).click()
    const keypad = page.getByRole('dialog')
    await keypad.getByRole('button', { name: '3', exact: true }).click()
    await expect(keypad).toContainText('共 14 注')
    // 14 bets at 2元 each, three times over.
    await expect(keypad).toContainText('金额 84元')
    // Of the seven ways to leave out a red, two drop a wrong one and keep five right, and five
    // drop a right one and keep four. Half of the bets have the right blue. One round wins 6000 +
    // 1000 + 400 + 50 = 7450, and three win 22,350.
    await keypad.getByRole('button', { name: '计算奖金' }).click()

    // 2 × 3000 for 5+1, 5 × 200 for 4+1, 2 × 200 for 5+0, 5 × 10 for 4+0, three times.
    await expect(page.getByRole('heading', { name: '恭喜，中奖 22,350元' })).toBeVisible()
    const [call] = standin.callsOf('mc.data.prizenotice.GetPrize')
    // `String` joins the numbers of a zone with commas, and a bar stands between the zones, reds
    // first: "01,02,…|05,09". The order of the keys in `picked` matters for this.
    const NumList = Object.values(picked).map(String).join('|')
    expect(call?.params).toMatchObject({ LotteryNo: draw?.no, NumList, WagerType: 'P', Multi: '3' })

    await page.getByRole('button', { name: '我知道了' }).click()
    await expect(calculator).toContainText('共 14 注')
  })

  test('A refused day of matches can be asked for again, and be changed for another', async ({
    page,
    standin,
  }) => {
    const { matches } = standin.world
    const [last, before] = [matches.day(-1), matches.day(-2)]
    standin.disturb('mc.data.schedule.getQuelraSchedule', refuse(5, '系统繁忙'), 1)
    await page.goto(`/#lotteryresultlist/SportteryNWDL/${last}/1`)
    await page.getByRole('button', { name: '点击重试' }).click()
    const first = page.locator('.teams').first()
    await expect(first).toContainText(matches.on(last)[0]?.home.name ?? '')

    const choose = async () => {
      await page.getByRole('button', { name: '其他期次' }).click()
      // Runs before each choice, so the second call also proves that the refused change has left
      // the old day chosen.
      await expect(page.locator('.chosen')).toContainText(last.slice(5))
      await page.getByRole('button', { name: `${before.slice(5)} 结束` }).click()
    }
    standin.disturb('mc.data.schedule.getQuelraSchedule', refuse(5, '系统繁忙'), 1)
    await choose()
    await expect(page.getByText('系统繁忙')).toBeVisible()
    await tap(page, '确定')
    await choose()
    await expect(first).toContainText(matches.on(before)[0]?.home.name ?? '')
    const calls = standin.callsOf('mc.data.schedule.getQuelraSchedule')
    // Each day is asked for twice, once refused and once answered. The address names
    // SportteryNWDL, but the request goes out for SportterySoccerMix.
    expect(calls.map(({ params }) => `${params.LotteryType} ${params.LotteryNo}`)).toEqual(
      [last, last, before, before].map(day => `SportterySoccerMix ${day}`),
    )
  })
})

test.describe('Between the end of the sale and the draw', () => {
  test.use({ world: { now: new Date('2026-12-22T20:45:00+08:00') } })

  test('The hall counts down, and shows the numbers once they are drawn', async ({ page, standin }) => {
    const hall = await toHall(page)
    const draw = hall.locator('.card', { hasText: '双色球' })
    // From 20:45 to the draw at 21:30 are 45 minutes, and a few seconds of them are gone by the
    // time the hall is read.
    await expect(draw).toContainText(/等待官方开奖 预计 00:44:\d\d 后开奖/)
    await draw.getByText('等待官方开奖').click()
    await page.getByRole('button', { name: '近期开奖时间' }).click()
    await expect(page.getByRole('dialog').getByText('21:30')).toHaveCount(7)
    await page.getByRole('button', { name: '关闭', exact: true }).click()

    // Moves the world past the draw while the hall is still covered by the draw's page.
    standin.world.now = new Date('2026-12-22T21:35:00+08:00')
    await screen(page, '双色球开奖详情').getByLabel('返回').click()
    // Acts as if the app had come back to the front, which is when the hall has to look for news.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
    await expect(draw.locator('.ball')).toHaveCount(7)
    // Opened afresh, the hall must show the numbers as well, and not only after the event above.
    await hall.getByLabel('返回').click()
    await page.getByText('开奖大厅').click()
    await expect(draw.locator('.ball')).toHaveCount(7)
  })
})
