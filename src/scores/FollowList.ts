import { markRaw } from 'vue'
import { config } from '@/shell/config'
import { Changes, moment } from '@/shell/requests/changes'
import { busy, type LoadOptions } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import { getFollowedMatches } from './api'
import { guestMarks } from './guest'
import type { ScoreMatch } from './match'
import { MatchList } from './MatchList'

/** Counts a tap on the followed matches. */
export const countFollowed = (label = '') => clickEvent('guanzhubisai', label)

/** The matches of a lottery that the user follows. */
export class FollowList extends MatchList {
  private readonly dropped = new Changes<string>()

  async load(isPulled = false) {
    const isFirst = !this.matches
    if ((await this.refresh(busy(isPulled))) && isFirst) this.begin()
  }

  protected async refresh(options: LoadOptions) {
    const { type } = this.lottery
    const asked = moment()
    const reply = await this.loader.load(getFollowedMatches(type, guestMarks(type).join(',')), options)
    if (!reply?.ok) return false
    const { time, matches } = reply.info
    this.take({ time, matches: matches.filter(({ id }) => this.dropped.areKnown(id, asked)) })
    return true
  }

  /** Whatever belongs to the user, or to the page that is left. */
  reset() {
    this.loader.reset()
    this.matches = undefined
  }

  isFollowed() {
    return true
  }
  /** The match stays in sight until it is certain that it is no longer followed. */
  async star(match: ScoreMatch) {
    if (!(await this.follows.follow(match.id, false))) return
    this.dropped.note(match.id)
    this.matches = markRaw((this.matches ?? []).filter(({ id }) => id !== match.id))
    countFollowed(`点击取消关注${this.lottery.name}比赛`)
  }

  override openMatch(match: ScoreMatch) {
    countFollowed(`点击${this.lottery.name}比赛比分和球队名`)
    super.openMatch(match)
  }
  protected animation(id: string) {
    return `${config.WebSite}live.php?MatchID=${id}`
  }
}
