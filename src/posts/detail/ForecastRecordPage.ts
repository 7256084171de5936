/*
 * Shows how one user's forecasts for one lottery have done. Opening stores the type and the user's
 * id, which the request and the later reopening both read, and then loads the record. The rows
 * come from that record, the sets from the fixed description of the lottery.
 */
import { Loader, type LoadOptions } from '@/shell/requests/Loader'
import { publishPage } from '@/shell/pages/Page'
import { SlotPage } from '@/shell/pages/SlotPage'
import { openPost } from '../links'
import { getForecastRecord, type ForecastRecord } from './api'
import { asUser } from '@/shell/session/asUser'
import { lotteries } from './forecasts'
import ForecastRecordPageView from './ForecastRecordPage.vue'

/** How the last ten forecasts of an expert for a number lottery came off. */
export class ForecastRecordPage extends SlotPage {
  readonly pageId = 'circle_UserResultDetailmain'
  type = ''
  userId = ''
  record: ForecastRecord | undefined
  readonly loading = new Loader({ refusal: 'none' })

  get lottery() {
    return lotteries[this.type]
  }
  /** The sets of numbers, by the servers' names. */
  get sets() {
    // For SSQ this gives hong20, hongsha1, hongsha2, hongsha3, lan8, lansha1 and lansha2, drum by
    // drum; a type without a description gives an empty list.
    return this.lottery?.drums.flatMap(({ sets }) => Object.keys(sets)) ?? []
  }
  /** The issue to come, and those before it. */
  get rows() {
    const { next, past } = this.record ?? {}
    // No rows until a record has come; the coming issue has no result yet, hence the dash and no
    // sets.
    return next && past ? [{ ...next, best: '-', sets: undefined }, ...past] : []
  }

  initPage(type: string, userId: string) {
    this.resetDefault()
    this.type = type
    this.userId = userId
    this.show()
    return this.refreshPage()
  }
  protected override remember() {
    const { type, userId } = this
    return type ? () => void this.initPage(type, userId) : undefined
  }

  async refreshPage(options?: LoadOptions) {
    const reply = await this.loading.load(getForecastRecord(this.type, this.userId), options)
    // A failed reload leaves the earlier record standing.
    if (reply?.ok) this.record = reply.info
  }

  readonly asUser = (then: () => void) => asUser(then, () => void this.refreshPage())
  read(article: string) {
    if (article) void openPost(article, 'news')
  }
}

export default publishPage('UserResultDetailController', new ForecastRecordPage(), ForecastRecordPageView)
