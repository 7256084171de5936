/*
 * Sets up the shared password page to replace the log-in password: the old one proves the user,
 * and recovery is offered.
 */
import { changeLoginPassword } from './api'
import { passwordPage } from './PasswordPage'

export default passwordPage('ModifyLoginController', {
  pageId: 'user_modifylogin',
  title: '修改登录密码',
  log: 'xiugaidenglumima',
  known: { placeholder: '请输入原登录密码', missing: '请填写原登录密码' },
  wanted: { placeholder: '请输入新的登录密码', missing: '请填写新登录密码' },
  offersRecovery: true,
  send: changeLoginPassword,
  success: '修改成功',
})
