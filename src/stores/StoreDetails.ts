/*
 * Shows one store and starts what a user can do with it: bet, make it his usual store, rate it,
 * handle deposits, or get in touch. The store's record comes through `request`, and most getters
 * and actions read from it, doing little or nothing until it is there. Actions that depend on who
 * the user is pass through `asUser`. Both the usual-store button and the start of a bet save
 * through `saveDefault`, whose success reloads the record.
 */
import { viewPictures } from '@/posts/links'
import { lotteryEntry } from '@/lotteries/entries'
import { Global } from '@/shell/Global'
import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { agrees } from '@/shell/dialogs/dialogs'
import { hasShell, native } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { publishPage, type Action } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { asUser } from '@/shell/session/asUser'
import { getStore, setDefaultStore, USUAL_STORE, type Store } from './api'
import { contact, type Contact } from './contacts'
import { isUsualStore, soldKinds, soldLines, type Bet } from './lotteries'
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
  /**
   * True for `TOLD` ms after the button has made the store the usual one. Doing so on the way to a
   * bet doesn't set it.
   */
  hasBecomeUsual = false

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  /**
   * One page object serves all stores, so each call sets `sellsTickets` anew; a false from an
   * earlier opening doesn't linger.
   */
  getDetailsDataFun(storeId: string, sellsTickets = true) {
    const loading = this.setDataId(storeId)
    this.sellsTickets = sellsTickets
    return loading
  }

  protected override request() {
    // The position is read at each request, so a reload sends the present one.
    const { lng, lat } = Global.GPSOBJ
    return getStore(this.storeId, { lng, lat })
  }

  override onDeed(deed: string) {
    super.onDeed(deed)
    if (deed === USUAL_STORE) void this.load(true)
  }

  get sold() {
    return this.store?.sold ?? []
  }
  /**
   * Follows from the loaded record, so it changes only when a new record has come.
   */
  get isSetDefault() {
    return isUsualStore(this.sold)
  }
  get canShare() {
    return this.store !== undefined && Global.hasPartners && hasShell()
  }

  // ---- the user's usual store ----

  /** What the store is to a guest is known only when he has logged in, so he decides anew. */
  private asUser(then: Action) {
    asUser(then, () => void this.load())
  }

  /** Makes the store the user's usual one for all that it sells, or ends that. */
  setDefaultTicket() {
    this.asUser(() => void this.changeDefault())
  }
  private async changeDefault() {
    const { store, isSetDefault } = this
    if (!store) return
    if (isSetDefault) {
      // The empty list ends the setting for all kinds. It isn't replaced by the default of
      // `saveDefault`, which stands in only for undefined.
      if (await agrees('是否取消默认出票彩店', { yes: '确定' })) await this.saveDefault([])
      return
    }
    clickEvent(EVENT, '设为默认')
    const others = usualNames(store)
    // With usual stores A and B the question names "A""B". With none, `others` is empty and the
    // change is saved without asking.
    if (others && !(await agrees(`您之前设置${others}为默认出票彩店，是否更换？`, { yes: '确定' }))) return
    if (!(await this.saveDefault())) return
    this.hasBecomeUsual = true
    setTimeout(() => (this.hasBecomeUsual = false), TOLD)
  }

  private async saveDefault(codes = this.sold.map(({ lottery }) => lottery)): Promise<boolean> {
    const reply = await settle(this.setting, {
      key: USUAL_STORE,
      isRepeatable: true,
      send: () => setDefaultStore(this.storeId, codes),
      unknown: '没有收到回复，默认出票彩店可能已更改，请稍后查看',
      done: '默认出票彩店已更改',
    })
    // The reload isn't awaited, so `isSetDefault` may still be the old one when this returns.
    // Callers must go by the result.
    if (reply?.ok) void this.load()
    // No reply counts as false, just as a refusal does, so callers go on only after a confirmed
    // change.
    return reply?.ok === true
  }
  get becameText() {
    return `${soldKinds(this.sold)}将默认本彩店出票`
  }

  /** Begins a bet that this store is to get: it has to be the user's usual one. */
  goToCaizhongTouzhu({ lottery, name }: Bet) {
    clickEvent(EVENT, name)
    this.asUser(() => void this.beginBet(lottery))
  }
  private async beginBet(lottery: Bet['lottery']) {
    const { store } = this
    if (!store) return
    // Doubts are put one after another, and the first one not agreed to ends the bet. A store that
    // is closed for now and has also barred the user asks twice.
    for (const doubt of doubtsOf(store)) if (!(await agrees(doubt, { yes: '确定' }))) return
    if (!this.isSetDefault) {
      // Nothing is saved unless the user agrees, and the bet opens only if the saving has
      // succeeded.
      if (!(await agrees(usualQuestion(store), { yes: '确定' })) || !(await this.saveDefault())) return
    }
    // A lottery without an entry opens nothing.
    lotteryEntry(lottery)?.open()
  }

  showKeChupiaoCaizhong() {
    const text = { [`【${this.store?.name}】可出票彩种:`]: soldLines(this.sold) }
    void open(import('@/help/HelpPage'), page => page.setData('kechupiaocaizhong', text))
  }

  // ---- ratings ----

  gotoLotteryStoreCommentList() {
    clickEvent(EVENT, '查看评论')
    // The id is taken before the import, since this page may show another store by the time the
    // module has loaded.
    const { storeId } = this
    void open(import('./StoreComments'), page => page.setData(storeId))
  }
  gotoLotteryStoreCommentListAdd(label: '添加评价' | '去评价') {
    clickEvent(EVENT, label)
    const { storeId } = this
    this.asUser(() => void open(import('./RateStore'), page => page.setData(storeId)))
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
    if (this.store) native.map(this.store.place)
  }
  showPicture() {
    if (this.store?.picture) void viewPictures([this.store.picture])
  }
  share() {
    if (this.store) void shareStore(this.store, EVENT)
  }
  showContacts() {
    clickEvent(EVENT, '联系彩店')
  }
  contact(way: Contact) {
    // The icons "sms" and "phone" are counted under the labels in the table, any other under the
    // contact's own event.
    clickEvent(EVENT, CONTACT_EVENTS[way.icon] ?? way.event)
    void contact(way)
  }
}

const CONTACT_EVENTS: Partial<Record<Contact['icon'], string>> = { sms: '发短信', phone: '打电话' }

/** The first of the stores that are the user's usual ones now. */
const usualNames = ({ usualStores }: Store) =>
  usualStores
    .slice(0, 3)
    .map(name => `"${name}"`)
    .join('')

/** Why the user may not want to bet here. */
const doubtsOf = ({ isClosedToUser, isOpen }: Store) => [
  ...(isClosedToUser ? ['抱歉，您已被设置为黑名单。您投注时请选择其它彩店。'] : []),
  ...(isOpen ? [] : ['抱歉，本店目前打烊。您投注时请选择其它彩店。']),
]

function usualQuestion(store: Store) {
  // With A as the usual store the text speaks of replacing "A" by this one; with none it asks only
  // for a usual store to be set. The store's least order follows on a line of its own.
  const others = usualNames(store)
  const change = others ? `您需将默认出票的${others}更换为本店` : '您需要设置默认出票'
  return `投注前，${change}，便可将方案直接提交给本店。\n本店最低接单金额: ${store.least}元`
}

export default publishPage('LotteryStoreDetailsController', new StoreDetails(), StoreDetailsView)
