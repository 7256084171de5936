import { inject, markRaw, type InjectionKey } from 'vue'
import { clickEvent } from '@/shell/statistics'
import { requireLogin, session } from '@/shell/session/session'
import { showButtomPopPanel } from '@/shell/native/sheets'
import type { Subject } from './kinds'
import { likePost } from './like'
import {
  compose,
  openAnswer,
  openGroup,
  openPost,
  openTalk,
  openUser,
  playVideo,
  report,
  viewPictures,
} from './links'
import { sized, type Post } from './post'
import { sharePost } from './share'
import type { Shared } from './shared'
import type { Words } from './words'

export interface MenuEntry {
  text: string
  run: () => unknown
}
/** The list that draws the cards. */
interface PostHost {
  /** What its taps are counted under, if they are, and those that aren't. */
  event?: string
  uncounted?: readonly string[]
  /** Counts the first posts of talks and their answers by themselves, too. */
  tellsTalksApart?: boolean
  /** Counts opened pictures and short texts, too. */
  tellsSmallPosts?: boolean
  /** A tap anywhere on a video plays it; its page is for the comments alone. */
  playsVideos?: boolean
  /** The name of the user whose list it is: what names nobody is his. */
  owner?: () => string | undefined
  /** Whether the list is that of the user `name`, where he leads nowhere. */
  isOf?: (name: string) => boolean
  /** The group whose list it is. */
  groupId?: string
  /** Brings the list up to date after a comment or a relay. */
  reload?: () => unknown
  /** What an item's menu offers besides the complaint, which nobody makes about himself. */
  menu?: (post: Post, isOwn: boolean) => readonly MenuEntry[]
}

/** The parts of a card act through what the card was given, so that taps are counted where it stands. */
export const postActions: InjectionKey<PostActions> = Symbol('post actions')
export const usePostActions = () => inject(postActions, () => new PostActions(), true)

export const PLAYED = '点击视频直接播放视频'
export const ENLARGED = '点击图片直接查看大图'
export const VIDEO_OPENED = '点击视频进入视频详情页面'
export const TALK_OPENED = '点击微博进入微博详情页面'
const OPENED: Readonly<Partial<Record<Subject['kind'], string>>> = {
  group: '点击小组进入小组详情页面',
  news: '点击新闻进入新闻详情页面',
  wager: '点击选单进入选单详情页面',
  match_note: '点击笔记进入态度详情页面',
  weibo: TALK_OPENED,
  link: VIDEO_OPENED,
}
const SMALL_OPENED: typeof OPENED = {
  image: '点击图文进入图文详情页面',
  recent: '点击说说进入说说详情页面',
}
const PART_OPENED = { question: '点击微博进入首发微博详情页面', answer: '点击微博进入讨论微博详情页面' }

const isOwn = (post: Post) => session.isLogin && post.sharer.id === session.userId

/** All that a tap on a card does, wherever the card stands. */
export class PostActions {
  constructor(private readonly host: PostHost = {}) {
    markRaw(this)
  }

  openUser(name: string, id = '') {
    this.count('点击用户头像')
    if (!this.host.isOf?.(name)) openUser(name, id)
  }
  openGroup(id: string) {
    this.count('点击动态来源小组')
    openGroup(id)
  }
  openPictures(pictures: readonly string[], at: number) {
    this.count(ENLARGED)
    const large = pictures.map(picture => sized(picture, 'hd'))
    void viewPictures(large, at)
  }
  playVideo(address: string) {
    this.count(PLAYED)
    playVideo(address)
  }

  /** The post's own page. */
  open(post: Post, toComments = false) {
    const { subject, words, shared } = post
    if (words || !shared) this.openPage(subject, words?.part, toComments)
    else this.openShared(shared, toComments)
  }
  openShared(shared: Shared, toComments = false) {
    const { content } = shared
    if (content?.kind === 'link' && this.host.playsVideos && !toComments) this.playVideo(content.address)
    else
      this.openPage(shared, content?.kind === 'weibo' ? content.part : undefined, toComments, shared.isPaid)
  }

  like(post: Post) {
    this.count('点赞')
    likePost(post)
  }
  /** Where there are comments already, they are shown first. */
  comment(post: Post) {
    this.count('点击评论')
    if (post.comments) this.open(post, true)
    else this.write('comment', post)
  }
  /** What has been said to a question. */
  answer(post: Post) {
    void openTalk(post.id, true)
  }
  share(post: Post) {
    void sharePost(post, () => post.relays++)
  }
  relay(post: Post) {
    this.count('点击转发')
    this.write('relay', post)
  }

  hasMenu(post: Post) {
    return !isOwn(post) || Boolean(this.host.menu?.(post, true).length)
  }
  showMenu(post: Post) {
    this.count('点击动态右侧倒三角')
    requireLogin(() => void this.choose(post))
  }

  private async choose(post: Post) {
    const { subject, author } = post
    const complain = () => {
      const entity_user = author.name || (this.host.owner?.() ?? '')
      report({ entity_type: subject.kind, entity_id: subject.id, entity_user })
    }
    const entries = [
      ...(this.host.menu?.(post, isOwn(post)) ?? []),
      ...(isOwn(post) ? [] : [{ text: '投诉', run: complain }]),
    ]
    const chosen = await showButtomPopPanel(entries.map(({ text }) => ({ itemId: text, text })))
    if (!chosen) return
    this.count(`点击${chosen}`)
    entries.find(({ text }) => text === chosen)?.run()
  }

  private write(mode: 'comment' | 'relay', post: Post) {
    compose({
      mode,
      subject: post.subject,
      groupId: this.host.groupId,
      sent: () => post[mode === 'comment' ? 'comments' : 'relays']++,
      listed: () => this.host.reload?.(),
    })
  }

  private openPage(subject: Subject, part: Words['part'], toComments: boolean, isPaid = false) {
    const { id, kind } = subject
    const label = kind && (OPENED[kind] ?? (this.host.tellsSmallPosts && SMALL_OPENED[kind]))
    if (label) this.count(isPaid ? `${label}(收费)` : label)
    if (part && this.host.tellsTalksApart) this.count(PART_OPENED[part])
    if (kind === 'group') openGroup(id)
    else if (part === 'question') void openTalk(id)
    else if (part === 'answer') void openAnswer(id, toComments)
    else openPost(id, kind, toComments)
  }

  count(label: string) {
    const { event, uncounted } = this.host
    if (event && !uncounted?.includes(label)) clickEvent(event, label)
  }
}
