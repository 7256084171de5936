import { toProject } from '@/betting/ticket/makeProject'
import { Global } from '@/shell/Global'
import { told } from '@/shell/requests/deeds'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { pay } from '@/wallet/payment/pay'
import { deedOf } from '@/wallet/payment/payment'
import { setCommentPermission } from '../api'
import { permissions } from '../comments'
import { likePost } from '../like'
import { ENLARGED, PostActions, VIDEO_OPENED } from '../PostActions'
import { PostPage } from '../PostPage'
import { sharePost } from '../share'
import { kindOf, type Kind } from '../kinds'
import { TicketCopy } from '../TicketCopy'
import { isPools } from '../wager'
import { getTipster, type Tipster } from './api'
import { Discussion } from './Discussion'
import { eventOf } from './events'
import { cardOf } from './shareCard'

/** So many comments stand under the post: those with the most likes. */
export const FIRST_COMMENTS = 10

const NAMES: Readonly<Partial<Record<Kind | '', string>>> = {
  news: '文章',
  match_note: '笔记',
  wager: '选单',
}

/** A post that isn't part of a talk: an article, a match note, a ticket, pictures, a video, or a relay of one. */
export class EntityPage extends PostPage {
  override readonly visit = 'wenzhangxiangqing'
  readonly actions = new PostActions(this)
  readonly uncounted = [ENLARGED, VIDEO_OPENED]
  readonly tellsTalksApart = true
  readonly comments = new Discussion(this, FIRST_COMMENTS, 'like')
  readonly copy = new TicketCopy()
  /** The keypad for the copy's multiple shows. */
  isCopying = false
  /** How the seller of the ticket has done. */
  tipster: Tipster | undefined
  private readonly asking = new Loader(quiet)

  constructor(readonly pageId: string) {
    super()
  }

  get event() {
    return eventOf(this.entityType)
  }
  /** What it is called as long as its author doesn't stand on top. */
  get name() {
    return NAMES[kindOf(this.entityType)] ?? '帖子'
  }
  override initPage(...post: Parameters<PostPage['initPage']>) {
    const loading = super.initPage(...post)
    this.count()
    return loading
  }

  // ---- what is there ----

  /** What was shared, where the post is nothing but that. */
  get shared() {
    return this.info?.words ? undefined : this.info?.shared
  }
  /** What is liked, commented on and complained about: of a relay, the relayer's own words. */
  get subject() {
    return this.info?.subject ?? this.opened
  }
  get reported() {
    return this.subject
  }
  /** What hasn't been paid for is neither commented on nor liked here. */
  get isDiscussed() {
    if (!this.info) return false
    const { terms } = this.shared ?? {}
    return !terms || (terms.mayRead && terms.isDiscussed)
  }

  async load(options: LoadOptions = { busy: 'bar' }) {
    let reply = await this.loadPost(options)
    // The servers may have nothing to tell of what was shared at first.
    if (reply?.ok && this.shared && !this.shared.content) reply = await this.loadPost(options)
    if (!reply?.ok) return
    if (this.isDiscussed) void this.comments.reload(options.busy === 'none')
    void this.loadTipster()
  }

  private async loadTipster() {
    const { content, terms, owner } = this.shared ?? {}
    if (content?.kind !== 'wager' || !terms?.isOfTipster || !owner || isPools(content)) return
    const reply = await this.asking.load(getTipster(owner.id))
    if (reply?.ok) this.tipster = reply.info
  }

  get awaitsTipster() {
    return this.asking.isLoading && !this.tipster
  }

  // ---- paying ----

  /** Pays for the rest of the post or, where there is no rest, tips its author. */
  pay() {
    const { shared } = this
    if (!shared) return
    const { id, type, owner, price, terms } = shared
    const fee = terms.isLocked ? String(price.amount) : ''
    this.asUser(() => {
      this.count(terms.isLocked ? '点击付费按钮' : '点击赞赏按钮')
      pay({ id, type, name: owner.name, fee, tipContent: terms.promise }, () => void this.load())
    })
  }
  /** A payment whose outcome nobody knew may have gone through. */
  override onDeed(deed: string) {
    const { shared, loading } = this
    if (shared?.terms.isLocked && deedOf(shared).key === deed && !loading.isLoading) void this.load(quiet)
  }
  toTippers() {
    this.count('点击赞赏用户文字链')
    const { entityId, entityType } = this
    void open(import('../circle/ExpertBoard'), page => page.getData('entity', entityId, entityType))
  }

  /** The author of a football note may sell it for less for a while. */
  get mayDiscount() {
    const { content, price } = this.shared ?? {}
    if (content?.kind !== 'match_note' || !price || !this.isMine) return false
    return price.amount > 0 && content.match.sport === 'football'
  }
  toDiscount() {
    const { entityId } = this
    void open(import('./DiscountPage'), page => page.initPage(entityId))
  }

  // ---- a ticket ----

  startCopy() {
    this.count('点击保存')
    this.copy.reset()
    this.copy.ticket = this.info?.ticket
    this.isCopying = true
  }
  buyCopy() {
    this.copy.buy(pid => void toProject(pid))
  }
  toLines() {
    const { shared } = this
    if (!shared) return
    this.count('查看优化详情')
    void open(import('@/tickets/SpreadTicketLines'), page =>
      page.getData(shared.id, null, null, shared.owner.id, true),
    )
  }

  // ---- what users do with it ----

  like() {
    const { info } = this
    this.count('点赞')
    if (info) this.asUser(() => likePost(info))
  }
  get canShare() {
    return this.info !== undefined && Global.hasPartners
  }
  share() {
    const { info } = this
    if (!info) return
    this.count('点击分享')
    const count = (label: string) => this.count(label)
    void sharePost(info, () => this.info === info && void this.load(), { card: cardOf(info), count })
  }

  // ---- comments ----

  get mayComment() {
    return this.rule.pass
  }

  async choosePermission() {
    const { info } = this
    if (!info) return
    this.count('开启或关闭评论')
    const chosen = await showButtomPopPanel(
      permissions.map(({ code, text }) => ({ itemId: text, text, isChosen: code === info.permission })),
    )
    const permission = permissions.find(({ text }) => text === chosen)
    if (!permission) return
    this.count(permission.text)
    const reply = await told(setCommentPermission(this.opened, permission.code))
    if (reply.ok) info.permission = permission.code
  }

  toTop() {
    this.toList = true
  }
  toComments() {
    const { info, entityId, entityType } = this
    this.count('点击进入评论列表')
    void open(import('./AllComments'), page =>
      page.getRelayCommentsData(entityId, entityType, info?.comments ?? 0, info),
    )
  }
  toRelayers() {
    const { info, entityId, entityType } = this
    this.count('点击转发用户数字')
    void open(import('./Relayers'), page => page.getRelayUsersData(entityId, entityType, info?.relays ?? 0))
  }
}
