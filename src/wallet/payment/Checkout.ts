import { md5 } from 'js-md5'
import { Controller } from '@/shell/pages/Controller'
import { settle } from '@/shell/requests/deeds'
import { Loader, quiet } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { gotoPayWebView, gotoWebViewOutside } from '@/shell/native/webview'
import { createOrder, getOrderStatus, type FeeType, type Order, type OrderRequest } from '../api'
import { ResultFeed, type PaymentResult } from './ResultFeed'

/** What is to be paid, and how. */
export interface Bill extends Omit<OrderRequest, 'pwd'> {
  feeType: FeeType
}
/** The same thing isn't paid twice unasked. */
export const deedOf = ({ type, id }: Pick<Bill, 'type' | 'id'>) => ({
  key: `pay/${type}/${id}`,
  risk: '重复扣款',
})

/** What the dialog over the page asks or tells. */
export type Step =
  | { name: 'password'; error?: string }
  | { name: 'paying'; wakesUntil?: number }
  | { name: 'unknown' }
  | { name: 'failed'; text: string }

const TOO_LATE = 2
const WRONG_PASSWORD = 3
/** How long the payment app may take to open. */
const WAKING_TIME = 9000

/** One payment, from its order to the first word that it has been paid. */
export class Checkout extends Controller {
  readonly ordering = new Loader(quiet)
  readonly checking = new Loader({ refusal: 'none' })
  step: Step | undefined
  password = ''
  bill: Bill | undefined
  /** The order that counts: what becomes of any other one is not told here. */
  order: Order | undefined
  private readonly feed = new ResultFeed(
    result => this.hear(result),
    () => void this.check(true),
  )

  /** Notes what has been paid, for whoever shows it, and gives the words for the user. */
  private note = () => ''

  constructor(private readonly onPaid: () => void) {
    super()
  }

  async begin(bill: Bill, asksPassword: boolean, note: () => string) {
    this.bill = bill
    this.note = note
    if (asksPassword) this.step = { name: 'password' }
    else await this.pay()
  }

  /** Sends the order, with the password if one was typed. */
  async pay() {
    const { bill, password, note } = this
    if (!bill || this.ordering.isLoading) return
    const { feeType, ...order } = bill
    const wakesUntil = order.payment === 'alipay_app' ? Date.now() + WAKING_TIME : undefined
    this.password = ''
    this.order = undefined
    this.step = { name: 'paying', wakesUntil }
    const reply = await settle(this.ordering, {
      ...deedOf(bill),
      isAgreed: true,
      isToldThere: true,
      send: () => createOrder(feeType, { ...order, pwd: md5(password) }),
      unknown: '没有收到付款结果，可能已经付款。请先查看账单，不要重复付款。',
      done: ({ status }) => (status === 'SUCCESS' ? note() : ''),
    })
    if (!reply) return
    if (reply.ok) this.follow(reply.info)
    else if (reply.code === undefined) this.step = { name: 'unknown' }
    else if (reply.code === WRONG_PASSWORD)
      this.step = { name: 'password', error: reply.code_str || '您的密码有误，请重试' }
    else this.refuse(reply)
  }

  private follow(order: Order) {
    this.order = order
    if (order.status === 'SUCCESS') return this.onPaid()
    if (order.status !== 'INIT') return
    this.feed.follow()
    this.openPayment()
  }

  /** The outside page of an order that waits to be paid. */
  get hasPaymentPage() {
    return this.order?.status === 'INIT' && Boolean(this.order.redirect_url)
  }
  openPayment() {
    const { redirect_url = '', has_page, url_scheme } = this.order ?? {}
    if (this.bill?.payment === 'wxpay_app') gotoWebViewOutside(redirect_url)
    else gotoPayWebView(redirect_url, String(has_page || '0'), String(url_scheme ?? ''))
  }

  private hear({ order_id, status, msg }: PaymentResult) {
    if (!this.order || String(order_id) !== String(this.order.goods_order_id)) return
    if (String(status) === '0') this.onPaid()
    else this.fail(msg)
  }

  /** Asks what has become of the order; by itself it tells of success only. */
  async check(isQuiet = false) {
    const { order, bill } = this
    if (!bill || (isQuiet && !order)) return
    const { goods_order_id = '', pay_order_id = '' } = order ?? {}
    const reply = await this.checking.load(getOrderStatus(bill.feeType, goods_order_id, pay_order_id))
    if (!reply || reply.code === undefined || this.order !== order) return
    if (reply.ok && reply.info.status === 'SUCCESS') this.onPaid()
    else if (isQuiet) return
    // Of an order that isn't known yet a refusal says nothing.
    else if (!order || (reply.ok && reply.info.status === 'INIT')) this.step = { name: 'unknown' }
    else if (!reply.ok) this.refuse(reply)
  }

  private refuse({ code, code_str }: { code: number; code_str: string }) {
    if (code !== TOO_LATE) return this.fail(code_str)
    this.closeDialog()
    tip('付费时间已过，不能支付')
  }
  private fail(text = '') {
    this.step = { name: 'failed', text: text || '支付失败，您可重新支付' }
  }

  /** Ends nothing but the dialog: the order may still be paid. */
  closeDialog() {
    this.step = undefined
    this.password = ''
  }

  reset() {
    this.closeDialog()
    this.ordering.reset()
    this.checking.reset()
    this.feed.reset()
    this.bill = undefined
    this.order = undefined
  }
}
