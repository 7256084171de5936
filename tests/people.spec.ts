import type { Page } from '@playwright/test'
import { communityOf } from '../standin/posts/community'
import { boardOf } from '../standin/people/board'
import { recordOf } from '../standin/tickets/record'
import type { World } from '../standin/world'
import { asUser, barWindows, expect, fail, refuse, source, tap, test } from './app'

/**
 * Several posts make the author's page long enough to be scrolled, which the way back depends on.
 */
const POSTS = Array.from({ length: 6 }, (_, at) => `第 ${at + 1} 条动态`)
const FOLLOW = '/user/relation/follow/'
const home = (page: Page) => page.locator('#mine_homepage')

/** Two users whom the demo user doesn't follow; each has just written to the other. */
function strangers(world: World) {
  const [first, second] = world.users.all.slice(6)
  // Six users are skipped, so the world needs at least eight.
  if (!first || !second) throw new Error('There are too few users')
  const community = communityOf(world)
  for (const text of POSTS) community.publish(first, { text })
  community.publish(second, { text: `@${first.name} 一起看，你请客` })
  // Published last, since the test below looks for `first` as the author in the topmost article.
  // It also gives the author's page the mention that leads to `second`.
  community.publish(first, { text: `@${second.name} 今晚看球吗` })
  return { first, second }
}

test('From a post to its author, to another user and back; following shows at once', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  // Has to come before the page loads, or the list would lack these posts.
  const { first, second } = strangers(standin.world)
  await page.goto('/')
  await page.getByLabel('彩友圈').click()
  await page.locator('#app_livecircle').getByRole('tab', { name: '彩友圈' }).click()
  // `exact` leaves out mentions, in which an '@' precedes the name.
  await page.locator('#app_livecircle article').first().getByText(first.name, { exact: true }).click()

  // Several users' pages get opened in turn, so the visible name alone tells whose page is in
  // front.
  const name = home(page).locator('section b').filter({ visible: true }).first()
  await expect(name).toHaveText(first.name)
  // Matches the three states '关注', '已关注' and '互相关注'. The anchors keep '取消关注' out, which is in the
  // menu for ending it.
  const button = home(page).getByRole('button', { name: /^(已|互相)?关注$/ })
  // The answer is kept back until `answer()` is called. '已关注' appearing before that shows that the
  // page doesn't wait for it.
  const answer = standin.hold(FOLLOW)
  await button.click()
  await expect(button).toHaveText('已关注')
  answer()
  await expect.poll(() => user.follows.has(first.id)).toBe(true)
  // The number is read after the poll, so it includes the new follower.
  await expect(home(page).getByText(`${standin.world.users.fansOf(first).length}粉丝`)).toBeVisible()

  // Ending it is refused once, and the button must return to '已关注' after the message.
  standin.disturb(FOLLOW, refuse(5, '操作太频繁'), 1)
  await button.click()
  await page.getByRole('button', { name: '取消关注' }).click()
  await expect(page.getByText('操作太频繁')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(button).toHaveText('已关注')

  // Whoever is here already isn't opened over himself.
  await home(page).locator('article').getByText(first.name, { exact: true }).first().click()
  const scroller = home(page).locator('.scroller').first()
  // A position other than the top, to be found again after two more pages were opened and closed.
  await scroller.evaluate(element => (element.scrollTop = 120))
  // A real click would scroll first.
  await home(page).getByText(`@${second.name}`).dispatchEvent('click')
  await expect(name).toHaveText(second.name)
  await home(page).getByText(`@${first.name}`).click()
  await expect(name).toHaveText(first.name)
  const asked = () => standin.callsOf('/member/center/feedlist/')
  // Waits until the page opened last has asked for its posts. Otherwise the number taken next
  // could be too low, and a late request would look like one caused by going back.
  await expect.poll(() => asked().at(-1)?.params.owner_id).toBe(first.id)
  const { length } = asked()
  // The pages lie as first, second, first. Going back uncovers second, then the first page of all.
  for (const { name: shown } of [second, first]) {
    await home(page).getByLabel('返回').click()
    await expect(name).toHaveText(shown)
  }
  await expect(button).toHaveText('已关注')
  // Both are as they were, and nothing was loaded for that.
  expect(await scroller.evaluate(element => element.scrollTop)).toBe(120)
  expect(asked()).toHaveLength(length)
  // One step more must lead to the circle. Had the click on the author's own name opened his page
  // again, that page would be here instead.
  await home(page).getByLabel('返回').click()
  await expect(page.locator('#app_livecircle')).toBeVisible()
})

test('A mention of nobody leads back to where it stands', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  communityOf(standin.world).publish(user, { text: '@没有这个人 在吗' })
  await page.goto('/')
  await page.getByLabel('彩友圈').click()
  await page.locator('#app_livecircle').getByRole('tab', { name: '彩友圈' }).click()
  await page.getByText('@没有这个人').click()
  await expect(page.getByText('用户不存在')).toBeVisible()
  // The page for the unknown user must not stay open over the post.
  await expect(page.locator('#app_livecircle')).toBeVisible()
})

test('A user shares his ticket, and buys one that others share', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  const { world } = standin
  const own = world.tickets.of(user.id).filter(({ lotteryType }) => lotteryType === 'SportteryNWDL')
  // The state comes from the record that is made of a ticket at the world's present time. 'off'
  // and 'on' are looked up this way rather than by fixed ids.
  const idOf = (stat: string) => own.find(ticket => recordOf(ticket, world).GoodsStat === stat)?.id
  // Hands a ticket to the page through its global controller. The page must have loaded by then,
  // which the wait for '没有可晒的选单' ensures.
  const offer = (id: string | undefined) =>
    page.evaluate(id => Reflect.get(globalThis, 'WagerShareController').getData(id), id)
  await page.goto('/#wagershare')
  const share = page.getByRole('button', { name: '确认晒单' })
  await expect(page.getByText('没有可晒的选单')).toBeVisible()
  await expect(share).toHaveCount(0)

  // A ticket that is no longer on sale can be offered, and is refused when it is to be shared.
  await offer(idOf('off'))
  await share.click()
  await expect(page.getByText('亲，您的选单内容已经截止销售，不能晒了。')).toBeVisible()
  // Nobody has read it sooner.
  await page.mouse.click(10, 10, { delay: 400 })

  await offer(idOf('on'))
  // The tags must reach the board as typed, neither removed nor changed, as the entry below shows.
  await page.getByPlaceholder('您可以写140字以内').fill('<b>看好</b>主队')
  await page.getByRole('button', { name: '不公开' }).click()
  await page.getByRole('button', { name: '5%' }).click()
  await page.getByRole('menuitemradio', { name: '8%' }).click()
  await share.click()
  await expect(page.getByText('晒单成功', { exact: true })).toBeVisible()
  // The new entry is expected at the head of the board. '不公开' became 'no', and '8%' the number 8.
  const [shared] = boardOf(world).entries
  expect(shared).toMatchObject({ owner: user, open: 'no', bonus: 8, promotion: '<b>看好</b>主队' })

  await page.getByText('去看看晒单坛子').click()
  const hidden = page.locator('#wager_wagerlist article').filter({ has: page.getByLabel('选号未公开') })
  await hidden.first().getByText('预期回报').click()
  const ticket = page.locator('#wager_wagerdetails')
  await expect(ticket.getByText('选号内容销售截止后公开')).toBeVisible()

  await ticket.getByLabel('购买倍数').click()
  // The keys build the number step by step: 1, 12, back to 1, then 15.
  await tap(page, '1', '2', '删除', '5')
  // The page under the dialog has a button '购买' too, so the search is kept to the dialog.
  await ticket.getByRole('dialog').getByRole('button', { name: '购买' }).click()
  await expect(page.locator('#MyBet_projectdetails')).toContainText('15倍')
  const [call] = standin.callsOf('mc.trade.buy.buyLottery')
  const { DBWagerID, wager_owner_id } = call?.params ?? {}
  // Looks up on the board which ticket the request meant. The id and the issue expected below then
  // come from the world and not from the page.
  const bought = boardOf(world).find(DBWagerID, wager_owner_id)?.ticket
  expect(bought?.userId).toBe(wager_owner_id)
  expect(call).toMatchObject({
    method: 'POST',
    params: {
      WagerID: bought?.id,
      LotteryNo: bought?.lotteryNo,
      Multiple: '15',
      Manner: '51',
      Open: 'no',
      Share: '0',
      Assure: '0',
      ...source,
    },
  })
})

test('How often a ticket is wanted counts for that one, and what was bought is shown in any case', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await page.goto('/#wagershare')
  await page.getByText('去看看晒单坛子').click()
  const tickets = page.locator('#wager_wagerlist article')
  const ticket = page.locator('#wager_wagerdetails')
  const multiple = ticket.getByLabel('购买倍数')
  await tickets.first().getByText('预期回报').click()
  await multiple.click()
  await tap(page, '3', '确认')
  // Leads to the page of a user and back again, which must not reset the multiple.
  await ticket.getByText('近10单盈利走势').click()
  await expect(home(page)).toBeVisible()
  await home(page).getByLabel('返回').click()
  await expect(multiple).toHaveText('3倍')
  await ticket.getByLabel('返回').click()

  await tickets.nth(1).getByText('预期回报').click()
  // The three chosen for the first ticket must not carry over to this one.
  await expect(multiple).toHaveText('1倍')
  // The balance can't be had from here on, yet the purchase must still end on the ticket's page.
  standin.disturb('mc.user.account.getUserRemain', fail())
  await ticket.getByRole('button', { name: '购买', exact: true }).click()
  await expect(page.locator('#MyBet_projectdetails')).toContainText('1倍')
})

test('Messages that were read leave no mark behind', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  await page.goto('/')
  await page.getByLabel('彩友圈').click()
  const open = page.locator('#app_livecircle').getByLabel('消息')
  // The mark is compared with the world's own count, so it doesn't matter how many messages there
  // are.
  await expect(open).toHaveText(String(user.unread))
  await open.click()
  const centre = page.locator('#mine_messagecenter')
  for (const kind of ['关注', '点赞']) {
    const tab = centre.getByRole('tab', { name: kind })
    // A plain string has to match the whole text, so the second check fails as long as the 1 is
    // there.
    await expect(tab).toHaveText(`1${kind}`)
    await tab.click()
    await expect(tab).toHaveText(kind)
  }
  // What a message led to may have changed the list.
  const asked = standin.callsOf('/user/message/list/').length
  await centre.locator('.message').first().click()
  await expect(centre).toBeHidden()
  await page.evaluate(() => Reflect.get(globalThis, 'NavigatorFn').checkBack())
  await expect.poll(() => standin.callsOf('/user/message/list/').length).toBe(asked + 1)
  await centre.getByLabel('返回').click()
  await expect(open).toHaveText('')
  // The world is polled too: a mark that is gone from the page doesn't prove that the servers
  // count the messages as read.
  await expect.poll(() => user.unread).toBe(0)
})

test.describe('In the iOS shell', () => {
  test.use({ platform: 'ios' })

  test('A shared ticket is paid for on the web site, which opens in a tap', async ({ page, standin }) => {
    await barWindows(page)
    await asUser(page, standin)
    await page.goto('/#wagershare')
    await page.getByText('去看看晒单坛子').click()
    await page.locator('#wager_wagerlist article').first().getByText('预期回报').click()
    await page.getByRole('button', { name: '购买', exact: true }).click()
    // The wait begins before the click, as a window that opens at once would otherwise be missed.
    const opening = page.waitForEvent('popup')
    await page.getByRole('button', { name: '去付款' }).click()
    // Waits for the address, since a new window may still be on its way there. The id must be a
    // number, with further parameters behind it.
    await (await opening).waitForURL(/\/iOS\/JoinLottery\.php\?ProjectID=\d+&/)
  })
})
