/*
 * Plays through requests and script files that fail or come late, and checks that the user can go
 * on from there. Trouble with data is set up on `standin` and trouble with files through
 * `page.route`, both before the tap that needs them. The same tap is then made again, and
 * `standin.callsOf` tells whether the app sent a request too many or too few.
 */
import { dealPasswordOf, cardsOf } from '../standin/settings'
import { asUser, expect, hang, openLottery, swipe, tap, test } from './app'

test('A list whose answer got lost keeps its rows and takes another pull', async ({ page, standin }) => {
  const PATH = '/czhd/confidence/getlist'
  await page.goto('/')
  await tap(page, '锦囊', '查看全部')
  const list = page.locator('#darize_dirovudetailbelive')
  const cards = list.locator('article')
  await expect(cards).toHaveCount(10)
  // A trial tap does nothing but wait until the button is visible, at rest and not covered, so the
  // swipes start on a settled list.
  await list.getByRole('button', { name: '只看笔记' }).tap({ trial: true })

  standin.disturb(PATH, hang(), 1)
  const pull = () => swipe(page, [180, 300], [180, 520])
  await pull()
  await expect(list).toContainText('正在刷新')
  await pull()
  // One request for opening the list and one for the first pull: the second pull adds none while
  // that one is still waiting.
  expect(standin.callsOf(PATH)).toHaveLength(2)
  await expect(cards).toHaveCount(10)
  // The first answer never comes, so after this wait the list has to accept a pull on its own.
  // That pull makes the third request.
  await page.waitForTimeout(4000)
  await pull()
  await expect(list).not.toContainText('正在刷新')
  expect(standin.callsOf(PATH)).toHaveLength(3)
})

test('A page that waits can be left by its arrow, and the user hears how his withdrawal ended', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  const card = { bankshortname: 'ICBC', accountno: '6222021234567890', province: '', city: '' }
  cardsOf(standin.world).set(user.id, { ...card, accountbankname: '' })
  // `asUser` stored the token on `/m/`. The other path makes this a full page load, in which the
  // app starts with the user logged in.
  await page.goto('/#drawinput')
  await tap(page, '修改金额', '1', '0', '0', '确认', '提交')
  await page.getByPlaceholder('请输入支付密码').fill(dealPasswordOf(standin.world, user))
  const answer = standin.hold('mc.order.draw.apply')
  await tap(page, '提款')
  const form = page.locator('#account_drawconfirm')
  await expect(form.getByRole('progressbar', { name: '加载中' })).toBeVisible()
  await form.getByRole('button', { name: '返回' }).click()
  await expect(form).toHaveCount(0)
  // The answer is released only once the form is gone, so the message has to reach the user on
  // another screen, and no order page may open over it.
  answer()
  await expect(page.getByText('提款申请已提交')).toBeVisible()
  await expect(page.locator('#project_orderdetails')).toHaveCount(0)
})

test('What couldn’t be fetched comes with the next tap', async ({ page, allowError }) => {
  allowError(/ERR_FAILED|dynamically imported/)
  // The page's timers must be faked before it loads, or the 30 seconds below would have to pass
  // for real.
  await page.clock.install()
  for (const file of [/assets\/first-.*\.js/, /start-.*\.js/]) {
    await page.route(file, file => file.abort())
    await page.goto('/')
    await expect(page.getByText('加载失败，点击重试')).toBeVisible()
    await page.unrouteAll()
  }
  // No answer at all holds him no longer than that of a request.
  await page.route(/CircleTab.*\.js/, () => {})
  // The second round of the loop left the page at its failure message. This tap starts the app,
  // now that only the file of the circle tab is held up.
  await page.getByText('加载失败，点击重试').click()
  await tap(page, '彩友圈')
  await page.clock.fastForward(30_000)
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible()
  await page.unrouteAll()
  await tap(page, '彩友圈')
  await expect(page.locator('#app_livecircle')).toBeVisible()
})

test('A line that breaks at the first tap closes no screen, and costs neither picks nor tickets', async ({
  page,
  standin,
  allowError,
}) => {
  allowError(/ERR_FAILED|40[34]/)
  await asUser(page, standin)
  await openLottery(page, '竞彩足球')
  const bets = page.locator('#home_sportterywdlpage')
  for (const at of [0, 1]) await bets.locator('article').nth(at).locator('[aria-pressed]').first().click()
  const failsOnce = async (file: RegExp, button: string, told: string) => {
    // It stays in place: other files are on their way, and may be lost with a route that is taken away.
    let isBroken = true
    // The handler reads `isBroken` at each request, so setting it to false repairs the line
    // without removing the route.
    await page.route(file, route => (isBroken ? route.abort() : route.continue()))
    await bets.getByRole('button', { name: button }).first().click()
    await expect(page.getByText(told)).toBeVisible()
    isBroken = false
    await bets.getByRole('button', { name: button }).first().click()
    await expect(bets).toBeHidden()
  }
  await failsOnce(/FootballMatchPage.*\.js/, '析', '网络异常，请稍后重试')
  await page.getByRole('button', { name: '返回' }).last().click()
  await expect(bets.locator('[aria-pressed=true]')).toHaveCount(2)
  await failsOnce(/TicketDetails.*\.js/, '保存', '方案已保存')
  await expect(page.locator('#MyBet_projectdetails')).toBeVisible()
  // The ticket was saved by the first tap, and only its page was lost. The second tap must open
  // that page without saving again, so one request is right.
  expect(standin.callsOf('mc.trade.lottery.sportprocess')).toHaveLength(1)

  // A newer release has taken the place of this one.
  await tap(page, '返回')
  for (const [tab, status] of [
    ['彩友圈', 404],
    ['锦囊', 403],
  ] as const) {
    // Playwright asks the newest matching route first, so the 403 of the second round takes over
    // from the 404 that is still in place.
    await page.route(/\/assets\//, route => route.fulfill({ status }))
    await tap(page, tab)
    await expect(page.getByRole('button', { name: '重新打开' })).toBeVisible()
    await tap(page, '取消')
  }
})
