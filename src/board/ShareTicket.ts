import { Loader } from '@/shell/requests/Loader'
import { gotoHome } from '@/shell/pages/Main'
import { agrees } from '@/shell/dialogs/dialogs'
import { Page, publishPage } from '@/shell/pages/Page'
import { fillIn } from '@/shell/pages/unsent'
import { settle } from '@/shell/requests/deeds'
import { requireLogin } from '@/shell/session/session'
import { openBoard, openSharedTicket } from '@/posts/links'
import { getSharingTerms, shareTicket, type SharedKey, type SharingTerms } from './api'
import ShareTicketView from './ShareTicket.vue'

const SALES_CLOSED = -3
const UNKNOWN = '没有收到结果，选单可能已晒出，请先到晒单坛查看'

/** Puts a ticket of the user's on the board, so that others can buy it, too. */
export class ShareTicket extends Page {
  readonly pageId = 'wager_wagershare'
  override readonly visit = 'shaidanyoujiang'
  readonly loading = new Loader({ busy: 'mask' })
  readonly sharing = new Loader({ busy: 'mask' })
  /** None where a link has opened the page. */
  projectId = ''
  terms: SharingTerms | undefined
  words = ''
  /** Who may see what was picked. */
  audience = 'sold'
  /** The owner's part of what others win, in percent. */
  bonus = 0
  /** The ticket on the board, once it is there. */
  shared: SharedKey | undefined

  override get unsaved() {
    return !this.shared && this.words !== (this.terms?.words ?? '') ? '放弃已写的宣言？' : ''
  }

  override get written() {
    const { projectId, words, audience, bonus } = this
    return { purpose: projectId, bringBack: () => Object.assign(this, { words, audience, bonus }) }
  }

  /** The parts that the owner can choose from; none where he gets nothing. */
  get bonuses(): number[] {
    const [least, most] = this.terms?.bonusRange ?? []
    if (least === undefined || most === undefined) return []
    return Array.from({ length: most - least + 1 }, (_, at) => least + at)
  }
  get hasBonus() {
    return this.bonuses.length > 0 || (this.terms?.bonus ?? 0) > 0
  }
  /** The servers have their own words for the usual part. */
  get bonusText() {
    const { bonus, bonusText } = this.terms ?? {}
    return (this.bonus === bonus && bonusText) || `${this.bonus}%`
  }

  getData(projectId: string) {
    this.resetDefault()
    this.projectId = projectId
    this.show()
    return this.load()
  }
  async load() {
    const reply = await this.loading.load(getSharingTerms())
    if (!reply?.ok) return
    const terms = reply.info
    this.terms = terms
    this.words = terms.words
    this.audience = terms.audience
    this.bonus = terms.bonus
    fillIn(this)
  }

  createWager() {
    requireLogin(() => void this.send())
  }
  private async send() {
    const { projectId, audience, bonus, words } = this
    const reply = await settle(this.sharing, {
      key: `share/${projectId}`,
      send: () => shareTicket({ projectId, audience, bonus, words }),
      unknown: UNKNOWN,
      done: '晒单成功',
      risk: '重复晒单',
      isToldThere: ({ code }) => code === SALES_CLOSED,
    })
    if (reply?.ok) this.shared = reply.info
    else if (reply?.code === SALES_CLOSED) void this.tellClosed()
  }
  private async tellClosed() {
    const text = '亲，您的选单内容已经截止销售，不能晒了。'
    if (await agrees(text, { yes: '去看看晒单坛子', no: '', maskCloses: true })) this.gotoWagerList()
  }

  gotoWagerList() {
    void openBoard()
  }
  gotoWagerDetails() {
    if (this.shared) void openSharedTicket(this.shared, gotoHome)
  }
}

export default publishPage('WagerShareController', new ShareTicket(), ShareTicketView)
