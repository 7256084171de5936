/*
 * Drives the account settings, password recovery, bank card forms and feedback form in a browser
 * against simulated servers. A test usually signs a user in with `asUser`, opens a screen by its
 * tab or address, works it by visible labels, and compares what the page shows with what `standin`
 * recorded or keeps in its world. `disturb` changes the answer to a named call, for one call if
 * its last argument is 1; `hold` keeps an answer back until the function it returns is called.
 * Both must be set up before the tap that sends the call.
 */
import type { Page } from '@playwright/test'
import { cardsOf, dealPasswordOf } from '../standin/settings'
import { DEMO_MOBILE } from '../standin/world/users'
import { asUser, expect, fail, late, refuse, test } from './app'
import { logInBySms } from './logIn'

/**
 * Playwright matches a part of a name unless told otherwise, so without `exact` a search for 确认
 * would also find 确认修改, and a click on two matches fails.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

/** Opens the settings as the "me" tab does where there is no store network. */
async function openSettings(page: Page) {
  await page.goto('/')
  await expect(page.getByText('竞彩足球').first()).toBeVisible()
  // This has to come before the tap on 我的, since the tab's target depends on it. `Object.assign`
  // changes the one field and leaves the rest of `Global` to the running app.
  await page.evaluate(() => Object.assign(Reflect.get(window, 'Global'), { RUVO_STATUS: 'N' }))
  await button(page, '我的').click()
  await expect(page.getByRole('heading', { name: '账户设置' })).toBeVisible()
}

test('a log-out leaves nothing of the user to the next one', async ({ page, standin }) => {
  // The second user goes first because the log-in by SMS further down ends as the holder of
  // `DEMO_MOBILE`; data left over from the first session would then belong to somebody else.
  const [, other] = standin.world.users.all
  const { id } = await asUser(page, standin, other)
  await openSettings(page)
  await expect(page.getByText('修改密码')).toBeVisible()
  // `push` reports how many listeners it reached. The page subscribes in its own time, hence the
  // poll: 1 while the user's channel is open, and 0 is expected once he has logged out.
  await expect.poll(() => standin.push(`dynamic_${id}`, { raw: 'dynamic' })).toBe(1)

  await button(page, '退出登录').click()
  // Answering no must change nothing, so the token is looked up before the question is raised
  // again.
  await button(page, '否').click()
  expect(await page.evaluate(() => localStorage.getItem('access_token'))).toBeTruthy()
  await button(page, '退出登录').click()
  await button(page, '是').click()
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  expect(await page.evaluate(() => localStorage.getItem('access_token'))).toBeNull()
  // One entry proves two things: the refused question sent nothing, and the call went out while
  // the token still told the servers who was leaving.
  expect(standin.callsOf('public.user.oauth2.loginout').map(call => call.user?.id)).toEqual([id])
  await expect.poll(() => standin.push(`dynamic_${id}`, { raw: 'dynamic' })).toBe(0)

  // With the new user's data delayed, the settings are drawn before it has come, which is when
  // leftovers of the previous user would show.
  standin.disturb('/user/account/verifyInfo', late(300))
  await logInBySms(page, standin)
  await expect(page.getByRole('heading', { name: '账户设置' })).toBeVisible()
  await expect(page.getByText('修改密码')).toBeVisible()
  expect(standin.callsOf('/user/account/verifyInfo').at(-1)?.user?.mobile).toBe(DEMO_MOBILE)
})

test('only a log-in that the servers no longer know has to be made anew', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  // An ordinary refusal shows its message but must not be mistaken for a lost log-in: the log-out
  // button is still there afterwards.
  standin.disturb('/user/account/verifyInfo', refuse(-1, '系统繁忙'))
  await openSettings(page)
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await button(page, '确定').click()
  await expect(button(page, '退出登录')).toBeVisible()

  // The log-in ends on the server side alone, and the page still holds its token. Leaving the
  // settings and opening them again makes the app ask, and now the answer has to lead to the
  // log-in form.
  standin.world.users.logOut(user)
  await button(page, '返回').click()
  await button(page, '我的').click()
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
})

test('who has forgotten his password gets a new one by SMS', async ({ page, standin }) => {
  // This is the live object of the simulated world, so its `password` can be read at the end to
  // see what the page has really changed.
  const [user] = standin.world.users.all
  await page.goto('/#login')
  await page.getByRole('tab', { name: '密码登录' }).click()
  await button(page, '忘记密码？').click()
  await page.getByPlaceholder('请输入您的用户名').fill(user?.name ?? '')
  await button(page, '下一步').click()
  await expect(page.getByText('您预留的手机号(138****8000)将收到验证码')).toBeVisible()
  await page.getByPlaceholder('请输入预留的手机号').fill(DEMO_MOBILE)
  await button(page, '获取验证码').click()
  // The number in parentheses counts down, so the pattern accepts whatever value it has at the
  // moment of the check.
  await expect(page.getByText(/重新发送\(\d+\)/)).toBeVisible()
  const code = page.getByPlaceholder('请输入验证码')
  // A code of the right length but the wrong digits is refused and the step stays open, so the
  // same field can take the right one.
  await code.fill('654321')
  await button(page, '下一步').click()
  await expect(page.getByText('手机验证码未填写或格式不正确！')).toBeVisible()
  await code.fill('123456')
  await button(page, '下一步').click()

  await page.getByPlaceholder('请输入新密码').fill('quelra-2026')
  await page.getByPlaceholder('请再次确认新密码').fill('quelra-2027')
  await button(page, '确认').click()
  await expect(page.getByText('新密码和确认密码不一致！')).toBeVisible()
  await page.getByPlaceholder('请再次确认新密码').fill('quelra-2026')
  // The first attempt gets a failure instead of an answer. The app can't know whether the password
  // was set, so it has to say that it may have been and let the user confirm again.
  standin.disturb('mc.user.findpass.setPassword', fail(), 1)
  await button(page, '确认').click()
  await expect(page.getByText('新密码可能已经生效')).toBeVisible()
  await button(page, '确认').click()
  await expect(page.getByPlaceholder('请输入登录密码')).toBeVisible()
  expect(user?.password).toBe('quelra-2026')
  // The failed attempt and its repetition make two. The passwords that differed were stopped in
  // the page and add no call.
  expect(standin.callsOf('mc.user.findpass.setPassword')).toHaveLength(2)
})

test('a bank card is bound with its right number, and belongs to its holder from then on', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  await page.goto('/#drawinput')
  await button(page, '添加银行卡提款').click()
  await button(page, '请选择银行').click()
  await button(page, '华夏银行').click()
  const number = page.getByPlaceholder('请输入银行卡号')
  // Typing key by key runs the grouping after every digit, as for a user; `fill` would set the
  // whole number in one go.
  await number.pressSequentially('6222022123456789122')
  await expect(number).toHaveValue('6222 0221 2345 6789 122')
  // One button carries both labels, so its accessible name is the two joined by a space.
  // Confirming at once takes the places that the picker starts with.
  await button(page, '请选择开户省份 请选择开户城市').click()
  await button(page, '确定').click()
  await page.getByPlaceholder('请输入开户行名称').fill('朝阳支行')
  // By the Luhn rule the digits of this number add up to 72, which is no multiple of ten. With 01
  // in place of the 02 they add up to 70.
  await button(page, '下一步').click()
  await expect(page.getByText('请填写正确的储蓄卡卡号')).toBeVisible()

  // Digits are corrected in the middle, where the caret stays.
  await number.press('Home')
  // Seven steps from the start put the caret behind "6222 02", the space included. Two backspaces
  // then remove the 2 and the 0.
  for (const key of ['ArrowRight', 'Backspace'])
    for (let times = key === 'Backspace' ? 2 : 7; times > 0; times--) await number.press(key)
  // If regrouping threw the caret to the end, these digits would land behind the final 122 and the
  // expected value would not appear.
  await number.pressSequentially('01')
  await expect(number).toHaveValue('6222 0121 2345 6789 122')
  await button(page, '下一步').click()
  await page.getByPlaceholder('请填写持卡人姓名').fill('李娜')
  await page.getByPlaceholder('请填写持卡人身份证号').fill('11010119900307123X')
  await page.getByPlaceholder('请填写持卡人手机号码').fill(DEMO_MOBILE)
  await button(page, '提交').click()
  await expect(page.getByRole('heading', { name: '提款' })).toBeVisible()
  // The card is filed under the user's id, and the holder's name typed with it must have become
  // the real name on his record.
  expect(cardsOf(standin.world).get(user.id)).toMatchObject({
    bankshortname: 'HXB',
    accountbankname: '朝阳支行',
  })
  expect(user.record.RealName).toBe('李娜')
})

test('a new card stands where money is drawn', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  const card = { bankshortname: 'ICBC', accountno: '6222021234567890', province: '', city: '' }
  // The card must be in place before the page loads, so that the app offers to change one instead
  // of adding the first.
  cardsOf(standin.world).set(user.id, { ...card, accountbankname: '' })
  await page.goto('/#drawinput')
  await page.getByText('变更提款账户').click()
  await button(page, '修改').click()
  await button(page, '请选择银行').click()
  await button(page, '招商银行').click()
  await page.getByPlaceholder('请输入银行卡号').fill('6222012123456789122')
  await button(page, '请选择开户省份 请选择开户城市').click()
  await button(page, '确定').click()
  await page.getByPlaceholder('请输入支付密码').fill(dealPasswordOf(standin.world, user))
  await button(page, '确认修改').click()
  await expect(page.getByText('修改成功')).toBeVisible()
  await button(page, '确定').click()
  // The new number ends in 9122 and the old one in 7890, so the last four digits tell which card
  // is shown.
  await expect(page.getByText(/储蓄卡: .*9122/)).toBeVisible()
})

test('feedback is sent once, though the button is tapped twice', async ({ page, standin }) => {
  await asUser(page, standin)
  standin.disturb('mc.user.service.question', refuse(-1, '内容最少5个汉字'), 1)
  await page.goto('/#feedbacklist')
  await button(page, '提意见').click()
  const text = page.getByPlaceholder(/请输入您的任何意见/)
  await text.fill('希望比分直播能按联赛排序')
  await button(page, '提交').click()
  await expect(page.getByText('内容最少5个汉字', { exact: true })).toBeVisible()
  await button(page, '确定').click()
  // The refused text is still unsent, so leaving raises a question, and staying must bring it back
  // unchanged.
  await button(page, '返回').click()
  await button(page, '留下').click()
  await expect(text).toHaveValue('希望比分直播能按联赛排序')

  // While the answer is held, both taps of the double click fall into the time in which the first
  // request is under way.
  const answer = standin.hold('mc.user.service.question')
  await button(page, '提交').dblclick()
  answer()
  await expect(page.getByText('提交成功')).toBeVisible()
  await expect(text).toHaveCount(0)
  await expect(page.getByText('希望比分直播能按联赛排序')).toHaveCount(1)
  // One call was refused and one was accepted; a third would mean that the second tap had been
  // sent as well.
  expect(standin.callsOf('mc.user.service.question')).toHaveLength(2)
})

test('who doesn’t wait until his feedback is sent finds it in the list that he has gone back to', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await page.goto('/#feedbacklist')
  await button(page, '提意见').click()
  await page.getByPlaceholder(/请输入您的任何意见/).fill('希望比分直播能按联赛排序')
  const answer = standin.hold('mc.user.service.question')
  await button(page, '提交').click()
  // The list is on screen before the feedback has been accepted, so it has to take in the new
  // entry once the answer arrives.
  await button(page, '返回').click()
  answer()
  await expect(page.getByText('提交成功')).toBeVisible()
  await expect(page.getByText('希望比分直播能按联赛排序')).toBeVisible()
})

test.describe('in the Android shell', () => {
  test.use({ platform: 'android' })

  test('the shell sends feedback with its pictures and tells what became of it', async ({
    page,
    standin,
    shell,
  }) => {
    await asUser(page, standin)
    await page.goto('/#feedbacklist')
    await button(page, '提意见').click()
    await page.getByPlaceholder(/请输入您的任何意见/).fill('开奖大厅打不开')
    await button(page, '上传图片').click()
    expect((await shell.calls('chooseMultiPic')).map(call => call.args)).toEqual([['']])
    const pictures = [1, 2, 3].map(number => `/pictures/store-${number}.svg`)
    // The shell hands over all paths as one string joined by commas. Three pictures fill the form,
    // so the button for more disappears.
    await shell.tell('CreateFeedBackController.addPhotos', pictures.join(','))
    await expect(button(page, '上传图片')).toHaveCount(0)
    await button(page, '删除图片').first().click()
    await button(page, '提交').click()

    const [upload] = await shell.calls('uploadMultiPic')
    // The shell takes its arguments by position: the text is at index 8 and the pictures at index
    // 9. `slice(1)` leaves out the first picture, which was deleted above.
    expect(upload?.args).toHaveLength(20)
    expect(upload?.args.slice(0, 2)).toEqual([
      1,
      expect.stringMatching(/^http.*method=mc.user.service.question$/),
    ])
    expect(upload?.args.slice(8, 10)).toEqual(['开奖大厅打不开', pictures.slice(1).join(',')])
    await shell.tell('CreateFeedBackController.addPhotosReply', '{"code":0,"code_str":"","info":[]}')
    await expect(page.getByText('提交成功')).toBeVisible()
    await expect(page.getByRole('heading', { name: '意见投诉' })).toBeVisible()
  })

  test('the shell’s answer to one feedback is no answer to the next', async ({ page, standin, shell }) => {
    const text = page.getByPlaceholder(/请输入您的任何意见/)
    // Index 8 holds the text of a feedback, which is enough to tell the two uploads apart and to
    // check their order.
    const sent = async () => (await shell.calls('uploadMultiPic')).map(({ args }) => args[8])
    const send = async (words: string) => {
      await button(page, '提意见').click()
      await text.fill(words)
      await button(page, '提交').click()
    }
    await asUser(page, standin)
    await page.goto('/#feedbacklist')
    await send('开奖大厅打不开')
    // The first feedback must be with the shell before the form is left, or there would be no open
    // answer to confuse with the second one.
    await expect.poll(sent).toHaveLength(1)
    await button(page, '返回').click()
    await send('走势图也打不开')
    // The answer doesn't say which feedback it is for. It has to count for the first, although the
    // form on screen by now holds the second.
    await shell.tell('CreateFeedBackController.addPhotosReply', '{"code":0}')
    await expect(page.getByText('提交成功')).toBeVisible()
    await expect.poll(sent).toEqual(['开奖大厅打不开', '走势图也打不开'])
    // Only this answer concerns the second feedback, so its refusal is shown and the text stays in
    // the form for another try.
    await shell.tell('CreateFeedBackController.addPhotosReply', '{"code":5,"code_str":"今天不能再提交了"}')
    await expect(page.getByText('今天不能再提交了')).toBeVisible()
    await expect(text).toHaveValue('走势图也打不开')
  })
})
