import { login } from './account/gate'
import type { Binding } from './account/TrustedLogin'
import { open } from './shell/open'
import type { Route } from './shell/router'

const exchange = (partner: Binding) => () => import('./account/exchange').then(it => it.exchange(partner))

/** Every address that a link from outside can name, in the order in which they are tried. */
export const routes: readonly Route[] = [
  ['login', () => login()],
  ['register', () => open(import('./account/Register'))],
  ['registeguide', () => open(import('./account/RegisteGuide'), page => page.setData())],
  ['weibologincallback/:id', exchange('weibo')],
  ['alipaycallback/:id', exchange('alipay')],
  ['weixinlogincallback/:id', exchange('weixin')],
  ['qqlogincallback/:id', exchange('qq')],
  ['addmobile', () => open(import('./account/AddMobile'), page => page.setData())],
]
