/*
 * Drives the shared page objects for payments, withdrawals and bonus money, and checks which
 * requests reach the servers that answerAll stands in for. A payment runs from getData, which
 * loads the ways to pay, through choose to checkout.goOn, which asks one question at a time and
 * then sends the order. The pages are module-level objects that outlive a test, so a test loads
 * its page again and, where the user matters, sets session.userInfo first.
 */
import { md5 } from 'js-md5'
import { expect, test, vi } from 'vitest'
import { getPrices } from '@/products/data/api'
import { readUser } from '@/shell/session/api'
import { session } from '@/shell/session/session'
import { answerAll } from '@/shell/testServers'
import paymentPage from './payment/PaymentPage'
import confirmPage from './withdrawal/WithdrawalConfirm'
import plansPage from './records/GuaranteedPlansPage'
import withdrawalPage from './withdrawal/WithdrawalPage'

const ok = (info: unknown) => ({ code: 0, info })
const balance = { id: '7', name: 'balance', title: '账户余额', icon: '' }
/**
 * The balance is above every price paid here, so choose never stops at the check for enough money.
 * The only way offered is the balance, which is why the tests take ways[0].
 */
const SELLS = { '/sns/goods/buyinfo/': ok({ balance: { money: '1,286.50' }, payment_list: [balance] }) }

// With a lock the password is asked. The plain confirmation comes as well when no password is set,
// and alone when nothing is locked.
test.each<[IsSetDealPass: string, PayLock: string, asked: readonly string[]]>([
  ['Y', 'Y', ['password']],
  ['Y', 'N', ['confirm']],
  ['N', 'N', ['confirm']],
  ['N', 'Y', ['confirm', 'password']],
])(
  'A payment password (%s) that locks payments (%s): the balance pays after %j',
  async (set, lock, asked) => {
    session.userInfo = readUser({ UserID: '1', IsSetDealPass: set, PayLock: lock })
    const calls = answerAll(SELLS)
    // A function, because calls grows while the loop below runs.
    const orders = () => calls.filter(({ name }) => name === '/trade/order/fee/')
    const { checkout } = paymentPage
    await paymentPage.getData({ id: 5, type: 'news', name: '老张', fee: '8.50' })
    await paymentPage.choose(paymentPage.ways[0]!)
    const found = []
    // Ends once goOn finds no question left: it then sends the order, and the step takes another
    // name.
    while (checkout.step?.name === 'confirm' || checkout.step?.name === 'password') {
      // No order may have left while a question is still open.
      expect(orders()).toEqual([])
      found.push(checkout.step.name)
      if (checkout.step.name === 'password') checkout.password = 'pay2026!'
      await checkout.goOn()
    }
    expect(found).toEqual(asked)
    // Checkout digests its password field even if no password was asked for, so pwd is then the
    // digest of an empty text.
    const pwd = md5(asked.includes('password') ? 'pay2026!' : '')
    expect(orders().map(({ params }) => params)).toEqual([
      expect.objectContaining({
        id: '5',
        type: 'news',
        money: '8.50',
        payment: 'balance',
        pay_type: '7',
        pwd,
      }),
    ])
  },
)

test('A payment password that was typed goes with its dialog', async () => {
  session.userInfo = readUser({ UserID: '1', IsSetDealPass: 'Y', PayLock: 'Y' })
  answerAll(SELLS)
  const { checkout } = paymentPage
  await paymentPage.getData({ id: 5, type: 'news', name: '老张', fee: '8.50' })
  // Neither choose nor begin empties the password, so the second round finds it empty only because
  // closeDialog cleared it.
  for (const _ of ['first', 'again']) {
    await paymentPage.choose(paymentPage.ways[0]!)
    expect([checkout.step?.name, checkout.password]).toEqual(['password', ''])
    checkout.password = 'pay2026!'
    checkout.closeDialog()
  }
})

test('A product is paid for at the price of its term, to the cent', async () => {
  session.userInfo = readUser({ UserID: '1', IsSetDealPass: 'Y', PayLock: 'N' })
  const price = [
    { entity_id: 'm1', entity_type: 'goods', price: '28.50', unit: '月', desc: '包月' },
    { entity_id: 'q1', entity_type: 'goods', price: '78.80', unit: '季', desc: '包季' },
  ]
  const calls = answerAll({ ...SELLS, '/jingcai/common/paycount': ok([{ pay_count: 7, price }]) })
  const reply = await getPrices('rebound')
  const offers = reply.ok ? (reply.info?.offers ?? []) : []
  // The page holds one request at a time, so each offer is paid before the next is loaded.
  for (const { order } of offers) {
    await paymentPage.getData(order)
    // PayLock 'N' leaves just the confirmation, so a single goOn sends the order.
    await paymentPage.choose(paymentPage.ways[0]!)
    await paymentPage.checkout.goOn()
  }
  const sent = calls.filter(({ name }) => name === '/trade/order/fee/')
  expect(sent.map(({ params }) => [params.id, params.type, params.money])).toEqual([
    ['m1', 'goods', '28.50'],
    ['q1', 'goods', '78.80'],
  ])
})

const toCard = { AccountThird: 'bank', BankShortName: 'ICBC', AccountNo: '6222' }
const toAlipay = { AccountThird: 'alipay', ThirdUserName: 'kaixin' }

// PayMethod is the bank's short name for a card, but the AccountThird value for the other account.
test.each([
  [toCard, 'ICBC'],
  [toAlipay, 'alipay'],
])('Between both limits money is drawn as typed: %j', async (account, PayMethod) => {
  session.userInfo = readUser({ UserID: '1', IsReal: 'Y', IsSetDealPass: 'Y' })
  const payout = ok({ InfoID: '9', AvailableMoney: '1,286.50', ...account })
  const calls = answerAll({ 'mc.user.userinfo.getAccountInfoList': payout, 'mc.order.draw.apply': ok('D1') })
  await withdrawalPage.load()
  // Both limits are themselves allowed: 4.99 and 1286.51 miss them by one cent, while 5.0 and
  // 1286.50 pass. A dot with no digit after it is refused for its form, although 5 would be
  // enough.
  for (const [money, error] of [
    ['4.99', '提款金额不能小于5元'],
    ['1286.51', '提款金额超出了可提金额'],
    ['5.', '请正确输入提款金额'],
    ['5.0', ''],
    ['1286.50', ''],
  ] as const) {
    withdrawalPage.money = money
    withdrawalPage.submit()
    expect(withdrawalPage.error).toBe(error)
  }
  // submit isn't awaited, and 5.0 was accepted before, so the confirmation page may not hold the
  // last sum yet.
  await vi.waitFor(() => expect(confirmPage.money).toBe('1286.50'))
  await vi.waitFor(() => expect(confirmPage.arrival).toBeDefined())
  confirmPage.password = 'pay2026!'
  await confirmPage.submit()
  expect(calls.find(({ name }) => name === 'mc.order.draw.apply')?.params).toMatchObject({
    Money: '1286.50',
    PayMethod,
    InfoID: '9',
    DealPassword: 'pay2026!',
    DrawCount: '3',
  })
  // The next row of the table uses the same page object.
  confirmPage.destroy()
})

test('Who has changed bonus money into cash can do so again when there is new', async () => {
  const change = { title: '20元彩金可兑换现金', status: '0' }
  const asked = answerAll({ 'mc.activities.zorvik.list': ok({ total: [], change, PlanList: [] }) })
  await plansPage.getModelBaoRecordData()
  for (const times of [1, 2]) {
    await plansPage.changeHandsel()
    await plansPage.changeHandsel()
    expect(plansPage.change).toEqual({ title: '已经兑换过', isOff: true })
    // Two taps in a round send one request, so the total is 1 after the first round and 2 after
    // the second. The reload between them brings the offer with status '0' again, which makes it
    // changeable once more.
    expect(asked.filter(({ name }) => name === 'mc.activities.zorvik.changeHandsel')).toHaveLength(times)
    await plansPage.records.list.reload()
  }
})
