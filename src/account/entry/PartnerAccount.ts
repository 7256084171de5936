import { md5 } from 'js-md5'
import { publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { logInNewUser, registerPartnerUser, type PartnerProof, type PartnerUser } from './api'
import { enter } from './gate'
import { NewAccountPage } from './NewAccountPage'
import PartnerAccountView from './PartnerAccount.vue'

/** What differs between the outside accounts: their page's name, and what a registration sends along. */
const settings = {
  weibo: { name: 'WeiBoTrustedLogin', log: 'weiboxinrendenglu', hasQuery: false },
  qq: { name: 'QQTrustedLogin', log: 'qqxinrendenglu', hasQuery: false },
  weixin: { name: 'WeixinTrustedLogin', log: 'weixinxinrendenglu', hasQuery: true },
  alipay: { name: 'ZhiFuBaoTrustedLogin', log: 'zhifubaoxinrendenglu', hasQuery: true },
} as const
export type Binding = keyof typeof settings

/** Gives the user of an outside account a name and a password here. */
export class PartnerAccount extends NewAccountPage {
  readonly pageId: string
  private proof = { p_uid: '', p_token: '', p_query_token: '' }
  /** The name that has an account already, though its user isn't in yet. */
  private registered = ''

  constructor(private readonly partner: Binding) {
    super()
    this.pageId = `user_${settings[partner].name.toLowerCase()}`
  }

  /** `user` may come with a name that is proposed to him. */
  start({ p_uid, p_token }: PartnerProof, user: PartnerUser) {
    this.show()
    ggLog(settings[this.partner].log)
    this.proof = { p_uid: p_uid || user.id, p_token, p_query_token: user.query }
    this.username = user.name
    this.registered = ''
    void this.checkName()
  }

  async register() {
    const { username, password } = this
    if (!this.passes(...this.checks)) return
    if (this.registered !== username && !(await this.make(username, password))) return
    this.registered = username
    const reply = await this.sending.load(logInNewUser(username, md5(password)), { refusal: 'alert' })
    if (reply?.ok) await enter(reply.info)
  }

  private make(p_name: string, password: string) {
    const { p_query_token, ...proof } = this.proof
    const query = settings[this.partner].hasQuery ? { p_query_token } : {}
    return this.send(registerPartnerUser(this.partner, { p_name, password, ...proof, ...query }))
  }
}

const page = (partner: Binding) =>
  publishPage(`${settings[partner].name}Controller`, new PartnerAccount(partner), PartnerAccountView)

export const trustedLogins: Readonly<Record<Binding, PartnerAccount>> = {
  weibo: page('weibo'),
  qq: page('qq'),
  weixin: page('weixin'),
  alipay: page('alipay'),
}
