import { config } from '@/shell/config'
import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { alert } from '@/shell/dialogs/dialogs'
import type { ShareTarget } from '@/shell/native/native'
import { Page, publishPage } from '@/shell/pages/Page'
import { session } from '@/shell/session/session'
import { shareEntries, shareToSocialFun } from '@/shell/native/share'
import { showSocialSharePanel } from '@/shell/native/sheets'
import { changeHandsel, getGuaranteedPlans, HANDSEL_CHANGE, type GuaranteedPlans } from './api'
import GuaranteedPlansPageView from './GuaranteedPlansPage.vue'
import { planLine, type RecordLine } from './line'
import { Records } from './Records'
import { openPlan } from './tickets'

const PICTURES = 6

/** The user's plans that are guaranteed to win, or else are made good. Only the native shell opens them. */
export class GuaranteedPlansPage extends Page {
  readonly pageId = 'record_modelbaorecord'
  override readonly visit = 'wodebaozhuanjilu'
  readonly records = new Records<RecordLine, GuaranteedPlans>({
    busy: 'mask',
    emptyText: '亲，还没买包赚计划吗？\n不赚Quelra包赔，让你买到赚\n小伙伴们都买疯了',
    fetch: getGuaranteedPlans,
    onLoad: () => this.show(),
    line: planLine(id => () => openPlan(id)),
  })
  readonly changing = new Loader({ busy: 'mask' })
  /** The totals that came with an offer which he has taken; newer ones know of it. */
  private changed: GuaranteedPlans | undefined

  getModelBaoRecordData() {
    return this.records.open()
  }

  /** Of all his plans. */
  get total() {
    return this.records.list.head
  }
  /** The offer to change bonus money into cash. */
  get change() {
    const { change } = this.total ?? {}
    return change && this.total === this.changed ? { title: '已经兑换过', isOff: true } : change
  }
  async changeHandsel() {
    if (this.change?.isOff !== false) return
    const reply = await settle(this.changing, {
      key: HANDSEL_CHANGE,
      risk: '重复兑换',
      send: changeHandsel,
      unknown: '没有收到兑换结果，请刷新后查看',
      done: '兑换成功',
      keep: () => (this.changed = this.total),
    })
    if (reply?.ok && reply.code_str) void alert(reply.code_str)
  }

  async share() {
    const platform = (await showSocialSharePanel(shareEntries(), true)) as ShareTarget | undefined
    if (!platform) return
    const host = new URL(config.MobileSite || '/', location.href).origin
    const query = new URLSearchParams({
      access: '4',
      fs: platform === 'sina' ? 'weibo' : 'qq',
      UserID: session.userId,
      shareId: '',
    })
    const url = `${host}/iOS/down.php?${query}`
    const title = `我赚到${this.total?.won ?? 0}元了,Quelra包赚,快来吧`
    const text = '我参加了Quelra包赚活动,不赚就赔,让你买到赚'
    const picture = 1 + Math.floor(Math.random() * PICTURES)
    shareToSocialFun({
      platform,
      url,
      // One of the shells has room for a single text there.
      ...(platform === 'sina'
        ? { text: config.Platform === 3 ? title : text, imgUrl: '' }
        : { title, text, imgUrl: `${host}/iOS/images/share/baozhuan${picture}.jpg` }),
    })
  }
}

export default publishPage('ModelBaoRecordController', new GuaranteedPlansPage(), GuaranteedPlansPageView)
