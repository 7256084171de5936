import type { Numeric } from '@/ui/numeric'
import { Loader, quiet } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { getPromotions, type PromotionKind, type Promotions } from './payment/api'
import ReadingFeeView from './ReadingFee.vue'

/** Gets the fee and the promotion; without a fee the post is free. */
type OnFee = (fee?: Numeric, kind?: PromotionKind) => void

const USUAL_FEE = '6.66'

/** Lets an author set what his post costs. It keeps nothing: whoever opened it gets the result. */
export class ReadingFee extends Page {
  readonly pageId = 'account_circlefeeset'
  override readonly visit = 'circlefeeset'
  readonly loading = new Loader(quiet)
  fee = USUAL_FEE
  /** What the servers say of each promotion, nothing until they have; none for posts that can't have one. */
  promotions: Promotions | undefined
  chosen: PromotionKind | undefined
  goForward: OnFee = () => {}

  /** Begins with the post's fee and promotion; only shared tickets ("wager") may have one, unless it is `false`. */
  async getData(fee?: Numeric, kind?: 'wager', promotion: string | false = '', then: OnFee = () => {}) {
    this.resetDefault()
    if (Number(fee)) this.fee = String(fee)
    this.goForward = then
    this.show()
    if (kind !== 'wager' || promotion === false) return
    if (promotion === 'rebate' || promotion === 'fans_rebate') this.chosen = promotion
    // They stand there at once, so that the button below doesn't move under the finger.
    this.promotions = { rebate: undefined, fans_rebate: undefined }
    const reply = await this.loading.load(getPromotions())
    if (!reply) return
    this.promotions = reply.ok ? reply.info : undefined
    // He can't promise what he isn't offered.
    if (reply.ok && this.chosen && !reply.info[this.chosen]?.isOffered) this.chosen = undefined
  }

  clickEvent(label: string) {
    clickEvent('yuedushoufeishezhi', label)
  }

  toggle(kind: PromotionKind) {
    this.chosen = this.chosen === kind ? undefined : kind
  }
  confirm() {
    this.clickEvent('点击确认')
    this.finish(this.fee, this.chosen)
  }
  cancelFee() {
    this.clickEvent('点击取消收费')
    this.finish()
  }

  private finish(...result: Parameters<OnFee>) {
    const { goForward } = this
    this.goBack()
    goForward(...result)
  }
}

export default publishPage('CircleFeeSetController', new ReadingFee(), ReadingFeeView)
