import { inject, markRaw, type InjectionKey } from 'vue'
import { clickEvent } from '@/shell/statistics'
import { requireLogin, session } from '@/shell/session/session'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { is, type Numeric } from '@/shell/requests/values'
import {
  getEntityType,
  hasPost,
  isFirstPost,
  isTalk,
  subjectOf,
  type Entity,
  type FeedItem,
  type Kind,
  type Post,
} from './entity'
import { likeOf, tapLike } from './like'
import {
  compose,
  openAnswer,
  openGroup,
  openPictures,
  openPost,
  openTalk,
  openUser,
  playVideo,
  report,
} from './links'

export interface MenuEntry {
  text: string
  run: () => unknown
}
/** The list that draws the cards. */
export interface PostHost {
  /** What its taps are counted under, if they are. */
  event?: string
  /** The group whose list it is. */
  groupId?: Numeric
  /** Loads the list anew after a comment or a relay. */
  reload?: () => unknown
  /** What an item's menu offers besides the complaint, which the user's own items only have for want of others. */
  menu?: (item: FeedItem, isOwn: boolean) => readonly MenuEntry[]
}

/** The parts of a card act through what the card was given, so that taps are counted where it stands. */
export const postActions: InjectionKey<PostActions> = Symbol('post actions')
export const usePostActions = () => inject(postActions, () => new PostActions(), true)

const OPENED: Readonly<Partial<Record<Kind, string>>> = {
  group: '点击小组进入小组详情页面',
  news: '点击新闻进入新闻详情页面',
  wager: '点击选单进入选单详情页面',
  match_note: '点击笔记进入态度详情页面',
  weibo: '点击微博进入微博详情页面',
  link: '点击视频直接播放视频',
  image: '点击图文进入图文详情页面',
  recent: '点击说说进入说说详情页面',
}

/** All that a tap on a card does, wherever the card stands. */
export class PostActions {
  constructor(private readonly host: PostHost = {}) {
    markRaw(this)
  }

  openUser(name: string, id: Numeric = '') {
    this.count('点击用户头像')
    openUser(name, id)
  }
  openGroup(id: Numeric) {
    this.count('点击动态来源小组')
    openGroup(id)
  }
  openPictures(pictures: readonly string[], at: number) {
    this.count('点击图片直接查看大图')
    openPictures(pictures, at)
  }
  playVideo(address: string) {
    this.count('点击视频直接播放视频')
    playVideo(address)
  }

  /** The item's own post. */
  openItem(item: FeedItem, toComments = false) {
    if (hasPost(item) || !item.entity) this.openPage(item.feed_id, 'weibo', item, toComments)
    else this.openEntity(item.entity, toComments)
  }
  openEntity(entity: Entity, toComments = false) {
    const kind = getEntityType(entity.type)
    if (kind === 'link') this.playVideo((entity.data as { url?: string } | undefined)?.url ?? '')
    else this.openPage(entity.id, kind, entity, toComments)
  }

  like(item: FeedItem, counter?: 'count_weibo_talk_like') {
    this.count('点赞')
    tapLike(likeOf(item, counter))
  }
  /** Where there are comments already, they are shown first. */
  comment(item: FeedItem) {
    this.count('点击评论')
    if (Number(item.count_comment)) this.openItem(item, true)
    else this.write('comment', item)
  }
  relay(item: FeedItem) {
    this.count('点击转发')
    this.write('relay', item)
  }

  showMenu(item: FeedItem) {
    this.count('点击动态右侧倒三角')
    requireLogin(() => void this.choose(item))
  }

  private async choose(item: FeedItem) {
    const isOwn = is(item.user_id, session.userId)
    const { id, kind, userName } = subjectOf(item)
    const complain = () => report({ entity_type: kind, entity_id: id, entity_user: userName })
    const own = this.host.menu?.(item, isOwn) ?? []
    const entries = isOwn && own.length ? own : [...own, { text: '投诉', run: complain }]
    const chosen = await showButtomPopPanel(entries.map(({ text }) => ({ itemId: text, text })))
    if (!chosen) return
    this.count(`点击${chosen}`)
    entries.find(({ text }) => text === chosen)?.run()
  }

  private write(mode: 'comment' | 'relay', item: FeedItem) {
    const { id, kind } = subjectOf(item)
    compose({ mode, id, kind, groupId: this.host.groupId, listed: () => this.host.reload?.() })
  }

  private openPage(id: Numeric, kind: Kind | '', post: Post & { is_fee?: string }, toComments: boolean) {
    const label = kind && OPENED[kind]
    if (label) this.count(kind !== 'weibo' && post.is_fee === 'Y' ? `${label}(收费)` : label)
    if (kind === 'group') openGroup(id)
    else if (kind === 'weibo' && isFirstPost(post)) void openTalk(id)
    else if (kind === 'weibo' && isTalk(post)) void openAnswer(id, toComments)
    else openPost(id, kind, toComments)
  }

  count(label: string) {
    if (this.host.event) clickEvent(this.host.event, label)
  }
}
