/*
 * Drives the ticket page in a browser and compares what it shows with the state and the recorded
 * calls of `standin`. A user is signed in before the first page loads, and a ticket is then opened
 * by its address or from a list. Races are staged by hand: `hold` keeps an answer back until the
 * function it returned is called, and `world.now` is moved on to let a store act. Both have to be
 * set before the step that depends on them.
 */
import type { Locator, Page } from '@playwright/test'
import type { Standin } from '../standin'
import { submissionsOf } from '../standin/tickets/submissions'
import { asUser, expect, openLink, tap, test } from './app'

const ticketPage = (page: Page) => page.locator('#MyBet_projectdetails')
const open = (page: Page, id: string) => openLink(page, `project/${id}`)

/** The tickets of the demo user that wait to be taken by a store. */
function waiting({ world }: Standin) {
  // Keeps the order in which the submissions are listed. Tests lean on it when they take the last
  // id or the first two.
  return [...submissionsOf(world)].filter(([, submission]) => !submission.isWithdrawn).map(([id]) => id)
}
function ticketOf({ world }: Standin, lotteryType: string) {
  // Takes the first match only. The error below names the lottery when there is none, where
  // otherwise a later step would fail for no visible reason.
  const ticket = world.tickets.of('1001').find(ticket => ticket.lotteryType === lotteryType)
  if (!ticket) throw new Error(`No ticket of ${lotteryType}`)
  return ticket.id
}
const withdraw = async (place: Locator) => {
  // Without `exact` the name would match any button that has this character somewhere in its
  // label. The confirming button is looked for on the whole page, as the dialog needn't lie inside
  // `place`.
  await place.getByRole('button', { name: '撤', exact: true }).click()
  await place.page().getByRole('button', { name: '确定' }).click()
}

test('A ticket shows what was hit, and copied it is bought for the period on sale', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const id = ticketOf(standin, 'SSQ')
  await page.goto(`/#project/${id}`)
  const ticket = ticketPage(page)
  // A draw of this lottery has six red balls and one blue one, which makes seven.
  await expect(ticket.locator('.drawn .ball')).toHaveCount(7)
  // A list given to `toHaveText` also fixes the number of elements, so exactly one ball of the
  // first line may be ringed.
  await expect(ticket.locator('.line').first().locator('.ball.ringed')).toHaveText(['33'])

  await ticket.getByRole('button', { name: '复制投注' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  await expect(ticket).toContainText(`第${standin.world.draws.current('SSQ').no}期`)
  // The purchase has to name the ticket it was copied from. `toMatchObject` lets the call have
  // further parameters.
  const [bought] = standin.callsOf('mc.trade.buy.buyLottery')
  expect(bought?.params).toMatchObject({ WagerID: id, Manner: '20', mcver: '112' })
})

test('A ticket follows its store without coming to the front', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  const id = waiting(standin).at(-1) ?? ''
  // His record may come after his ticket.
  const answer = standin.hold('mc.user.userinfo.getBaseInfo')
  await page.goto(`/#project/${id}`)
  const ticket = ticketPage(page)
  await ticket.getByRole('button', { name: '等待彩店接单' }).click()
  // Released only after the status button has been used, so the ticket has to work before the
  // user's record is there.
  answer()
  const status = page.locator('#MyBet_projectstatdetails')
  await expect(status).toContainText('提交彩店')

  // Fifteen seconds are enough for the store to accept the ticket, and fifteen more for it to
  // print it.
  standin.world.now = new Date(standin.world.now.getTime() + 15_000)
  const loads = standin.callsOf('/ruvo/lottery/projectinfo/').length
  // The push is repeated until it returns 1, as the page may not be listening yet. The loads were
  // counted before it, so a load from earlier can't pass for the reaction to it.
  await expect.poll(() => standin.push(`${user.id}_${id}_lottery_shop`, { type: 'receive' })).toBe(1)
  await expect.poll(() => standin.callsOf('/ruvo/lottery/projectinfo/').length).toBeGreaterThan(loads)
  await expect(ticket.locator('.status')).toHaveText('彩店已接单')
  await expect(status).toBeVisible()
  // The ticket has the new text though it is hidden: `toHaveText` doesn't ask for visibility, so
  // this pair shows that it was updated behind the status page.
  await expect(ticket).toBeHidden()

  // What happens while the line is broken isn't pushed.
  standin.world.now = new Date(standin.world.now.getTime() + 15_000)
  standin.hangUp()
  await expect(ticket.locator('.status')).toHaveText('彩店已出票')
})

test('Only its owner can take a ticket back', async ({ page, standin }) => {
  await asUser(page, standin, standin.world.users.all[1])
  await page.goto(`/#project/${waiting(standin).at(-1)}`)
  // Waits until the ticket is drawn. On a page still empty, the count of zero below would hold for
  // the wrong reason.
  await expect(page.getByRole('button', { name: '等待彩店接单' })).toBeVisible()
  await expect(page.getByRole('button', { name: '撤', exact: true })).toHaveCount(0)
})

test('A ticket that was taken back isn’t on its way any more in the list behind it', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await page.goto('/#sportterysoccermix')
  await tap(page, '菜单', '我的投注')
  const row = page.locator('#record_totalrecord article').first()
  await expect(row).toContainText('等待彩店接单')
  await row.click()
  await withdraw(ticketPage(page))
  await ticketPage(page).getByLabel('返回').click()
  await expect(row).toContainText('已撤销提交')
})

test('A store that was quicker keeps the ticket, and the user is told', async ({ page, standin }) => {
  await asUser(page, standin)
  await page.goto(`/#project/${waiting(standin).at(-1)}`)
  const ticket = ticketPage(page)
  // The page must have shown the waiting state before the clock moves, or it might load the ticket
  // as accepted and offer no button to withdraw.
  await expect(ticket.locator('.status')).toHaveText('等待彩店接单')
  standin.world.now = new Date(standin.world.now.getTime() + 15_000)
  await withdraw(ticket)
  await expect(page.getByRole('alertdialog')).toContainText('彩店已接单，不能撤销')
})

test('A late answer for one ticket never lets the user withdraw it in place of the one he opened', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const [first = '', second = ''] = waiting(standin)
  const answer = standin.hold('/ruvo/lottery/projectinfo/')
  const asking = page.waitForRequest(/projectinfo/)
  await page.goto(`/#project/${first}`)
  // The request was awaited from before `goto`, so it can't slip by. At this point the first
  // ticket is still unanswered, and the second one is opened over it.
  const slow = await asking
  await open(page, second)
  const ticket = ticketPage(page)
  await expect(ticket.locator('.middle')).toContainText(second)
  answer()
  // The late answer has to have arrived before the withdrawal, or the test would pass without the
  // race it is about.
  await slow.response()

  await withdraw(ticket)
  await expect(ticket).toContainText('已撤销提交')
  const cancelled = (from: string) =>
    standin.callsOf(`/ruvo/lottery/cancel${from}/`).map(({ params }) => params.pid)
  // One direct cancellation with the second id and none of the other kind: neither the wrong
  // ticket nor the wrong address was used.
  expect([cancelled('direct'), cancelled('grab')]).toEqual([[second], []])

  // Nor does what is on its way for one cover the other, or end unheard there.
  await open(page, first)
  const isBack = standin.hold('/ruvo/lottery/cancelgrab/')
  await withdraw(ticket)
  await open(page, second)
  await expect(ticket.locator('.middle')).toContainText(second)
  // The withdrawal of the first ticket is still held here, so a progress bar would be its own,
  // shown over the wrong ticket.
  await expect(ticket.getByRole('progressbar')).toHaveCount(0)
  isBack()
  await expect(page.getByText('方案已撤销提交')).toBeVisible()
})

test('The way back from another ticket leads to the first one', async ({ page, standin }) => {
  await asUser(page, standin)
  const id = ticketOf(standin, 'SportteryNWDL')
  const ticket = ticketPage(page)
  const records = page.locator('#record_totalrecord')
  const bets = page.locator('#home_sportterywdlpage')
  await page.goto(`/#project/${id}`)
  await ticket.getByRole('button', { name: '竞彩足球' }).click()
  await bets.getByRole('button', { name: '菜单' }).click()
  await tap(page, '我的投注')
  await records.getByRole('tab', { name: '保存' }).click()
  await records.getByRole('button', { name: '足球任选9' }).first().click()
  await expect(ticket.locator('.middle')).not.toContainText(id)
  // Closed from the top down, in reverse order of opening. Each button is sought inside its own
  // page, because the pages below have one of the same name.
  for (const place of [ticket, records, bets]) await place.getByRole('button', { name: '返回' }).click()
  await expect(ticket.locator('.middle')).toContainText(id)
  await expect(ticket.getByRole('button', { name: '竞彩足球' })).toBeVisible()
})
