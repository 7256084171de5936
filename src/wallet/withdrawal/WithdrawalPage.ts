import { FormPage } from '@/shell/pages/FormPage'
import { backTo, open } from '@/shell/pages/open'
import { publishPage, type Action } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { session } from '@/shell/session/session'
import { DRAW, getPayout, type Payout } from './api'
import WithdrawalPageView from './WithdrawalPage.vue'
import { leave } from './leave'
import { CARD_CHANGE } from '@/account/identity/api'

const LEAST = 5

/** The first step of drawing money: how much, and where to. */
export class WithdrawalPage extends FormPage {
  readonly pageId = 'account_drawinput'
  override readonly visit = 'tikuan'
  /** Null for a user who has named no account; nothing until the servers have told. */
  payout: Payout | null | undefined
  money = ''

  protected override readonly home: Action = leave

  /** Whoever comes back here may have changed his account meanwhile. */
  override show() {
    super.show()
    void this.load()
  }
  override onDeed(deed: string) {
    if (deed === DRAW || deed === CARD_CHANGE) void this.load()
  }

  async load() {
    const reply = await this.sending.load(getPayout())
    if (!reply || reply.code === undefined) return
    this.payout = reply.ok ? reply.info : null
    // Whoever has named an account may be refused as well.
    this.tell(reply.ok ? '' : reply.code_str)
    if (this.payout?.isAlipay && !session.userInfo?.isIdentified) this.gotoIdentity()
  }

  startTyping() {
    this.error = ''
    clickEvent('tikuan', '点击修改收费价格')
  }

  submit() {
    const { money, payout } = this
    const isSum = /^(0|[1-9]\d{0,8})(\.\d{1,2})?$/.test(money)
    const isFine = this.passes(
      [!isSum, '请正确输入提款金额'],
      [Number(money) < LEAST, `提款金额不能小于${LEAST}元`],
      [Number(money) > (payout?.available ?? 0), '提款金额超出了可提金额'],
    )
    if (!isFine || !payout) return
    void open(import('./WithdrawalConfirm'), page => page.setData(money, payout))
  }

  gotoRules() {
    ggLog('tikuanshuoming')
    void open(import('@/help/HelpPage'), page => page.setData('tikuanshuoming'))
  }
  gotoRecords() {
    void open(import('../records/Withdrawals'), page => page.getData())
  }
  addCard() {
    void open(import('@/account/identity/BankCard'), page => page.setData('draw'))
  }
  /** The card that money is drawn to, whose it is, and the way to another one. */
  gotoCard() {
    const { bank = '', number = '', id } = this.payout ?? {}
    const { realName = '', idCard = '', mobile = '' } = session.userInfo ?? {}
    const card = {
      head: [`${bank}(储蓄卡)`, number],
      rows: [
        ['持卡人', realName],
        ['身份证号', idCard],
        ['预留手机号', mobile],
      ],
    }
    const change = () => open(import('@/account/identity/ChangeCard'), page => page.setData(id), backTo(this))
    ggLog('yinhangkaxinxi')
    void open(import('@/help/HelpPage'), page =>
      page.setData('bankbindinfo', { '': [card, { button: '修改', tap: () => void change() }] }),
    )
  }
  /** Money is drawn to an Alipay account only when its holder is known. */
  private gotoIdentity() {
    void open(import('@/account/identity/CardHolder'), page => page.setData('draw'), leave)
  }
}

export default publishPage('DrawInputController', new WithdrawalPage(), WithdrawalPageView)
