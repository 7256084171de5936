import type { Page } from '@playwright/test'
import { DEMO_MOBILE } from '../standin/world/users'
import { communityOf } from '../standin/posts/community'
import { asUser, expect, fail, hang, openLottery, reply, tap, test } from './app'
import { logInBySms, typeCaptcha } from './logIn'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

// Two wishes to follow somebody are made as a guest, one given up and one carried through to the
// log-in. Neither may be carried out by itself afterwards.
test('a guest logs in by SMS and is back where he was, where nothing is done that he didn’t tap as a user', async ({
  page,
  standin,
}) => {
  // The demo user comes first in `all` and already follows the four after him. The sixth and
  // seventh are the first whom he can still follow.
  const [, , , , , given, wanted] = standin.world.users.all
  const follow = (name = '') =>
    page.getByRole('listitem').filter({ hasText: name }).getByRole('button', { name: '关注' }).click()
  await page.goto('/#registeguide')
  await follow(given?.name)
  // Leaving the log-in gives up the first wish; a later log-in must not bring it back.
  await page.locator('#user_login').getByRole('button', { name: '返回' }).click()

  await follow(wanted?.name)
  // The captcha of the other way in has a session of its own.
  await page.getByRole('tab', { name: '密码登录' }).click()
  await typeCaptcha(page, standin, '输入验证码')
  await page.getByRole('tab', { name: '短信登录' }).click()
  await logInBySms(page, standin)

  await expect(page.getByRole('heading', { name: '注册成功' })).toBeVisible()
  await expect(page.getByPlaceholder('请输入手机号')).toHaveCount(0)
  // Checked before the next tap, as that one does send a call.
  expect(standin.callsOf('/user/relation/follow/')).toEqual([])
  await follow(wanted?.name)
  await expect(page.getByText('设置成功')).toBeVisible()
  expect(standin.callsOf('/user/relation/follow/').map(call => call.params.uid)).toEqual([wanted?.id])
})

// The wait for another code belongs to the number it was sent to, so correcting the number must
// end it.
test('a code that went to a mistyped number doesn’t keep the right one waiting', async ({
  page,
  standin,
}) => {
  await page.goto('/#login')
  await page.getByPlaceholder('请输入手机号').fill('13900139000')
  await typeCaptcha(page, standin, '图片验证码')
  // The countdown has to be running before the number is changed, or the test would prove nothing.
  await expect(page.getByText(/^\d+S$/)).toBeVisible()
  await page.getByPlaceholder('请输入手机号').fill(DEMO_MOBILE)
  await expect(page.getByText('已发送验证码')).toHaveCount(0)
  await logInBySms(page, standin)
  await expect(page.locator('#user_login')).toHaveCount(0)
  // Both numbers got their code, in this order, so the second request was really sent and not held
  // back.
  expect(standin.callsOf('mc.user.oauth2.sendsms').map(call => call.params.phone)).toEqual([
    '13900139000',
    DEMO_MOBILE,
  ])
})

test('a password opens the app with the right captcha only, and the log-in lasts', async ({
  page,
  standin,
}) => {
  await page.goto('/#login')
  await page.getByRole('tab', { name: '密码登录' }).click()
  await page.getByPlaceholder('请输入用户名或手机号').fill(DEMO_MOBILE)
  await page.getByPlaceholder('请输入登录密码').fill('demo123')
  const picture = button(page, '换一张验证码').locator('img')
  // Remembered to see that a wrong answer brings a new picture, since the old one is of no more
  // use.
  const first = await picture.getAttribute('src')
  await page.getByPlaceholder('输入验证码').fill('0000')
  await button(page, '登录').click()
  await expect(page.getByText('图片验证码错误')).toBeVisible()
  await expect(picture).not.toHaveAttribute('src', first ?? '')
  await expect(page.getByPlaceholder('输入验证码')).toHaveValue('')

  await typeCaptcha(page, standin, '输入验证码')
  // The log-in itself succeeds, and only the request for the user's data after it fails, once.
  // Trying again must go on from there without asking for the password a second time.
  standin.disturb('mc.user.userinfo.getBaseInfo', fail(502), 1)
  await button(page, '登录').click()
  await button(page, '重试').click()
  await expect(page.locator('#app_tabbar')).toBeVisible()
  await expect(page.getByPlaceholder('请输入登录密码')).toHaveCount(0)
  // The typed password doesn't leave the app: what is sent has the form of an MD5 digest, which
  // `digestOf` on the servers takes as it is.
  expect(standin.callsOf('mc.user.oauth2.login').at(-1)?.params.password).toMatch(/^[0-9a-f]{32}$/)

  // A reload keeps only what the browser has stored, so the call for 1001, the demo user, shows
  // that the token was stored.
  await page.reload()
  await expect.poll(() => standin.callsOf('mc.user.userinfo.getBaseInfo').at(-1)?.user?.id).toBe('1001')
})

test('a slider stands in for the picture where the server wants it', async ({ page, standin }) => {
  const puzzle = { type: 'gee', sessid: '7', gt: 'g', challenge: 'abc', success: 1 }
  // The server answers the request for a captcha with a slider puzzle instead of a picture.
  standin.disturb('mc.util.verify.start', reply({ code: 0, info: puzzle }))
  await page.goto('/#login')
  await page.getByRole('tab', { name: '密码登录' }).click()
  await page.getByPlaceholder('请输入用户名或手机号').fill(DEMO_MOBILE)
  await page.getByPlaceholder('请输入登录密码').fill('demo123')
  await button(page, '登录').click()
  await expect(page.getByText('您需要拖动滑块验证')).toBeVisible()
  // The tap on 登录 alone sends nothing; the log-in has to wait for the slider.
  expect(standin.callsOf('mc.user.oauth2.login')).toEqual([])
  await page.getByRole('slider').fill('89')
  await expect.poll(() => standin.callsOf('mc.user.oauth2.login')).toHaveLength(1)
  const [call] = standin.callsOf('mc.user.oauth2.login')
  // The log-in must carry the session and the challenge of this very puzzle.
  expect(call?.params).toMatchObject({ sessid: '7', geetest_challenge: 'abc', quelranumber: '' })
})

test('a new user chooses a free name, agrees, and is in', async ({ page, standin }) => {
  await page.goto('/#login')
  await button(page, '免费注册').click()
  const name = page.getByPlaceholder('请设置用户名')
  // The name of the first expert, so it is taken from the start.
  await name.fill('竞彩老张')
  await page.getByPlaceholder('请设置至少8位的密码').fill('quelra-2026')
  await expect(page.getByText('用户名已被使用，请换一个')).toBeVisible()
  // That has nothing to do with the password.
  await page.getByPlaceholder('请设置至少8位的密码').fill('quelra-2027')
  await expect(page.getByText('用户名已被使用，请换一个')).toBeVisible()
  await name.fill('新来的彩民')
  await typeCaptcha(page, standin, '输入验证码')
  const consent = page.locator('#user_register').getByText('我已年满十八岁')
  // The consent is already given when the page opens: the first click takes it back, which locks
  // the button, and the second gives it again.
  await consent.click()
  await expect(button(page, '注册')).toBeDisabled()
  await consent.click()
  await button(page, '注册').click()
  await expect(page.locator('#app_tabbar')).toBeVisible()
  // `register` appends to `all`, so the last one is the user just made.
  const newest = standin.world.users.all.at(-1)
  expect(newest?.name).toBe('新来的彩民')
  // The app already asks as the new user, without a log-in of his own after registering.
  expect(standin.callsOf('/user/account/verifyInfo').at(-1)?.user?.id).toBe(newest?.id)
})

test('a number that another user has verified changes hands, after a question', async ({ page, standin }) => {
  // The demo user owns the number, and the first expert wants it.
  const [owner, other] = standin.world.users.all
  const user = await asUser(page, standin, other)
  await page.goto('/#addmobile')
  await page.getByPlaceholder('请填写您的手机号').fill(DEMO_MOBILE)
  await button(page, '获取验证码').click()
  await expect(page.getByText(/重新发送\(\d+\)/)).toBeVisible()
  // The code goes by the number, not by who asks: the demo number always gets this one.
  await page.getByPlaceholder('请填写短信验证码').fill('123456')
  await button(page, '提交').click()
  await expect(page.getByText(`用户名：${owner?.name}`)).toBeVisible()
  await button(page, '确认').click()
  await expect(page.getByText('恭喜您，手机认证成功！')).toBeVisible()
  await expect(page.locator('#app_tabbar')).toBeVisible()
  // The old owner must lose the number. If both had it, `byMobile` would go on finding the demo
  // user, who is first in the list.
  expect([user.mobile, owner?.mobile]).toEqual([DEMO_MOBILE, ''])
})

test('a link to what only users have leads a guest through the log-in', async ({ page, standin }) => {
  for (const [link, then] of [
    ['addbank', '添加储蓄卡'],
    ['feedbacklist', '意见投诉'],
  ] as const) {
    // Another path makes the next `goto` load the app anew; from one hash to another the page
    // would just stay. It also gives access to the storage in which the token lies.
    await page.goto('/m/')
    // The first round leaves a user logged in, and the second has to start as a guest again.
    await page.evaluate(() => localStorage.removeItem('access_token'))
    await page.goto(`/#${link}`)
    await logInBySms(page, standin)
    await expect(page.getByRole('heading', { name: then })).toBeVisible()
  }
  // A single call, and that by the user: the list isn't asked for while he is still a guest.
  await expect
    .poll(() => standin.callsOf('/user/message/feedback/').map(call => call.user?.id))
    .toEqual(['1001'])
})

test('who logs in for something else than he was asked for is back at that, and no way leads to the log-in', async ({
  page,
  standin,
}) => {
  await openLottery(page, '双色球')
  await tap(page, '机选', '下一步', '保存')
  await expect(page.locator('#user_login')).toBeVisible()
  const [post] = communityOf(standin.world).talks
  // A link from outside takes him away from the log-in that 保存 had opened.
  await page.evaluate(`handleOpenURL('#shareentitydetail/${post?.id}/weibo/1')`)
  const talk = page.locator('#circle_sharetalkdetailmain')
  // This asks for a log-in a second time, now for the talk, and that is where it has to lead back
  // to.
  await talk.getByRole('button', { name: '关注' }).click()
  await logInBySms(page, standin)
  await expect(talk).toBeVisible()
  await talk.getByRole('button', { name: '返回' }).click()
  // Going back passes over the first log-in, which he no longer needs, to the bet he was about to
  // save.
  await expect(page.locator('#ssq_confirmpage')).toBeVisible()
})

test.describe('in the Android shell', () => {
  test.use({ platform: 'android' })

  test('a log-out that the shell forces leaves nothing of the user', async ({ page, standin, shell }) => {
    const { id } = await asUser(page, standin)
    await page.goto('/')
    // Waits until the app listens on the user's channel; otherwise the 0 after the log-out could
    // be there from the start.
    await expect.poll(() => standin.push(`dynamic_${id}`, { raw: 'dynamic' })).toBe(1)
    await shell.tell('handleLockLogout')

    // The servers must hear of the log-out in the user's name, so the call has to go out with his
    // token before that is dropped.
    await expect
      .poll(() => standin.callsOf('public.user.oauth2.loginout').map(call => call.user?.id))
      .toEqual([id])
    await expect.poll(() => standin.push(`dynamic_${id}`, { raw: 'dynamic' })).toBe(0)
    expect(await page.evaluate(() => localStorage.getItem('access_token'))).toBeNull()
    // The shell keeps the user's ID and token as well and has to be told to forget both.
    expect((await shell.calls('setUserID')).at(-1)?.args).toEqual([''])
    expect((await shell.calls('setTokenId')).at(-1)?.args).toEqual(['-1', 'stop', ''])
    await expect(page.locator('.marked')).toHaveCount(0)
    expect(await shell.calls('oneClickLogin')).toHaveLength(1)
  })

  test('the lock holds before the servers have answered, and no outside log-in takes the account over', async ({
    page,
    standin,
    shell,
  }) => {
    await asUser(page, standin)
    await page.evaluate(() => localStorage.setItem('open_lockscreen', '1'))
    // With the user's data never arriving, the app has only the stored token to go by.
    standin.disturb('mc.user.userinfo.getBaseInfo', hang())
    await page.goto('/')
    await expect(page.locator('#app_tabbar')).toBeVisible()
    await shell.tell('handleLockStatus')
    // The shell is told 1, logged in, so it can lock the app although nothing is known of the user
    // yet.
    expect((await shell.calls('isLogin')).map(call => call.args)).toEqual([[1]])

    await shell.tell('handleQQLoginCallBack', 'name', 'uid-1', 'token-1')
    await expect(page.getByText('切换到另一个账户？')).toBeVisible()
    await button(page, '取消').click()
    const { callsOf } = standin
    // Cancelling leaves everything as it was: no log-in with the outside account, and no log-out
    // of the present one.
    expect([callsOf('public.user.partner.login'), callsOf('public.user.oauth2.loginout')]).toEqual([[], []])
  })

  test('an outside account gets a name and a password, and then opens the app by itself', async ({
    page,
    standin,
    shell,
  }) => {
    await page.goto('/')
    await expect(page.locator('#app_tabbar')).toBeVisible()
    await shell.tell('handleQQLoginCallBack', 'name', 'uid-1', 'token-1')
    // The field is filled beforehand, and not with the "name" that the shell has passed.
    await expect(page.getByPlaceholder('请设置用户名')).toHaveValue('企鹅彩友')
    await page.getByPlaceholder('设置至少8位的登录密码').fill('quelra-2026')
    // Worked out before the tap, as `register` numbers by the length of the list: 13 users make
    // 1014, and afterwards there are 14.
    const id = standin.world.users.all.length + 1001
    await button(page, '注册').click()
    const users = async () => (await shell.calls('setUserID')).map(call => call.args[0])
    await expect.poll(users).toEqual([String(id)])

    await shell.tell('handleLockLogout')
    // The same uid with a new token: the account is found by the uid, so the same ID comes back
    // and no name is asked for. The empty ID in between is the log-out.
    await shell.tell('handleQQLoginCallBack', 'name', 'uid-1', 'token-2')
    await expect.poll(users).toEqual([String(id), '', String(id)])
    await expect(page.getByPlaceholder('请设置用户名')).toHaveCount(0)
  })

  test('whoever doesn’t want a name for his outside account may log in another way, and goes on', async ({
    page,
    standin,
    shell,
  }) => {
    const [user] = standin.world.users.all
    if (!user) throw new Error('There is no user')
    await page.goto('/#addbank')
    await expect.poll(() => shell.calls('oneClickLogin')).toHaveLength(1)
    await shell.tell('handleQQLoginCallBack', 'name', 'uid-1', 'token-1')
    await expect(page.getByPlaceholder('请设置用户名')).toBeVisible()
    // Taps that follow each other at once ask for the shell's page only once.
    await page.waitForTimeout(900)
    // Refusing the form leads back to the shell's own log-in, not out of what he came for.
    await button(page, '返回').click()
    await expect.poll(() => shell.calls('oneClickLogin')).toHaveLength(2)
    // `logIn` gives a token that the servers accept, as the shell would after its own log-in.
    await shell.tell('handleOneClickLoginCallBack', standin.world.users.logIn(user))
    await expect(page.getByRole('heading', { name: '添加储蓄卡' })).toBeVisible()
  })

  test('whoever has gone elsewhere by the time he is in stays there', async ({ page, standin, shell }) => {
    const [user] = standin.world.users.all
    if (!user) throw new Error('There is no user')
    await page.goto('/')
    await button(page, '我的').click()
    await expect.poll(() => shell.calls('oneClickLogin')).toHaveLength(1)
    // He leaves while the shell's log-in is still open, so its answer comes too late to lead him
    // to 我的.
    await button(page, '彩友圈').click()
    await shell.tell('handleOneClickLoginCallBack', standin.world.users.logIn(user))
    // Waits until the log-in has gone through; before that, the page would be the same in any
    // case.
    await expect.poll(() => shell.calls('setUserID')).toHaveLength(1)
    await expect(button(page, '彩友圈')).toHaveAttribute('aria-current', 'page')
  })

  test('a 微信 user without a name is logged in and asked for one, and may leave it at that', async ({
    page,
    standin,
    shell,
  }) => {
    const [, user] = standin.world.users.all
    if (!user) throw new Error('There is no second user')
    // The user has a name in the world, but the answer hides it, and the app goes by the answer.
    const info = { access_token: standin.world.users.logIn(user), user_name: '', p_uid: 'uid-1' }
    standin.disturb('public.user.partner.login', reply({ code: 0, info }), 1)
    await page.goto('/#addbank')
    await expect.poll(() => shell.calls('oneClickLogin')).toHaveLength(1)
    await shell.tell('handleWeixinLoginCallBack', 'token-1')
    await expect(page.getByPlaceholder('请设置用户名')).toHaveValue('')
    // He is logged in before he has chosen a name, which is why going back can lead on to the bank
    // card as a user.
    expect((await shell.calls('setUserID')).at(-1)?.args).toEqual([user.id])
    await button(page, '返回').click()
    await expect(page.getByRole('heading', { name: '添加储蓄卡' })).toBeVisible()
  })
})
