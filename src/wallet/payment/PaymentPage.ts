import { priceText } from '@/rules/money'
import type { Numeric } from '@/shell/requests/values'
import { appName, isInstalled, type OutsideApp } from '@/shell/native/apps'
import { maySend } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { gotoHome } from '@/shell/pages/Main'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage, type Action } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { session } from '@/shell/session/session'
import { viewport } from '@/shell/pages/viewport'
import { getPayTips, getPayWays, relayTip, type PayWay, type PayWays } from '../api'
import { Checkout, deedOf } from './Checkout'
import PaymentPageView from './PaymentPage.vue'
import { tellPaid } from './pay'
import { paymentOf, type Payment, type PaymentRequest } from './payment'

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

/** Tells whoever shows it that it has been paid; gives the words for the user. */
function notePaid(request: PaymentRequest, { feeType }: Payment, amount: string) {
  if (feeType !== 'like') {
    tellPaid(request)
    return `成功付费${amount}元,内容已为您公开`
  }
  const { id, type, name, fee = '' } = request
  void relayTip({ id, type, content: `这篇内容真赞！我赞赏了@${name} ${amount}元`, fee })
  return `成功赞赏${amount}元,感谢您的鼓励`
}

/** Takes money for anything that isn't a ticket: a post, a tip, a data product. */
export class PaymentPage extends Page {
  readonly pageId = 'account_circlefeepay'
  readonly loading = new Loader({ refusal: 'none' })
  readonly checkout = new Checkout(() => this.complete())

  request: PaymentRequest | undefined
  payment: Payment | undefined
  /** Yuan; the user chooses how much he tips. */
  amount = ''
  ways: readonly PayWay[] = []
  balance: Numeric = 0

  override goBack: Action = () => void gotoHome()
  /** Runs once, when it has been paid. */
  goForward: Action = () => {}

  get isTip() {
    return this.payment?.feeType === 'like'
  }
  get isEnough() {
    return Number(this.balance) >= Number(this.amount)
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
    await this.load()
  }

  readonly load = async () => {
    const reply = await this.loading.load(getPayWays())
    if (!reply || reply.code === undefined) return
    const { balance, payment_list } = (reply.info ?? {}) as PayWays
    this.balance = reply.ok ? (balance?.money ?? 0) : 0
    this.ways = payment_list ?? []
  }

  async choose(way: PayWay) {
    const { request, checkout } = this
    // His order is on its way, though he has put the dialog away.
    if (checkout.ordering.isLoading) return void (checkout.step = { name: 'paying' })
    const isReady = (await this.hasApp(way)) && (await this.mayUseBalance(way))
    if (!isReady || !request || !(await maySend(deedOf(request)))) return
    // He may have paid the order before this one without being told of it yet.
    await checkout.check(true)
    if (this.request === request) await this.pay(way)
  }

  private async pay({ id: pay_type, name, title }: PayWay) {
    const { request, payment, amount: money } = this
    if (!request || !payment) return
    if (!APPS[name]) this.clickEvent(`点击${COUNTED[name] ?? title}`)
    const [, kind = name] = APPS[name] ?? []
    const { id, type } = request
    const bill = { feeType: payment.feeType, id, type, money, payment: kind, pay_type }
    const asksPassword = kind === 'balance' && session.userInfo?.PayLock === 'Y'
    if (!asksPassword) this.clickEvent('点击确认支付')
    await this.checkout.begin(bill, asksPassword, () => notePaid(request, payment, money))
  }

  private async hasApp({ name }: PayWay) {
    const [app] = APPS[name] ?? []
    if (!app) return true
    const isThere = await isInstalled(app)
    this.clickEvent(`点击${COUNTED[name]}`)
    if (!isThere) tip(`您需要先安装${appName(app)}App`)
    return isThere
  }

  /** One tap alone never moves money: the user is asked here, or for his password after it. */
  private async mayUseBalance({ name }: PayWay) {
    if (name !== 'balance') return true
    if (!this.isEnough) {
      tip('您的余额不足')
      return false
    }
    const { IsSetDealPass, PayLock } = session.userInfo ?? {}
    if (IsSetDealPass !== 'N' && PayLock === 'Y') return true
    const look = { title: 'Quelra余额付款', yes: '确认支付', maskCloses: true }
    return agrees(`订单金额\n${priceText(this.amount)}`, look)
  }

  /** The page closes with the first confirmation, so that a second one finds nothing to do. */
  private complete() {
    const { request, payment, amount, goForward } = this
    if (!request || !payment) return
    const words = notePaid(request, payment, amount)
    viewport.pages.find(({ pageId }) => pageId === 'help_helppage')?.destroy()
    this.goBack()
    tip(words)
    goForward()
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
    const { redirect_url = '' } = this.checkout.order ?? {}
    const reply = await this.loading.load(getPayTips())
    if (!reply || reply.code === undefined) return
    ggLog('zhifujiejuefangan')
    void open(import('@/help/HelpPage'), page => {
      page.zhifuurl = redirect_url
      return page.setData('jiejuefangan', String(reply.info ?? ''))
    })
  }
}

export default publishPage('CircleFeePayController', new PaymentPage(), PaymentPageView)
