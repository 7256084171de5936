import { GC } from '@/shell/pages/navigator'
import { open } from '@/shell/pages/open'
import { publishPage, type Action } from '@/shell/pages/Page'
import { NOT_DONE } from '@/shell/requests/connection'
import { inTurn } from '@/shell/requests/deeds'
import { renewUserInfo, session } from '@/shell/session/session'
import CardHolderView from './CardHolder.vue'
import { addCard, CARD_CHANGE, checkIdentity, registerIdentity, type Card } from './api'
import { FormPage, type Check } from '@/shell/pages/FormPage'
import { checkIdCard, checkMobile, checkRealName } from '../validators'
import { toBalance, toWithdrawal } from '../wallet'

/** What a user binds a card for: drawing money, or moving what he has earned. */
export type Purpose = 'draw' | 'balance'

/** The second half of binding a bank card: whose it is. Without a card it registers the user alone. */
export class CardHolder extends FormPage {
  readonly pageId = 'user_addname'
  override readonly visit = 'add_shimingxinxi'
  purpose: Purpose | undefined
  card: Card | undefined
  realName = ''
  idCard = ''
  mobile = ''
  private bound: Action = () => {}

  /** `bound` runs when the card is bound after the user has gone elsewhere. */
  setData(purpose?: Purpose, card?: Card, bound: Action = () => {}) {
    this.show()
    this.bound = bound
    this.purpose = purpose
    this.card = card
    if (!this.isKnown) return
    this.realName = session.userInfo?.realName ?? ''
    this.idCard = session.userInfo?.idCard ?? ''
  }

  /** A card belongs to whoever the servers know the user to be; that can't be changed here. */
  get isKnown() {
    return Boolean(this.card && session.userInfo?.realName && session.userInfo.idCard)
  }

  get nameCheck(): readonly Check[] {
    return [
      [!this.realName, '名字不能为空'],
      [!checkRealName(this.realName), '中文姓名仅支持中文汉字'],
    ]
  }
  get idCheck(): Check {
    return [!checkIdCard(this.idCard.trim()), '身份证号填写有误']
  }

  async submit() {
    const { card, purpose, bound } = this
    const identity = this.isKnown ? [] : [...this.nameCheck, this.idCheck]
    if (!this.passes(...identity, [!checkMobile(this.mobile), '手机号码填写有误'])) return
    const holder = { RealName: this.realName, IDCard: this.idCard.trim(), Mobile: this.mobile }
    if (card && !purpose) {
      if (await this.send(checkIdentity(card, holder))) this.tell('验证成功')
      return
    }
    let isChecked = !card
    const bind = () => {
      isChecked = true
      return card ? addCard(card, holder) : registerIdentity(holder)
    }
    const request = card ? inTurn(() => checkIdentity(card, holder), bind) : bind
    const reply = await this.settle({
      key: CARD_CHANGE,
      // Wherever he goes on, his record has to know what he has just told.
      async send() {
        const reply = await request()
        if (reply.ok) await renewUserInfo()
        return reply
      },
      unknown: `没有收到回复，${card ? '储蓄卡可能已绑定' : '实名信息可能已登记'}，请稍后查看`,
      done: card ? '储蓄卡已绑定' : '实名信息已登记',
      elsewhere: bound,
      isToldThere: () => !isChecked,
    })
    if (reply?.ok) this.leaveFor(purpose ?? 'draw')
    // What was mistyped is told beside it.
    else if (reply && !isChecked) this.error = reply.code_str || NOT_DONE
  }

  /** Goes on to where the user wanted to go. */
  private leaveFor(purpose: Purpose) {
    if (purpose === 'balance' && session.userInfo?.hasPaymentPassword === false) {
      const show = (page: FormPage) => {
        page.show()
        GC(page.pageId)
      }
      return void open(import('../passwords/SetPaymentPassword'), show, toBalance)
    }
    GC()
    if (purpose === 'draw') toWithdrawal()
    else toBalance()
  }
}

export default publishPage('AddNameController', new CardHolder(), CardHolderView)
