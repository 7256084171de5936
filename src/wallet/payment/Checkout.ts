import { md5 } from 'js-md5'
import { markRaw } from 'vue'
import { Controller } from '@/shell/pages/Controller'
import { settle } from '@/shell/requests/deeds'
import { Loader, quiet } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { gotoPayWebView, gotoWebViewOutside, PaymentWindow } from '@/shell/native/webview'
import { createOrder, getOrderState, type FeeType, type Order, type OrderRequest } from '../api'
import { ResultFeed, type PaymentResult } from './ResultFeed'

/** What the user is asked before his balance is touched. */
export type Question = 'confirm' | 'password'
/** Whoever opened it counts what is sent, and notes what has been paid: he gives the words for the user. */
export interface Desk {
  onSent: () => void
  onPaid: () => string
}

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
  | { name: 'confirm' }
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
  /** Where a way to pay outside the app goes on; whatever is asked closes it, since it would lie over the question. */
  readonly window = markRaw(new PaymentWindow())
  step: Step | undefined
  password = ''
  bill: Bill | undefined
  /** The order that counts: what becomes of any other one is not told here. */
  order: Order | undefined
  private readonly feed = new ResultFeed(
    result => this.hear(result),
    () => void this.check(true),
  )

  private questions: readonly Question[] = []
  private desk: Desk = { onSent: () => {}, onPaid: () => '' }

  constructor(private readonly onPaid: () => void) {
    super()
  }

  async begin(bill: Bill, questions: readonly Question[], desk: Desk) {
    this.bill = bill
    this.questions = questions
    this.desk = desk
    await this.goOn()
  }
  /** The next question, or the order when all are answered. */
  async goOn() {
    const [name, ...rest] = this.questions
    this.questions = rest
    if (name) this.step = { name }
    else await this.pay()
  }

  /** Sends the order, with the password if one was typed. */
  private async pay() {
    const { bill, password, desk } = this
    if (!bill || this.ordering.isLoading) return
    const { feeType, ...order } = bill
    const wakesUntil = order.payment === 'alipay_app' ? Date.now() + WAKING_TIME : undefined
    this.password = ''
    this.order = undefined
    this.step = { name: 'paying', wakesUntil }
    if (order.payment !== 'balance') this.window.open()
    desk.onSent()
    const reply = await settle(this.ordering, {
      ...deedOf(bill),
      isAgreed: true,
      isToldThere: true,
      send: () => createOrder(feeType, { ...order, pwd: md5(password) }),
      unknown: '没有收到付款结果，可能已经付款。请先查看账单，不要重复付款。',
      done: ({ state }) => (state === 'paid' ? desk.onPaid() : ''),
    })
    if (!reply?.ok || reply.info.state !== 'open') this.window.reset()
    if (!reply) return
    if (reply.ok) this.follow(reply.info)
    else if (reply.code === undefined) this.step = { name: 'unknown' }
    else if (reply.code === WRONG_PASSWORD)
      this.step = { name: 'password', error: reply.code_str || '您的密码有误，请重试' }
    else this.refuse(reply)
  }

  private follow(order: Order) {
    this.order = order
    if (order.state === 'paid') return this.onPaid()
    if (order.state !== 'open') return
    this.feed.follow()
    if (!this.window.goTo(order.url)) this.openPayment()
  }

  /** The outside page of an order that waits to be paid. */
  get hasPaymentPage() {
    return this.order?.state === 'open' && this.order.url !== ''
  }
  openPayment() {
    const { order } = this
    if (!order) return
    if (this.bill?.payment === 'wxpay_app') gotoWebViewOutside(order.url)
    else gotoPayWebView(order.url, order.page, order.scheme)
  }

  private hear({ orderId, isPaid, message }: PaymentResult) {
    if (orderId !== this.order?.id) return
    if (isPaid) this.onPaid()
    else this.fail(message)
  }

  /** Asks what has become of the order; by itself it tells of success only. False when nobody knows. */
  async check(isQuiet = false): Promise<boolean> {
    const { order, bill } = this
    if (!bill || (isQuiet && !order)) return true
    const { id = '', paymentId = '' } = order ?? {}
    const reply = await this.checking.load(getOrderState(bill.feeType, id, paymentId))
    if (!reply || reply.code === undefined || this.order !== order) return false
    if (reply.ok && reply.info.state === 'paid') this.onPaid()
    else if (isQuiet) return true
    // Of an order that isn't known yet a refusal says nothing.
    else if (!order || (reply.ok && reply.info.state === 'open')) this.step = { name: 'unknown' }
    else if (!reply.ok) this.refuse(reply)
    return true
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
    this.window.reset()
    this.bill = undefined
    this.order = undefined
  }
}
