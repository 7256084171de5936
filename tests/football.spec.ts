import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { asUser, expect, openLottery, refuse, test } from './app'
import { logInBySms } from './logIn'

/** Early in a betting day, with all of its matches on sale. */
const now = new Date('2026-12-22T13:00:00+08:00')
test.use({ world: { now } })
test.beforeEach(({ page }) => page.clock.install({ time: now }))

const bets = (page: Page) => page.locator('#home_sportterywdlpage')
const ticket = (page: Page) => page.locator('#MyBet_projectdetails')

/** The first matches on sale that offer every play. */
const offered = ({ world }: Standin) =>
  world.matches.onSale(1).filter(match => match.plays.includes('SportteryNWDL') && !match.isStopped)

async function openFootball(page: Page) {
  await openLottery(page, '竞彩足球')
  await expect(bets(page).locator('article').first()).toBeVisible()
}

/** Picks an option of one of those matches, such as "胜" or "让负". */
async function pick(page: Page, standin: Standin, at: number, option: string) {
  // The index counts the matches that offered returns, not the rows on the screen, so the row is
  // then found by the name of the home team.
  const match = offered(standin)[at]
  if (!match) throw new Error('Not enough matches')
  const row = bets(page).locator('article').filter({ hasText: match.home.name }).first()
  // The anchor keeps 胜 from matching 让胜, and the space ends the option's name before whatever
  // follows it on the button.
  await row.getByRole('button', { name: new RegExp(`^${option} `) }).click()
  return match
}

test('The second tap of a hasty user picks no bet on the page that has just opened', async ({ page }) => {
  await openFootball(page)
  // The list is opened and left once so that it is already in the document: the option is looked
  // up a single time right after the tap, and the loop would never end without it.
  await page.getByRole('button', { name: '返回' }).first().click()
  const entry = page.getByText('竞彩足球', { exact: true }).first()
  // Runs inside the page so that the second tap falls in the first frame that shows the list. It
  // goes to whatever lies at the option's centre, as a finger's would.
  await entry.evaluate(async (entry: HTMLElement) => {
    entry.click()
    const option = document.querySelector('#home_sportterywdlpage article [aria-pressed]')
    while (!option?.checkVisibility()) await new Promise(requestAnimationFrame)
    const { x, y, width, height } = option.getBoundingClientRect()
    const under = document.elementFromPoint(x + width / 2, y + height / 2)
    under?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
  })
  const picked = bets(page).locator('article [aria-pressed=true]')
  await expect(picked).toHaveCount(0)
  // A tap that comes later must count, so the protection may not last.
  await bets(page).locator('article [aria-pressed]').first().click()
  await expect(picked).toHaveCount(1)
})

test('The second tap on an answer reaches nothing beneath it', async ({ page }) => {
  await page.goto('/#sportterytotalgoals')
  const list = page.locator('#home_sportterytotalgoalspage')
  for (const at of [0, 1]) await list.locator('article').nth(at).getByRole('button', { name: /^2球/ }).click()
  await list.getByRole('button', { name: '返回' }).click()
  const reached = await page.getByRole('button', { name: '留下' }).evaluate(async (answer: HTMLElement) => {
    // Measured before the tap, since the answer has no place once it is removed.
    const { x, y } = answer.getBoundingClientRect()
    answer.click()
    while (answer.isConnected) await new Promise(requestAnimationFrame)
    // Asked as soon as the answer has left the document. Undefined means that the point does not
    // belong to any page yet, so a second tap there would be caught.
    return document.elementFromPoint(x, y)?.closest('.page')?.id
  })
  expect(reached).toBeUndefined()
})

test('Who comes back from a match finds the list where he read it, though a sale has ended meanwhile', async ({
  page,
  standin,
}) => {
  await openFootball(page)
  const articles = bets(page).locator('article')
  // The row is remembered by the start of its text and not by its index, which shifts when rows
  // above it disappear.
  const number = (await articles.nth(12).textContent())?.trim().slice(0, 3)
  const read = articles.filter({ hasText: number }).first()
  await read.evaluate(element => element.scrollIntoView({ block: 'center' }))
  const place = async () => Math.round((await read.boundingBox())?.y ?? 0)
  const before = await place()
  // Kept to make sure later that the list really has changed; otherwise an unmoved row would prove
  // nothing.
  const first = await articles.first().innerText()
  // A real click would scroll first.
  await read.getByRole('button', { name: '析' }).dispatchEvent('click')
  await expect(page.locator('#match_soccermatchinfo')).toBeVisible()
  const later = new Date('2026-12-22T16:30:00+08:00')
  // The world and the page's clock move together, past the end of a sale, while the match page
  // covers the list.
  standin.world.now = later
  await page.clock.setSystemTime(later)
  await page.locator('#match_soccermatchinfo').getByRole('button', { name: '返回' }).click()
  await expect(articles.first()).not.toHaveText(first, { useInnerText: true })
  await expect.poll(async () => Math.abs((await place()) - before)).toBeLessThan(60)
})

test('A guest bets on three matches, logs in and finds his ticket', async ({ page, standin }) => {
  await openFootball(page)
  await expect(bets(page).getByText('红色选项可投单关，蓝色选项至少选2场')).toBeVisible()
  const first = await pick(page, standin, 0, '胜')
  await pick(page, standin, 0, '平')
  const second = await pick(page, standin, 1, '负')
  const third = await pick(page, standin, 2, '平')

  await bets(page).getByRole('button', { name: '过关方式' }).click()
  const sheet = bets(page).getByRole('dialog')
  // 3串1 is never tapped, yet the request below contains 3_1: it is chosen already, and this adds
  // the pairs.
  await sheet.getByRole('button', { name: '2串1' }).click()
  await sheet.getByRole('button', { name: /^1 ?倍/ }).click()
  await sheet.getByRole('button', { name: '5', exact: true }).click()
  // The matches have 2, 1 and 1 picks. Pairs give 2 + 2 + 1 = 5 bets and the triple 2 × 1 × 1 = 2,
  // together 7. At 2 yuan a bet, five times over, that makes 70.
  await expect(sheet).toContainText('3场7注')
  await expect(sheet).toContainText('金额70元')
  await sheet.getByRole('button', { name: '保存' }).click()

  const orders = [first, second, third].map(match => match.order)
  const common = { app_id: expect.any(String), channel: 'web.quelra.example', VersionNum: '3.1.4' }
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  // The guest's request goes out before he logs in. 胜, 平 and 负 are sent as 3, 1 and 0, so two
  // picks of one match read "3,1". The comparison is exact: one more parameter would fail it.
  expect(standin.callsOf('mc.trade.buy.sportteryProcess').map(call => call.params)).toEqual([
    {
      ...common,
      CodeVer: expect.any(String),
      LotteryType: 'SportteryNWDL',
      LotteryNo: '2026-12-22',
      PassType: '2_1,3_1',
      WagerType: 'Combin',
      MultiNum: '5',
      Multiple: '5',
      Matches: `${orders[0]}:3,1;${orders[1]}:0;${orders[2]}:1`,
      MatchOrderStr: orders.join(','),
      AbsMatchOrder: '',
      MinHit: '0',
      MaxHit: '0',
      LotteryTool: '',
      MatchesDetail: '',
    },
  ])

  await logInBySms(page, standin)
  // No further tap is needed after the login: the purchase goes on by itself and its ticket opens.
  await expect(ticket(page)).toContainText(first.home.name)
  await expect(ticket(page)).toContainText('70')
  const [bought] = standin.callsOf('mc.trade.buy.buyLottery')
  expect(bought?.user?.id).toBe('1001')
  expect(bought?.params).toEqual({
    ...common,
    CodeVer: expect.any(String),
    WagerID: expect.any(String),
    LotteryNo: '2026-12-22',
    Multiple: '5',
    Open: 'no',
    Share: '0',
    Assure: '0',
    Manner: '0',
    firstsource: 'web.quelra.example',
    channelid: '9',
  })
})

test('Nothing moves while a large multiple is typed on a small phone', async ({ page, standin }) => {
  await page.setViewportSize({ width: 360, height: 640 })
  await openFootball(page)
  for (const at of [0, 1, 2]) await pick(page, standin, at, '负')
  await bets(page)
    .getByRole('button', { name: /^1 ?倍/ })
    .click()
  const sheet = bets(page).getByRole('dialog')
  const height = async () => (await sheet.locator('.bet-bar').boundingBox())?.height
  await expect(sheet).toContainText('金额2元')
  // Three single picks make one bet of 2 yuan. The typed 50000 replaces the 1 that stood there,
  // and the amount becomes 100000, shown as 10万元. This longer text must not make the bar any
  // higher.
  const before = await height()
  for (const key of '50000') await sheet.getByRole('button', { name: key, exact: true }).click()
  await expect(sheet).toContainText('金额10万元')
  expect(await height()).toBe(before)
  // Without a multiple there is nothing to save, and who tries all the same hears why.
  for (let digit = 0; digit < 5; digit++) await sheet.getByRole('button', { name: '删除' }).click()
  await sheet.getByRole('button', { name: '保存' }).click()
  await expect(page.getByText('投注倍数必须为1-5万的整数').last()).toBeVisible()
})

test('A ticket saved twice is one project, and a changed one another', async ({ page, standin }) => {
  await asUser(page, standin)
  await openFootball(page)
  const first = await pick(page, standin, 0, '胜')
  const second = await pick(page, standin, 1, '让胜')
  const saved = () => standin.callsOf('mc.trade.lottery.sportprocess')
  const save = async () => {
    await bets(page).getByRole('button', { name: '保存' }).click()
    await expect(ticket(page)).toContainText(first.home.name)
    // Back leads from the ticket to the main screen and not to the list, so save opens the list
    // again and can be called repeatedly.
    await ticket(page).getByRole('button', { name: '返回' }).click()
    // The list stays as it was left.
    await page.getByText('竞彩足球', { exact: true }).first().click()
  }
  await save()
  // One plain and one handicap pick make the ticket a mixed one. Two matches with one pick each
  // are a single pair, hence 2 yuan. Parameters not named here may differ.
  expect(saved()[0]?.params).toMatchObject({
    LotteryType: 'SportterySoccerMix',
    Matches: `${first.order}:16;${second.order}:13`,
    PassType: '2_1',
    ProjectMoney: '2',
    MinHit: '0',
    AbsOrder: '',
    AbsMatchOrder: '',
    fromprojectid: '',
    version: '3.1.4',
  })
  await save()
  // The ticket was shown again without another request, since nothing had changed. The third pick
  // then makes a second one necessary.
  expect(saved()).toHaveLength(1)
  await pick(page, standin, 2, '平')
  await save()
  expect(saved()).toHaveLength(2)
})

test('Whatever comes of a reload, no pick is left on a list that is gone', async ({ page, standin }) => {
  await openFootball(page)
  await pick(page, standin, 0, '胜')
  await pick(page, standin, 1, '胜')
  await expect(bets(page).getByRole('button', { name: '保存' })).toBeVisible()

  const schedule = 'mc.data.schedule.getSportterySchedule'
  // The refusal and the next day must both be set before the list is opened again, as that is when
  // the schedule is asked for. The picks belong to the day before.
  standin.disturb(schedule, refuse(-10001, ''), 1)
  standin.world.now = new Date('2026-12-23T13:00:00+08:00')
  await bets(page).getByRole('button', { name: '返回' }).click()
  await page.getByText('竞彩足球', { exact: true }).first().click()
  // Waited for first, because the missing button alone could also be seen before the list has been
  // replaced.
  await expect(bets(page).getByText('参考比赛，可预测分析不可选号')).toBeVisible()
  await expect(bets(page).getByRole('button', { name: '保存' })).toHaveCount(0)
})
