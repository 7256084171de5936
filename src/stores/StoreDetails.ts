import { viewPictures } from '@/posts/links'
import { lotteryEntry } from '@/lotteries/entries'
import { contact, type Contact } from '@/tickets/store'
import { Global } from '@/shell/Global'
import { Loader } from '@/shell/requests/Loader'
import { confirm_OKCANCEL } from '@/shell/dialogs/dialogs'
import { hasShell, native } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { requireLogin, session } from '@/shell/session/session'
import { is } from '@/shell/requests/values'
import { setDefaultStore, type Store } from './api'
import { isUsual, soldKinds, soldLines, type Bet } from './lotteries'
import StoreDetailsView from './StoreDetails.vue'
import { shareStore } from './share'
import { StorePage } from './StorePage'

const EVENT = 'caidianxiangqing'
/** How long the user is told that the store is his usual one now. */
const TOLD = 3000

/** A store of the network. */
export class StoreDetails extends StorePage {
  readonly pageId = 'store_lotterystoredetails'
  override readonly visit = EVENT
  readonly setting = new Loader({ busy: 'mask' })
  /** Bets can begin here. */
  sellsTickets = true
  hasBecomeUsual = false

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  getDetailsDataFun(storeId: string, sellsTickets = true) {
    const loading = this.setDataId(storeId)
    this.sellsTickets = sellsTickets
    return loading
  }

  get sold() {
    return this.store?.lotteryType ?? []
  }
  get isSetDefault() {
    return isUsual(this.sold)
  }
  get canShare() {
    return this.store !== undefined && Global.hasPartners && hasShell()
  }

  // ---- the user's usual store ----

  /** Lets a guest log in. What the store is to him is known only then, so he decides anew. */
  private lacksUser() {
    if (session.isLogin) return false
    requireLogin(() => void this.load())
    return true
  }

  /** Makes the store the user's usual one for all that it sells, or ends that. */
  async setDefaultTicket() {
    const { store, isSetDefault } = this
    if (!store || this.lacksUser()) return
    if (isSetDefault) {
      if (await confirm_OKCANCEL('是否取消默认出票彩店')) await this.saveDefault([])
      return
    }
    clickEvent(EVENT, '设为默认')
    const others = usualStores(store)
    if (others && !(await confirm_OKCANCEL(`您之前设置${others}为默认出票彩店，是否更换？`))) return
    if (!(await this.saveDefault())) return
    this.hasBecomeUsual = true
    setTimeout(() => (this.hasBecomeUsual = false), TOLD)
  }

  private async saveDefault(codes = this.sold.map(({ name }) => name)): Promise<boolean> {
    if (this.setting.isLoading) return false
    const reply = await this.setting.load(setDefaultStore(this.storeId, codes))
    if (reply?.ok) void this.load()
    return reply?.ok === true
  }
  get becameText() {
    return `${soldKinds(this.sold)}将默认本彩店出票`
  }

  /** Begins a bet that this store is to get: it has to be the user's usual one. */
  async goToCaizhongTouzhu({ lottery, name }: Bet) {
    const { store } = this
    clickEvent(EVENT, name)
    if (!store || this.lacksUser()) return
    for (const doubt of doubtsOf(store)) if (!(await confirm_OKCANCEL(doubt))) return
    if (!this.isSetDefault) {
      if (!(await confirm_OKCANCEL(usualQuestion(store))) || !(await this.saveDefault())) return
    }
    lotteryEntry(lottery)?.open()
  }

  showKeChupiaoCaizhong() {
    const text = { [`【${this.store?.name}】可出票彩种:`]: soldLines(this.sold) }
    void open(import('@/help/HelpPage'), page => page.setData('kechupiaocaizhong', text))
  }

  // ---- ratings ----

  gotoLotteryStoreCommentList() {
    clickEvent(EVENT, '查看评论')
    void open(import('./StoreComments'), page => page.setData(this.storeId))
  }
  gotoLotteryStoreCommentListAdd(label: '添加评价' | '去评价') {
    clickEvent(EVENT, label)
    if (this.lacksUser()) return
    void open(import('./RateStore'), page => page.setData(this.storeId))
  }

  // ---- money, and the way to the store ----

  gotoAddDeposit() {
    const { store } = this
    clickEvent(EVENT, '添加预存')
    if (store) void open(import('./books/AddDeposit'), page => page.setDataObj(store))
  }
  gotoDrawDeposit() {
    const { store } = this
    clickEvent(EVENT, '提取预存')
    if (store) void open(import('./books/WithdrawDeposit'), page => page.setDataObj(store))
  }

  showMap() {
    if (!this.store) return
    const { lng, lat, name, address, province, city } = this.store
    native.map({ lng, lat, name, address, province, city })
  }
  showPicture() {
    if (this.store?.maxIcon) void viewPictures([this.store.maxIcon])
  }
  share() {
    if (this.store) void shareStore(this.store, EVENT)
  }
  showContacts() {
    clickEvent(EVENT, '联系彩店')
  }
  contact(way: Contact) {
    clickEvent(EVENT, CONTACT_EVENTS[way.icon] ?? way.event)
    void contact(way)
  }
}

const CONTACT_EVENTS: Partial<Record<Contact['icon'], string>> = { sms: '发短信', phone: '打电话' }

/** The first of the stores that are the user's usual ones now. */
const usualStores = ({ userStore = [] }: Store) =>
  userStore
    .slice(0, 3)
    .map(({ name }) => `"${name}"`)
    .join('')

/** Why the user may not want to bet here. */
const doubtsOf = ({ userBlack, status }: Store) => [
  ...(userBlack === 'Y' ? ['抱歉，您已被设置为黑名单。您投注时请选择其它彩店。'] : []),
  ...(is(status, 1) ? [] : ['抱歉，本店目前打烊。您投注时请选择其它彩店。']),
]

function usualQuestion(store: Store) {
  const others = usualStores(store)
  const change = others ? `您需将默认出票的${others}更换为本店` : '您需要设置默认出票'
  return `投注前，${change}，便可将方案直接提交给本店。\n本店最低接单金额: ${store.minMoney}元`
}

export default publishPage('LotteryStoreDetailsController', new StoreDetails(), StoreDetailsView)
