/*
 * Follows the app through its start and what can cross it: the channel's mode, consent, links, the
 * user's record, pushed messages and calls from a native shell. The tests set up the answers first
 * and load the page afterwards, because the calls in question go out during loading. `hold` and
 * `hang` stretch moments that are otherwise too short to act in. Loops over small tables repeat
 * tests for each shell and each channel mode.
 */
import { asUser, expect, fail, hang, openLottery, pressBack, reply, tap, test } from './app'

/**
 * Returns a selector instead of a locator, so it serves a second window as well as the first.
 */
const tab = (name: string) => `#app_tabbar [aria-label="${name}"]`

test('The app opens on its first tab', async ({ page }) => {
  await page.goto('/')
  await expect(page.locator(tab('首页'))).toHaveAttribute('aria-current', 'page')
  await expect(page.locator('#app_homelist')).not.toBeEmpty()
})

test('Without word on its channel, the app shows the least and asks for consent once', async ({
  page,
  standin,
}) => {
  // Not knowing its channel, the app has to behave as for the reduced mode in the table below:
  // consent first, and no 锦囊 tab.
  standin.disturb('/sns/home/channelinfo', fail(502))
  await page.goto('/')
  await page.getByRole('button', { name: '同意' }).click()
  await expect(page.locator(tab('首页'))).toBeVisible()
  await expect(page.locator(tab('锦囊'))).toHaveCount(0)

  // The channel stays unknown after the reload, so only the consent remembered in the browser can
  // keep the question away.
  await page.reload()
  await expect(page.locator(tab('首页'))).toBeVisible()
  await expect(page.getByRole('button', { name: '同意' })).toHaveCount(0)
})

test('A link waits until the user has agreed, and no longer', async ({ page, standin }) => {
  await asUser(page, standin)
  standin.disturb('/sns/home/channelinfo', reply({ code: 0, info: { channel_status: 1 } }))
  // The user's record never arrives in this test. If links waited for it too, the help page would
  // not open after the consent.
  standin.disturb('mc.user.userinfo.getBaseInfo', hang())
  await page.goto('/#help/2')
  const agree = page.getByRole('button', { name: '同意' })
  await expect(agree).toBeVisible()
  // A second link comes in while the first is still waiting. Passed as a string, the call needs no
  // type for the global function.
  await page.evaluate("handleOpenURL('quelra://#help/1')")
  // The home page shows that the app is running behind the question, so the missing help page
  // isn't merely one that has yet to load.
  await expect(page.locator('#app_homelist')).not.toBeEmpty()
  await expect(page.locator('#help_helppage')).toHaveCount(0)
  await agree.click()
  await expect(page.locator('#help_helppage')).toBeVisible()
})

test('Who logs out in one window has left the other, too', async ({ page, context, standin }) => {
  await asUser(page, standin)
  await page.goto('/')
  // Pages of one context share their local storage, which makes this a second window of the same
  // log-in.
  const other = await context.newPage()
  await other.goto('/')
  const me = other.locator('#app_myaccount')
  await other.locator(tab('我的')).click()
  await expect(me).toBeVisible()
  // Browsers report a storage change to the other windows of the same origin, not to the one that
  // made it. The other window has to react to that event without being touched.
  await page.evaluate(() => localStorage.removeItem('access_token'))
  await expect(me).toHaveCount(0)
  await other.locator(tab('我的')).click()
  await expect(other.locator('#user_login')).toBeVisible()
})

test('A user is one before his record has come: what he taps is done when it has', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  // Held before the page loads, so that the app has a token but no record when the tap comes.
  const answer = standin.hold('mc.user.userinfo.getBaseInfo')
  await page.goto('/')
  const expert = page.locator('article', { hasText: '粉丝' }).filter({ hasText: '关注' }).first()
  const follows = user.follows.size
  // 已关注 contains 关注, so without `exact` the name would fit the button both before and after the
  // tap.
  await expert.getByRole('button', { name: '关注', exact: true }).click()
  await expect(page.getByText('正在获取用户信息')).toBeVisible()
  answer()
  await expect(expert.getByRole('button', { name: '已关注' })).toBeVisible()
  // The size grows by one only if the postponed tap is carried out, and just once.
  await expect.poll(() => user.follows.size).toBe(follows + 1)
})

test('A record that fails moves nothing, and is asked for again when the app is back in front', async ({
  page,
  standin,
  allowError,
}) => {
  allowError(/502/)
  await asUser(page, standin)
  standin.disturb('mc.user.userinfo.getBaseInfo', fail(502), 1)
  await page.goto('/')
  const news = page.getByText('彩市资讯')
  // Scrolled away from the top, the page would betray any redrawing or jump caused by the failed
  // record.
  await news.scrollIntoViewIfNeeded()
  // The failed request has to be over before the app is told that it is in front again; otherwise
  // the event could fall into the first attempt.
  await page.waitForLoadState('networkidle')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  // The mark on 消息 needs the user's record, so its appearance shows that the second request was
  // made and answered.
  await expect(page.getByLabel('消息').locator('sup')).toBeVisible()
  await expect(news).toBeInViewport()
})

test('A new post reaches the user, even after the servers broke the connection', async ({
  page,
  standin,
}) => {
  const { id } = await asUser(page, standin)
  const publish = () => standin.push(`dynamic_${id}`, { raw: 'dynamic' })
  await page.goto('/')
  // A message of another kind proves that the channel is open without marking the tab. That leaves
  // the mark to the post sent after the break.
  await expect.poll(() => standin.push(`dynamic_${id}`, { raw: 'other' })).toBe(1)
  standin.hangUp()
  await expect(page.locator(tab('彩友圈'))).not.toHaveClass(/marked/)
  // Nobody is reached until the app has connected again by itself, so publishing is repeated until
  // one listener gets the post.
  await expect.poll(publish).toBe(1)
  const circle = page.locator(tab('彩友圈'))
  await expect(circle).toHaveClass(/marked/)
  await circle.click()
  await expect(circle).not.toHaveClass(/marked/)
  // Opening the tab clears its own mark, but the post is still unread: the mark has moved to the
  // inner tab.
  await expect(page.getByRole('tab', { name: '彩友圈' }).locator('sup')).toBeVisible()
})

test('A shell that tells only who asks once the device is ready has its Back key heard', async ({ page }) => {
  // Init scripts run before any script of the page, so the app already meets the altered
  // `addEventListener` when it registers its handlers.
  await page.addInitScript(() => {
    const listen = document.addEventListener.bind(document)
    let isReady = false
    document.addEventListener = (type: string, ...rest: [EventListener]) => {
      // A request for the Back key that comes too early is dropped without a word, as by the shell
      // described in the title.
      if (isReady || type !== 'backbutton') listen(type, ...rest)
    }
    // Listeners run in the order of their registration. This one is first, so `isReady` is already
    // true when the app's own handler for the same event asks for the Back key.
    listen('deviceready', () => (isReady = true))
  })
  await openLottery(page, '双色球')
  await expect(page.locator('#app_homelist')).toBeHidden()
  await page.evaluate(() => document.dispatchEvent(new Event('deviceready')))
  await pressBack(page)
  await expect(page.locator('#app_homelist')).toBeVisible()
})

/**
 * The shells take the same facts in different forms: Android gets the bare id, iOS an object
 * around it, and the device is registered under another name. `as const` keeps the platforms as
 * literals for `test.use`.
 */
const shells = [
  { platform: 'android', said: (id: string) => id, registers: 'setTokenId' },
  { platform: 'ios', said: (id: string) => ({ userid: id }), registers: 'push' },
] as const
for (const { platform, said, registers } of shells) {
  test.describe(`in the ${platform} shell`, () => {
    test.use({ platform })

    test('the device and the user are made known', async ({ page, standin, shell }) => {
      const { id } = await asUser(page, standin)
      await page.goto('/')
      // Comparing the whole list also shows that the user is made known just once.
      await expect.poll(() => shell.calls('setUserID')).toEqual([{ name: 'setUserID', args: [said(id)] }])
      await expect.poll(() => shell.calls(registers)).toHaveLength(1)
      await expect.poll(() => standin.callsOf('/ad/game/insertAd').at(-1)?.params.udid).toBe('udid-1')
    })

    test('The shell can call a controller whose screen was never opened', async ({ page, standin }) => {
      await asUser(page, standin)
      await page.goto('/')
      await expect(page.locator('#app_homelist')).toContainText('双色球')
      // The home page may be up before the controllers can be called. `toPass` repeats the call
      // and the check together, and the short timeout keeps one lost call from using up the whole
      // wait.
      await expect(async () => {
        await page.evaluate('RechargeRecordController.getRechargeRecordData()')
        await expect(page.locator('#record_rechargerecord')).toBeVisible({ timeout: 1000 })
      }).toPass()
      await page.evaluate('NavigatorFn.checkBack()')
      await expect(page.locator('#app_homelist')).toBeVisible()
      await page.evaluate('PushSetController.show()')
      await expect(page.locator('#user_pushset')).toBeVisible()
      // What it could call before, it still can.
      await page.evaluate("PushSetController.setIosTokenID('token-1')")
      await expect
        .poll(() => standin.callsOf('mc.util.event.settokenid').at(-1)?.params.token_id)
        .toBe('token-1')

      // One call needn't have been carried out when the next one comes.
      const sms = '您的验证码是123456，Quelra网'
      // Both calls run in one script, so the page can't draw between them. The second has to wait
      // for the screen that the first opens, and then find 123456 in the message.
      await page.evaluate(`AddMobileController.setData(1), AddMobileController.setYanZhengMa('${sms}')`)
      await expect(page.getByText('使用Ruvo委托需要认证手机号')).toBeVisible()
      await expect(page.getByPlaceholder('请填写短信验证码')).toHaveValue('123456')
    })
  })
}

test.describe('while the user writes or picks', () => {
  test.use({ platform: 'android' })

  test('a notification takes nothing away', async ({ page, standin, shell }) => {
    await asUser(page, standin)
    const [one, two] = standin.world.tickets.of('1001').map(({ id }) => id)
    // Reads the ticket asked for last. The same element shows every ticket, so its visibility
    // alone doesn't tell which one was opened.
    const asked = () => standin.callsOf('/ruvo/lottery/projectinfo/').at(-1)?.params.projectid
    const back = () => page.evaluate('NavigatorFn.checkBack()')
    const ticket = page.locator('#MyBet_projectdetails')
    await page.goto('/')
    await page.locator(tab('彩友圈')).click()
    await page.getByRole('tab', { name: '彩友圈' }).click()
    await page.locator('#app_livecircle article').getByRole('button', { name: '转发' }).first().click()
    const field = page.getByRole('textbox')
    await field.fill('今晚这场')

    // More than one tells of the same ticket.
    for (const ids of [[one], [one], [one, two]]) {
      for (const id of ids) {
        await shell.tell('handleOpenURL', `quelra://#pushproject/${id}`)
        await expect(ticket).toBeVisible()
        await expect.poll(asked).toBe(id)
      }
      await back()
      await expect(field).toHaveValue('今晚这场')
    }
    const question = page.getByRole('alertdialog')
    // These links lead to tabs, where the form would be given up, so the app has to ask first; a
    // ticket merely opens on top of it.
    for (const link of ['livescorelist/other/1', 'myaccount/1']) {
      await shell.tell('handleOpenURL', `quelra://#${link}`)
      await question.getByRole('button', { name: '留下' }).click()
      await expect(field).toHaveValue('今晚这场')
    }
  })

  test('a notification leads back to a form that is half filled in', async ({ page, standin, shell }) => {
    await asUser(page, standin)
    await page.goto('/#addbank')
    const number = page.getByPlaceholder('请输入银行卡号')
    await number.fill('62220121')
    await shell.tell('handleOpenURL', `quelra://#pushproject/${standin.world.tickets.of('1001')[0]?.id}`)
    await expect(page.locator('#MyBet_projectdetails')).toBeVisible()
    await page.evaluate('NavigatorFn.checkBack()')
    await expect(number).toHaveValue('6222 0121')
    // Who leaves it himself isn't asked.
    await tap(page, '返回')
    await expect(number).toHaveCount(0)
  })
})

/**
 * The status comes as a number or as text, and both have to count. Where both fields are set,
 * `channel_status` wins: the tabs are those of the reduced mode, not the news-only one.
 */
const modes = [
  { name: 'normal', info: {}, tabs: ['首页', '彩友圈', '锦囊', '比分直播', '我的'], asks: false },
  { name: 'reduced', info: { channel_status: 1 }, tabs: ['首页', '彩友圈', '比分直播', '我的'], asks: true },
  { name: 'news-only', info: { quick_status: '1' }, tabs: ['资讯', '比分直播', '我的'], asks: true },
  {
    name: 'both',
    info: { channel_status: '1', quick_status: 1 },
    tabs: ['首页', '彩友圈', '比分直播', '我的'],
    asks: true,
  },
]
for (const { name, info, tabs, asks } of modes) {
  test(`A ${name} channel shows its tabs${asks ? ', after consent' : ''}`, async ({ page, standin }) => {
    standin.disturb('/sns/home/channelinfo', reply({ code: 0, info }))
    await page.goto('/')
    if (asks) await page.getByRole('button', { name: '同意' }).click()
    const shown = page.locator('#app_tabbar button')
    // `evaluateAll` reads what is there without waiting, so this check first waits for the bar.
    // The list after it fixes the order of the tabs as well as their names.
    await expect(shown.first()).toHaveAttribute('aria-current', 'page')
    expect(await shown.evaluateAll(tabs => tabs.map(tab => tab.getAttribute('aria-label')))).toEqual(tabs)
  })
}

test('A token that the servers no longer know leaves a guest with a full home page, where he is', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  // Overwriting the token that `asUser` left behind makes the app start as a user whom the servers
  // will reject.
  await page.evaluate(() => localStorage.setItem('access_token', 'long gone'))
  const answer = standin.hold('mc.user.userinfo.getBaseInfo')
  await page.goto('/')
  const news = page.getByText('彩市资讯')
  await news.scrollIntoViewIfNeeded()
  // The rejection arrives only after the user has scrolled, so turning him into a guest must not
  // move the page under him.
  answer()
  await expect.poll(() => page.evaluate(() => localStorage.getItem('access_token'))).toBeNull()
  // The recommendations are fetched twice: once with the old token, and again for the guest that
  // he has become.
  await expect.poll(() => standin.callsOf('/sns/home/recommend/')).toHaveLength(2)
  await expect(news).toBeInViewport()
  await page.locator(tab('我的')).click()
  await expect(page.locator('#user_login')).toBeVisible()
})
