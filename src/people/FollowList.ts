/*
 * One page instance serves both lists for whichever user was opened last. Its kind and userId
 * decide what the paged list asks for and which texts show, so getFollowData sets both before it
 * reloads. Coming back or starting a session loads the list anew.
 */
import { PagedList } from '@/shell/requests/PagedList'
import { publishPage } from '@/shell/pages/Page'
import { onSessionStart, session } from '@/shell/session/session'
import { SlotPage } from '@/shell/pages/SlotPage'
import type { Numeric } from '@/ui/numeric'
import type { Person } from '@/readers/author'
import { getFollows, type FollowKind, type Follows } from './api'
import FollowListView from './FollowList.vue'

const SIZE = 20
const texts: Readonly<Record<FollowKind, { own: string; other: string; empty: string }>> = {
  followers: { own: '关注我的', other: '关注他的', empty: '暂无粉丝' },
  followed: { own: '我关注的', other: '他关注的', empty: '暂无关注' },
}

/** Who follows a user, or whom he follows. */
export class FollowList extends SlotPage {
  readonly pageId = 'mine_followlist'
  override readonly visit = 'shaidedan'
  kind: FollowKind = 'followers'
  userId = ''
  readonly list = new PagedList<Person, Follows>({
    refusal: 'none',
    fetch: page => getFollows(this.kind, this.userId, page, SIZE),
    rows: ({ people }) => people,
    // The reply counts people, not pages: 41 of them at 20 a page make 3 pages.
    place: ({ page, count }) => ({ page, pages: Math.ceil(count / SIZE) }),
  })

  get title() {
    return texts[this.kind][this.userId === session.userId ? 'own' : 'other']
  }
  get emptyText() {
    return texts[this.kind].empty
  }

  getFollowData(kind: FollowKind, userId: Numeric) {
    this.resetDefault()
    this.kind = kind
    this.userId = String(userId)
    this.show()
    void this.list.reload()
  }

  protected override remember() {
    // Taken out now, because opening another user's list overwrites both fields on this same
    // instance.
    const { kind, userId } = this
    return userId ? () => this.getFollowData(kind, userId) : undefined
  }
}

const page = new FollowList()
// The request also carries the session's own user id, so its answer may differ for a new session;
// with no list opened yet, nothing is asked.
onSessionStart(() => page.userId && page.list.reload(true))
export default publishPage('FollowListController', page, FollowListView)
