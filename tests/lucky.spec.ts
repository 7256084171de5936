/*
 * Checks the ways to a ticket or plan that don't start from a plain choice of numbers: pulling
 * numbers down, planning bets over several periods, and holding lucky numbers made from a day. Two
 * clocks matter throughout, that of the server's world and that of the browser. Both start at the
 * same instant and are moved separately, which lets a test close a period for the server alone or
 * for both. Most tests end by comparing what was sent with what the page showed.
 */
import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { asUser, common, expect, fail, openLottery, pressBack, reply, source, swipe, tap, test } from './app'
import { logInBySms } from './logIn'

const now = new Date('2026-12-22T13:00:00+08:00')
test.use({ world: { now } })
// Has to happen before a page is loaded, so that the app's timers run on this clock and can be
// moved forward.
test.beforeEach(({ page }) => page.clock.install({ time: now }))

test('A guest pulls numbers down, logs in and finds them on a ticket', async ({ page, standin }) => {
  const { no } = standin.world.draws.current('SuperLotto')
  await page.goto('/#pullnumbet')
  const pulled = page.locator('#home_pullnumbetpage')
  await tap(page, '大乐透')
  await expect(pulled.getByRole('dialog')).toHaveCount(0)
  await expect(pulled).toContainText(/上期拉中[\d,]+元/)
  const lines = pulled.getByRole('listitem')
  for (const count of [1, 2, 3]) {
    // The pull goes down from 250 to 490. The count is awaited before the next pull, so none is
    // made while the last is still being worked out.
    await swipe(page, [180, 250], [180, 490])
    await expect(lines).toHaveCount(count)
  }
  // Lets one second of timers run, after which the status shows what the numbers have won before.
  await page.clock.runFor(1000)
  await expect(pulled.getByRole('status')).toContainText('本号历史中奖')
  // Removes the middle one of three, so the two left over are the first and the last. Their balls
  // are read now, as the page is left for the login.
  await lines.nth(1).getByRole('button', { name: '删除' }).click()
  await expect(lines).toHaveCount(2)
  const balls = await lines.locator('.ball').allTextContents()
  await tap(page, '保存')

  await logInBySms(page, standin)
  const ticket = page.locator('#MyBet_projectdetails')
  await expect(ticket).toContainText(`第${no}期`)
  await expect(ticket.locator('.line .ball')).toHaveText(balls)
  // A line has seven balls, five and then two, and an array in a template is joined by commas.
  // Balls 01 to 07 would give |01,02,03,04,05|06,07; the second line starts at 7. Two lines at 2
  // each make the 4 of TotalMoney.
  const wager = (at: number) => `|${balls.slice(at, at + 5)}|${balls.slice(at + 5, at + 7)}`
  const [held] = standin.callsOf('mc.trade.buy.numProcess')
  expect(held?.params).toEqual({
    ...common,
    TotalMoney: '4',
    LotteryType: 'SuperLotto',
    LotteryNo: no,
    WagerType: 'P',
    MultiNum: '1',
    WagerStore: encodeURI(JSON.stringify([0, 7].map(at => ({ Common: { wc: 1, wager: wager(at) } })))),
  })
  expect(standin.callsOf('mc.trade.buy.buyLottery')[0]?.params).toMatchObject({ Manner: '22', mcver: '112' })
})

test('Pulled lines are for whichever period is on sale when they are saved', async ({ page, standin }) => {
  await asUser(page, standin)
  standin.disturb('mc.data.schedule.getSchedule', fail(), 1)
  await page.goto('/#pullnumbet')
  const pulled = page.locator('#home_pullnumbetpage')
  await tap(page, '双色球')
  await pulled.getByRole('button', { name: '点击重试' }).click()
  await expect(pulled).toContainText('拉一下，有靓号')
  await swipe(page, [180, 250], [180, 490])
  await expect(pulled.getByRole('listitem')).toHaveCount(1)
  await expect(pulled).toContainText('再拉一下，还有靓号')

  const { no } = standin.world.draws.current('SSQ')
  // The world moves first, so that the request the page sends when its own clock jumps finds the
  // next period on sale. 13:00 and 08:05:00 make the same 21:05.
  standin.world.now = new Date('2026-12-22T21:05:00+08:00')
  await page.clock.fastForward('08:05:00')
  // The calls are the one that failed, the retry, and the one after the period closed. The pulled
  // line has to outlive that last one.
  await expect.poll(() => standin.callsOf('mc.data.schedule.getSchedule').length).toBe(3)
  await expect(pulled.getByRole('listitem')).toHaveCount(1)
  await tap(page, '保存')
  await expect(page.locator('#MyBet_projectdetails')).toBeVisible()
  const [saved] = standin.callsOf('mc.trade.lottery.process')
  expect(Number(saved?.params.LotteryNo)).toBe(Number(no) + 1)
})

/** Opens the planner with 64 bets on pick 3 for five periods. */
async function openPlanner(page: Page) {
  // Four digits in each of three places make 4 × 4 × 4 = 64 bets, which cost 128 a period.
  await openLottery(page, '排列3')
  await tap(
    page,
    ...['百位', '十位', '个位'].flatMap(place => [1, 2, 3, 4].map(digit => place + digit)),
    '下一步',
  )
  await tap(page, '投1期', '5')
  await page.getByRole('button', { name: '智能追号' }).click()
  const planner = page.locator('#home_zhuihaotoolspage')
  return { planner, rows: planner.locator('tbody tr') }
}

test('A plan is worked out period by period, changed by hand and saved', async ({ page, standin }) => {
  await asUser(page, standin)
  const periods = standin.world.draws.coming('P3', 5).map(({ no }) => no)
  const { planner, rows } = await openPlanner(page)
  // The cells run together: multiple, spent so far, profit and rate. The first row reads 1, 128,
  // 912, 713%. A win brings 1040, so 1040 − 128 = 912, and 912 / 128 = 712.5%, rounded up. In the
  // fifth row 640 is spent, which leaves 400, or 63%.
  await expect(rows).toHaveText([
    /1128912713%$/,
    /1256784307%$/,
    /1384656171%$/,
    /1512528104%$/,
    /164040063%$/,
  ])
  await planner.getByText('高级设置').click()
  await page.getByRole('radio', { name: '每期最低盈利率' }).click()
  await page.getByRole('button', { name: '30', exact: true }).last().click()
  const keypad = page.getByRole('dialog')
  // Types 999, but the setting ends up at 100%, as the line below expects.
  for (const key of ['9', '9', '9', '确认'])
    await keypad.getByRole('button', { name: key, exact: true }).click()
  await tap(page, '确认')
  await expect(planner).toContainText('每期最低盈利 100%')
  // At 100% the plan is 1, 1, 1, 1, 2, because a fifth period at 1 would yield only 63%. The tap
  // makes the third 2 and leaves those after it alone: 1, 1, 2, 1, 2 are seven times 128, the 896
  // that is sent.
  await rows.nth(2).getByRole('button', { name: '增加' }).click()
  await planner.getByText('中奖后停止追号').click()
  await tap(page, '保存')

  await expect(page.locator('#MyBet_plandetails')).toContainText('5期')
  const [described] = standin.callsOf('mc.buy.deal.createDslKey')
  expect(described?.params).toEqual({
    ...common,
    LotteryType: 'P3',
    LotteryNo: periods[0],
    StopType: 'Over',
    BuyMethod: 'Save',
    BuyType: 'money',
    BuyMoney: '896',
    Periods: '5',
    Multiple: '1',
    WagerStore: encodeURI('[{"Common":{"wc":64,"wager":"\\u590d\\u5f0f|1234;1234;1234"}}]'),
    WagerType: 'P',
    TotalMoney: '896',
    OpenType: 'yes',
    AssureMoney: '',
    AssureRate: '',
    WagerMultiples: periods.map((no, at) => `${no}:${[1, 1, 2, 1, 2][at]};`).join(''),
    Manner: '103',
    sub_version: expect.any(String),
  })
})

test('When its first period closes, a plan begins with the next one', async ({ page, standin }) => {
  const { planner, rows } = await openPlanner(page)
  await rows.first().getByRole('button', { name: '增加' }).click()
  // The row begins with the short period 26356, followed directly by its multiple 2.
  await expect(rows.first()).toHaveText(/^263562/)
  await page.clock.fastForward('06:45:00')
  await expect(planner).toContainText('2026-12-22 20:00:00 结束')

  standin.world.now = new Date('2026-12-22T20:05:00+08:00')
  // Twenty minutes, which bring the page from 19:45 to 20:05, where the world already is. The
  // period closed at 20:00 in between.
  await page.clock.fastForward('20:00')
  await expect(page.getByText('追号将从期2026357开始')).toBeVisible()
  await tap(page, '确定')
  // The multiples keep their places while the periods move on: the 2 set by hand now belongs to
  // 26357, and 26361 joins at the end, so there are still five.
  await expect(rows).toHaveText([/^263572/, /^263581/, /^263591/, /^263601/, /^263611/])
})

/** Opens the user's numbers through a banner of the servers. */
async function openOwnNumbers(page: Page, standin: Standin) {
  // The banner's name decides where it leads. No count is given to the disturbance, and one test
  // comes in this way twice.
  const list = { adsWager: { pic: '/pictures/banner-1.svg', name: 'adsRuguozhong' } }
  standin.disturb('mc.activities.sys.getads', reply({ code: 0, info: { typelist: ['adsWager'], list } }))
  await page.goto('/')
  await page.locator('a.slide').click()
  return page.locator('#bet_totalmynumifhit')
}

test('A guest who logs in to see his numbers finds them, though he came from his posts', async ({
  page,
  standin,
}) => {
  const own = await openOwnNumbers(page, standin)
  await own.getByRole('tab', { name: '如果中' }).click()
  await own.getByRole('tab', { name: '我的如果' }).click()
  await tap(page, '去定制我的号')
  await page.locator('#bet_lucknumpage').getByText(/登录/).click()
  await logInBySms(page, standin)
  // He left from the tab with his posts, but what he logged in for are his numbers, so these have
  // to be in view.
  await expect(own.getByText('已伴随您').first()).toBeInViewport()
})

test('Numbers whose period has ended are held from the next one on', async ({ page, standin }) => {
  await asUser(page, standin)
  await openOwnNumbers(page, standin)
  await tap(page, '定制我的号码', '开始选号')
  await expect(page.locator('#bet_lucknumconfirm')).toContainText('纪念日：1988-08-08')
  const { no } = standin.world.draws.current('SSQ')
  // Only the world moves on, while the page still believes it is 13:00. Its first try is therefore
  // sent for the closed period; after 确定 the second has to name the next one.
  standin.world.now = new Date('2026-12-22T21:05:00+08:00')
  await tap(page, '保存', '确定', '保存')
  await expect(page.locator('#MyBet_plandetails')).toContainText('3期')
  const sent = standin.callsOf('mc.buy.deal.createDslKey').map(({ params }) => Number(params.LotteryNo))
  expect(sent).toEqual([Number(no), Number(no) + 1])
})

test('Numbers that are saved after their page was left stand in the list behind it', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const own = await openOwnNumbers(page, standin)
  await expect(own.getByRole('article')).toHaveCount(2)
  await tap(page, '定制我的号码', '开始选号')
  const answer = standin.hold('mc.buy.deal.createPlan')
  await tap(page, '保存')
  // The request must be out before the page is left, otherwise going back would cancel the saving
  // instead of overtaking it. The answer is let go only when the page is gone, and the list behind
  // has to grow from two to three all the same.
  await expect.poll(() => standin.callsOf('mc.buy.deal.createPlan').length).toBe(1)
  await pressBack(page)
  answer()
  await expect(page.getByText('追号已保存')).toBeVisible()
  await pressBack(page)
  await expect(own.getByRole('article')).toHaveCount(3)
})

test('Numbers made from a day are held for a month, and their holder tells his dream', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const own = await openOwnNumbers(page, standin)
  const held = own.getByRole('article').filter({ hasText: '已伴随您' })
  await expect(held).toHaveCount(2)
  await tap(page, '定制我的号码', '开始选号')

  const confirm = page.locator('#bet_lucknumconfirm')
  await expect(confirm).toContainText('纪念日：1988-08-08')
  const first = await confirm.locator('.ball').allTextContents()
  await tap(page, '换一注')
  // Waits until the numbers have really changed; read straight after the tap, they could still be
  // the old ones.
  await expect(confirm.locator('.ball')).not.toHaveText(first)
  const balls = await confirm.locator('.ball').allTextContents()
  await tap(page, '一周¥6')
  await page.getByRole('menuitemradio', { name: '一月¥30' }).click()
  await tap(page, '保存')
  await expect(page.locator('#MyBet_plandetails')).toContainText('15期')
  // A month is 15 periods at 2 each, hence 30. The first six balls are joined by commas and the
  // seventh follows after a bar.
  expect(standin.callsOf('mc.buy.deal.createDslKey')[0]?.params).toMatchObject({
    BuyMoney: '30',
    Periods: '15',
    Multiple: '1',
    StopType: 'Over',
    Manner: '23',
    WagerStore: encodeURI(`[{"Common":{"wc":"1","wager":"|${balls.slice(0, 6)}|${balls[6]}"}}]`),
  })
  const [made] = standin.callsOf('mc.buy.deal.createPlan')
  // The day goes out with underscores, though the page shows it with hyphens. The numbers are sent
  // here a second time in a form of their own, six red and one blue, each with a letter.
  expect(made?.params).toEqual({
    ...common,
    ...source,
    LotteryType: 'SSQ',
    dsl_key: expect.any(String),
    dsl_version: '3',
    luckyType: 'Day',
    luckyNum: '1988_08_08',
    wager: expect.stringMatching(/^{"blue":\[\["\d\d","l"\]\],"red":\[(\["\d\d","[ld]"\],?){6}\]}$/),
    activity_id: 'mynum',
  })

  await openOwnNumbers(page, standin)
  await expect(held).toHaveCount(3)
  // The numbers made last stand first among the three.
  await expect(held.first().locator('.ball')).toHaveText(balls)
  await own.getByRole('tab', { name: '如果中' }).click()
  await tap(page, '发布我的如果')
  await page.getByRole('textbox').fill('先睡一觉。')
  await tap(page, '发布')
  const post = own.getByRole('article').filter({ hasText: '先睡一觉。' })
  await expect(post).toContainText('他的守号')
  expect(standin.callsOf('mc.forum.user.postthread')[0]?.params).toMatchObject({
    fid: '112',
    subject: expect.stringMatching(/^\d{13}#1$/),
    message: '先睡一觉。',
  })

  // Leads from the post to the numbers its writer holds. Saving there makes an ordinary ticket,
  // which has to carry the same seven balls as the plan.
  await post.getByRole('button', { name: '他的守号' }).click()
  await expect(page.locator('#bet_holdnumconfirm .ball')).toHaveText(balls)
  await tap(page, '保存')
  await expect(page.locator('#MyBet_projectdetails .line .ball')).toHaveText(balls)
})
