import { Loader } from '@/shell/requests/Loader'
import { gotoHome } from '@/shell/pages/Main'
import { alert, myConfirmWithTap } from '@/shell/dialogs/dialogs'
import { Page, publishPage } from '@/shell/pages/Page'
import { requireLogin } from '@/shell/session/session'
import { openBoard, openSharedTicket } from '@/posts/links'
import { getSharingTerms, shareTicket, type SharingTerms, type TicketKey } from '@/people/api'
import ShareTicketView from './ShareTicket.vue'

const SALES_CLOSED = -3

/** Puts a ticket of the user's on the board, so that others can buy it, too. */
export class ShareTicket extends Page {
  readonly pageId = 'wager_wagershare'
  override readonly visit = 'shaidanyoujiang'
  readonly loading = new Loader({ busy: 'mask' })
  readonly sharing = new Loader({ busy: 'mask', refusal: 'none' })
  pid = ''
  terms: SharingTerms | undefined
  promotion = ''
  /** Who may see what was picked. */
  type = 'sold'
  /** The owner's part of what others win, in percent. */
  mc_bonus = 0
  /** The ticket on the board, once it is there. */
  shared: TicketKey | undefined

  /** The parts that the owner can choose from; none where he gets nothing. */
  get bonuses(): number[] {
    const [least, most] = (this.terms?.mc_bonus ?? []).map(Number)
    if (least === undefined || most === undefined) return []
    return Array.from({ length: most - least + 1 }, (_, at) => least + at)
  }

  get hasBonus() {
    return this.bonuses.length > 0 || Number(this.terms?.mc_bonus_default) > 0
  }
  /** The servers have their own words for the usual part. */
  get bonusText() {
    const { mc_bonus_default, bonus } = this.terms ?? {}
    return (this.mc_bonus === Number(mc_bonus_default) && bonus) || `${this.mc_bonus}%`
  }

  async getData(projectId: string) {
    this.resetDefault()
    this.pid = projectId
    this.show()
    const reply = await this.loading.load(getSharingTerms())
    if (!reply?.ok) return
    const { promotion = '', openList = [], mc_bonus_default } = reply.info
    this.terms = reply.info
    this.promotion = promotion
    this.type = openList[0]?.type ?? this.type
    this.mc_bonus = Number(mc_bonus_default) || 0
  }

  createWager() {
    requireLogin(() => void this.send())
  }
  private async send() {
    if (this.sharing.isLoading) return
    const { pid, type, mc_bonus, promotion } = this
    const reply = await this.sharing.load(shareTicket({ lottery_id: pid, open: type, mc_bonus, promotion }))
    if (reply?.ok) this.shared = { wager_id: reply.info.wager_id, wager_owner_id: reply.info.user_id }
    else if (reply?.code === SALES_CLOSED) void this.tellClosed()
    else if (reply?.code_str) void alert(reply.code_str)
  }
  private async tellClosed() {
    const toBoard = { text: '去看看晒单坛子', itemId: 'board', isMain: true }
    const text = '亲，您的选单内容已经截止销售，不能晒了。'
    if (await myConfirmWithTap(text, [toBoard])) this.gotoWagerList()
  }

  gotoWagerList() {
    void openBoard()
  }
  gotoWagerDetails() {
    if (this.shared) void openSharedTicket(this.shared, () => void gotoHome())
  }
}

export default publishPage('WagerShareController', new ShareTicket(), ShareTicketView)
