import { markRaw } from 'vue'
import { lotteryEntry } from '@/lotteries/entries'
import { Loader, type LoadOptions } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import type { Reply } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { SlotPage } from '@/shell/pages/SlotPage'
import { is } from '@/shell/requests/values'
import type { ProjectInfo } from './api'
import { copyTicket } from './copy'
import { prizeFigure, prizeKindOf, type PrizeKind, type PrizeSheet } from './prizes'

/** The page that sells every play of a sport. */
const BET_PAGES: Readonly<Partial<Record<PrizeKind, string>>> = {
  football: 'SportteryWDL',
  basketball: 'SportteryBasketMix',
}

/** A page that shows a ticket: what it holds, what it costs and what it may win. */
export abstract class TicketPage extends SlotPage {
  override readonly visit = 'fangan'
  /** What taps are counted under. */
  abstract readonly event: string
  /** The page where the ticket is followed, which offers more than to look at it. */
  readonly isOwnPage: boolean = false

  readonly loading = new Loader({ silence: '获取详情异常，请重试' })
  /** The ticket that was asked for last. */
  ProjectID = ''
  /** The ticket on the page, by the id it was loaded with: whatever is done here is done to this one. */
  shown: { id: string; info: ProjectInfo } | undefined
  /** What the user does to it: one thing at a time. */
  readonly acting = new Loader()
  prizes: PrizeSheet | undefined

  protected abstract request(id: string): Promise<Reply<ProjectInfo>>

  get infoData() {
    return this.shown?.info.project
  }
  get prizeFigure() {
    return this.infoData && prizeFigure(this.infoData, this.isOwnPage)
  }

  override show() {
    super.show()
    clickEvent(this.event)
  }

  /** Opens the page on a ticket. */
  async getDetailsDataFun(id: string) {
    this.show()
    await this.load(id)
  }

  /** Loads the same ticket anew, wherever the user is now. */
  async reload(options?: LoadOptions) {
    if (this.ProjectID) await this.load(this.ProjectID, options)
  }

  showPrizes(sheet: PrizeSheet | undefined) {
    clickEvent(this.event, '点击奖金')
    this.prizes = sheet
  }

  /** The page where tickets like this one are made. */
  get betPage() {
    const { infoData } = this
    if (!infoData || !this.isOwnPage) return undefined
    const kind = prizeKindOf(infoData)
    return lotteryEntry((kind && BET_PAGES[kind]) ?? infoData.LotteryType)
  }

  get isOwner() {
    return session.isLogin && this.infoData?.SponsorID === session.userId
  }
  /** The owner of a finished ticket may buy its numbers again. */
  get canCopy() {
    return this.isOwner && this.infoData?.ProjectStatus === 'End'
  }

  /** Buys the same picks for the period on sale and goes on to the new ticket. */
  async copy() {
    const { infoData } = this
    if (!infoData || this.acting.isLoading) return
    clickEvent(this.event, '复制投注')
    const id = await copyTicket(infoData, this.acting)
    if (!id) return
    this.goBack()
    await open(
      import('./TicketDetails'),
      page => page.getDetailsDataFun(id),
      () => void open(import('@/wallet/records/TicketRecords'), page => page.showNewest(), 'kept'),
    )
  }

  gotoYouhuaDetail() {
    const { shown } = this
    if (!shown) return
    clickEvent(this.event, '查看优化详情')
    const { LotteryType, lottDetail } = shown.info.project
    const oddsType = is(lottDetail?.[1]?.P, 1) ? 2 : 1
    void open(import('./SpreadTicketLines'), page => page.getData(shown.id, oddsType, LotteryType))
  }

  protected async load(id: string, options?: LoadOptions) {
    if (this.shown?.id !== id) this.shown = undefined
    this.ProjectID = id
    const reply = await this.loading.load(this.request(id), options)
    if (reply?.ok) this.shown = { id, info: markRaw(reply.info) }
  }
}
