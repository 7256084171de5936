import type { LiveLottery } from '@/lotteries/lotteries'
import { Controller } from '@/shell/pages/Controller'
import { Changes, moment } from '@/shell/requests/changes'
import { Loader, quiet } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { onSessionEnd, onSessionStart, session } from '@/shell/session/session'
import { getFollowedIds, setFollowed } from './api'
import { guestMarks, keepGuestMarks } from './guest'

const MOST = 50

/** The matches of one lottery that the user follows: kept by the servers, or for a guest on his device. */
export class Follows extends Controller {
  readonly ids = new Set<string>()
  /** Those whose star the user has turned himself. */
  private readonly turned = new Changes<string>()
  private readonly loader = new Loader(quiet)
  /** Somebody shows them. */
  private isWanted = false

  constructor(readonly lottery: LiveLottery) {
    super()
    this.set(guestMarks(lottery))
    if (session.isLogin) void this.enter()
    onSessionStart(() => void this.enter())
    onSessionEnd(() => {
      this.loader.reset()
      this.set(guestMarks(lottery))
    })
  }

  /** Reads them anew. */
  async restore() {
    this.isWanted = true
    if (!session.isLogin) return this.set(guestMarks(this.lottery))
    const asked = moment()
    const reply = await this.loader.load(getFollowedIds(this.lottery))
    if (reply?.ok) this.set(reply.info, asked)
  }

  /** Follows a match or ends that; false when it couldn't be done. */
  async follow(id: string, isFollowed: boolean): Promise<boolean> {
    if (!session.isLogin) return this.followAsGuest(id, isFollowed)
    const { userId } = session
    this.turned.note(id)
    this.mark(id, isFollowed)
    const reply = await setFollowed(this.lottery, id, isFollowed)
    // What was asked for while the servers were told may still not know.
    this.turned.note(id)
    if (reply.ok || userId !== session.userId) return reply.ok
    this.mark(id, !isFollowed)
    tip(isFollowed ? '关注失败，请稍后重试' : '取消关注失败，请稍后重试')
    return false
  }

  private followAsGuest(id: string, isFollowed: boolean) {
    // He may have the app open twice.
    this.set(guestMarks(this.lottery))
    if (isFollowed && this.ids.size >= MOST) {
      tip(`最多可关注${MOST}场`)
      return false
    }
    this.mark(id, isFollowed)
    keepGuestMarks(this.lottery, this.ids)
    return true
  }

  /** Hands the servers what the user marked while he was a guest. */
  private async enter() {
    const marks = guestMarks(this.lottery)
    if (marks.length > 0) {
      const { userId } = session
      const reply = await setFollowed(this.lottery, marks.join(','), true)
      const isSent = (id: string) => reply.ok && marks.includes(id)
      keepGuestMarks(
        this.lottery,
        guestMarks(this.lottery).filter(id => !isSent(id)),
      )
      if (userId !== session.userId) return
    }
    if (this.isWanted) await this.restore()
  }

  private mark(id: string, isFollowed: boolean) {
    if (isFollowed) this.ids.add(id)
    else this.ids.delete(id)
  }
  private set(ids: readonly string[], asked = moment()) {
    for (const id of new Set([...this.ids, ...ids]))
      if (this.turned.areKnown(id, asked)) this.mark(id, ids.includes(id))
  }
}

export const follows: Readonly<Record<LiveLottery, Follows>> = {
  SportteryWDL: new Follows('SportteryWDL'),
  SportteryHWL: new Follows('SportteryHWL'),
  ToTo: new Follows('ToTo'),
  WDL: new Follows('WDL'),
}
