import { toProject } from '@/betting/ticket/makeProject'
import { Global } from '@/shell/Global'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { is } from '@/shell/requests/values'
import { pay } from '@/wallet/payment/pay'
import { setCommentPermission } from '../api'
import { getRelationCommentInfo, permissions } from '../comments'
import { getEntityType, hasPost, standingOf, subjectOf, type EntityOf } from '../entity'
import { likeOf, tapLike } from '../like'
import { PostActions } from '../PostActions'
import { PostPage } from '../PostPage'
import { sharePost } from '../share'
import { readTicket } from '@/tickets/ticket'
import { TicketCopy } from '../TicketCopy'
import { isPools } from '../wager'
import { getTipster, type Tipster } from './api'
import { asUser } from './asUser'
import { Discussion } from './Discussion'
import { eventOf } from './events'
import { cardOf } from './shareCard'

/** So many comments stand under the post: those with the most likes. */
export const FIRST_COMMENTS = 10

/** A post that isn't part of a talk: an article, a match note, a ticket, pictures, a video, or a relay of one. */
export class EntityPage extends PostPage {
  override readonly visit = 'wenzhangxiangqing'
  readonly actions = new PostActions(this)
  readonly comments = new Discussion(this, FIRST_COMMENTS, 'like')
  readonly copy = new TicketCopy()
  /** The keypad for the copy's multiple shows. */
  isCopying = false
  /** How the seller of the ticket has done. */
  tipster: Tipster | undefined
  private readonly asking = new Loader(quiet)
  private readonly setting = new Loader(quiet)

  constructor(readonly pageId: string) {
    super()
  }

  get event() {
    return eventOf(this.entityType)
  }
  override show() {
    super.show()
    this.count()
  }

  // ---- what is there ----

  /** What was shared, where the post is nothing but that. */
  get entity() {
    return this.info && !hasPost(this.info) ? this.info.entity : undefined
  }
  get kind() {
    return getEntityType(this.entity?.type)
  }
  get subject() {
    return this.info && subjectOf(this.info)
  }
  /** What hasn't been paid for is neither commented on nor liked here. */
  get isDiscussed() {
    if (!this.info) return false
    const { entity } = this
    return !entity || (is(entity.is_read, 1) && !is(entity.sns_status, 0))
  }

  async load(options: LoadOptions = { busy: 'bar' }) {
    let reply = await this.loadPost(options)
    // The servers may have nothing to tell of what was shared at first.
    if (reply?.ok && this.entity && !this.entity.data) reply = await this.loadPost(options)
    if (!reply?.ok) return
    if (this.isDiscussed) void this.comments.reload(options.busy === 'none')
    void this.loadTipster()
  }

  private async loadTipster() {
    const { entity, kind } = this
    if (!entity || kind !== 'wager' || !is(entity.set_price, 1)) return
    const { data } = entity as EntityOf<'wager'>
    if (data && isPools(data)) return
    const reply = await this.asking.load(getTipster(entity.owner_id))
    if (reply?.ok) this.tipster = reply.info
  }

  // ---- paying ----

  /** Pays for the rest of the post or, where there is no rest, tips its author. */
  pay() {
    const { entity } = this
    if (!entity) return
    const isLocked = is(entity.is_read, 0)
    const { id, type, owner_name: name, fee, promotion_message: tipContent } = entity
    this.asUser(() => {
      this.count(isLocked ? '点击付费按钮' : '点击赞赏按钮')
      pay({ id, type, name, fee: isLocked ? fee : '', tipContent }, () => void this.load())
    })
  }
  toTippers() {
    this.count('点击赞赏用户文字链')
    const { entityId, entityType } = this
    void open(import('../circle/ExpertBoard'), page => page.getData('entity', entityId, entityType))
  }

  /** The author of a football note may sell it for less for a while. */
  get mayDiscount() {
    const { entity, kind } = this
    if (!entity || kind !== 'match_note' || !this.isMine) return false
    return Number(entity.fee) > 0 && is((entity as EntityOf<'match_note'>).data?.sport_id, 1)
  }
  toDiscount() {
    const { entityId } = this
    void open(import('./DiscountPage'), page => page.initPage(entityId))
  }

  // ---- a ticket ----

  startCopy() {
    this.count('点击保存')
    this.copy.reset()
    this.copy.ticket = readTicket(this.info?.wager_info)
    this.isCopying = true
  }
  buyCopy() {
    this.copy.buy(pid => void toProject(pid))
  }
  toLines() {
    const { entity } = this
    if (!entity) return
    this.count('查看优化详情')
    const { id, owner_id } = entity
    void open(import('@/tickets/SpreadTicketLines'), page =>
      page.getData(String(id), null, null, String(owner_id), true),
    )
  }

  // ---- what users do with it ----

  readonly asUser = (then: () => void) => asUser(then, () => void this.load())

  like() {
    const { info } = this
    this.count('点赞')
    if (info) this.asUser(() => tapLike(likeOf(info)))
  }
  get canShare() {
    return this.info !== undefined && Global.hasPartners
  }
  share() {
    const { info, subject } = this
    if (!info || !subject) return
    this.count('点击分享')
    const { id, kind } = subject
    const count = (label: string) => this.count(label)
    void sharePost({ id, kind, url: info.share_url, card: cardOf(info), count }, () => void this.load())
  }

  // ---- comments ----

  /** What the comment field says, and whether the user may write. */
  get rule() {
    const { user_relation, close_comment } = this.info ? standingOf(this.info) : {}
    return getRelationCommentInfo(user_relation, close_comment, this.isMine)
  }
  get mayComment() {
    return this.rule.pass
  }

  async choosePermission() {
    const { info, entityType, entityId } = this
    if (!info) return
    this.count('开启或关闭评论')
    const now = standingOf(info).close_comment || 0
    const chosen = await showButtomPopPanel(
      permissions.map(({ code, text }) => ({ itemId: text, text, isChosen: is(now, code) })),
    )
    const permission = permissions.find(({ text }) => text === chosen)
    if (!permission) return
    this.count(permission.text)
    const reply = await this.setting.load(setCommentPermission(entityType, entityId, permission.code))
    if (reply?.ok) standingOf(info).close_comment = permission.code
  }

  toComments() {
    const { info, entityId, entityType, subject } = this
    this.count('点击进入评论列表')
    void open(import('./AllComments'), page =>
      page.getRelayCommentsData(entityId, entityType, info?.count_comment ?? 0, subject),
    )
  }
  toRelayers() {
    const { info, entityId, entityType } = this
    this.count('点击转发用户数字')
    void open(import('./Relayers'), page =>
      page.getRelayUsersData(entityId, entityType, info?.count_relay ?? 0),
    )
  }
}
