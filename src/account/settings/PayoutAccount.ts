/*
 * A form for one of two accounts, chosen by `type`. setData fills the fields and keeps the
 * caller's callback; submit sends the name and, once the servers have accepted it, finishes the
 * form and hands the name to that callback.
 */
import { tip } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import { PAYOUT_CHANGE, setPayAccount } from './api'
import { FormPage } from '@/shell/pages/FormPage'
import PayoutAccountView from './PayoutAccount.vue'

const accounts = {
  weixin: { title: '微信帐号', about: '请输入您的微信账号，以便中奖后彩店可直接打款:' },
  alipay: { title: '支付宝帐号', about: '请输入您的支付宝账号，以便中奖后彩店可直接打款' },
}
type Type = keyof typeof accounts

/** Edits the name of the account that stores pay prizes to. */
export class PayoutAccount extends FormPage {
  readonly pageId = 'user_mywalletmanager'
  override readonly visit = 'wangluoqianbaoguanli'
  type: Type = 'weixin'
  /** Empty while the user has named no such account. */
  oldName = ''
  name = ''
  private goOn: (name: string) => void = () => {}

  /** `then` gets the new name once it is saved. */
  setData(type: Type, name: string, then: (name: string) => void = () => {}) {
    this.show()
    this.type = type
    this.name = name
    this.oldName = name
    this.goOn = then
  }

  get texts() {
    return accounts[this.type]
  }

  async submit() {
    // Taken before the wait: the page is one shared instance, so a later setData or edit must not
    // change what is sent or whose callback runs.
    const { type, name, oldName, goOn } = this
    if (!name) return tip(`请填写${this.texts.title}`)
    const done = oldName ? '修改成功' : '添加成功'
    const reply = await this.settle({
      key: PAYOUT_CHANGE,
      title: this.texts.title,
      isRepeatable: true,
      send: () => setPayAccount(type, name),
      unknown: '服务器繁忙，请重试',
      done: `${this.texts.title}${done}`,
    })
    // Without an accepted reply the form stays as it is, and the callback isn't run.
    if (!reply?.ok) return
    this.finish()
    tip(done)
    goOn(name)
  }
}

export default publishPage('MyWalletManagerController', new PayoutAccount(), PayoutAccountView)
