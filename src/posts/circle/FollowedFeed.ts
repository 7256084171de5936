import { getAds, type Ad } from '@/shell/session/api'
import { publish } from '@/shell/pages/Controller'
import { openTab } from '@/shell/pages/Main'
import { getMsgNum } from '@/shell/session/unread'
import { agrees } from '@/shell/dialogs/dialogs'
import { is } from '@/shell/requests/values'
import { deleteItem, getRecommendedUsers, hideItem, type RecommendedUser } from '../api'
import { isFirstPost, type FeedItem } from '../entity'
import { FollowedList, isForAll } from './FollowedList'
import { openUser } from '../links'
import { PostActions } from '../PostActions'
import { takeOut } from '../removal'
import { Timeline } from './Timeline'

/** The followed timeline, and who else might be followed. */
export class FollowedFeed extends Timeline {
  readonly position = 'cicle'
  readonly list: FollowedList = new FollowedList(() => void this.loadExtras())
  readonly actions = new PostActions({
    event: 'caiyouquan',
    reload: () => this.list.reload(),
    menu: (item, isOwn) => [
      isOwn
        ? { text: '删除动态', run: () => this.remove(item) }
        : { text: '不再显示', run: () => takeOut(this.list, item, hideItem(item.feed_id)) },
    ],
  })

  headerAd: Ad | undefined
  users: readonly RecommendedUser[] | undefined
  /** Whose news the user has seen since. */
  readonly visited = new Set<RecommendedUser>()

  protected override shows(item: FeedItem) {
    return isForAll(item)
  }

  private async loadExtras() {
    void getMsgNum()
    const [ad, users] = await Promise.all([getAds({ position: 'dynamic' }), getRecommendedUsers()])
    if (ad.ok) this.headerAd = [ad.info].flat()[0]
    if (!users.ok) return
    this.users = users.info
    this.visited.clear()
  }

  visit(user: RecommendedUser) {
    this.visited.add(user)
    openUser(user.user_name, user.user_id)
  }
  findMore() {
    void openTab('app_livedirovu', import('@/tips/TipsTab'), tab => tab.showMasters())
  }

  /** Whoever deletes a question that money stands on is told what becomes of it. */
  private async remove(item: FeedItem) {
    if (isFirstPost(item) && is(item.bounty?.status, 1)) {
      const text = Number(item.count_talk) ? '悬赏结束后自动派发' : '悬赏解冻后退回余额'
      if (!(await agrees(text, { title: '确认删除此动态？' }))) return
    }
    await takeOut(this.list, item, deleteItem(item.feed_id))
  }
}

export const liveFollow = publish('LiveFollowController', new FollowedFeed())
