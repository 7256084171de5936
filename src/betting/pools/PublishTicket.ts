/*
 * Turns a finished ticket into a post with reasons, an audience and an optional fee. `setData` has
 * to come first, since nothing is sent without a ticket. `postThreadData` then checks the text
 * against the fee, sends everything through `settle` and, once that succeeds, goes home and opens
 * the new post.
 */
import type { Numeric } from '@/ui/numeric'
import { markRaw } from 'vue'
import type { Picked } from '../page/play'
import type { BetTicket } from '../ticket/ticket'
import { Audience } from '@/posts/compose/Audience'
import { Composer } from '@/posts/compose/Composer'
import { screenOf } from '@/posts/detail/screenOf'
import { gotoHome } from '@/shell/pages/Main'
import { alert } from '@/shell/dialogs/dialogs'
import { conclude, open, openDone } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { fillIn } from '@/shell/pages/unsent'
import { settle } from '@/shell/requests/deeds'
import type { Reply } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { publishTicket } from './api'
import type { PoolsPlay } from './play'
import PublishTicketView from './PublishTicket.vue'

/** Whoever asks for money has to give reasons. */
const SHORTEST = 100
const DONE = '推单已发布'
const UNKNOWN = '没有收到回复，推单可能已发布，请先到您的主页查看'
/** How long the servers need until a new post can be read. */
const DELAY = 1500

/**
 * A good reply is held back for `DELAY`, because the caller opens the post as soon as it has the
 * reply. A failed one passes at once.
 */
async function readable<T>(request: Promise<Reply<T>>) {
  const reply = await request
  if (reply.ok) await new Promise(done => setTimeout(done, DELAY))
  return reply
}

/** Publishes a ticket together with the reasons for it. */
export class PublishTicket extends Composer {
  readonly pageId = 'bet_zc_pushorderspage'
  readonly title = '发起推单'
  readonly hint = '请输入推单理由，前60字公开显示~'
  override readonly longest = 800
  readonly audience = new Audience()

  play: PoolsPlay | undefined
  ticket: BetTicket | undefined
  picked: readonly Picked[] = []
  /** What readers pay, in yuan. */
  fee = ''

  setData(play: PoolsPlay, ticket: BetTicket, picked: readonly Picked[]) {
    this.resetDefault()
    this.play = markRaw(play)
    this.ticket = markRaw(ticket)
    this.picked = markRaw(picked)
    fillIn(this)
    this.show()
    void this.audience.load()
  }

  /**
   * `bringBack` holds the text, fee and target as they were when this was read, so later changes
   * to the page don't alter what it restores.
   */
  override get written() {
    const { ticket, text, fee, audience } = this
    const { target } = audience
    const bringBack = () => {
      Object.assign(this, { text, fee })
      audience.target = target
    }
    return { purpose: JSON.stringify(ticket), bringBack }
  }

  get mayCharge() {
    return session.userInfo?.mayCharge
  }
  setFee() {
    // Called without a fee it stores '', which makes the post free and lifts the minimum length.
    const keep = (fee: Numeric = '') => void (this.fee = String(fee))
    void open(import('@/wallet/ReadingFee'), page => page.getData(this.fee, 'wager', false, keep))
  }

  /** Only who asks for money must give reasons. */
  override get isReady() {
    // With a fee, 99 characters are too few and 100 are enough; without one even an empty text
    // will do.
    return !this.fee || this.text.length >= SHORTEST
  }

  async postThreadData() {
    const { text, ticket, fee, audience } = this
    if (!ticket || this.isTooLong) return
    if (fee && !text) return alert('请输入内容', '提示')
    if (fee && text.length < SHORTEST) return alert(`推单理由至少输入${SHORTEST}字`, '提示')
    // The key is made from the ticket alone, so editing the text or the fee between two tries
    // doesn't change it.
    const reply = await settle(this.sending, {
      key: `publish ${JSON.stringify(ticket)}`,
      title: '提示',
      send: () => readable(publishTicket(ticket, { content: text, share: audience.target, fee })),
      unknown: UNKNOWN,
      done: DONE,
      risk: '重复发布',
    })
    // Without a good reply the page stays open, with its text and fee untouched.
    if (!reply?.ok) return
    // The ticket is left behind, so that it isn't published twice.
    conclude(this)
    void gotoHome()
    void openDone(DONE, screenOf('wager', reply.info), page => page.initPage(reply.info, false, 'wager'))
  }
}

export default publishPage('PushOrdersPageController', new PublishTicket(), PublishTicketView)
