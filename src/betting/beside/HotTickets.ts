import { markRaw } from 'vue'
import { getFootballTickets, getPoolsTickets, type HotTicket, type Pools } from './api'
import { SharedList, type Host } from './SharedList'
import TicketsPane from './TicketsPane.vue'

/** Tickets that users sell. */
export abstract class HotTickets extends SharedList<HotTicket> {
  readonly name = '热单'
  readonly event = '点击推单'
  readonly pane = markRaw(TicketsPane)
  /** Whether some of them may cost less today. */
  abstract readonly hasPromotions: boolean

  get emptyText(): string {
    return this.isFollow ? '您关注的专家暂未更新，去看看其他推单吧！' : '暂无热单'
  }
}

export class FootballTickets extends HotTickets {
  readonly hasPromotions = true
  protected readonly subject = ''

  constructor(
    host: Host,
    /** Where only discounts are listed and there are none, that is said instead of the usual words. */
    private readonly tellsPromotions = false,
  ) {
    super(host)
  }

  protected fetch(page: number) {
    return getFootballTickets(page, this)
  }

  override get emptyText() {
    if (!this.tellsPromotions || !this.isPromotion) return super.emptyText
    return this.isFollow
      ? '您关注的专家暂无优惠选单，看看其他优惠吧！'
      : '亲，暂时还没有优惠选单，请稍后查看！'
  }
}

/** Those of one issue of the football pools. */
export class PoolsTickets extends HotTickets {
  readonly hasPromotions = false

  constructor(
    host: Host,
    private readonly pools: Pools,
  ) {
    super(host)
  }

  /** While sales are closed there is no issue, and the servers are asked all the same. */
  protected get subject() {
    return this.host.matchIds === undefined ? undefined : this.host.LotteryNo
  }
  protected fetch(page: number) {
    return getPoolsTickets(this.pools, this.host.LotteryNo, page, this)
  }
}
