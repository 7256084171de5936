import { FormPage } from '@/shell/pages/FormPage'
import { open, openDone } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { settle } from '@/shell/requests/deeds'
import { session } from '@/shell/session/session'
import { applyDraw, DRAW, getArrival, type Payout } from './api'
import WithdrawalConfirmView from './WithdrawalConfirm.vue'
import { leave } from './leave'
import withdrawalPage from './WithdrawalPage'

const DONE = '提款申请已提交'

/** The second step of drawing money: the user sees what will happen, and gives his payment password. */
export class WithdrawalConfirm extends FormPage {
  readonly pageId = 'account_drawconfirm'
  override readonly visit = 'tikuanqueren'
  /** As it was typed. */
  money = ''
  payout: Payout | undefined
  /** When the money should arrive; nothing until the servers have told. */
  arrival: string | undefined
  password = ''

  get hasPassword() {
    return session.userInfo?.hasPaymentPassword !== false
  }
  setData(money: string, payout: Payout) {
    this.money = money
    this.payout = payout
    this.show()
  }

  override show() {
    super.show()
    // Another load would take the place of the withdrawal that is on its way.
    if (!this.isSending) void this.load()
  }

  async load() {
    this.password = ''
    const reply = await this.sending.load(getArrival(this.payout?.method ?? ''))
    if (reply && reply.code !== undefined) this.arrival = reply.ok ? reply.info : ''
  }

  async submit() {
    const { money, payout, password } = this
    if (!payout || !this.passes([this.hasPassword && !password, '请输入支付密码'])) return
    const draw = { Money: money, PayMethod: payout.method, InfoID: payout.id, DealPassword: password }
    const reply = await settle(this.sending, {
      key: DRAW,
      risk: '重复扣款',
      send: () => applyDraw(draw),
      unknown: '没有收到提款结果，申请可能已经提交。请先查看提款记录，不要重复提交。',
      done: DONE,
      keep: () => {
        // He may have gone back meanwhile and typed another amount.
        if (withdrawalPage.money === money) withdrawalPage.money = ''
      },
      isLast: true,
    })
    if (!reply?.ok) return
    this.password = ''
    const order = await openDone(
      DONE,
      import('@/tickets/OrderDetails'),
      page => page.getData(reply.info),
      leave,
    )
    if (!order && this.isActive) leave()
  }

  gotoFindPass() {
    void open(import('@/account/passwords/RecoverPaymentPassword'), page => page.getData())
  }
}

export default publishPage('DrawConfirmController', new WithdrawalConfirm(), WithdrawalConfirmView)
