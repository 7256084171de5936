import { reactive } from 'vue'
import { told } from '@/shell/requests/deeds'
import { Changes, moment } from '@/shell/requests/changes'
import { Loader, quiet } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import { after, bare, type Answer, type Reply } from '@/shell/requests/request'
import { tip } from '@/shell/dialogs/dialogs'
import { session } from '@/shell/session/session'
import type { ListedMatch } from './api'
import { NOT_BOUGHT, tellNotBought } from './rights'

/** How many matches a user may keep. */
const MOST = 60

/** Where the servers hold what a user keeps of a product and edition. */
export interface Shelf<Match> {
  getMatches(): Answer<readonly Match[]>
  getCount(): Answer<number>
  keep(id: string, isOn: boolean): Promise<Reply<unknown>>
}

/** The matches that the user has marked with a star. Another edition has others. */
export class Kept<Match extends ListedMatch = ListedMatch> {
  count = 0
  readonly list = new PagedList<Match>({
    fetch: () => {
      const asked = moment()
      return after(this.shelf.getMatches(), reply => {
        if (reply.ok)
          return {
            ...reply,
            info: reply.info.filter(({ id }) => this.turned.areKnown(id, asked) || this.has(id)),
          }
        // Who may keep none has none.
        const mayKeep = session.access_token && reply.code !== NOT_BOUGHT
        return mayKeep || reply.code === undefined ? reply : bare<readonly Match[]>([])
      })
    },
    size: Infinity,
    refusal: 'none',
  })
  private readonly stars = new Set<string>()
  /** Those that the user has turned himself. */
  private readonly turned = new Changes<string>()
  /** Those that the servers are told of now. */
  private readonly changing = new Set<string>()
  private readonly counting = new Loader(quiet)

  constructor(private readonly shelf: Shelf<Match>) {
    return reactive(this) as this
  }

  has(id: string) {
    return this.stars.has(id)
  }
  /** What a list says of its matches that was `asked` for at that moment. */
  learn(matches: readonly ListedMatch[], asked: number) {
    for (const { id, isKept } of matches) if (this.turned.areKnown(id, asked)) this.turn(id, isKept)
  }
  private turn(id: string, isOn: boolean) {
    if (isOn) this.stars.add(id)
    else this.stars.delete(id)
  }

  async loadCount() {
    const reply = await this.counting.load(this.shelf.getCount())
    if (reply?.ok) this.count = reply.info
  }
  async load(isPulled = false) {
    await this.list.reload(isPulled)
    if (this.list.state !== 'end') return
    for (const { id } of this.list.items) this.turn(id, true)
    this.count = this.list.items.length
  }

  /** The star turns at once, and back if the servers don't want it. */
  async toggle(id: string) {
    const isOn = !this.has(id)
    if (this.changing.has(id)) return
    if (isOn && this.count >= MOST) return tip(`收藏比赛已超出最高${MOST}场限制`)
    this.changing.add(id)
    this.turned.note(id)
    this.turn(id, isOn)
    const reply = await this.shelf.keep(id, isOn)
    this.changing.delete(id)
    // What was asked for while the servers were told may still not know.
    this.turned.note(id)
    if (reply.ok) {
      this.count = Math.max(0, this.count + (isOn ? 1 : -1))
      const { items } = this.list
      const at = items.findIndex(match => match.id === id)
      if (!isOn && at >= 0) items.splice(at, 1)
      return
    }
    this.turn(id, !isOn)
    if (reply.code === NOT_BOUGHT) tellNotBought()
    else void told(reply)
  }
}
