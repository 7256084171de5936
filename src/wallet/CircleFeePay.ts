import { md5 } from 'js-md5'
import { appName, isInstalled, type OutsideApp } from '@/shell/apps'
import { Loader } from '@/shell/Loader'
import { gotoHome } from '@/shell/Main'
import { CANCEL, myConfirmWithTap, tip } from '@/shell/msg'
import { open } from '@/shell/open'
import { Page, publishPage, type Action } from '@/shell/Page'
import { clickEvent, ggLog } from '@/shell/records'
import { onSessionEnd, session } from '@/shell/session'
import { viewport } from '@/shell/viewport'
import { gotoPayWebView, gotoWebViewOutside } from '@/shell/webview'
import {
  createOrder,
  getOrderStatus,
  getPayTips,
  getPayWays,
  relayTip,
  type Order,
  type PayWay,
  type PayWays,
} from './api'
import CircleFeePayView from './CircleFeePay.vue'
import { paymentOf, type Payment, type PaymentRequest } from './payment'
import { ResultFeed, type PaymentResult } from './ResultFeed'
import { maySend, track } from './unsettled'

/** What the dialog over the page asks or tells. */
export type Step =
  | { name: 'password'; error?: string }
  | { name: 'paying'; wakesUntil?: number }
  | { name: 'unknown' }
  | { name: 'failed'; text: string }

const TOO_LATE = 2
const WRONG_PASSWORD = 3
const WAKING_TIME = 9000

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

/** Takes money for anything that isn't a ticket: a post, a tip, a data product. */
export class CircleFeePay extends Page {
  readonly pageId = 'account_circlefeepay'
  readonly loading = new Loader({ refusal: 'none' })
  readonly ordering = new Loader({ busy: 'none', refusal: 'none' })
  readonly checking = new Loader({ refusal: 'none' })

  request: PaymentRequest | undefined
  payment: Payment | undefined
  /** Yuan; the user chooses how much he tips. */
  amount = ''
  ways: readonly PayWay[] = []
  balance: number | string = 0

  step: Step | undefined
  password = ''
  /** The way that was chosen last, and what its order calls it. */
  way: PayWay | undefined
  kind = ''
  /** The order that counts: results of any other one are nobody's business here. */
  order: Order | undefined
  readonly feed = new ResultFeed(
    result => this.hear(result),
    () => void this.check(true),
  )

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

  /** Asks the user to pay; `then` runs when he has, back where he came from. */
  async getData(request: PaymentRequest, then: Action = () => {}) {
    this.resetDefault()
    this.request = request
    this.payment = paymentOf(request)
    this.amount = this.payment.amount
    this.goForward = then
    this.show()
    this.clickEvent()
    await this.load()
  }

  readonly load = async () => {
    const reply = await this.loading.load(getPayWays())
    if (!reply || reply.code === undefined) return
    const { balance, payment_list } = (reply.info ?? {}) as PayWays
    this.balance = reply.ok ? (balance?.money ?? 0) : 0
    this.ways = payment_list ?? []
  }

  // ---- paying ----

  private get key() {
    return `pay/${this.request?.type}/${this.request?.id}`
  }

  async choose(way: PayWay) {
    const { request } = this
    // His order is on its way, though he has put the dialog away.
    if (this.ordering.isLoading) return void (this.step = { name: 'paying' })
    this.way = way
    const [app, kind = way.name] = APPS[way.name] ?? []
    const hasApp = !app || (await isInstalled(app))
    if (app) this.clickEvent(`点击${COUNTED[way.name]}`)
    if (app && !hasApp) return tip(`您需要先安装${appName(app)}App`)
    if (way.name === 'balance' && !(await this.mayUseBalance())) return
    if (!(await maySend(this.key)) || this.request !== request || this.way !== way) return
    if (!app) this.clickEvent(`点击${COUNTED[way.name] ?? way.title}`)
    this.kind = kind
    if (kind === 'balance' && session.userInfo?.PayLock === 'Y') this.step = { name: 'password' }
    else await this.pay()
  }

  /** One tap alone never moves money: the user is asked here, or for his password after it. */
  private async mayUseBalance() {
    if (!this.isEnough) {
      tip('您的余额不足')
      return false
    }
    const { IsSetDealPass, PayLock } = session.userInfo ?? {}
    if (IsSetDealPass !== 'N' && PayLock === 'Y') return true
    const buttons = [CANCEL, { text: '确认支付', itemId: 'pay', isMain: true }]
    return (await myConfirmWithTap(`订单金额\n￥ ${this.amount}`, buttons, 'Quelra余额付款')) === 'pay'
  }

  /** Sends the order, with the password if one was typed. */
  async pay() {
    const { request, payment, way, kind, amount, password } = this
    if (!request || !payment || !way || this.ordering.isLoading) return
    this.password = ''
    this.order = undefined
    this.step = { name: 'paying', wakesUntil: kind === 'alipay_app' ? Date.now() + WAKING_TIME : undefined }
    this.clickEvent('点击确认支付')
    const { id, type } = request
    const order = { id, type, money: amount, payment: kind, pay_type: way.id, pwd: md5(password) }
    const reply = await this.ordering.load(track(this.key, createOrder(payment.feeType, order)))
    if (!reply) return
    if (reply.ok) this.follow(reply.info)
    else if (reply.code === undefined) this.step = { name: 'unknown' }
    else if (reply.code === WRONG_PASSWORD)
      this.step = { name: 'password', error: reply.code_str || '您的密码有误，请重试' }
    else this.refuse(reply)
  }

  private follow(order: Order) {
    this.order = order
    if (order.status === 'SUCCESS') return this.complete()
    if (order.status !== 'INIT') return
    this.feed.follow()
    const { redirect_url = '', has_page, url_scheme } = order
    if (this.kind === 'wxpay_app') gotoWebViewOutside(redirect_url)
    else gotoPayWebView(redirect_url, String(has_page || '0'), String(url_scheme ?? ''))
  }

  private refuse({ code, code_str }: { code: number; code_str: string }) {
    if (code !== TOO_LATE) return this.fail(code_str)
    this.closeDialog()
    tip('付费时间已过，不能支付')
  }
  private fail(text = '') {
    this.step = { name: 'failed', text: text || '支付失败，您可重新支付' }
  }

  // ---- what became of it: from the order's answer, from a push, or because the user asks ----

  private hear({ order_id, status, msg }: PaymentResult) {
    if (!this.order || String(order_id) !== String(this.order.goods_order_id)) return
    if (String(status) === '0') this.complete()
    else this.fail(msg)
  }

  /** Asks for the order's status; by itself it only tells of success. */
  async check(isQuiet = false) {
    const { order, payment } = this
    if (!payment || (isQuiet && !order)) return
    if (!isQuiet) this.clickEvent('点击我已付款')
    const { goods_order_id = '', pay_order_id = '' } = order ?? {}
    const request = getOrderStatus(payment.feeType, goods_order_id, pay_order_id)
    const reply = await this.checking.load(request, { busy: isQuiet ? 'none' : 'bar' })
    if (!reply || reply.code === undefined || this.order !== order) return
    if (reply.ok && reply.info.status === 'SUCCESS') this.complete()
    else if (isQuiet) return
    // Of an order that is not known yet a refusal says nothing.
    else if (!order || (reply.ok && reply.info.status === 'INIT')) this.step = { name: 'unknown' }
    else if (!reply.ok) this.refuse(reply)
  }

  /** The page closes with the first confirmation, so that a second one finds nothing to do. */
  private complete() {
    const { request, amount, isTip, goForward } = this
    if (!request) return
    if (isTip) {
      const { id, type, name, fee = '' } = request
      void relayTip({ id, type, content: `这篇内容真赞！我赞赏了@${name} ${amount}元`, fee })
    }
    viewport.pages.find(({ pageId }) => pageId === 'help_helppage')?.destroy()
    this.goBack()
    tip(isTip ? `成功赞赏${amount}元,感谢您的鼓励` : `成功付费${amount}元,内容已为您公开`)
    goForward()
  }

  // ---- the dialog's other ways out ----

  closeDialog() {
    this.step = undefined
    this.password = ''
  }
  gotoFeedBack() {
    this.clickEvent('点击意见反馈')
    void open(import('@/account/FeedBackList'), page => page.getData())
  }
  gotoFindPass() {
    this.clickEvent('点击忘记密码')
    void open(import('@/account/FindPass'), page => page.getData())
  }
  /** What helps when the payment app doesn't open. */
  async gotoHelp() {
    this.clickEvent('点击无法唤起支付宝')
    const { redirect_url = '' } = this.order ?? {}
    const reply = await this.checking.load(getPayTips())
    if (!reply || reply.code === undefined) return
    ggLog('zhifujiejuefangan')
    void open(import('@/help/Helppage'), page => {
      page.zhifuurl = redirect_url
      return page.setData('jiejuefangan', String(reply.info ?? ''))
    })
  }
}

const page = new CircleFeePay()
onSessionEnd(() => page.destroy())
export default publishPage('CircleFeePayController', page, CircleFeePayView)
