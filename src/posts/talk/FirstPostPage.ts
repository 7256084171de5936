/*
 * Runs the page of a talk: it loads the question and its answers, sorts them, lets the asker
 * choose a best answer, and takes new answers. Question and list are loaded side by side by the
 * inherited `load`, through `ask` and `fetch`. Joining opens an editor outside this class, and
 * `richEditorPublishSuccess` then brings the new answer into the list.
 */
import { relationTo } from '@/readers/relations'
import { yuanAndCents } from '@/rules/money'
import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import { gotoBountyHtml } from '@/shell/native/webview'
import { clickEvent } from '@/shell/statistics'
import { chooseBest, getAnswers, getNewest, getQuestion, type AnswerOrder } from '../api'
import { hasEditor, openRichEditor } from '../editor'
import { toggleFollow } from '../follow'
import { openAnswer } from '../links'
import type { Post } from '../post'
import FirstPostPageView from './FirstPostPage.vue'
import { PAGE_SIZE, TalkPage } from './TalkPage'

/** A talk: its first post, the bounty on it, and the answers. */
export class FirstPostPage extends TalkPage<Post> {
  readonly pageId = 'circle_sharetalkdetailmain'
  readonly event = 'taolunweibo'
  sortKeyType: AnswerOrder = 'like'
  private readonly acting = new Loader({ refusal: 'tip' })
  private readonly choosing = new Loader({ busy: 'mask' })

  override get loads() {
    return [...super.loads, this.acting, this.choosing]
  }
  get bounty() {
    return this.info?.words?.bounty
  }
  /** The asker chooses the best answer while the bounty runs. */
  get mayChoose() {
    // `winners` is 0 until somebody has got the bounty; a single winner counts as 1.
    return this.isMine && this.bounty?.state === 'running' && !this.bounty.winners
  }

  protected override ask() {
    return getQuestion(this.entityId)
  }
  protected fetch(page: number) {
    return getAnswers(this.entityId, this.sortKeyType, page, PAGE_SIZE)
  }

  sort(order: AnswerOrder) {
    if (order === this.sortKeyType) return
    this.count(order === 'like' ? '点击点赞排序' : '点击最新排序')
    // Must come before the reload, since `fetch` reads the order from here when it asks for a
    // page.
    this.sortKeyType = order
    void this.list.reload()
  }

  /** Coming back, the user finds what has been said meanwhile, the best first. */
  openAnswer(answer: Post, toComments = false) {
    openAnswer(answer.id, toComments, () => {
      this.show()
      // Set directly and not through `sort`, which would count a tap and reload only the answers;
      // `load` also renews the question.
      this.sortKeyType = 'like'
      void this.load()
    })
  }

  act(name: 'like' | 'comment' | 'share', answer: Post) {
    if (name === 'comment') this.openAnswer(answer, true)
    else this[name](answer)
  }

  async toBest(answer: Post) {
    const { bounty, entityId } = this
    if (!bounty) return
    if (!(await agrees(`悬赏金额 ${yuanAndCents(bounty.price)}元`, { title: '确定选为最佳答案' }))) return
    await settle(this.choosing, {
      key: `best/${entityId}`,
      send: () => chooseBest(entityId, answer.id),
      unknown: '没有收到结果，可能已经选定，请下拉刷新查看',
      done: '已选定最佳答案',
      risk: '选定另一个答案',
      keep() {
        answer.prize = Number(bounty.price)
        // This turns `mayChoose` false at once, so no second answer can be chosen before the next
        // load.
        bounty.state = 'paying'
      },
    })
  }
  readRules() {
    gotoBountyHtml()
  }

  // ---- answering ----

  toTaolun() {
    this.asUser(() => void this.join())
  }
  private async join() {
    const { info, bounty } = this
    if (!info) return
    // Only a bounty limits a user to one answer; in a talk without one he may answer again.
    if (bounty && info.hasAnswered) return tip('您已回答，谢谢参与！')
    if (!hasEditor()) return tip('请使用安卓客户端参与讨论')
    // Following is asked for last, and only where a bounty is meant for followers and the user
    // isn't the asker. If he declines, the editor stays shut.
    if (bounty && !bounty.isPublic && !this.isMine && !(await this.followAsker(info))) return
    openRichEditor('ShareTalkDetailController', info.id)
  }
  private async followAsker({ author: { id } }: Post) {
    // Any relation but 'none' will do, and then no question is put to the user.
    if (relationTo(id) !== 'none') return true
    if (!(await agrees('确认关注作者', { title: '作者已设置粉丝回答' }))) return false
    clickEvent(this.following, '点击关注')
    return toggleFollow(id, 'none')
  }
  /** The user's answer goes on top. */
  async richEditorPublishSuccess() {
    const { info, entityId } = this
    const reply = await this.acting.load(getNewest('talk', entityId), { busy: 'none' })
    // A failed or empty reply changes nothing, so the count of answers stays in step with the rows
    // put on top.
    if (!info || !reply?.ok || !reply.info.length) return
    this.list.items.unshift(...reply.info)
    info.answers++
    info.hasAnswered = true
    this.toList = true
  }
}

export default publishPage('ShareTalkDetailController', new FirstPostPage(), FirstPostPageView)
