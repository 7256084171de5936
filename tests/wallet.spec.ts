/*
 * Covers drawing money, paying for tips and articles, searching the records, and what the app does
 * with a native shell around it. Much of it asks what happens to money when an answer is late,
 * lost or pushed from elsewhere. `draw` and `openPayment` bring the app to the point just before
 * the decisive tap, so that a test can first disturb or hold the call. Results are then checked on
 * the page, in the user's balance and in the number of calls made.
 */
import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { communityOf } from '../standin/posts/community'
import { cardsOf, dealPasswordOf } from '../standin/settings'
import { ordersOf } from '../standin/wallet/orders'
import { asUser, barWindows, expect, fail, test } from './app'

/**
 * `exact` applies to names given as strings. A regular expression matches any part of the label,
 * which suits buttons that also show a sum.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })

async function type(page: Page, sum: string) {
  // Types the sum key by key: "2.5" becomes the keys 2, point and 5. The keys are sought inside
  // the keypad, as a single digit could be the name of another button.
  await button(page, '修改金额').click()
  const keys = page.locator('.keypad')
  for (const key of sum) await keys.getByRole('button', { name: key, exact: true }).click()
  await keys.getByRole('button', { name: '确认' }).click()
}

/** The demo user with a card, about to confirm that he draws money. */
async function draw(page: Page, standin: Standin, sum: string) {
  const user = await asUser(page, standin)
  const card = { bankshortname: 'ICBC', accountno: '6222021234567890', province: '', city: '' }
  // The card is put into the world before the page loads, so the app finds it when it asks.
  cardsOf(standin.world).set(user.id, { ...card, accountbankname: '' })
  await page.goto('/')
  await button(page, '我的').click()
  await button(page, '钱包').click()
  await button(page, '提款').click()
  await type(page, sum)
  await button(page, '提交').click()
  await page.getByPlaceholder('请输入支付密码').fill(dealPasswordOf(standin.world, user))
  // Stops before the last tap on "提款". The user returned is the one kept in the world, so his
  // balance can be read after each step.
  return user
}

test('Money is drawn with the right password only', async ({ page, standin }) => {
  const user = await draw(page, standin, '200.5')
  const password = page.getByPlaceholder('请输入支付密码')
  await password.fill('wrong')
  await button(page, '提款').click()
  await expect(page.getByText('支付密码错误')).toBeVisible()
  await button(page, '确定').click()
  // The refused attempt has taken nothing. The balance is compared in the world and not only on
  // the screen.
  expect(user.balance).toBe(1286.5)

  await password.fill(dealPasswordOf(standin.world, user))
  await button(page, '提款').click()
  // The page shows two decimals, while the call below carries the sum as it was typed.
  await expect(page.locator('#project_orderdetails')).toContainText('200.50元')
  // 1286.5 less 200.5.
  expect(user.balance).toBe(1086)
  // The last call is the one that counts, as the attempt with the wrong password may have made
  // one, too.
  expect(standin.callsOf('mc.order.draw.apply').at(-1)?.params).toMatchObject({
    Money: '200.5',
    DrawCount: '3',
  })
})

test('A withdrawal whose answer got lost is not repeated without a question', async ({ page, standin }) => {
  const user = await draw(page, standin, '100')
  // Set after `draw` has done its taps and for one call only, so exactly the first withdrawal gets
  // no answer.
  standin.disturb('mc.order.draw.apply', fail(), 1)
  await button(page, '提款').click()
  await expect(page.getByText(/没有收到提款结果/)).toBeVisible()
  await button(page, '确定').click()
  await button(page, '提款').click()
  await expect(page.getByText(/可能重复扣款/)).toBeVisible()
  await button(page, '取消').click()
  // Refusing the question must send nothing: still the single call from the first attempt.
  expect(standin.callsOf('mc.order.draw.apply')).toHaveLength(1)

  // It had gone through.
  user.balance -= 100
  // The confirmation lies on top of the input page, so it is closed first.
  for (const id of ['account_drawconfirm', 'account_drawinput'])
    await page.locator(`#${id}`).getByRole('button', { name: '返回' }).click()
  // The test itself took 100 from 1286.5, as the failed call had left the balance alone. The page
  // behind has to show the new sum and not the one it was opened with.
  await expect(page.locator('#account_balancemanage').getByText('1,186.50')).toBeVisible()
})

test('What is drawn after its page was left is missing from what can be drawn, and not what was typed since', async ({
  page,
  standin,
}) => {
  await draw(page, standin, '100')
  const answer = standin.hold('mc.order.draw.apply')
  await button(page, '提款').click()
  // Left while the answer is still held, so the withdrawal ends when its own page is gone.
  await page.locator('#account_drawconfirm').getByRole('button', { name: '返回' }).click()
  const first = page.locator('#account_drawinput')
  // Nothing may be deducted before the answer is there.
  await expect(first.getByText('1,286.50')).toBeVisible()
  await type(page, '50')
  answer()
  await expect(first.getByText('1,186.50')).toBeVisible()
  // The late answer lowers what can be drawn from 1286.5 to 1186.5, but must not clear the 50
  // typed meanwhile. The button keeps its accessible name while its text is the sum.
  await expect(button(page, '修改金额')).toHaveText('¥50')
})

/** Opens the payment page from a talk; a price makes it that of something to read. */
async function openPayment(page: Page, standin: Standin, fee?: string) {
  const user = await asUser(page, standin)
  await page.goto('/')
  await button(page, '彩友圈').click()
  await page.getByRole('tab', { name: '最新' }).click()
  // Takes a talk without a bounty.
  const talk = communityOf(standin.world).talks.find(({ bounty }) => !bounty)
  // The tab before may have it, too.
  await page.getByRole('heading', { name: talk?.title }).last().click()
  await button(page, '打赏作者').click()
  await expect(page.getByText('选择支付方式')).toBeVisible()
  if (fee) {
    // The function runs in the browser and can't see variables of the test, so the price is handed
    // over as an argument.
    await page.evaluate(fee => {
      const request = { id: 7, type: 'news', name: '竞彩老张', fee }
      return Reflect.get(window, 'CircleFeePayController').getData(request)
    }, fee)
    // Waits until the page has switched to the article. A tap made sooner could still pay for the
    // talk.
    await expect(page.getByText('竞彩老张的分享内容付费')).toBeVisible()
  }
  return user
}

test('Paid outside the app, an article opens with the pushed result of its own order', async ({
  page,
  standin,
}) => {
  const { id } = await openPayment(page, standin, '8.00')
  // Closes each payment window as soon as it opens. The handler can't be awaited, hence `void`.
  page.on('popup', popup => void popup.close())
  await button(page, /快捷支付/).click()
  await expect(page.getByText('付款中，请稍等…')).toBeVisible()
  // A browser that lets no window open after the tap still has a way there.
  const opening = page.waitForEvent('popup')
  await button(page, '去付款').click()
  await opening
  await button(page, '我已付款').click()
  // Saying that it is paid is not enough: the order is still open, so the page says that it has no
  // confirmation.
  await expect(page.getByText(/未获取到支付成功状态/)).toBeVisible()

  const [order] = [...ordersOf(standin.world).keys()]
  // Called without a status it reports success, as 0 stands for paid here and 1 for a failed
  // payment.
  const push = (order_id = '', status = 0) =>
    standin.push(`vdpay_${id}`, { data: { order_id, status, msg: '' } })
  // Success for a foreign order, repeated until the page is listening. It has to be ignored, or
  // the page would close and the failure pushed next would never be shown.
  await expect.poll(() => push('another')).toBe(1)
  push(order, 1)
  await expect(page.getByText('支付失败，您可重新支付')).toBeVisible()
  push(order)
  await expect(page.getByText('成功付费8.00元,内容已为您公开')).toBeVisible()
  await expect(page.locator('#account_circlefeepay')).toHaveCount(0)
  // Zero means that nobody hears the push any more: with its page closed, the subscription has to
  // end as well.
  await expect.poll(() => push(order)).toBe(0)
})

test('A browser that opens windows in a tap only shows the payment page, and no empty one', async ({
  page,
  standin,
}) => {
  await barWindows(page)
  await openPayment(page, standin, '8.00')
  // The first page of the context is the app itself, so what remains are the windows it opened.
  const windows = () => page.context().pages().slice(1)
  const pay = async (name: string | RegExp) => {
    // Waits for the window from before the tap, as it can open while the click is still under way.
    const opening = page.waitForEvent('popup')
    await button(page, name).click()
    return opening
  }

  standin.disturb('/trade/order/fee/', fail(), 1)
  await pay(/快捷支付/)
  await expect(page.getByText(/未获取到支付成功状态/)).toBeVisible()
  // The window is opened with the tap, before the order exists. When the order fails, it has to be
  // closed again and not left empty.
  await expect.poll(windows).toEqual([])
  await button(page, '关闭').click()

  // The question isn't covered: its answer opens the window.
  await button(page, /快捷支付/).click()
  await expect(page.getByText(/可能重复扣款/)).toBeVisible()
  // While the question is open there is no window yet. One opened now would lie over the question.
  expect(windows()).toEqual([])
  // The tap on "确定" is the one that counts for the browser, so the window has to be opened there.
  const payment = await pay('确定')
  await payment.waitForURL(/\/web\/pay\//)
  // Without an opener, the payment page has no way to reach into the app's window.
  expect(await payment.evaluate(() => window.opener)).toBeNull()
})

test('What has been paid unheard is not paid a second time', async ({ page, standin }) => {
  await openPayment(page, standin, '8.00')
  page.on('popup', popup => void popup.close())
  await button(page, /快捷支付/).click()
  // The order must exist before the dialog is closed, as it is marked as paid below.
  await expect.poll(() => ordersOf(standin.world).size).toBe(1)
  await button(page, '关闭').click()
  // Paid without a push, so the app can only learn of it by asking for the status.
  for (const order of ordersOf(standin.world).values()) order.isPaid = true
  // The first of these questions fails. The app then can't tell whether the order was paid, and
  // has to leave the decision to the user.
  standin.disturb('/trade/order/goodsstatus/', fail(), 1)
  await button(page, /快捷支付/).click()
  await expect(page.getByText(/可能重复扣款/)).toBeVisible()
  await button(page, '取消').click()
  await button(page, /账户余额/).click()
  // The second question gets its answer. The old order turns out to be paid, so choosing another
  // way to pay ends in success and not in a new payment.
  await expect(page.getByText(/成功付费8.00元/)).toBeVisible()
  // One order in all, though a payment was started three times.
  expect(standin.callsOf('/trade/order/fee/')).toHaveLength(1)
})

test('Whoever left after paying outside the app is told when he wants to pay again', async ({
  page,
  standin,
}) => {
  await openPayment(page, standin)
  await type(page, '2.5')
  page.on('popup', popup => void popup.close())
  await button(page, /快捷支付/).click()
  await expect.poll(() => ordersOf(standin.world).size).toBe(1)
  await button(page, '关闭').click()
  // A new sum typed after the order was made. The message further down has to name 2.5, the sum of
  // the order, and not this 9.
  await type(page, '9')
  await page.locator('#account_circlefeepay').getByRole('button', { name: '返回' }).click()
  // Becomes paid while the payment page is closed, so opening it again has to look up the order
  // from before.
  for (const order of ordersOf(standin.world).values()) order.isPaid = true
  await button(page, '打赏作者').click()
  await expect(page.getByText('成功赞赏2.5元,感谢您的鼓励')).toBeVisible()
  await expect(page.locator('#account_circlefeepay')).toHaveCount(0)
  // Nothing was ordered anew on the second visit.
  expect(standin.callsOf('/trade/order/reward/')).toHaveLength(1)
  // The steps that follow a paid tip have to be made up for as well, and once only. The call may
  // come after the message, hence the poll.
  await expect.poll(() => standin.callsOf('/user/entity/relay/').length).toBe(1)
})

test('Who writes elsewhere when he hears that it is paid stays there, and isn’t asked to pay on his way back', async ({
  page,
  standin,
}) => {
  const { id } = await openPayment(page, standin)
  page.on('popup', popup => void popup.close())
  await button(page, /快捷支付/).click()
  await button(page, '我已付款').click()
  await button(page, '意见反馈').click()
  const feedback = page.locator('#user_feedbacklist')
  // The feedback page has to be in front before the result is pushed, or the push would meet the
  // payment page itself.
  await expect(feedback).toBeVisible()
  const [order] = [...ordersOf(standin.world).keys()]
  standin.push(`vdpay_${id}`, { data: { order_id: order, status: 0, msg: '' } })
  await expect(page.getByText(/^成功赞赏/)).toBeVisible()
  await feedback.getByRole('button', { name: '返回' }).click()
  // The payment page was taken out from below the feedback page, so one step back leads to the
  // talk.
  await expect(page.locator('#circle_sharetalkdetailmain')).toBeVisible()
  await expect(page.locator('#account_circlefeepay')).toHaveCount(0)
})

test('One tap makes one order, however slowly the old one is asked after', async ({ page, standin }) => {
  await openPayment(page, standin, '8.00')
  page.on('popup', popup => void popup.close())
  await button(page, /快捷支付/).click()
  await expect.poll(() => ordersOf(standin.world).size).toBe(1)
  await button(page, '关闭').click()

  // Holds the answer about the first order, which keeps the app busy between the tap and the new
  // order.
  const answer = standin.hold('/trade/order/goodsstatus/')
  await button(page, /快捷支付/).click()
  // The other ways to pay are barred in the meantime, too.
  await expect(button(page, /账户余额/)).toBeDisabled()
  // Playwright would wait for a disabled button to be enabled. `force` skips that, so the second
  // tap really falls into the gap.
  await button(page, /快捷支付/).click({ force: true })
  answer()
  const orders = () => standin.callsOf('/trade/order/fee/').length
  await expect.poll(orders).toBe(2)
  await expect(button(page, '关闭')).toBeVisible()
  // The first order and one new one make two. The count is taken again once the dialog is there,
  // when a third order from the second tap would have shown up.
  expect(orders()).toBe(2)
})

test('A tip is paid once, whatever becomes of the answer', async ({ page, standin }) => {
  const user = await openPayment(page, standin)
  await type(page, '2.5')
  const pay = async () => {
    await button(page, /账户余额/).click()
    await page.getByPlaceholder('输入支付密码后确认支付').fill(dealPasswordOf(standin.world, user))
    await button(page, '确认支付').click()
  }
  // Fails only the first payment, so the second one can go through.
  standin.disturb('/trade/order/reward/', fail(), 1)
  await pay()
  await expect(page.getByText(/未获取到支付成功状态/)).toBeVisible()
  await button(page, '关闭').click()
  await button(page, /账户余额/).click()
  await expect(page.getByText(/可能重复扣款/)).toBeVisible()
  await button(page, '取消').click()
  // Asking and refusing has made no further call.
  expect(standin.callsOf('/trade/order/reward/')).toHaveLength(1)

  await button(page, /账户余额/).click()
  // The question comes before the password this time, so `pay` can't be used for this round.
  await button(page, '确定').click()
  await page.getByPlaceholder('输入支付密码后确认支付').fill(dealPasswordOf(standin.world, user))
  await button(page, '确认支付').click()
  await expect(page.getByText('成功赞赏2.5元,感谢您的鼓励')).toBeVisible()
  // 1286.5 less 2.5. The sum is gone once, although two attempts were made.
  expect(user.balance).toBe(1284)
  // The password leaves the browser as 32 hexadecimal digits.
  expect(standin.callsOf('/trade/order/reward/').at(-1)?.params.pwd).toMatch(/^[\da-f]{32}$/)
})

test('Records are found by lottery and by month', async ({ page, standin }) => {
  await asUser(page, standin)
  await page.goto('/#sportterysoccermix')
  await button(page, '菜单').click()
  await button(page, '我的投注').click()
  const records = page.locator('#record_totalrecord')
  await expect(records.locator('article').first()).toContainText('竞彩混合过关')
  // The list says that it holds the tickets of one lottery only.
  await records.getByRole('button', { name: '竞彩混合过关' }).first().click()
  // Lifts the limit to one lottery before the search by month begins.
  await button(page, '全部彩种').click()
  await records.getByRole('button', { name: '最近7天' }).click()
  const month = records.locator('.band button').nth(2)
  // The label is read before the tap, as the same text is looked for afterwards on the button that
  // shows the chosen period.
  const name = (await month.textContent())?.trim() ?? ''
  await month.click()
  await expect(records.getByRole('button', { name })).toBeVisible()
  const dates = records.locator('article time')
  // Cuts off all up to the year sign, as the dates in the list are only compared by month:
  // "2026年12月" leaves "12月".
  await expect(dates.first()).toContainText(name.replace(/^.*年/, ''))
})

test.describe('In the Android shell', () => {
  test.use({ platform: 'android' })

  test('Alipay pays if it is there', async ({ page, standin, shell }) => {
    await openPayment(page, standin)
    const answer = async (isThere: string) => {
      // Counted before the tap, so the poll below waits for the question that this very tap
      // raises. An answer told sooner would reach an app that hasn't asked yet.
      const asked = (await shell.calls('isInstall')).length
      await button(page, '支付宝支付').click()
      await expect.poll(async () => (await shell.calls('isInstall')).length).toBe(asked + 1)
      await shell.tell('Global.handleInstalled', 'alipay', '', isThere)
    }
    await answer('false')
    await expect(page.getByText('您需要先安装支付宝App')).toBeVisible()
    await expect(page.getByText('您需要先安装支付宝App')).toBeHidden()
    // Without the payment app no order may be made, or one would be left that can't be paid.
    expect(standin.callsOf('/trade/order/reward/')).toEqual([])

    await answer('true')
    await expect(page.getByText(/正在激活支付宝APP，请稍等…\s*\d/)).toBeVisible()
    // Exactly one call with these three arguments. Of the address only the path is compared.
    await expect
      .poll(async () => (await shell.calls('payWebview')).map(call => call.args))
      .toEqual([[expect.stringContaining('/web/pay/'), '1', 'quelra']])
    // The first call in the record belongs to this attempt, as the one before was shown to have
    // made none.
    expect(standin.callsOf('/trade/order/reward/')[0]?.params).toMatchObject({ payment: 'alipay_app' })
  })
})

test.describe('In the iOS shell', () => {
  test.use({ platform: 'ios' })

  test('What guaranteed plans have won is told on Weibo in one text', async ({ page, standin, shell }) => {
    await asUser(page, standin)
    await page.goto('/')
    // Waits until the app has drawn its start page, so that what the shell tells it next finds it
    // ready.
    await expect(page.getByText('竞彩足球').first()).toBeVisible()
    await shell.tell('ModelBaoRecordController.getModelBaoRecordData')
    // The sum is read from the page and put into the expected text, so the test holds for any
    // prize in whole yuan.
    const won = await page.locator('dd.prize').innerText()
    expect(won).toMatch(/^\d+元$/)
    await button(page, '分享').click()
    await page.getByText('微博').click()
    const sent = { sharecontent: `我赚到${won}了,Quelra包赚,快来吧`, shareimgurl: '' }
    // The outer list holds the calls and the inner one the arguments: a single call that gets
    // everything in one object. The address has to carry the mark of the network it is shared on.
    await expect
      .poll(async () => (await shell.calls('sharetosina')).map(call => call.args))
      .toEqual([[{ ...sent, shareurl: expect.stringContaining('fs=weibo') }]])
  })
})
