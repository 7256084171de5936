import { md5 } from 'js-md5'
import { markRaw } from 'vue'
import { Controller } from '@/shell/pages/Controller'
import type { Action } from '@/shell/pages/Page'
import { settle } from '@/shell/requests/deeds'
import { Loader, quiet } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { onSessionEnd } from '@/shell/session/session'
import { gotoPayWebView, gotoWebViewOutside, isPaymentLink, PaymentWindow } from '@/shell/native/webview'
import { createOrder, getOrderState, type FeeType, type Order, type OrderRequest } from './api'
import { deedOf, type PaymentRequest } from './payment'
import { ResultFeed, type PaymentResult } from './ResultFeed'

/** What the user is asked before his balance is touched. */
export type Question = 'confirm' | 'password'
/** What is to be paid, and how. */
export interface Bill {
  request: PaymentRequest
  feeType: FeeType
  /** What the servers are told of it, all but the password. */
  order: Omit<OrderRequest, 'pwd'>
  /** Runs when it has been paid. */
  goForward: Action
  isPaid?: boolean
}
interface Placed extends Order {
  bill: Bill
}

/** Orders that the user may pay outside the app, by what they are for. They outlive the page that he left. */
const waiting = new Map<string, Placed>()
onSessionEnd(() => waiting.clear())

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
  order: Placed | undefined
  private readonly feed = new ResultFeed(
    result => this.hear(result),
    () => void this.check(true),
  )

  private questions: readonly Question[] = []

  constructor(
    private readonly onSent: () => void,
    /** Once for each bill, also when its page has been left. */
    private readonly onPaid: (bill: Bill) => void,
  ) {
    super()
  }

  /** He may have paid for it without being told, and left the page. */
  async resume(request: PaymentRequest) {
    this.order = waiting.get(deedOf(request).key)
    await this.check(true)
  }
  async begin(bill: Bill, questions: readonly Question[]) {
    this.bill = bill
    this.questions = questions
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
    const { bill, password } = this
    if (!bill || this.ordering.isLoading) return
    const { request, feeType, order } = bill
    const wakesUntil = order.payment === 'alipay_app' ? Date.now() + WAKING_TIME : undefined
    this.password = ''
    this.order = undefined
    this.step = { name: 'paying', wakesUntil }
    if (order.payment !== 'balance') this.window.open()
    this.onSent()
    const reply = await settle(this.ordering, {
      ...deedOf(request),
      isRepeatable: true,
      isToldThere: () => true,
      send: () => createOrder(feeType, { ...order, pwd: md5(password) }),
      unknown: '没有收到付款结果，可能已经付款。请先查看账单，不要重复付款。',
      done: '',
      keep: order => this.follow({ ...order, bill }),
    })
    if (this.bill !== bill) return
    this.window.reset()
    if (reply?.ok || this.order) return
    // He was elsewhere, and has been told there.
    if (!reply) this.closeDialog()
    else if (reply.code === undefined) this.step = { name: 'unknown' }
    else if (reply.code === WRONG_PASSWORD)
      this.step = { name: 'password', error: reply.code_str || '您的密码有误，请重试' }
    else this.refuse(reply)
  }

  private follow(order: Placed) {
    const { bill, state } = order
    if (state === 'paid') return this.finish(bill)
    if (state === 'open') waiting.set(deedOf(bill.request).key, order)
    if (this.bill !== bill) return
    this.order = order
    if (state !== 'open') return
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
    if (order.bill.order.payment === 'wxpay_app') gotoWebViewOutside(order.url, isPaymentLink)
    else gotoPayWebView(order.url, order.page, order.scheme)
  }

  private hear({ orderId, isPaid, message }: PaymentResult) {
    const { order } = this
    if (!order || orderId !== order.id) return
    if (isPaid) this.finish(order.bill)
    else this.fail(message)
  }

  /** Asks what has become of the order; by itself it tells of success only. False when nobody knows. */
  async check(isQuiet = false): Promise<boolean> {
    const { order } = this
    const { id = '', paymentId = '', bill = this.bill } = order ?? {}
    if (!bill || (isQuiet && !order)) return true
    const request = getOrderState(bill.feeType, id, paymentId)
    const reply = await this.checking.load(request, isQuiet ? { silence: '' } : {})
    if (!reply || reply.code === undefined || this.order !== order) return false
    if (reply.ok && reply.info.state === 'paid') this.finish(bill)
    else if (isQuiet) return true
    // Of an order that isn't known yet a refusal says nothing.
    else if (!order || (reply.ok && reply.info.state === 'open')) this.step = { name: 'unknown' }
    else if (!reply.ok) this.refuse(reply)
    return true
  }

  /** The answer to an order, to a question and a push may all say that it was paid. */
  private finish(bill: Bill) {
    if (bill.isPaid) return
    bill.isPaid = true
    waiting.delete(deedOf(bill.request).key)
    this.onPaid(bill)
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
