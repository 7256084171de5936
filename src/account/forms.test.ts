/*
 * Runs each form of one table through two cases with answered requests. The first submits what was
 * typed and expects one matching request, then the errand with its arguments. The second holds the
 * requests back until the form is destroyed, and expects the message of success but no errand.
 * Both share the imported page objects and the session, so fill sets the user and opens the form
 * anew before typing.
 */
import { md5 } from 'js-md5'
import { expect, test, vi } from 'vitest'
import { said } from '@/shell/dialogs/dialogs'
import type { FormPage } from '@/shell/pages/FormPage'
import { readUser } from '@/shell/session/api'
import { session } from '@/shell/session/session'
import { answerAll } from '@/shell/testServers'
import cardHolder from './identity/CardHolder'
import changeCard from './identity/ChangeCard'
import changeMobile from './identity/ChangeMobile'
import changeNickname from './identity/ChangeNickname'
import confirmMobile from './identity/ConfirmMobile'
import verifyMobile from './identity/VerifyMobile'
import changeLoginPassword from './passwords/ChangeLoginPassword'
import setPaymentPassword from './passwords/SetPaymentPassword'
import payoutAccount from './settings/PayoutAccount'

const [OLD, NEW] = ['13800138000', '13900139000']
const [KNOWN, WANTED] = ['quelra-2026', 'payment2026']
const BANK = { code: 'ICBC', name: '中国工商银行' }
/**
 * By the Luhn rule these digits add up to 70, a multiple of ten, so the number is well formed.
 */
const NUMBER = '6222012123456789122'
/**
 * It has the field names of the request, so it serves both as the card given to CardHolder and as
 * part of what is expected to be sent.
 */
const CARD = { bankshortname: 'ICBC', accountno: NUMBER, province: '北京', city: '朝阳' }
const HOLDER = { RealName: '李娜', IDCard: '11010119900307123X', Mobile: OLD }
const CODE = { text: '123456' }

type Errand = (...told: unknown[]) => void

/** What is typed, what is sent, what the errand behind the form goes on with, and what is told elsewhere. */
const forms: readonly [
  name: string,
  open: (then: Errand) => unknown,
  form: FormPage & { submit(): unknown },
  fields: Readonly<Record<string, unknown>>,
  sent: object,
  done: string,
  told?: unknown[],
][] = [
  [
    '/ruvo/account/authmobile/',
    then => verifyMobile.setData(0, then),
    verifyMobile,
    { mobile: NEW, code: CODE },
    { mobile: NEW, code: '123456' },
    '手机号已认证',
    [NEW],
  ],
  [
    '/ruvo/account/modifymobile/',
    then => changeMobile.setData(then),
    changeMobile,
    { oldMobile: OLD, mobile: NEW, code: CODE },
    { old_mobile: OLD, mobile: NEW, code: '123456' },
    '手机号已认证',
    [NEW],
  ],
  [
    '/ruvo/account/modifymobile/',
    then => confirmMobile.setData(OLD, then),
    confirmMobile,
    { code: CODE },
    { old_mobile: OLD, mobile: OLD, code: '123456' },
    '手机号验证成功',
    [],
  ],
  [
    '/ruvo/user/setpayaccount/',
    then => payoutAccount.setData('alipay', 'old', then),
    payoutAccount,
    { name: 'new' },
    { type: 'alipay', name: 'new' },
    '支付宝帐号修改成功',
    ['new'],
  ],
  [
    'mc.user.userinfo.modifyPassword',
    () => changeLoginPassword.show(),
    changeLoginPassword,
    { known: KNOWN, wanted: WANTED },
    { old_password: md5(KNOWN), new_password: md5(WANTED), password_type: 'UserPassword' },
    '修改登录密码成功',
  ],
  [
    'mc.user.userinfo.modifydealpass',
    () => setPaymentPassword.show(),
    setPaymentPassword,
    { known: KNOWN, wanted: WANTED },
    {
      login_password: md5(KNOWN),
      old_password: '',
      new_password: md5(WANTED),
      password_type: 'DealPassword',
    },
    '设置支付密码成功',
  ],
  [
    '/user/account/applymodifynickname/',
    () => changeNickname.loadState(),
    changeNickname,
    { obstacle: '', nickname: '稳胆先生' },
    { nickname: '稳胆先生' },
    '昵称申请已提交，24小时内审核',
  ],
  [
    'mc.user.service.ChangeDrawBankCard',
    () => changeCard.setData('card-7'),
    changeCard,
    { bank: BANK, number: NUMBER, place: ['北京', '朝阳'], password: KNOWN },
    { infoid: 'card-7', ...CARD, accountbankname: '', dealpassword: md5(KNOWN) },
    '储蓄卡已变更',
  ],
  [
    'mc.order.draw.AddRealInfo',
    () => cardHolder.setData('balance', { ...CARD, accountbankname: '' }),
    cardHolder,
    { realName: HOLDER.RealName, idCard: HOLDER.IDCard, mobile: OLD },
    { infotype: 'Bank', ...CARD, ...HOLDER },
    '储蓄卡已绑定',
  ],
]

/** Opens a form with what is typed there. */
async function fill([, open, form, fields]: (typeof forms)[number], errand: Errand) {
  // No real name or id number is given, so CardHolder doesn't take the user as known and sends the
  // typed ones.
  session.userInfo = readUser({ UserID: '1', IsSetDealPass: 'Y' })
  // Typing comes after opening, which may reset or fill in fields; the await covers openers that
  // return a promise.
  await open(errand)
  const { code, ...others } = fields
  Object.assign(form, others)
  // The form's code is an object of its own, so the text is merged into it; replacing the object
  // would drop whatever else it holds.
  if ('code' in form) Object.assign(form.code as object, code)
}

test.each(forms)('%s gets what was typed', async (...row) => {
  const [name, , form, , expected, , told] = row
  const asked = answerAll()
  const errand = vi.fn<Errand>()
  await fill(row, errand)
  void form.submit()
  await vi.waitFor(() => {
    // Other requests are left out by name, such as the identity check that CardHolder sends before
    // it adds the card.
    const sent = asked.filter(one => one.name === name).map(({ params }) => params)
    expect(sent).toEqual([expect.objectContaining(expected)])
    // Each inner array is one call: `[NEW]` expects one call with the number, `[]` one call
    // without arguments, and a row without `told` no call at all.
    expect(errand.mock.calls).toEqual(told ? [told] : [])
  })
})

test.each(forms)('%s is heard of by who has left meanwhile', async (...row) => {
  const [, , form, , , done] = row
  answerAll()
  const errand = vi.fn<Errand>()
  await fill(row, errand)
  let leave = () => {}
  // The executor runs at once, so `leave` already resolves this promise when it is called below.
  const left = new Promise<void>(done => (leave = done))
  // Taken before the stub replaces it; looked up inside the stub, the global name would lead back
  // to the stub itself.
  const { fetch } = globalThis
  vi.stubGlobal('fetch', (...request: Parameters<typeof fetch>) => left.then(() => fetch(...request)))
  void form.submit()
  // The form must be busy before it is destroyed, or the case wouldn't show what happens to a
  // request under way.
  await vi.waitFor(() => expect(form.sending.isLoading).toBe(true))
  form.destroy()
  leave()
  await vi.waitFor(() => expect(said()?.message).toBe(done))
  // Checked after the message has come: earlier it would pass merely because the requests were
  // still held back.
  expect(errand).not.toHaveBeenCalled()
})
