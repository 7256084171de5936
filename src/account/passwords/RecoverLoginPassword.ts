import { recoveryPage } from './Recovery'

/** For the password that logs a user in. */
export default recoveryPage('FindLoginPassController', {
  pageId: 'user_findloginpass',
  title: '找回登录密码',
  log: 'zhaohuidenglumima',
  way: 'findpass',
  texts: {
    noMobile: '您的手机号码未填写！',
    noCode: '手机验证码未填写或格式不正确！',
    success: '新登录密码已设置成功！',
  },
  badCode: '手机验证码未填写或格式不正确！',
})
