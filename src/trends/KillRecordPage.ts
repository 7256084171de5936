import { markRaw } from 'vue'
import { openForecaster, openPost } from '@/posts/links'
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import type { Drums } from '@/lotteries/lotteries'
import { getKillers, getKills, type Killer, type KillType } from './api'
import type { KillRecord } from './kills'
import KillRecordPageView from './KillRecordPage.vue'

const EXPERTS = 25

/** What the experts ruled out for the last draws, and how it came off. */
export class KillRecordPage extends Page {
  readonly pageId = 'trend_killnumtrendchart'
  override readonly visit = 'killnumzoushitu'
  override readonly isPersonal = false
  readonly loader = new Loader({ busy: 'mask', refusal: 'none' })
  lottery: Drums = 'SSQ'
  kind: KillType = 'fn'
  /** The expert that the servers are asked for; without one, the first of them. */
  private killId = ''
  experts: readonly Killer[] | undefined
  record: KillRecord | undefined

  /** From the list of experts it comes with the one who was tapped, and with all of them. */
  async setData(lottery: Drums, kind: KillType, killId = '', experts?: readonly Killer[]) {
    this.show()
    this.resetDefault()
    this.lottery = lottery
    this.kind = kind
    this.killId = killId
    this.experts = experts
    await this.load()
  }

  async load() {
    const { lottery, kind } = this
    if (!this.experts) {
      const reply = await this.loader.load(getKillers(lottery, kind, EXPERTS))
      if (!reply?.ok) return
      this.experts = reply.info.experts
    }
    const killId = this.killId || (this.experts[0]?.id ?? '')
    const reply = await this.loader.load(getKills(lottery, kind, killId))
    if (reply?.ok) this.record = markRaw(reply.info)
  }

  /** His forecast for the coming draw, or how his earlier ones came off. */
  openForecast({ article, user }: KillRecord['experts'][number]) {
    if (article) openPost(article, 'news')
    else openForecaster(this.lottery, user)
  }
}

export default publishPage('KillNumTrendChartController', new KillRecordPage(), KillRecordPageView)
