import { appName, isInstalled, type OutsideApp } from '@/shell/native/apps'
import { mayRepeat, maySend } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { gotoHome } from '@/shell/pages/Main'
import { tip } from '@/shell/dialogs/dialogs'
import { conclude, open } from '@/shell/pages/open'
import { Page, publishPage, type Action } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { session } from '@/shell/session/session'
import type { UserInfo } from '@/shell/session/identity'
import { isPaymentLink, openUrl } from '@/shell/native/webview'
import { viewport } from '@/shell/pages/viewport'
import { getPayTips, getPayWays, relayTip, type PayWay } from './api'
import { Checkout, type Bill, type Question } from './Checkout'
import { changesBalance } from '../changes'
import PaymentPageView from './PaymentPage.vue'
import { tellPaid } from './pay'
import { deedOf, paymentOf, type Payment, type PaymentRequest } from './payment'

/** Ways to pay that need another app, and what an order calls them then. */
const APPS: Readonly<Partial<Record<string, readonly [app: OutsideApp, kind: string]>>> = {
  wxpay_h5: ['weixin', 'wxpay_app'],
  alipay_h5: ['alipay', 'alipay_app'],
}
const COUNTED: Readonly<Partial<Record<string, string>>> = {
  wxpay_h5: '微信支付',
  alipay_h5: '支付宝支付',
  balance: '余额支付',
  direct_pay: '快捷支付',
}

/** One tap alone never moves money: the user is asked whether he means it, or for his password, or both. */
function questionsOf(user: UserInfo | undefined) {
  const isLocked = user?.locksPayments
  const questions: Question[] = []
  if (user?.hasPaymentPassword === false || !isLocked) questions.push('confirm')
  if (isLocked) questions.push('password')
  return questions
}

/** Tells whoever shows it that it has been paid; gives the words for the user. */
function notePaid({ request, feeType, order: { money: amount } }: Bill) {
  if (feeType !== 'like') {
    tellPaid(request)
    // What was taken of a lowered price only the servers know.
    return `成功付费${request.lowered === undefined ? `${amount}元` : ''},内容已为您公开`
  }
  const { id, type, name, fee = '' } = request
  void relayTip({ id, type, content: `这篇内容真赞！我赞赏了@${name} ${amount}元`, fee })
  return `成功赞赏${amount}元,感谢您的鼓励`
}

/** Takes money for anything that isn't a ticket: a post, a tip, a data product. */
export class PaymentPage extends Page {
  readonly pageId = 'account_circlefeepay'
  readonly loading = new Loader({ refusal: 'none' })
  readonly checkout = new Checkout(
    () => this.clickEvent('点击确认支付'),
    bill => this.complete(bill),
  )

  request: PaymentRequest | undefined
  payment: Payment | undefined
  /** Yuan; the user chooses how much he tips. */
  amount = ''
  ways: readonly PayWay[] = []
  /** The way that was tapped last. */
  chosen: PayWay | undefined
  balance = 0

  protected override readonly home: Action = gotoHome
  /** Runs once, when it has been paid. */
  goForward: Action = () => {}

  get isTip() {
    return this.payment?.feeType === 'like'
  }
  get isEnough() {
    return this.balance >= (this.request?.lowered ?? Number(this.amount))
  }
  clickEvent(label = '') {
    clickEvent(this.isTip ? 'zanshangzhifuyemian' : 'fufeizhifuyemian', label)
  }

  override show() {
    super.show()
    this.clickEvent()
  }

  /** Asks the user to pay; `then` runs when he has, back where he came from. */
  async getData(request: PaymentRequest, then: Action = () => {}) {
    this.resetDefault()
    this.request = request
    this.payment = paymentOf(request)
    this.amount = this.payment.amount
    this.goForward = then
    this.show()
    void this.checkout.resume(request)
    await this.load()
  }

  readonly load = async () => {
    const reply = await this.loading.load(getPayWays())
    if (!reply || reply.code === undefined) return
    this.balance = reply.ok ? reply.info.balance : 0
    this.ways = reply.ok ? reply.info.ways : []
  }
  override onDeed(deed: string) {
    if (changesBalance(deed)) void this.load()
  }

  /** The way that is being paid with: until its order is answered no other one can be taken. */
  get working() {
    const { ordering, checking } = this.checkout
    return ordering.isLoading || checking.isLoading ? this.chosen : undefined
  }

  async choose(way: PayWay) {
    const { request, checkout } = this
    // His order is on its way, though he has put the dialog away.
    if (checkout.ordering.isLoading) checkout.step = { name: 'paying' }
    if (this.working || !request) return
    this.chosen = way
    const isReady = (await this.hasApp(way)) && this.hasMoney(way) && (await maySend(deedOf(request)))
    // Another way may have been tapped while the phone looked for the app.
    if (!isReady || this.chosen !== way || this.working) return
    // He may have paid the order before this one without being told of it yet.
    if (way.kind !== 'balance') checkout.window.open()
    const isKnown = await checkout.check(true)
    if (!isKnown) checkout.window.reset()
    if (this.request !== request || !(isKnown || (await mayRepeat(deedOf(request))))) return
    if (this.request === request && this.chosen === way) await this.pay(way)
  }

  private count({ kind, name }: PayWay) {
    this.clickEvent(`点击${COUNTED[kind] ?? name}`)
  }
  private async pay(way: PayWay) {
    const { request, payment, amount: money, goForward } = this
    if (!request || !payment) return
    const { id: pay_type, kind } = way
    // One that needs another app has been counted when it was looked for.
    if (!APPS[kind]) this.count(way)
    const { id, type } = request
    const order = { id, type, money, payment: APPS[kind]?.[1] ?? kind, pay_type }
    await this.checkout.begin(
      { request, feeType: payment.feeType, order, goForward },
      kind === 'balance' ? questionsOf(session.userInfo) : [],
    )
  }

  private async hasApp(way: PayWay) {
    const [app] = APPS[way.kind] ?? []
    if (!app) return true
    const isThere = await isInstalled(app)
    this.count(way)
    if (!isThere) tip(`您需要先安装${appName(app)}App`)
    return isThere
  }
  private hasMoney({ kind }: PayWay) {
    const isShort = kind === 'balance' && !this.isEnough
    if (isShort) tip('您的余额不足')
    return !isShort
  }

  private complete(bill: Bill) {
    const words = notePaid(bill)
    // He may have left the page, and pay for something else by now.
    if (this.request && deedOf(this.request).key === deedOf(bill.request).key) {
      const { active } = viewport
      conclude(this)
      // Whoever has turned to something else meanwhile isn't taken away from it.
      if (active?.pageId === 'help_helppage') active.goBack()
    }
    tip(words)
    bill.goForward()
  }

  gotoFeedBack() {
    this.clickEvent('点击意见反馈')
    void open(import('@/account/feedback/FeedbackList'), page => page.getData())
  }
  gotoFindPass() {
    this.clickEvent('点击忘记密码')
    void open(import('@/account/passwords/RecoverPaymentPassword'), page => page.getData())
  }
  /** What helps when the payment app doesn't open. */
  async gotoHelp() {
    this.clickEvent('点击无法唤起支付宝')
    const { url = '' } = this.checkout.order ?? {}
    const reply = await this.loading.load(getPayTips())
    if (!reply?.ok) return
    const inBrowser = { button: '使用浏览器唤起', isMain: true, tap: () => openUrl(url, isPaymentLink) }
    ggLog('zhifujiejuefangan')
    void open(import('@/help/HelpPage'), page =>
      page.setData('jiejuefangan', reply.info, { '': [inBrowser] }),
    )
  }
}

export default publishPage('CircleFeePayController', new PaymentPage(), PaymentPageView)
