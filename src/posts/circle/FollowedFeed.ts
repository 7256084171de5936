/*
 * Runs the timeline of followed users, with a header advertisement and recommended users beside
 * it. Each page that the list fetches also starts `loadExtras`, so these are renewed along with
 * the posts. The menu of a post deletes the user's own item or hides somebody else's.
 */
import { getAds, type Ad } from '@/shell/session/api'
import { publish } from '@/shell/pages/Controller'
import { openTab } from '@/shell/pages/Main'
import { getMsgNum } from '@/shell/session/unread'
import { deleteItem, getRecommendedUsers, hideItem, type RecommendedUser } from '../api'
import { FollowedList, isForAll } from './FollowedList'
import { openUser } from '../links'
import type { Post } from '../post'
import { PostActions } from '../PostActions'
import { agreesToDelete, takeOut } from '../removal'
import { Timeline } from './Timeline'

/** The followed timeline, and who else might be followed. */
export class FollowedFeed extends Timeline {
  readonly position = 'cicle'
  readonly list: FollowedList = new FollowedList(() => void this.loadExtras())
  readonly actions = new PostActions({
    event: 'caiyouquan',
    playsVideos: true,
    reload: () => this.list.refresh(),
    menu: (post, isOwn) => [
      isOwn
        ? { text: '删除动态', run: () => this.remove(post) }
        : { text: '不再显示', run: () => takeOut(this.list, post, hideItem(post.id)) },
    ],
  })

  headerAd: Ad | undefined
  users: readonly RecommendedUser[] | undefined
  /** Whose news the user has seen since. */
  readonly visited = new Set<RecommendedUser>()

  protected override shows(post: Post) {
    // The same test by which the list keeps its posts, so a newly published one can't slip in on
    // top against it.
    return isForAll(post)
  }

  private async loadExtras() {
    void getMsgNum()
    const [ad, users] = await Promise.all([getAds({ position: 'dynamic' }), getRecommendedUsers()])
    if (ad.ok) this.headerAd = ad.info[0]
    // The way to all others is there anyway.
    this.users = users.ok ? users.info : (this.users ?? [])
    if (!users.ok) return
    // The set holds the records themselves, and a new answer brings new ones.
    this.visited.clear()
  }

  visit(user: RecommendedUser) {
    this.visited.add(user)
    openUser(user.name, user.id)
  }
  findMore() {
    void openTab('app_livedirovu', import('@/tips/TipsTab'), tab => tab.showMasters())
  }

  private async remove(post: Post) {
    // The question must come first, because calling `deleteItem` already sends the request.
    if (await agreesToDelete(post)) await takeOut(this.list, post, deleteItem(post.id))
  }
}

export const liveFollow = publish('LiveFollowController', new FollowedFeed())
