import { recoveryPage } from './Recovery'

/** For the password that payments ask for. */
export default recoveryPage('FindPassController', {
  pageId: 'user_findpass',
  title: '找回支付密码',
  log: 'zhaohuizhifumima',
  way: 'selfhelp',
  texts: {
    noMobile: '请输入预留的手机号码！',
    noCode: '请输入验证码！',
    success: '新支付密码已设置成功！',
  },
})
