import type { Locator, Page } from '@playwright/test'
import { asUser, common, expect, openLottery, test } from './app'
import { logInBySms } from './logIn'

/** Early in a betting day, with all of its matches on sale. */
const now = new Date('2026-12-22T13:00:00+08:00')
// This sets the time of the servers and the next line that of the page. They have to be the same,
// or the two would disagree about which matches are still on sale.
test.use({ world: { now } })
test.beforeEach(({ page }) => page.clock.install({ time: now }))

const ticket = (page: Page) => page.locator('#MyBet_projectdetails')

async function openFromHome(page: Page, lottery: string, pageId: string) {
  await openLottery(page, lottery)
  // Waiting for the first match matters to callers, who go on to address rows by their position.
  const bets = page.locator(pageId)
  await expect(bets.locator('article').first()).toBeVisible()
  return bets
}
const type = async (keypad: Locator, keys: string) => {
  // Keys are tapped one character at a time, so '200' becomes 2, 0, 0 and then the confirming
  // button.
  for (const key of keys) await keypad.getByRole('button', { name: key, exact: true }).click()
  await keypad.getByRole('button', { name: '确认' }).click()
}

test('A basketball ticket with a margin and a banker is saved as it was picked', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const bets = await openFromHome(page, '竞彩篮球', '#home_sportterybasketmixpage')
  // These are taken in the order of the rows on the page, since the expected request pairs `first`
  // with row 0, `second` with row 1 and `third` with row 2.
  const [first, second, third] = standin.world.matches.basketballOnSale(1)
  const rows = bets.locator('article')
  await rows.nth(0).getByRole('button', { name: /^客胜/ }).click()
  await rows.nth(1).getByRole('button', { name: /^大分/ }).click()
  await rows.nth(2).getByRole('button', { name: '+玩法' }).click()
  const options = page.locator('#home_basketmixoptions')
  // Makes sure that the options belong to the third match before one of them is tapped.
  await expect(options).toContainText(third?.home.name ?? '')
  await options.getByRole('button', { name: /^26\+/ }).last().click()
  await options.getByRole('button', { name: '确定' }).click()

  await bets.getByRole('button', { name: '过关方式' }).click()
  const sheet = bets.getByRole('dialog')
  // Only 2串1 is tapped, yet the request has `2_1,3_1`: 3串1 was already chosen for three matches.
  await sheet.getByRole('button', { name: '2串1' }).click()
  await sheet.getByText('已选3场(可设胆)').click()
  await sheet.getByRole('button', { name: '胆' }).first().click()
  // With the first match as banker, 2串1 gives two bets (first with second, first with third) and
  // 3串1 gives one. Three bets at 2 yuan make the `ProjectMoney` of 6; without the banker there
  // would be four bets.
  await expect(sheet).toContainText('3场3注')
  await sheet.getByRole('button', { name: '保存' }).click()

  await expect(ticket(page)).toContainText(first?.home.name ?? '')
  const orders = [first, second, third].map(match => match?.order)
  // Comparing the whole list also proves that there was one request and that it carried no further
  // parameters.
  expect(standin.callsOf('mc.trade.lottery.sportprocess').map(call => call.params)).toEqual([
    {
      ...common,
      LotteryType: 'SportteryBasketMix',
      LotteryNo: '2026-12-22',
      PassType: '2_1,3_1',
      WagerType: 'Combin',
      MultiNum: '1',
      Multiple: '1',
      Matches: `${orders[0]}:30;${orders[1]}:43;${orders[2]}:06`,
      MatchOrderStr: orders.join(','),
      AbsMatchOrder: '',
      AbsOrder: orders[0],
      MinHit: '1',
      MaxHit: '1',
      Open: 'no',
      Share: '0',
      Assure: '0',
      Manner: '1',
      ProjectMoney: '6',
      fromprojectid: '',
      firstsource: 'web.quelra.example',
      channelid: '9',
      version: '3.1.4',
    },
  ])
})

test('The lines of an optimised football ticket cost what the user wants to spend', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const bets = await openFromHome(page, '竞彩足球', '#home_sportterywdlpage')
  const rows = bets.locator('article')
  // Two options in each of two matches give 2 × 2 = 4 lines, the number that `counts` must have
  // below.
  for (const [row, option] of [
    [0, 0],
    [0, 2],
    [1, 0],
    [1, 1],
  ] as const)
    await rows.nth(row).locator('.options button').nth(option).click()
  await bets.getByRole('button', { name: '奖金优化' }).click()

  const plans = page.locator('#sportterywdl_prizeconfirm')
  // At the amount the page starts with, two entries are marked as not supported. With 200 yuan the
  // marks must go.
  await expect(plans.getByText('不支持')).toHaveCount(2)
  await plans.getByRole('button', { name: '计划购买金额' }).click()
  await type(plans.getByRole('dialog'), '200')
  await expect(plans.getByText('不支持')).toHaveCount(0)
  await plans.getByRole('radio', { name: '博冷保本' }).click()
  await plans.getByRole('button', { name: '保存' }).click()
  await expect(ticket(page)).toContainText('200')

  const [call] = standin.callsOf('mc.trade.lottery.sportprocess')
  expect(call?.params).toMatchObject({
    LotteryType: 'SportterySoccerMix',
    LotteryTool: '2',
    Manner: '7,74',
    MultiNum: '1',
    Multiple: '1',
    ProjectMoney: '200',
  })
  // Each line ends in its number of bets, such as `|2_1#25`. A line of another form gives NaN,
  // which makes the sum below fail too.
  const counts = (call?.params.MatchesDetail ?? '')
    .split(',')
    .map(line => Number(/\|2_1#(\d+)$/.exec(line)?.[1]))
  expect(counts).toHaveLength(4)
  // 200 yuan at 2 yuan a bet are 100 bets, however the chosen plan spreads them over the four
  // lines.
  expect(counts.reduce((sum, bets) => sum + bets, 0)).toBe(100)
})

test('A guest guesses one match and finds his ticket after the log-in', async ({ page, standin }) => {
  const bets = await openFromHome(page, '猜一场', '#home_danguanpeipage')
  // The league comes from the world's own matches, so its tab is sure to have a match that can be
  // sold.
  const league = standin.world.matches.onSale(2)[0]?.league.name ?? ''
  await bets.getByRole('tab', { name: league }).click()
  await expect(bets.locator('article').first()).toContainText(league)
  await bets.getByRole('tab', { name: '热点' }).click()
  await bets.locator('article').first().locator('.options button').first().click()
  await bets.getByRole('button', { name: '保存' }).click()
  await logInBySms(page, standin)
  await expect(ticket(page)).toBeVisible()

  // The first request holds the guest's picks, with `1_1` for a single match; the second buys
  // them. The multiple of five is called `MultiNum` in one and `Multiple` in the other.
  const [held] = standin.callsOf('mc.trade.buy.sportteryProcess')
  const [bought] = standin.callsOf('mc.trade.buy.buyLottery')
  expect(held?.params).toMatchObject({ PassType: '1_1', MultiNum: '5', Manner: '201', LotteryTool: '' })
  expect(bought?.params).toMatchObject({ Multiple: '5', Manner: '201', LotteryTool: '' })
})
