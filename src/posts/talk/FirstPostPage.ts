import { reactive } from 'vue'
import { Loader } from '@/shell/requests/Loader'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import { requireLogin } from '@/shell/session/session'
import { is } from '@/shell/requests/values'
import { gotoBountyHtml } from '@/shell/native/webview'
import { chooseBest, getAnswers, getNewest, type AnswerOrder } from '../api'
import { hasEditor, openRichEditor } from '../editor'
import type { FeedItem } from '../entity'
import { follows, setFollowed } from '../follow'
import { openAnswer } from '../links'
import FirstPostPageView from './FirstPostPage.vue'
import { PAGE_SIZE, TalkPage } from './TalkPage'

/** A talk: its first post, the bounty on it, and the answers. */
export class FirstPostPage extends TalkPage<FeedItem> {
  readonly pageId = 'circle_sharetalkdetailmain'
  readonly event = 'taolunweibo'
  sortKeyType: AnswerOrder = 'like'
  private readonly acting = new Loader({ refusal: 'tip' })

  /** The asker chooses the best answer while the bounty runs. */
  get mayChoose() {
    const { bounty } = this.info ?? {}
    return this.isMine && is(bounty?.status, 1) && !Number(bounty?.prize_status)
  }

  protected fetch(page: number) {
    return getAnswers(this.entityId, this.sortKeyType, page, PAGE_SIZE)
  }

  sort(order: AnswerOrder) {
    if (order === this.sortKeyType) return
    this.count(order === 'like' ? '点击点赞排序' : '点击最新排序')
    this.sortKeyType = order
    void this.list.reload()
  }

  /** Coming back, the user finds what has been said meanwhile, the best first. */
  openAnswer(answer: FeedItem, toComments = false) {
    openAnswer(answer.feed_id, toComments, () => {
      this.show()
      this.sortKeyType = 'like'
      void this.list.reload()
    })
  }

  async toBest(record: FeedItem) {
    const { info } = this
    const price = info?.bounty?.price
    if (!info?.bounty || this.acting.isLoading) return
    if (!(await agrees(`悬赏金额 ${price}元`, { title: '确定选为最佳答案' }))) return
    const reply = await this.acting.load(chooseBest(info.feed_id, record.feed_id))
    if (!reply?.ok) return
    reactive(record).bounty_price = price
    info.bounty.status = 2
  }
  readRules() {
    gotoBountyHtml()
  }

  // ---- answering ----

  toTaolun() {
    requireLogin(() => void this.join())
  }
  private async join() {
    const { info } = this
    if (!info) return
    if (info.bounty && info.is_bounty_user === 'Y') return tip('您已回答，谢谢参与！')
    if (is(info.bounty?.target, 2) && !this.isMine && !(await this.followAsker(info))) return
    if (hasEditor()) openRichEditor('ShareTalkDetailController', info.feed_id)
    else tip('请使用安卓客户端参与讨论')
  }
  private async followAsker(info: FeedItem) {
    if (follows(info.user_relation ?? 0)) return true
    if (!(await agrees('确认关注作者', { title: '作者已设置粉丝回答' }))) return false
    const reply = await this.acting.load(setFollowed(String(info.user_id), true))
    if (reply?.ok) info.user_relation = reply.info.relationType
    return reply?.ok && follows(reply.info.relationType)
  }
  /** The user's answer goes on top. */
  async richEditorPublishSuccess() {
    const { info, entityId } = this
    const reply = await this.acting.load(getNewest('talk', entityId), { busy: 'none' })
    if (!info || !reply?.ok || !reply.info.length) return
    this.list.items.unshift(...reply.info)
    info.count_talk = (Number(info.count_talk) || 0) + 1
    info.is_bounty_user = 'Y'
    this.toList = true
  }
}

export default publishPage('ShareTalkDetailController', new FirstPostPage(), FirstPostPageView)
