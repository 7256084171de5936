import { reactive } from 'vue'
import { Loader, quiet } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import { bare, type Params } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { getMarked, getMarkedCount, markMatch, type ProductMatch } from './api'
import type { Product } from './product'
import { hasRoom } from './rights'

/** The matches of a product that the user has marked with a star. */
export class Marked {
  count = 0
  readonly list = new PagedList<ProductMatch>({
    fetch: () => this.fetch(),
    size: Infinity,
    refusal: 'none',
  })
  private readonly counting = new Loader(quiet)
  /** The matches whose mark is being changed. */
  private readonly changing = new Set<ProductMatch['match_id']>()

  constructor(
    private readonly product: () => Product,
    /** Names the edition, where there are several. */
    private readonly edition: () => Params,
  ) {
    return reactive(this) as this
  }

  private fetch() {
    const { path, markedParams } = this.product()
    return session.isLogin
      ? getMarked(path, { ...markedParams, ...this.edition() })
      : Promise.resolve(bare<readonly ProductMatch[]>([]))
  }

  async loadCount() {
    if (!session.isLogin) return
    const reply = await this.counting.load(getMarkedCount(this.product().key, this.edition()))
    if (reply?.ok) this.count = Number(reply.info) || 0
  }

  /** Marks a match or takes the mark away; gives whether the servers have done it. */
  async toggle(match: ProductMatch): Promise<boolean> {
    const isMarked = !Number(match.is_preserve)
    if (this.changing.has(match.match_id)) return false
    if (isMarked && !hasRoom(this.count)) return false
    const { key } = this.product()
    this.changing.add(match.match_id)
    const reply = await markMatch(isMarked, key, match.match_id, this.edition())
    // Nobody waits for it any more after a reset.
    if (!this.changing.delete(match.match_id) || !reply.ok) return false
    this.count = Math.max(0, this.count + (isMarked ? 1 : -1))
    const { items } = this.list
    const at = items.findIndex(({ match_id }) => match_id === match.match_id)
    if (!isMarked && at >= 0) items.splice(at, 1)
    return true
  }

  reset() {
    this.count = 0
    this.list.reset()
    this.counting.reset()
    this.changing.clear()
  }
}
