import { markRaw } from 'vue'
import { lotteryEntry } from '@/lotteries/entries'
import { lotteryOf } from '@/lotteries/lotteries'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import type { Answer } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { SlotPage } from '@/shell/pages/SlotPage'
import type { Project } from './api'
import type { TicketView } from './content/view'
import { copyTicket } from './copy'
import type { PrizeFigure, PrizeSheet } from './prizes'
import type { Ticket } from './ticket'

/** The page that sells every play of a sport. */
const BET_PAGES: Readonly<Partial<Record<string, string>>> = {
  football: 'SportteryWDL',
  basketball: 'SportteryBasketMix',
}
/** Where tickets of a lottery are made. */
export const betPageOf = ({ lottery }: Ticket) =>
  lotteryEntry(BET_PAGES[lotteryOf(lottery)?.group ?? ''] ?? lottery)

/** A page that shows a ticket: what it holds, what it costs and what it may win. */
export abstract class TicketPage extends SlotPage {
  override readonly visit = 'fangan'
  /** What taps are counted under. */
  abstract readonly event: string

  readonly loading = new Loader({ silence: '获取详情异常，请重试' })
  readonly copying = new Loader({ busy: 'mask' })
  /** The ticket that was asked for last. */
  ProjectID = ''
  /** The ticket on the page, by the id it was loaded with: whatever is done here is done to this one. */
  shown: (Project & { readonly id: string }) | undefined
  prizes: PrizeSheet | undefined

  protected abstract request(id: string): Answer<Project>
  /** What stands beside the money. */
  abstract readonly figure: PrizeFigure | undefined
  abstract readonly ticketView: TicketView

  get ticket() {
    return this.shown?.ticket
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

  /** Back from another ticket, this one is loaded anew. */
  protected override remember() {
    const { ProjectID } = this
    return ProjectID ? () => void this.load(ProjectID, quiet) : undefined
  }

  /** Loads the same ticket anew, wherever the user is now. */
  async reload(options?: LoadOptions) {
    if (this.ProjectID) await this.load(this.ProjectID, options)
  }

  showPrizes(sheet: PrizeSheet | undefined) {
    clickEvent(this.event, '点击奖金')
    this.prizes = sheet
  }

  get isOwner() {
    return session.isLogin && this.ticket?.ownerId === String(session.userId)
  }

  /** Buys the same numbers for the period on sale and goes on to the new ticket; for the owner of a finished one. */
  protected get copy() {
    const { ticket } = this
    return this.isOwner && ticket?.isOver ? () => void this.copyTicket(ticket) : undefined
  }
  private async copyTicket(ticket: Ticket) {
    if (this.copying.isLoading) return
    clickEvent(this.event, '复制投注')
    const id = await copyTicket(ticket, this.copying)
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
    const { lottery, steps } = shown.ticket
    const oddsType = steps[1]?.isReached ? 2 : 1
    void open(import('./SpreadTicketLines'), page => page.getData(shown.id, oddsType, lottery))
  }

  /** Gives the ticket if it has come. */
  protected async load(id: string, options?: LoadOptions) {
    // What is on its way for another ticket neither covers this one nor leads away from it.
    if (id !== this.ProjectID) this.resetDefault()
    this.ProjectID = id
    const reply = await this.loading.load(this.request(id), options)
    if (!reply?.ok) return undefined
    this.shown = markRaw({ id, ...reply.info })
    return this.shown
  }
}
