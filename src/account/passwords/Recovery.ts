import { tip } from '@/shell/dialogs/dialogs'
import { conclude, open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import type { Params } from '@/shell/requests/request'
import { MAY_BE_SET, recover, type RecoveryStep } from './api'
import { FormPage, type Check } from '@/shell/pages/FormPage'
import RecoveryView from './Recovery.vue'

const WAIT = 300_000

interface Settings {
  pageId: string
  title: string
  log: string
  way: Parameters<typeof recover>[0]
  texts: Readonly<Record<'noMobile' | 'noCode' | 'success', string>>
  /** What a refused code is told with; otherwise the servers say it. */
  badCode?: string
}

/** Leads a user who has forgotten a password to a new one: by a code sent to his number, and by who he is. */
export class Recovery extends FormPage {
  readonly pageId: string
  /** None until the servers have said how to begin. */
  step: 'name' | 'noMobile' | 'code' | 'identity' | 'password' | undefined
  username = ''
  mobile = ''
  code = ''
  realName = ''
  idCard = ''
  password = ''
  repeated = ''
  /** The number that codes are sent to, as far as the servers show it. */
  hint = ''
  /** Until when the next code has to wait, in milliseconds; 0 when it may be asked for. */
  until = 0
  /** Ties the steps together: each sends what the one before it was answered with. */
  private proof: RecoveryStep['proof'] | undefined
  /** Why there is no way for this user, as the servers say. */
  obstacle = ''
  /** The status that the way began with; codes are always asked for with it. */
  private firstStatus = ''

  constructor(readonly settings: Settings) {
    super()
    this.pageId = settings.pageId
  }

  /** A guest tells his name first; of a user the servers know how to begin. */
  get isForGuests() {
    return this.settings.way === 'findpass'
  }

  override show() {
    super.show()
    if (this.isForGuests) this.step ??= 'name'
    ggLog(this.settings.log)
  }

  async getData() {
    this.show()
    if (!this.isForGuests) await this.begin()
  }

  submit() {
    const { step } = this
    if (step === 'name') return this.begin()
    if (step === 'code') return this.checkCode()
    if (step === 'identity') return this.checkIdentity()
    if (step === 'password') return this.setPassword()
  }

  async begin() {
    if (!this.passes([this.isForGuests && !this.username, '用户名未填写或格式不正确！'])) return
    const about = this.isForGuests ? {} : { findType: 'dealPassword' }
    const reply = await this.ask('checkfindpass', about, text => {
      this.error = ''
      this.obstacle = text
      this.step = 'noMobile'
    })
    if (!reply) {
      // The page stands empty, and says so itself.
      if (!this.step) this.error = ''
      return
    }
    this.hint = reply.info.mobile
    this.firstStatus = reply.info.proof.mobileStatus
    this.step = 'code'
  }
  /** The name may have been mistyped. */
  beginAgain() {
    this.step = 'name'
  }

  private get mobileChecks(): readonly Check[] {
    return [
      [!this.mobile, this.settings.texts.noMobile],
      [this.mobile.length !== 11, '您的手机号码格式填写不正确！'],
    ]
  }

  async askCode() {
    if (this.until || !this.passes(...this.mobileChecks)) return
    const { mobile, proof, firstStatus } = this
    const request = { Mobile: mobile, mdCode: proof?.mdCode, mobileStatus: firstStatus }
    if (await this.ask('sendSMS', request)) this.until = Date.now() + WAIT
  }

  private async checkCode() {
    const { code, settings, proof } = this
    if (!this.passes(...this.mobileChecks, [!code, settings.texts.noCode])) return
    const reply = await this.ask('checkAuth', { mobileAuth: code, ...proof }, () => {
      if (settings.badCode) this.error = settings.badCode
    })
    if (!reply) return
    this.step = this.isForGuests && !reply.info.needsIdentity ? 'password' : 'identity'
  }

  private async checkIdentity() {
    const { realName, idCard, proof } = this
    if (!this.passes([!realName, '请输入真实姓名！'], [!idCard, '请输入身份证号码！'])) return
    const reply = await this.ask('checkrealinfo', { RealName: realName, IdCard: idCard, ...proof })
    if (reply) this.step = 'password'
  }

  private async setPassword() {
    const { password, repeated, proof } = this
    const isFilled = this.passes(
      [!password || !repeated, '请输入新密码！'],
      [password !== repeated, '新密码和确认密码不一致！'],
    )
    // They are sent as they were typed, since the servers make the first digest of them.
    const request = { password, CPpassword: repeated, ...proof }
    const { success } = this.settings.texts
    const isSet =
      isFilled &&
      (await this.settleInLine({
        key: this.pageId,
        isRepeatable: true,
        send: () => this.request('setPassword', request),
        unknown: MAY_BE_SET,
        done: success,
      }))
    if (!isSet) return
    conclude(this)
    tip(success)
  }

  /** Sends one step, and keeps what the next one needs. */
  private async ask(step: string, fields: Params, onRefusal?: (text: string) => void) {
    const reply = await this.send(this.request(step, fields), onRefusal)
    if (reply) this.proof = reply.info.proof
    return reply
  }
  private request(step: string, fields: Params) {
    const who = this.isForGuests && { UserName: this.username }
    return recover(this.settings.way, step, { ...who, ...fields })
  }

  /** Without a verified number there is no way; with one it begins anew. */
  gotoAddMobile() {
    const restart = () => void this.getData()
    void open(import('../identity/VerifyMobile'), page => page.setData(0, restart), restart)
  }
}

export const recoveryPage = (alias: string, settings: Settings) =>
  publishPage(alias, new Recovery(settings), RecoveryView)
