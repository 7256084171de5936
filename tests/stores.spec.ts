/*
 * Takes tickets to stores, and rates, searches and draws money from stores, with most weight on
 * actions that must not happen twice or get lost. `takeToStore` and `draw` bring the page to the
 * point where a test begins. From there the answers are delayed, refused or failed, and the test
 * compares the screen with the parameters that the servers received. Leaving a form while its
 * answer is held is a recurring case: the result has to reach the screen that the user has gone
 * to.
 */
import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { DEMO_MOBILE } from '../standin/world/users'
import { asUser, expect, fail, late, openLink, openLottery, reply, tap, test } from './app'

const SUBMIT = '/ruvo/lottery/directstore/'
/**
 * The tests pick this store by its name; the submission below shows that its `sid` is 2002.
 */
const OWN = '解放街体彩店'

/** Takes a saved football ticket to its store. */
async function takeToStore(page: Page, { world }: Standin) {
  // Only a ticket for the current day will do, as an older number no longer belongs to the matches
  // on sale. Without one the test stops here with a clear message.
  const ticket = world.tickets
    .of('1001')
    .find(
      ({ lotteryType, lotteryNo }) => lotteryType === 'SportteryNWDL' && lotteryNo === world.matches.day(),
    )
  if (!ticket) throw new Error('No football ticket is open')
  await openLottery(page, '竞彩足球')
  // The listed matches show that the screen is ready, and with it the controller that is used
  // next.
  await expect(page.locator('#home_sportterywdlpage article').first()).toBeVisible()
  await page.evaluate(({ id, lotteryType, lotteryNo, money }) => {
    const controller = Reflect.get(window, 'SportteryWDLPageController')
    const saved = {
      LotteryType: lotteryType,
      LotteryTypeStr: '竞彩足球',
      LotteryNo: lotteryNo,
      MultiNum: 1,
      money,
    }
    // `findStore` works on the saved ticket, so `saved` has to be set before the call. This takes
    // the place of filling in and saving a ticket by hand.
    controller.saved = { pid: id, ticket: saved }
    controller.findStore()
  }, ticket)
  return ticket.id
}

test('A ticket goes to the store that its user chose, and once', async ({ page, standin }) => {
  await asUser(page, standin)
  const pid = await takeToStore(page, standin)
  const confirm = page.locator('#store_submitlotterystoreconfirm')
  await expect(confirm.getByRole('radio', { name: '广告' })).toHaveCount(3)
  // `nth` counts from 0 and the reported position from 1, so the second advertisement is recorded
  // as 2.
  await confirm.getByRole('radio', { name: '广告' }).nth(1).click()
  await expect
    .poll(() => standin.callsOf('/ruvo/user/adrecord/').map(({ params }) => params.position))
    .toEqual(['2'])
  // Nobody may tap a store that has just made room for another one.
  standin.disturb('/ruvo/store/adrecommend', late(150), 1)
  await confirm.getByText('更换彩店').click()
  const change = page.locator('#store_submitlotterystorechangeselect')
  await change.getByRole('button', { name: '选择' }).first().waitFor()
  // `isVisible` looks once and doesn't wait. The recommended stores therefore have to be there by
  // the time the first store can be chosen, or they would push the list down under a finger.
  expect(await change.getByText('热门彩店').isVisible()).toBe(true)
  const choose = change.locator('.row').filter({ hasText: OWN }).getByRole('button', { name: '选择' })
  // Both clicks run in one script, with no drawing in between. The second one meets the button
  // before the page could remove or disable it.
  await choose.evaluate((button: HTMLButtonElement) => [button.click(), button.click()])
  await expect(confirm.getByRole('radio', { name: OWN })).toBeChecked()

  // The request itself succeeds with code 0, but status 0 means that the store didn't take the
  // ticket. The message must be shown and the button must work again.
  standin.disturb(SUBMIT, reply({ code: 0, status: 0, code_str: '彩店正在交接班' }), 1)
  const submit = confirm.getByRole('button', { name: '确认提交' })
  await submit.click()
  await expect(page.getByText('彩店正在交接班')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()

  await submit.evaluate((button: HTMLButtonElement) => [button.click(), button.click()])
  await expect(page.locator('#MyBet_projectdetails .status')).toHaveText('等待彩店接单')
  const target = {
    type: 'common',
    pid,
    sid: '2002',
    award_type: '1',
    ad_type: '0',
    plan_id: '',
    ad_price: '',
  }
  const place = { province: '', city: '', lng: '', lat: '' }
  // Two calls are right: the one that was turned away and one for the double click. Both name the
  // chosen store, not the advertisement that was tapped earlier.
  expect(standin.callsOf(SUBMIT).map(({ params }) => params)).toEqual(
    Array(2).fill(expect.objectContaining({ ...target, ...place })),
  )
})

test('When only the user’s own stores are missing, or the pool, they can be asked for once more', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await takeToStore(page, standin)
  // Only who is known to be somewhere has stores near him.
  await page.evaluate(() =>
    Reflect.get(window, 'Global').handleGPSCallBack('辽宁省', '大连市', '121.6', '38.9'),
  )
  // One failed list must not empty the whole screen: it offers a retry for the missing part, which
  // goes away once the second request succeeds.
  standin.disturb('/ruvo/user/mystore/', fail(), 1)
  await page.locator('#store_submitlotterystoreconfirm').getByText('更换彩店').click()
  const change = page.locator('#store_submitlotterystorechangeselect')
  await change.getByText('点击重试').click()
  await expect(change.getByText('我的彩店')).toBeVisible()
  await expect(change.getByText('点击重试')).toHaveCount(0)

  await change.getByRole('button', { name: '返回' }).click()
  // Opening the screen anew loads its parts again, so this time the failure hits the pool and not
  // the user's own stores.
  standin.disturb('/ruvo/store/getgrabdetail/', fail(), 1)
  await page.locator('#store_submitlotterystoreconfirm').getByText('更换彩店').click()
  await change.getByText('点击重试').click()
  await expect(change.getByText('系统派单')).toBeVisible()
})

test('Who doesn’t wait for his new number finds it on his ticket', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  // The user starts with another number, because `DEMO_MOBILE` is the one he changes to. The
  // record is set along with the account, so that both agree before the page loads.
  user.mobile = user.record.Mobile = '13900139000'
  await takeToStore(page, standin)
  const confirm = page.locator('#store_submitlotterystoreconfirm')
  await confirm.getByText(/^139\*+/).click()
  await page.getByPlaceholder('请输入旧手机号码').fill(user.mobile)
  await page.getByPlaceholder('请输入新手机号码').fill(DEMO_MOBILE)
  await page.getByRole('button', { name: '获取验证码' }).click()
  await expect(page.getByText(/^重新发送/)).toBeVisible()
  await page.getByPlaceholder('请填写短信验证码').fill('123456')
  const answer = standin.hold('/ruvo/account/modifymobile/')
  await page.getByRole('button', { name: '提交', exact: true }).click()
  // He leaves while the change is still under way. Nothing on the form can bring the new number to
  // the ticket any more, so the answer itself has to do it.
  await page.locator('#user_modifymobile').getByRole('button', { name: '返回' }).click()
  answer()
  await expect(page.getByText('手机号已认证')).toBeVisible()
  await expect(confirm.getByText(/^138\*+/)).toBeVisible()
})

test('A store is found by its name and rated', async ({ page, standin }) => {
  await asUser(page, standin)
  await page.goto('/')
  await page.getByText('搜彩店').click()
  const search = page.locator('#store_lotterystoresearch')
  await search.getByRole('searchbox').fill('解放')
  await search.getByRole('searchbox').press('Enter')
  await search.getByText(OWN, { exact: true }).click()
  const [asked] = standin.callsOf('/ruvo/store/search/')
  // Decoded once by the server so far: words travel encoded twice.
  expect(asked?.params).toMatchObject({ word: encodeURI('解放'), lottery_type: '', page: '1', size: '12' })
  expect(await page.evaluate(() => localStorage.getItem('lotterystore_searchhistory'))).toBe('解放')

  const store = page.locator('#store_lotterystoredetails')
  // Takes the first number in parentheses from the page's text. Before the page is filled there is
  // none and the result is NaN, which fails the comparison below and keeps the poll going.
  const ratings = async () => Number(/\((\d+)\)/.exec((await store.textContent()) ?? '')?.[1])
  await expect.poll(ratings).toBeGreaterThan(0)
  const before = await ratings()
  await store.getByRole('button', { name: '去评价' }).click()
  const rating = page.locator('#store_lotteryStoreCommentadd')
  // The tags are part of the text. They have to turn up in the list as typed, not as bold print.
  await rating.getByRole('textbox').fill('<b>出票快</b>')
  await rating.getByRole('button', { name: '发表' }).click()
  // A rating without stars is held back in the form, and the text stays for the second try.
  await expect(page.getByText('请选择评星等级')).toBeVisible()
  // The fourth button, at index 3, stands for four stars, which the list later confirms by the
  // name 4星.
  await rating.locator('.stars button').nth(3).click()
  await expect(page.getByText('请选择评星等级')).toBeHidden()
  await rating.getByRole('button', { name: '发表' }).click()

  const comments = page.locator('#store_lotterystorecommentlist')
  await expect(comments.locator('article').first()).toContainText('<b>出票快</b>')
  await expect(comments.locator('article').first().locator('.stars')).toHaveAccessibleName('4星')
  await comments.getByRole('button', { name: '返回' }).click()
  // Going back to the store must show the new count without a reload, one more than was read
  // before.
  await expect.poll(ratings).toBe(before + 1)

  // What is on its way isn't lost by leaving.
  await store
    .getByText(/\(\d+\)/)
    .first()
    .click()
  await comments.getByRole('button', { name: '添加评价' }).click()
  await rating.getByRole('textbox').fill('又来了')
  await rating.locator('.stars button').nth(4).click()
  const answer = standin.hold('/ruvo/user/commentstore/')
  await rating.getByRole('button', { name: '发表' }).click()
  // The form is left before the servers have answered. The rating must still appear at the top of
  // the list and raise the count to two above the start.
  await rating.getByRole('button', { name: '返回' }).click()
  answer()
  await expect(page.getByText('评价已发表')).toBeVisible()
  await expect(comments.locator('article').first()).toContainText('又来了')
  await comments.getByRole('button', { name: '返回' }).click()
  await expect.poll(ratings).toBe(before + 2)
})

const DRAW = '/ruvo/user/draw/'

/** Asks a store for money back, as far as the question whether that is right. */
async function draw(page: Page, amounts: readonly (readonly [amount: string, isRight: boolean])[]) {
  await page.goto('/#lotterystore/2003/1')
  await page.getByRole('button', { name: '提取预存' }).click()
  const form = page.locator('#store_lotterystorepredepositdraw')
  await form.getByRole('radio', { name: '提取到您的微信' }).click()
  const submit = form.getByRole('button', { name: '提交' })
  // Each amount is only typed and judged by the state of the button. The last one has to be right,
  // since the click after the loop waits for a button that is enabled.
  for (const [amount, isRight] of amounts) {
    await form.getByPlaceholder('请填写您的提取金额').fill(amount)
    await expect(submit).toBeEnabled({ enabled: isRight })
  }
  await submit.click()
  await expect(page.getByText('到您的微信：kaixin_caimin')).toBeVisible()
  // The button is handed back so that a test can ask a second time from the same form.
  return submit
}

test('A store gives back no more than the user has left with it', async ({ page, standin }) => {
  await asUser(page, standin)
  // The user has 100 with this store: one cent more is too much, 12.345 has more than two
  // decimals, and the full amount is just allowed.
  await draw(page, [
    ['100.01', false],
    ['12.345', false],
    ['100', true],
  ])
  await page.getByRole('button', { name: '确认提交' }).click()
  await expect(page.locator('#store_lotterystorebillorder')).toContainText('-100')
  expect(standin.callsOf(DRAW).map(({ params }) => params)).toEqual([
    expect.objectContaining({ sid: '2003', money: '100', pay_method: 'weixin', account: 'kaixin_caimin' }),
  ])
})

test('A rating that a link has interrupted waits for its author, and is for the store that it was written for', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const store = page.locator('#store_lotterystoredetails')
  const form = page.locator('#store_lotteryStoreCommentadd')
  const words = form.getByRole('textbox')
  await page.goto('/#lotterystore/2001/1')
  await tap(page, '去评价')
  await words.fill('出票快')
  // The link opens another store on top of the unfinished rating. Its own form must start empty,
  // or words meant for store 2001 would go to 2002.
  await openLink(page, 'lotterystore/2002/1')
  await expect(store).toBeVisible()
  await tap(page, '去评价')
  await expect(words).toHaveValue('')
  // Two steps back, from the second form and the second store, uncover the first form with its
  // text.
  await form.getByRole('button', { name: '返回' }).click()
  await store.getByRole('button', { name: '返回' }).click()
  await expect(words).toHaveValue('出票快')
  await tap(page, '5星', '发表')
  const sent = () => standin.callsOf('/ruvo/user/commentstore/').map(({ params }) => params.sid)
  // Still bound to store 2001, the rating must not be sent to the store that was looked at last.
  await expect.poll(sent).toEqual(['2001'])
})

test('Money that a store may be giving back already is not asked for twice unnoticed', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  // The request reaches the servers but its answer is lost. The money may be on its way, so the
  // app can't call it a plain failure.
  standin.disturb(DRAW, fail(), 1)
  const submit = await draw(page, [['20', true]])
  await page.getByRole('button', { name: '确认提交' }).click()
  await expect(page.getByText('没有收到答复，提取可能已经提交。')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await submit.click()
  await page.getByRole('button', { name: '确认提交' }).click()
  // The repeated request is stopped by a warning before it is sent. Cancelling there leaves the
  // first call as the only one.
  await expect(page.getByText('可能重复提取')).toBeVisible()
  await page.getByRole('button', { name: '取消' }).click()
  expect(standin.callsOf(DRAW)).toHaveLength(1)
})

test('What a store gives back after the user has gone on is missing from what he has there', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await draw(page, [['20', true]])
  const answer = standin.hold(DRAW)
  await page.getByRole('button', { name: '确认提交' }).click()
  await page.locator('#store_lotterystorepredepositdraw').getByRole('button', { name: '返回' }).click()
  const store = page.locator('#store_lotterystoredetails')
  // The old balance has to be on screen before the answer is released; only then does the step
  // from 100.00 to 80.00 show that the open page was brought up to date.
  await expect(store.getByText('100.00')).toBeVisible()
  answer()
  await expect(store.getByText('80.00')).toBeVisible()
})
