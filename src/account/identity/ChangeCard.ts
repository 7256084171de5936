/*
 * A form that swaps the card withdrawals are paid to. Opening it with the account's id loads the
 * banks; submit runs the card checks that come from CardPage, sends the change, and leaves the
 * page after the success alert.
 */
import { md5 } from 'js-md5'
import { alert } from '@/shell/dialogs/dialogs'
import { conclude, open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { session } from '@/shell/session/session'
import { CARD_CHANGE, changeCard } from './api'
import { CardPage } from './CardPage'
import ChangeCardView from './ChangeCard.vue'

/** Puts another card in place of the one that money is drawn to. */
export class ChangeCard extends CardPage {
  readonly pageId = 'user_modifybank'
  override readonly visit = 'modify_chuxuka'
  readonly bankType = 'Draw'
  /** The withdrawal account's id. */
  infoId = ''
  password = ''

  setData(infoId = '') {
    this.show()
    this.infoId = infoId
    void this.loadBanks()
  }

  get hasPassword() {
    return session.userInfo?.hasPaymentPassword === true
  }

  async submit() {
    const { infoId, card, password } = this
    // Only a user who has a payment password must type it; for the others an empty field passes.
    if (!this.passes(...this.checks, [this.hasPassword && !password, '请输入支付密码'])) return
    const reply = await this.settle({
      key: CARD_CHANGE,
      title: '失败提示',
      // An empty password stays empty because `&&` skips md5, which would turn it into a digest
      // that looks like a real one.
      send: () => changeCard(infoId, card, password && md5(password)),
      unknown: '没有收到回复，储蓄卡可能已变更，请稍后查看',
      done: '储蓄卡已变更',
    })
    if (!reply?.ok) return
    await alert('修改成功', '提示')
    conclude(this)
  }

  findPass() {
    void open(import('../passwords/RecoverPaymentPassword'), page => page.getData())
  }
}

export default publishPage('ModifyBankController', new ChangeCard(), ChangeCardView)
