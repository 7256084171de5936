/*
 * Buys tickets of the Beijing lottery in its various plays and checks the requests, the warnings
 * about unsaved picks, the filter and the folding of days. `openPlay` leads to a play by way of
 * the win-draw-loss page, where the lottery opens. The table `plays` then drives one test for each
 * play, with the taps and the text expected from them side by side. The servers' world and the
 * page's clock share one time, on which the sale of matches and the issue number depend.
 */
import type { Locator, Page } from '@playwright/test'
import { asUser, common, expect, openLottery, source, tap, test } from './app'
import { logInBySms } from './logIn'

/** Early in a betting day, with nearly all of its matches on sale. */
const now = new Date('2026-12-22T13:00:00+08:00')
// The world's time and the page's, set in the next line, must stay the same, since the tests
// expect the issue of this day, `261222`.
test.use({ world: { now } })
test.beforeEach(({ page }) => page.clock.install({ time: now }))

const ticket = (page: Page) => page.locator('#MyBet_projectdetails')

/** Opens the Beijing lottery, and from there the play with that name. */
async function openPlay(page: Page, play: string, pageId: string) {
  // The lottery opens on the win-draw-loss page, so that play needs no further step. Any other is
  // chosen from the menu behind the tab 单场.
  await openLottery(page, '北京单场')
  const first = page.locator('#home_wdlpage')
  await expect(first.locator('article').first()).toBeVisible()
  const bets = page.locator(pageId)
  if (pageId !== '#home_wdlpage') {
    await first.getByRole('tab', { name: '单场' }).click()
    await first.getByRole('button', { name: play }).click()
    await expect(bets.locator('article').first()).toBeVisible()
  }
  return bets
}
/**
 * Going through a number drops leading zeros and spaces: a row headed `007` gives `7`, the form in
 * which requests name the match.
 */
const numberOf = async (row: Locator) => String(Number(await row.locator('header b').first().textContent()))

/** What is tapped in the first rows, and what becomes of it behind the numbers of their matches. */
const plays = [
  ['单场胜平负', 'WDL', '#home_wdlpage', [['胜', '负'], ['平']], [':3,0', ':1'], ';', 2],
  [
    '单场比分',
    'Score',
    '#home_scorepage',
    [
      ['胜', '2:1', '胜其他'],
      ['平', '0:0'],
    ],
    ['|2:1,胜其他', '|0:0'],
    '/',
    2,
  ],
  [
    '胜负过关',
    'WL',
    '#home_bjwlpage',
    [['胜'], ['胜', '负'], ['负']],
    ['|Win', '|Win,Lost', '|Lost'],
    '/',
    2,
  ],
  [
    '单场总进球',
    'TotalGoals',
    '#home_totalgoalspage',
    [['7\\+球', '0球']],
    ['|TotalGoals0,TotalGoals7'],
    '/',
    2,
  ],
] as const
// For each play, `taps` holds one list of options per row and `written` what the request must say
// of that row, both in the order of the rows. `mark` joins the matches, and `bets` is the number
// of bets. A play added here needs both lists at the same length, as `written` is read by the
// row's position.
for (const [name, LotteryType, pageId, taps, written, mark, bets] of plays) {
  test(`A ticket of ${name} is saved as it was picked`, async ({ page, standin }) => {
    await asUser(page, standin)
    const list = await openPlay(page, name, pageId)
    const orders: string[] = []
    for (const [at, options] of taps.entries()) {
      const row = list.locator('article').nth(at)
      orders.push(await numberOf(row))
      // The option becomes part of a regular expression, which is why the plus sign in `7\\+球` is
      // escaped. Only the start of the name is compared, as odds may follow it.
      for (const option of options) await row.getByRole('button', { name: new RegExp(`^${option}`) }).click()
    }
    await list.getByRole('button', { name: '保存' }).click()
    await expect(ticket(page)).toContainText('方案')
    // For win-draw-loss with matches 5 and 6, `Matches` is `5:3,0;6:1` and `PassType` is `2_1`.
    // Two options times one make 2 bets, so `ProjectMoney` is 4. In the total goals the 7+ is
    // tapped first but written last: the request follows the order of the options, not that of the
    // taps.
    expect(standin.callsOf('mc.trade.lottery.sportprocess').map(call => call.params)).toEqual([
      {
        ...common,
        LotteryType,
        LotteryNo: '261222',
        PassType: `${taps.length}_1`,
        WagerType: 'Combin',
        MultiNum: '1',
        Multiple: '1',
        Matches: orders.map((order, at) => order + written[at]).join(mark),
        MatchOrderStr: orders.join(','),
        AbsMatchOrder: '',
        AbsOrder: '',
        MinHit: '0',
        MaxHit: '0',
        Open: 'no',
        Share: '0',
        Assure: '0',
        Manner: '0',
        ProjectMoney: String(bets * 2),
        fromprojectid: '',
        ...source,
        version: '3.1.4',
      },
    ])
    // Nothing is lost by leaving now.
    await ticket(page).getByRole('button', { name: '返回' }).click()
    // The home list must appear without a question, because the picks have been saved.
    await expect(page.locator('#app_homelist')).toBeVisible()
  })
}

test('Picks aren’t lost unasked, nor those on the play behind the one that is left', async ({ page }) => {
  const goals = await openPlay(page, '单场总进球', '#home_totalgoalspage')
  // These two picks stay on the play that the next steps cover with another one.
  for (const at of [0, 1])
    await goals.locator('article').nth(at).getByRole('button', { name: /^2球/ }).click()
  await goals.getByRole('tab', { name: '单场总进球' }).click()
  await goals.getByRole('button', { name: '单场比分' }).click()
  const scores = page.locator('#home_scorepage')
  await expect(scores.locator('article').first()).toBeVisible()

  const question = page.getByRole('alertdialog')
  // Nothing was picked on this page. The question is about the two matches on the play behind it,
  // and must name that play.
  await scores.getByRole('button', { name: '返回' }).click()
  await expect(question).toContainText('单场总进球已选的2场还没保存')
  await question.getByRole('button', { name: '留下' }).click()
  // Staying brings the user to the play that has the picks, with both still pressed. Leaving from
  // there has to ask again, as they are still not saved.
  await expect(goals.locator('[aria-pressed="true"]')).toHaveCount(2)
  await goals.getByRole('button', { name: '返回' }).click()
  await question.getByRole('button', { name: '离开' }).click()
  await expect(page.locator('#app_homelist')).toBeVisible()
})

test('A filter leaves one sport and drops what was picked of the others', async ({ page }) => {
  const list = await openPlay(page, '胜负过关', '#home_bjwlpage')
  const rows = list.locator('article')
  // Rows of both sports must be there before the filter is used, or the test couldn't tell what it
  // removed.
  await expect(rows.filter({ hasText: '篮球' }).first()).toBeVisible()
  const football = rows.filter({ hasText: '足球' })
  // Three matches are the least this play accepts, so only with all three does the button for
  // saving appear.
  for (const at of [0, 1, 2]) await football.nth(at).getByRole('button', { name: /^胜/ }).click()
  await expect(list.getByRole('button', { name: '保存' })).toBeVisible()
  await list.getByRole('button', { name: '筛选' }).click()
  // The tap takes football out of the filter, where it was chosen before; what remains are the
  // other sports.
  await page.getByRole('button', { name: '足球', exact: true }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(page.getByText('已选的3场不符合筛选')).toBeVisible()
  // This confirms the warning and not the filter. Both may have a button of this name on the page,
  // and the warning's comes last.
  await page.getByRole('button', { name: '确认' }).last().click()
  await expect(football).toHaveCount(0)
  // The hint about three matches is back in place of the save button, so the dropped picks no
  // longer count.
  await expect(list.getByText('至少选3场')).toBeVisible()
})

test('Days and scores stay as the user left them when a day folds and when a filter leaves few matches', async ({
  page,
  standin,
}) => {
  const list = await openPlay(page, '单场比分', '#home_scorepage')
  const first = list.locator('article').first()
  // Opens the draws of the first match. The score 1:1 then shows whether this stays open while its
  // day is folded and unfolded.
  await first.getByRole('button', { name: '平' }).click()
  const score = first.getByRole('button', { name: /^1:1/ })
  const days = list.getByRole('button', { name: /^周/ })
  await days.first().click()
  await expect(score).toBeHidden()
  await days.first().click()
  await expect(score).toBeVisible()

  await list.getByRole('button', { name: '筛选' }).click()
  // One league for each day.
  const leagues = new Map(standin.world.beijing.issue().map(({ match }) => [match.day, match.league.name]))
  // Everything is cleared first, so that the leagues tapped after it are the ones left. The map
  // keeps one league per day, the last one listed, so no day disappears from the list.
  await tap(page, '全清', ...leagues.values(), '确认')
  await expect(list.getByRole('button', { name: '筛选，已启用' })).toBeVisible()
  // `evaluateAll` reads at once without waiting, hence the check before it that the filter is
  // active. The first day was opened again by the user and stays open; the other two stay folded,
  // however few matches are left.
  expect(await days.evaluateAll(all => all.map(day => day.ariaExpanded))).toEqual(['true', 'false', 'false'])
})

test('A guest’s ticket with a banker is his after the log-in', async ({ page, standin }) => {
  const list = await openPlay(page, '单场胜平负', '#home_wdlpage')
  const rows = list.locator('article')
  for (const at of [0, 1, 2]) await rows.nth(at).getByRole('button', { name: /^胜/ }).click()
  // The number is read now, because the log-in and the ticket page take the place of this list.
  const order = await numberOf(rows.first())
  await list.getByRole('button', { name: '过关方式' }).click()
  const sheet = list.getByRole('dialog')
  await sheet.getByRole('button', { name: '2串1' }).click()
  await sheet.getByText('已选3场(可设胆)').click()
  await sheet.getByRole('button', { name: '胆' }).first().click()
  await sheet.getByRole('button', { name: '保存' }).click()
  await logInBySms(page, standin)
  await expect(ticket(page)).toContainText('方案')

  const [held] = standin.callsOf('mc.trade.buy.sportteryProcess')
  const [bought] = standin.callsOf('mc.trade.buy.buyLottery')
  // Three matches had 3串1 chosen already, and the tap added 2串1. The banker is the first match,
  // and both hit limits are 1 because there is one banker.
  expect(held?.params).toMatchObject({ PassType: '2_1,3_1', AbsMatchOrder: order, MinHit: '1', MaxHit: '1' })
  // The purchase names the issue but not the picks checked above; those were sent with the held
  // ticket.
  expect(bought?.params).toMatchObject({ LotteryNo: '261222', Manner: '1', Multiple: '1' })
})
