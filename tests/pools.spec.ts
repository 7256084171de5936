/*
 * Covers the two football pools, fourteen matches and any nine of them, from the list through the
 * confirmation to a ticket saved, bought or shared. The world and the page's clock start at the
 * same instant, so that both agree on which issue is on sale. `pick` fills a list with home wins
 * and chosen doubles, and the tests follow these picks into the number of bets, the amount and the
 * parameters sent. Others leave a page, lose an answer or let the sale end, and check which picks
 * survive.
 */
import type { Locator, Page } from '@playwright/test'
import { asUser, common, expect, fail, openLottery, reply, source, swipe, test } from './app'
import { logInBySms } from './logIn'

/** A day with an issue on sale. */
const now = new Date('2026-12-22T13:00:00+08:00')
test.use({ world: { now } })
// The clock is installed before the page loads. Moving it by `runFor` and `setSystemTime` further
// down builds on this.
test.beforeEach(({ page }) => page.clock.install({ time: now }))

const ticket = (page: Page) => page.locator('#MyBet_projectdetails')
/**
 * The part that a ticket saved by a user and one held for a guest have in common.
 */
const terms = { ...common, LotteryNo: '26204', WagerType: 'Combin' }
const saved = {
  ...terms,
  Open: 'no',
  Share: '0',
  Assure: '0',
  AbsMatchOrder: '',
  fromprojectid: '',
  ...source,
  version: '3.1.4',
}

/** Picks the home side in the first matches, and the draw, too, in those that `doubles` names. */
async function pick(list: Locator, count: number, doubles: readonly number[] = []) {
  // Counts from 1, as `doubles` and the numbers in the requests do, while `nth` counts from 0.
  // With 13 matches and doubles 1 and 5, fifteen options get pressed.
  for (let order = 1; order <= count; order++) {
    const row = list.locator('article').nth(order - 1)
    await row.getByRole('button', { name: /^胜/ }).click()
    if (doubles.includes(order)) await row.getByRole('button', { name: /^平/ }).click()
  }
}
async function openToTo(page: Page) {
  await openLottery(page, '胜负彩')
  const list = page.locator('#home_totopage')
  // All fourteen must be there before anything is picked or counted.
  await expect(list.locator('article')).toHaveCount(14)
  return list
}
/** From the fourteen matches the menu of issues leads on to any nine. */
async function openNineToTo(page: Page) {
  // Goes by way of the fourteen matches, so that list has been opened first whenever this one is
  // used.
  const first = await openToTo(page)
  await first.getByRole('tab', { name: '足彩' }).click()
  await first.getByRole('button', { name: '任选9投注' }).click()
  const list = page.locator('#home_ninetotopage')
  await expect(list.locator('article')).toHaveCount(14)
  return list
}

test('Fourteen matches, two options in three of them, are eight bets', async ({ page, standin }) => {
  await asUser(page, standin)
  const list = await openToTo(page)
  // One match short on purpose: the next step must be refused and name the one that is lacking.
  await pick(list, 13, [1, 5])
  await list.getByRole('button', { name: '下一步' }).click()
  await expect(page.getByText('已选13场，还需选1场')).toBeVisible()
  await list.locator('article').last().getByRole('button', { name: /^负/ }).click()
  await list.getByRole('button', { name: '下一步' }).click()

  const confirm = page.locator('#toto_confirmpage')
  // Adds the third option in the third match, which is why '3,0' stands in third place below.
  await confirm.getByRole('listitem').nth(2).getByRole('button').nth(2).click()
  // Three matches with two options and eleven with one give 2 × 2 × 2 = 8.
  await expect(confirm).toContainText('共 8 注')
  // Among all fourteen there are no bankers.
  await confirm
    .getByRole('listitem')
    .first()
    .click({ position: { x: 20, y: 30 } })
  await confirm.getByRole('button', { name: '1倍' }).click()
  const sheet = confirm.getByRole('dialog')
  await sheet.getByRole('button', { name: '5', exact: true }).click()
  await sheet.getByRole('button', { name: '保存' }).click()

  await expect(ticket(page)).toContainText('足球14场')
  // One entry for each match in order: 3 for the home side, 1 for the draw, 0 for the loss picked
  // last.
  const picks = ['3,1', '3', '3,0', '3', '3,1', ...Array<string>(8).fill('3'), '0']
  // The whole list is compared, so one request must have been sent. `AbsMatchOrder` stays empty
  // from `saved`, which shows that the click on the first match made no banker. The amount is 8
  // bets × 5 times × 2 = 80.
  expect(standin.callsOf('mc.trade.lottery.sportprocess').map(call => call.params)).toEqual([
    {
      ...saved,
      LotteryType: 'ToTo',
      PassType: '14_1',
      MultiNum: '5',
      Multiple: '5',
      Matches: picks.map((codes, at) => `${at + 1}:${codes}`).join(';'),
      MatchOrderStr: picks.map((_, at) => at + 1).join(','),
      AbsOrder: '',
      MinHit: '0',
      MaxHit: '0',
      Manner: '0',
      ProjectMoney: '80',
    },
  ])
})

test('The next ticket begins at its first match, wherever the last one was left', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const list = await openToTo(page)
  const matches = page.locator('#toto_confirmpage').getByRole('listitem')
  await pick(list, 14)
  const goOn = () => list.getByRole('button', { name: '下一步' }).click()
  await goOn()
  // Leaves the confirmation at its far end, the position that the next ticket must not inherit.
  await matches.last().scrollIntoViewIfNeeded()
  await page.getByRole('button', { name: '保存' }).click()
  await ticket(page).getByText('足球14场').first().click()
  // Nothing is picked again before this, so the fourteen picks must still be there to get past the
  // list.
  await goOn()
  await expect(matches.first()).toBeInViewport()
})

test('A ticket that is saved after its page was left isn’t made twice', async ({ page, standin }) => {
  await asUser(page, standin)
  const list = await openToTo(page)
  await pick(list, 14)
  await list.getByRole('button', { name: '下一步' }).click()
  const confirm = page.locator('#toto_confirmpage')
  // The answer is held so that the page can be left while the ticket is still being saved.
  const answer = standin.hold('mc.trade.lottery.sportprocess')
  await confirm.getByRole('button', { name: '保存' }).click()
  await confirm.getByRole('button', { name: '返回' }).click()
  answer()
  await expect(page.getByText('方案已保存')).toBeVisible()
  await list.getByRole('button', { name: '下一步' }).click()
  await confirm.getByRole('button', { name: '保存' }).click()
  await expect(ticket(page)).toContainText('足球14场')
  // The second '保存' leads to the ticket already made and sends no request of its own.
  expect(standin.callsOf('mc.trade.lottery.sportprocess')).toHaveLength(1)
})

test('On the way home from one pool, what is picked for the other isn’t lost unasked', async ({ page }) => {
  const first = await openToTo(page)
  await pick(first, 2)
  await first.getByRole('tab', { name: '足彩' }).click()
  await first.getByRole('button', { name: '任选9投注' }).click()
  // Going back from a list without picks must still ask about the two made in the other one.
  await page.locator('#home_ninetotopage').getByRole('button', { name: '返回' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('已选的2场还没保存')
})

test('Another issue that doesn’t come says so wherever the list stands, and costs no picks', async ({
  page,
  standin,
}) => {
  const list = await openToTo(page)
  // One option is pressed in each match, so this count is also the number of matches picked.
  const picked = list.locator('article [aria-pressed=true]')
  await pick(list, 14)
  // Set after the list has loaded, or the first issue would be the one that fails.
  standin.disturb('mc.data.schedule.getSportterySchedule', fail(), 1)
  await list.getByRole('tab', { name: '足彩' }).click()
  await list.getByRole('button', { name: '第26205期' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  const failure = list.getByRole('button', { name: '刷新失败' })
  // Picking has led down to the last match, so the notice has to be in view there as well.
  await expect(failure).toBeInViewport()
  // The picks stay until the other issue has really come. The retry brings it, and with it an
  // empty list.
  await expect(picked).toHaveCount(14)
  await failure.click()
  await expect(picked).toHaveCount(0)
})

test('Once the sale of an issue has ended, the way back from its refused ticket leads to the next one', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const list = await openToTo(page)
  await pick(list, 14)
  await list.getByRole('button', { name: '下一步' }).click()
  // Read while the sale is still on, as moving the clock changes which issues are to come.
  const [issue, next] = standin.world.pools.coming()
  standin.world.now = issue?.closes ?? now
  // The page's date has to follow the world's, or the two would disagree on whether the sale has
  // ended. This sets the date without firing timers.
  await page.clock.setSystemTime(standin.world.now)
  const confirm = page.locator('#toto_confirmpage')
  await confirm.getByRole('button', { name: '保存' }).click()
  await expect(page.getByText('本期已停售')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await confirm.getByLabel('返回').click()
  await expect(list).toContainText(`第${next?.no}期`)
  await expect(page.getByText('已选的14场已停止销售')).toBeVisible()
})

test('A guest makes two of eleven matches bankers, and finds his ticket after the log-in', async ({
  page,
  standin,
}) => {
  const list = await openNineToTo(page)
  await pick(list, 11, [2])
  await expect(list).toContainText('11场转9')
  await list.getByRole('button', { name: '下一步' }).click()
  const confirm = page.locator('#ninetoto_confirmpage')
  await confirm.getByRole('button', { name: '胆' }).nth(1).click()
  // The fourth match is made a banker by a swipe to the left, the second by its button, so both
  // ways are tried. The row's position is measured because the swipe needs coordinates on the
  // page.
  const { y = 0 } = (await confirm.getByRole('listitem').nth(3).boundingBox()) ?? {}
  await swipe(page, [320, y + 20], [120, y + 20])
  // Seven of the nine others join the bankers, one of which has two options.
  await expect(confirm).toContainText('共 72 注')
  // Seven of nine can be chosen in 36 ways, and the banker with two options doubles that to 72. At
  // 2 a bet this is the 144 sent below.
  await confirm.getByRole('button', { name: '保存' }).click()
  // The log-in comes after the ticket was sent for saving, and the guest must find that same
  // ticket afterwards.
  await logInBySms(page, standin)
  await expect(ticket(page)).toContainText('足球任选9')

  const [held] = standin.callsOf('mc.trade.buy.sportteryProcess')
  expect(held?.params).toEqual({
    ...terms,
    LotteryType: 'NineToTo',
    PassType: '9_1',
    MultiNum: '1',
    Multiple: '1',
    Matches: '1:3;2:3,1;3:3;4:3;5:3;6:3;7:3;8:3;9:3;10:3;11:3',
    MatchOrderStr: '1,2,3,4,5,6,7,8,9,10,11',
    AbsMatchOrder: '2,4',
    MinHit: '2',
    MaxHit: '2',
    LotteryTool: '',
    MatchesDetail: '',
    ProjectMoney: '144',
  })
  // Once he is logged in, the held ticket is taken over by a purchase, in a request of its own.
  const [bought] = standin.callsOf('mc.trade.buy.buyLottery')
  expect(bought?.params).toMatchObject({ LotteryNo: '26204', Multiple: '1', Manner: '1' })
})

test('A ticket is shared with reasons; what the servers object to is told, and nothing lost', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  const list = await openNineToTo(page)
  // Nine matches with one option each make a single bet, hence the amount of '2' below.
  await pick(list, 9)
  await list.getByRole('button', { name: '下一步' }).click()
  await page.locator('#ninetoto_confirmpage').getByRole('button', { name: '推单' }).click()
  const composer = page.locator('#bet_zc_pushorderspage')
  await expect(composer).toContainText('足彩任选九 第26204期')
  await composer.getByRole('textbox').fill('九场都看好主队')

  const publish = 'mc.trade.lottery.publishwager'
  // An answer that arrives but objects, once. The message must be shown, and the text must still
  // be there for the second attempt.
  standin.disturb(publish, reply({ code: 3, msg: '今日推单已达上限' }), 1)
  const send = () => composer.getByRole('button', { name: '推单' }).click()
  await send()
  await expect(page.getByText('今日推单已达上限')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(composer.getByRole('textbox')).toHaveValue('九场都看好主队')
  await send()
  await expect.poll(() => standin.callsOf(publish)).toHaveLength(2)
  // Moves the page's clock on by two seconds, so that what the page has timed happens without a
  // real wait. The composer must have closed by then.
  await page.clock.runFor(2000)
  await expect(composer).toHaveCount(0)
  // Skips the refused attempt and looks at the one that went through.
  const [, call] = standin.callsOf(publish)
  expect(call?.user).toBe(user)
  expect(call?.params).toMatchObject({
    LotteryType: 'NineToTo',
    PassType: '9_1',
    ProjectMoney: '2',
    content: '九场都看好主队',
    share: 'circle',
    fee: '',
  })
  const shared = page.locator('#circle_ShareEntityWagerDetail')
  await expect(shared).toContainText('9场单选 0场双选')
  await expect(shared).toContainText('九场都看好主队')
})
