/*
 * Builds the rows of the settings page from the session and the global flags, and acts on taps.
 * getData shows the page and refreshes the account; a refusal with a code leads to a look at the
 * user's record, which decides between a new login and a mere message. The rows are worked out at
 * each read of `entries` and stored nowhere.
 */
import { config } from '@/shell/config'
import { Global } from '@/shell/Global'
import { Loader } from '@/shell/requests/Loader'
import { gotoHome } from '@/shell/pages/Main'
import { agrees, alert } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { getUserInfo, refreshAccount, requireLogin, session } from '@/shell/session/session'
import { gotoNetless, openUrl } from '@/shell/native/webview'
import { leaveAccount } from '../me'
import SettingsView from './Settings.vue'

interface SettingEntry {
  text: string
  isShown?: boolean
  value?: string
  /** A newer version can be had. */
  hasUpdate?: boolean
  open: () => unknown
}

/** The channels whose builds come from the app store. */
const FROM_STORE = ['3', '8']

/** All that a user can settle about his account. */
export class Settings extends Page {
  readonly pageId = 'user_setting'
  override readonly visit = 'zhanghushezhi'
  readonly loader = new Loader({ refusal: 'none' })

  override show() {
    super.show()
    // getData comes through here too, so each reload counts as another showing, under the empty
    // label.
    this.count()
  }
  count(label = '') {
    clickEvent('zhanghushezhi', label)
  }

  async getData(pulled = false) {
    this.show()
    const reply = await this.loader.load(refreshAccount(false), { busy: pulled ? 'none' : 'bar' })
    // No reply, or a failure without a code, is passed over in silence; only a refusal with a code
    // is looked into.
    if (reply && !reply.ok && reply.code !== undefined) await this.explain(reply.code_str)
  }

  /** A refusal may have any reason. Whether the servers still know the user, only his record tells. */
  private async explain(refusal: string) {
    const reload = () => void this.getData()
    await getUserInfo()
    // The login is asked for even if the user has left the page meanwhile; the message is dropped
    // then, and also when the refusal has no text.
    if (!session.isLogin) requireLogin(reload, gotoHome, reload)
    else if (refusal && this.isActive) void alert(refusal)
  }

  get entries(): readonly SettingEntry[] {
    const { hasStores, hasUpdate, globalIsFastTheme } = Global
    // May be missing. Rows that depend on it end in `?? false`, because a bare undefined would
    // take the filter's default of true and show them.
    const { account } = session
    const isVerified = session.userInfo?.hasVerifiedMobile
    const entries: readonly SettingEntry[] = [
      {
        text: '消息提醒',
        isShown: hasStores && !globalIsFastTheme,
        open: () => open(import('./Notifications')),
      },
      {
        text: '手机认证',
        value: isVerified ? '已认证' : '未认证',
        // Uses the same `isVerified` as the value above, so the row leads where its text says,
        // even if the session changes before the tap.
        open: () =>
          isVerified ? open(import('../identity/VerifiedMobile'), page => page.setData()) : this.addMobile(),
      },
      {
        text: '余额管理',
        isShown: hasStores && (account?.isBuyer ?? false),
        open: () => open(import('@/wallet/BettingMoney'), page => page.getData()),
      },
      { text: '修改昵称', open: () => open(import('../identity/ChangeNickname')) },
      {
        text: '修改密码',
        isShown: account?.hasPassword ?? false,
        open: () => open(import('../passwords/ChangeLoginPassword')),
      },
      { text: '版本说明', hasUpdate, open: () => this.showAboutUsPanel() },
      {
        text: '彩店余额',
        isShown: (account?.hasMoney ?? false) && !globalIsFastTheme,
        open: () => open(import('@/stores/books/Ledgers'), page => page.getData()),
      },
      {
        text: '我的彩店',
        isShown: (account?.hasStores ?? false) && !globalIsFastTheme,
        open: () => open(import('@/stores/MyStores'), page => page.getMyLotteryStoreListData()),
      },
      {
        text: '评价APP',
        isShown: FROM_STORE.includes(config.channelid) && config.RatePage !== '',
        open: () => this.rate(),
      },
      { text: '测试网络', open: () => this.testNetwork() },
    ]
    // Rows that leave `isShown` out, such as 修改昵称, are listed for everybody; only false hides one.
    return entries.filter(({ isShown = true }) => isShown)
  }

  tap({ text, open }: SettingEntry) {
    // The label is made from the row's text: 修改密码 is counted as 点击修改密码, but 测试网络 without the
    // prefix. Rewording a row therefore changes what is counted.
    this.count(text === '测试网络' ? text : `点击${text}`)
    open()
  }

  private addMobile() {
    return open(import('../identity/VerifyMobile'), page => page.setData(0, () => void this.getData()))
  }
  showAboutUsPanel() {
    ggLog('guanyuwomen')
    return open(import('./About'), page => page.setData())
  }
  private rate() {
    ggLog('pingjiaapp')
    openUrl(config.RatePage)
  }
  private testNetwork() {
    ggLog('ceshiwangluo')
    gotoNetless()
  }

  async logOut() {
    this.count('点击退出登录')
    if (await agrees('确定要退出当前账户吗？', { title: '提示', yes: '是', no: '否' })) leaveAccount()
  }
}

export default publishPage('SettingController', new Settings(), SettingsView)
