import type { StoreRecord } from '@/betting/ticket/submitToStore'
import { config } from '@/shell/config'
import { Loader } from '@/shell/requests/Loader'
import { goToTab } from '@/shell/pages/Main'
import { agrees } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { gotoWebView } from '@/shell/native/webview'
import { AdStores } from './AdStores'
import {
  getGrabPool,
  getStoreSummary,
  submitTicket,
  type AdStore,
  type GrabPool,
  type StoreSummary,
  type Target,
} from '../api'
import SubmitPageView from './SubmitPage.vue'

const EVENT = 'tijiaoqueren'
const ODDS_MAY_CHANGE =
  '篮彩让分和大小分值在彩店出票时可能会发生变化，并可能导致中奖状态的改变，您是否同意依旧出票？'

/** The last look at a ticket and its store before it is handed in. */
export class SubmitPage extends Page {
  readonly pageId = 'store_submitlotterystoreconfirm'
  override readonly isPersonal = true
  readonly loading = new Loader({ silence: '获取详情异常，请重试' })
  readonly sending = new Loader({ busy: 'mask', silence: '没有收到答复，请先查看方案是否已提交' })
  betData: StoreRecord | undefined
  /** What the servers say of the store, or of the pool of all stores around. */
  store: StoreSummary | undefined
  pool: GrabPool | undefined

  readonly ads = new AdStores(1)
  /** The advertised store that the user prefers to the one in the record. */
  ad: AdStore | undefined
  /** 1: the record's store is an advertised one itself. */
  adType: 0 | 1 = 0

  override show() {
    super.show()
    ggLog(EVENT)
    clickEvent(EVENT)
  }

  /** Opens the page on a ticket, which is changed here in place. */
  async getDetailsDataFun(record: StoreRecord, adType: 0 | 1 = 0) {
    this.resetDefault()
    Object.assign(this, { betData: record, adType })
    this.show()
    await this.load()
  }

  async load(isPulled = false) {
    const { betData: record } = this
    if (!record) return
    void this.loadAds(record)
    const busy = isPulled ? 'none' : 'bar'
    if (Number(record.sid) > 0) {
      const reply = await this.loading.load(getStoreSummary(record), { busy })
      if (reply?.ok) this.store = reply.info
    } else {
      const reply = await this.loading.load(getGrabPool(record, record), { busy })
      if (reply?.ok) this.pool = reply.info
    }
  }

  private async loadAds(record: StoreRecord) {
    await this.ads.load(record, record)
    this.ad = this.ads.stores.find(({ id }) => id === this.ad?.id)
  }

  private get target(): Target {
    const { ad, adType, betData } = this
    return ad
      ? { sid: ad.id, ad_type: 1, plan_id: ad.plan_id, ad_price: ad.price }
      : {
          sid: betData?.sid ?? 0,
          ad_type: adType,
          plan_id: betData?.plan_id ?? '',
          ad_price: betData?.price ?? '',
        }
  }

  chooseOwn() {
    this.ad = undefined
    this.adType = 0
  }
  chooseAd(ad: AdStore) {
    clickEvent(EVENT, '点击广告')
    this.ad = ad
    if (this.betData) this.ads.tell(ad, this.betData, this.betData)
  }

  async submit() {
    const { betData: record } = this
    if (!record || (record.isSecondConfirm && !(await acceptsOtherOdds())) || this.sending.isLoading) return
    clickEvent(EVENT, '确认提交')
    const reply = await this.sending.load(submitTicket(record, this.target))
    if (!reply?.ok) return
    void open(
      import('@/tickets/TicketDetails'),
      page => page.getDetailsDataFun(record.pid),
      () => void goToTab(),
    )
  }

  gotoContent() {
    const { betData: record } = this
    if (!record) return
    clickEvent(EVENT, '查看选号内容')
    void open(import('@/tickets/TicketPreview'), page => page.getDetailsDataFun(record.pid))
  }
  gotoChange() {
    const { betData: record } = this
    if (!record) return
    clickEvent(EVENT, Number(record.sid) > 0 ? '更换彩店' : '点击系统派单')
    void open(import('./ChooseOtherStore'), page => page.getDataFun(record))
  }
  gotoMobile() {
    const { betData: record } = this
    if (!record) return
    clickEvent(EVENT, '修改手机号码')
    void open(import('@/account/identity/ChangeMobile'), page =>
      page.setData(mobile => (record.mobile = mobile)),
    )
  }
  gotoComment() {
    const { betData: record } = this
    if (!record) return
    clickEvent(EVENT, '填写备注')
    void open(import('./SubmitRemark'), page => page.setData(record.comment, text => (record.comment = text)))
  }
  gotoAgreement() {
    gotoWebView(`${config.HelpSite}/help/ruvo_service.html`)
  }
}

const acceptsOtherOdds = () => agrees(ODDS_MAY_CHANGE, { yes: '同意', no: '放弃' })

export default publishPage('SubmitLotteryStoreConfirmController', new SubmitPage(), SubmitPageView)
