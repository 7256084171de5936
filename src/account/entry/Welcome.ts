/*
 * Proposes people to follow and leads the user on to the home page or to his account. `setData`
 * shows the page, sets what going back does and loads the list. The ways out start the change of
 * page first and report the click after it.
 */
import { Global } from '@/shell/Global'
import { Loader } from '@/shell/requests/Loader'
import { gotoHome } from '@/shell/pages/Main'
import { Page, publishPage } from '@/shell/pages/Page'
import { session } from '@/shell/session/session'
import { clickEvent } from '@/shell/statistics'
import type { Person } from '@/readers/author'
import { getExperts } from './api'
import { gotoMe } from '../me'
import WelcomeView from './Welcome.vue'

/** Greets a new user and proposes whom to follow. */
export class Welcome extends Page {
  readonly pageId = 'user_registeguide'
  readonly loader = new Loader()
  experts: readonly Person[] = []

  setData() {
    this.show()
    this.setBack(() => this.leave())
    this.clickEvent('')
    return this.load()
  }
  async load() {
    const reply = await this.loader.load(getExperts())
    // A failed reply leaves the list as it was, which is empty at first.
    if (reply?.ok) this.experts = reply.info
  }

  /**
   * The call inside reaches the imported function, not this method.
   */
  clickEvent(label: string) {
    clickEvent('zhuceyindao', label)
  }

  private leave() {
    if (Global.hasStores && session.isLogin) gotoMe()
    else void gotoHome()
    this.clickEvent('点击返回')
  }

  gotoHome() {
    void gotoHome()
    this.clickEvent('点击去首页')
  }

  gotoAccount() {
    gotoMe()
    this.clickEvent('点击去账户')
  }
}

export default publishPage('RegisteGuideController', new Welcome(), WelcomeView)
