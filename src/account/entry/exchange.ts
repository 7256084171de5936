import { agrees, alert } from '@/shell/dialogs/dialogs'
import { native } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { viewport } from '@/shell/pages/viewport'
import { NO_ANSWER } from '@/shell/requests/connection'
import { knownToken } from '@/shell/session/session'
import { getAlipayCode, logInByPartner } from './api'
import { FormPage } from '@/shell/pages/FormPage'
import { backToShell, enter, hold } from './gate'
import { keepAccount, partners, takeProof } from './partners'
import type { Binding } from './PartnerAccount'

/** Logs in with what the outside account said of the user; a new one chooses a name and a password first. */
export async function exchange(partner: Binding) {
  const proof = takeProof()
  if (!proof) return
  // Any app on the device can bring about a log-in of its own. Nobody is led into another's account by it.
  if (knownToken() && !(await agrees('切换到另一个账户？'))) return
  const reply = await hold('正在登录，请稍等', logInByPartner(partner, proof))
  if (!reply.ok) return refuse(reply.code === undefined ? NO_ANSWER : reply.code_str || '登录失败，请重试')
  if (partner !== 'alipay') keepAccount(partners[partner].type)
  const { token, name } = reply.info
  const choose = (back = backToShell()) => {
    const page = import('./PartnerAccount').then(({ trustedLogins }) => ({ default: trustedLogins[partner] }))
    void open(page, page => page.start(proof, reply.info), back)
  }
  // The servers say by a name that there is none yet, but for 微信, where they say it by leaving it out.
  const isNameless = partner === 'weixin' ? !name : Boolean(name)
  if (token) await enter(token, false, isNameless ? choose : undefined)
  else choose()
}

function refuse(text: string) {
  const page = viewport.active
  if (page instanceof FormPage) page.error = text
  else void alert(text)
}

export async function askAlipay() {
  const reply = await getAlipayCode()
  if (reply.ok) native.alipayLogin(reply.info)
  else void alert(reply.code_str || '数据加载失败')
}
