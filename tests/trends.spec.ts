/*
 * Follows picks between the selection page, the trend chart and the ticket, and checks that they
 * agree wherever they are shown. The chart opens over the selection page, and much of the testing
 * is about what goes back and where each way back ends. Expected draws and rankings are taken from
 * the same `standin` world that feeds the page. Local `tap` presses buttons by exact name, one
 * after the other.
 */
import type { Locator, Page } from '@playwright/test'
import { ranked } from '../standin/trends/forecasters'
import { expect, openLottery, refuse, test } from './app'

// The offset is part of the time, so the world starts at the same moment whatever the time zone of
// the machine.
test.use({ world: { now: new Date('2026-12-22T22:45:00+08:00') } })

/**
 * Gives a ball its label: 3 becomes "03", and 12 stays "12".
 */
const two = (number: number) => String(number).padStart(2, '0')
const toNumbers = async (page: Page, name: string) => {
  await openLottery(page, name)
}
/** Taps balls or digits, such as "红球03". */
const tap = async (place: Page | Locator, ...names: readonly string[]) => {
  // Exact names matter: "走势图" is also part of "导入走势图", and a loose match would find both buttons.
  for (const name of names) await place.getByRole('button', { name, exact: true }).click()
}

test('The chart ends with the newest draw, and what is picked under it is picked for the ticket', async ({
  page,
  standin,
}) => {
  const [latest] = standin.world.draws.past('SSQ', 1)
  await toNumbers(page, '双色球')
  const numbers = page.locator('#home_ssqpage')
  // The pressed balls of the selection page, not of the chart, so it shows whether picks made on
  // the chart reach the page behind it.
  const chosen = numbers.locator('[aria-pressed="true"]')
  await tap(page, '红球03')
  await tap(page, '走势图')

  const chart = page.locator('#trend_killnummain')
  const newest = chart.locator('.draws b[style*="--y: 49"]')
  // The list fixes number and order of the red balls. Should there be no draw, it is empty and no
  // such balls may be there.
  await expect(newest).toHaveText(latest?.zones[0]?.map(two) ?? [])
  // The chart leaves out the first four characters of the period: "2026150" would be shown as
  // "150期".
  await expect(chart.getByText(`${latest?.no.slice(4)}期`)).toBeInViewport()

  // With the 03 picked before the chart was opened, these six make seven red balls.
  await tap(page, '红球01', '红球02', '红球04', '红球05', '红球06', '红球07')
  await tap(page, '下一步')
  await expect(page.getByText('蓝球选择不能少于1个')).toBeVisible()
  await chart.getByRole('tab', { name: '蓝球走势' }).click()
  await expect(newest.last()).toHaveText(two(latest?.zones[1]?.[0] ?? 0))
  await tap(page, '蓝球01', '蓝球02')
  // Seven red balls hold 7 choices of six, times 2 blue balls makes 14 bets, and at 2 yuan each
  // that is 28.
  await expect(chart).toContainText('7红球2蓝球，共28元')
  await expect(chosen).toHaveCount(9)

  await tap(page, '下一步')
  const ticket = page.locator('#ssq_confirmpage')
  await expect(ticket.locator('.ball')).toHaveCount(9)

  // A line that is changed by way of the chart stays one line.
  await ticket.getByRole('listitem').getByRole('button').last().click()
  await tap(numbers, '走势图')
  await tap(chart, '红球08', '下一步')
  // The nine balls from before and the 08. A second list item would mean that the changed line had
  // been added and not replaced.
  await expect(ticket.locator('.ball')).toHaveCount(10)
  await expect(ticket.getByRole('listitem')).toHaveCount(1)
  await ticket.getByLabel('返回').click()
  // Its picks went into the ticket, so the chart starts empty when the user returns to it, and so
  // does the selection page.
  await expect(chart).toContainText('至少选6红球1蓝球')
  await expect(chosen).toHaveCount(0)
  await chart.getByLabel('返回').click()
  await expect(numbers.getByText('智能推荐')).toBeVisible()
})

test('A ticket whose chart has been closed leads back to its selection page', async ({ page }) => {
  await toNumbers(page, '双色球')
  const back = (from: string) => page.locator(from).getByLabel('返回').click()
  await tap(page, '下一步', '走势图')
  await page.locator('#trend_killnummain').getByRole('button', { name: '下一步' }).click()
  await tap(page, '手选添加', '走势图')
  // Closes chart, selection page and ticket, from the top down. The ticket was made from the
  // chart, which is gone by now, so its back button has to lead to the selection page.
  await back('#trend_killnummain')
  await back('#home_ssqpage')
  await back('#ssq_confirmpage')
  await expect(page.locator('#home_ssqpage').getByText('智能推荐')).toBeVisible()
})

test('Digits come back from the chart if that is what it was opened for', async ({ page, standin }) => {
  standin.disturb('mc.data.chart.GetTrend', refuse(5, '系统繁忙'), 1)
  await page.goto('/#p7')
  const numbers = page.locator('#home_p7page')
  const chart = page.locator('#trend_trendchart')
  const chosen = numbers.locator('[aria-pressed="true"]')
  await tap(page, '前一1')
  await tap(page, '走势图')
  // The first request for the chart was refused. The message itself is the button that loads it
  // again.
  await page.getByRole('button', { name: '系统繁忙' }).click()
  // The selection page behind it has the same digits.
  await tap(chart, '后区12')
  await chart.getByLabel('返回').click()
  // Opened by "走势图" and left by the back button, the chart gives nothing back: the 12 tapped there
  // is dropped.
  await expect(chosen).toHaveText(['1'])

  await tap(page, '导入走势图')
  await tap(chart, '后区12', '后区3')
  // Listed by place on the page and not in the order of the taps, hence 3 before 12.
  await expect(chart.locator('[aria-pressed="true"]')).toHaveText(['1', '3', '12'])
  await tap(page, '下一步')
  await expect(page.getByText('每位至少选1个球')).toBeVisible()
  await chart.getByLabel('返回').click()
  // Opened by "导入走势图", the same back button does hand the digits over, even though they don't make
  // a full bet yet.
  await expect(chosen).toHaveText(['1', '3', '12'])
})

test('Between the chart, the experts and their records there is one way back', async ({ page }) => {
  await toNumbers(page, '大乐透')
  await tap(page, '菜单', '后区杀号')
  const turn = async (from: string, to: string) => {
    // Pages underneath may have a tab of the same name, so only the visible one is taken. It opens
    // the menu from which `to` is picked.
    await page.getByRole('tab', { name: from }).locator('visible=true').click()
    await tap(page, to)
  }
  await turn('后区杀1', '走势图')
  await turn('大乐透走势图', '前区杀2')
  await tap(page, '专家榜')
  const experts = page.locator('#trend_killnum')
  await experts.getByRole('listitem').first().click()
  const record = page.locator('#trend_killnumtrendchart')
  await expect(record).toContainText('最大连续全中')
  await record.getByLabel('返回').click()
  await expect(experts.getByRole('listitem').first()).toBeVisible()
  await experts.getByLabel('返回').click()
  // One step back from the experts reaches the selection page, so the charts visited before must
  // not have piled up.
  await expect(page.locator('#home_superlottopage').getByText('智能推荐')).toBeVisible()
})

test('Recommended lines go into the ticket; forecasters are ranked by what the user asks for', async ({
  page,
  standin,
}) => {
  await toNumbers(page, '双色球')
  await tap(page, '红球03', '智能推荐')
  // A look at them costs nothing.
  await page.locator('#ssq_intelligentrecommend').getByLabel('返回').click()
  // Looking at the recommendations and going back leaves the user's own pick as it was.
  await expect(page.getByRole('button', { pressed: true })).toHaveText('03')
  await tap(page, '智能推荐')
  await page.getByRole('tab', { name: '杀号推荐' }).click()
  await expect(page.getByRole('listitem')).toHaveCount(5)
  await tap(page, '导入号码篮投注')
  const ticket = page.locator('#ssq_confirmpage')
  await expect(ticket.getByRole('listitem')).toHaveCount(5)
  await ticket.getByLabel('返回').click()

  await page.getByRole('tab', { name: '预测' }).click()
  await expect(page.getByRole('columnheader', { name: '近10期中奖' })).toBeVisible()
  const rank = async () => {
    await tap(page, '中奖排名')
    await page.getByRole('menuitemradio', { name: '红20码排名' }).click()
  }
  standin.disturb('/user/news/replay', refuse(5, '系统繁忙'), 1)
  await rank()
  // The refused ranking keeps the old column. The same choice made again then gets through, so the
  // failure must not be taken for the current ranking.
  await expect(page.getByRole('columnheader', { name: '近10期中奖' })).toBeVisible()
  await rank()
  await expect(page.getByRole('columnheader', { name: '中4红期数' })).toBeVisible()
  const [best] = ranked('SSQ', 'hong20', standin.world)
  const row = page.getByRole('row').filter({ hasText: best?.expert.name })
  await expect(row.getByRole('cell', { name: best?.record })).toBeVisible()

  // Only rows with a button for a forecast have an article. In them the first button is the author
  // and the last one the article.
  const written = page.getByRole('row').filter({ has: page.getByRole('button', { name: /期预测/ }) })
  const author = await written.first().getByRole('button').first().textContent()
  await written.first().getByRole('button').last().click()
  const article = page.locator('.screen').filter({ has: page.getByRole('heading', { name: /^双色球第/ }) })
  await expect(article.getByText(author ?? '', { exact: true }).first()).toBeVisible()
})

test('Bankers are lost to a chart only if the user agrees', async ({ page }) => {
  await toNumbers(page, '双色球')
  const numbers = page.locator('#home_ssqpage')
  const chart = page.locator('#trend_killnummain')
  await numbers.getByRole('tab', { name: '双色球' }).click()
  await tap(page, '定胆投注', '红球03', '红球03', '红球05', '走势图')
  await tap(chart, '红球01')
  await tap(page, '取消')
  // Two taps on 03 made it a banker, and one on 05 a plain pick. Refusing the question has to
  // leave the banker in place.
  await expect(numbers.locator('.banker')).toHaveText('03')
  await tap(chart, '红球01')
  await tap(page, '继续选号')
  await tap(chart, '红球02')
  // The banker 03 is gone, the plain 05 stays, and 01 is picked by the tap that raised the
  // question. For 02 nothing is asked any more.
  await expect(numbers.locator('[aria-pressed="true"]')).toHaveText(['01', '02', '05'])
})
