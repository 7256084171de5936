/*
 * Sets up the shared password page so that the log-in password vouches for a new payment password.
 */
import { session } from '@/shell/session/session'
import { setDealPassword } from './api'
import { passwordPage } from './PasswordPage'

/** The password that payments ask for. */
export default passwordPage('SetZhifuController', {
  pageId: 'user_setzhifu',
  title: '设置支付密码',
  log: 'shezhizhifumima',
  note: '支付密码不能和登录密码相同',
  known: { placeholder: '请输入登录密码', missing: '请填写登录密码' },
  wanted: { placeholder: '设置至少8位支付密码', missing: '请设置支付密码' },
  send: setDealPassword,
  success: '设置成功',
  // Updates the session at once, so that ChangeCard starts to require the password.
  keep() {
    if (session.userInfo) session.userInfo.hasPaymentPassword = true
  },
})
