import type { Numeric } from '@/ui/numeric'
import { markRaw } from 'vue'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { onSessionStart } from '@/shell/session/session'
import { SlotPage } from '@/shell/pages/SlotPage'
import { openAvatar, openFollows, openResults } from '@/posts/links'
import { ENLARGED, PLAYED, PostActions, TALK_OPENED } from '@/posts/PostActions'
import { getUserId, type FollowKind } from './api'
import UserPageView from './UserPage.vue'
import { Member } from './Member'

const EVENT = 'tarenzhanghu'
const UNKNOWN = 1
const LOST = '数据请求异常，请后退重试！'

/** What a user shows of himself: who he is, how he does, and all that he has published. */
export class UserPage extends SlotPage {
  readonly pageId = 'mine_homepage'
  override readonly visit = 'gerenzhuye'
  /** Each was opened from the one before it; the last is in front. */
  readonly members: Member[] = []
  /** Finds a user who is known by his name only. */
  readonly finding = new Loader({ refusal: 'none' })
  private sought = ''
  readonly actions = markRaw(
    new PostActions({
      event: EVENT,
      owner: () => this.member?.userName,
      isOf: name => name === this.member?.userName,
      uncounted: [PLAYED, ENLARGED, TALK_OPENED],
      tellsSmallPosts: true,
      reload: () => this.member?.feed.list.refresh(),
    }),
  )

  get member() {
    const { isLoading, hasFailed } = this.finding
    return isLoading || hasFailed ? undefined : this.members.at(-1)
  }

  override show() {
    super.show()
    this.count()
  }

  showHomePage({ username, userid }: { username: string; userid: Numeric }) {
    this.finding.reset()
    this.show()
    if (userid) return this.enter(username, String(userid))
    this.sought = username
    return this.find()
  }
  async find() {
    const { sought } = this
    const reply = await this.finding.load(getUserId(sought))
    if (reply?.ok) await this.enter(sought, reply.info)
    // Without an answer the page itself offers to ask again.
    else if (reply && reply.code !== undefined) this.leaveUnknown()
  }
  private async enter(userName: string, userId: string) {
    const member = new Member(userName, userId)
    this.members.push(member)
    member.feed.enter()
    const reply = await member.loadProfile({ refusal: 'alert', silence: LOST })
    if (reply?.code === UNKNOWN && member === this.member) this.leaveUnknown()
  }
  private leaveUnknown() {
    tip('用户不存在')
    if (this.isActive) this.goBack()
  }

  /** Back from another user, this one is as he was. */
  protected override remember() {
    const { length } = this.members
    if (!length) return undefined
    return () => {
      this.finding.reset()
      this.members.length = length
    }
  }
  /** Meanwhile he may have been followed, or have changed something of himself. */
  override comeBack() {
    super.comeBack()
    void this.member?.loadProfile()
  }

  async filter() {
    const choice = await this.member?.feed.filter()
    if (choice) this.count(choice.event)
  }

  gotoFollowList(kind: FollowKind) {
    this.count(kind === 'followers' ? '点击粉丝' : '点击我的关注')
    if (this.member) void openFollows(kind, this.member.userId)
  }
  gotoMonthlyResult() {
    const { userName: username, userId: userid } = this.member ?? {}
    if (username && userid) void openResults({ username, userid })
  }
  gotoChangeAvatar() {
    const { member } = this
    if (!member) return
    void openAvatar(member.userId, () => {
      this.show()
      void member.refresh()
    })
  }

  count(label = '') {
    clickEvent(EVENT, label)
  }
}

const page = new UserPage()
onSessionStart(() => page.member?.refresh())
export default publishPage('HomePageController', page, UserPageView)
