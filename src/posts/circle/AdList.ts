import { shallowReactive } from 'vue'
import { getAds, type Ad } from '@/shell/session/api'
import { PagedList, type PagedListOptions } from '@/shell/requests/PagedList'
import type { Post } from '../post'

/** An advertisement stands under every fourth item. */
const AD_GAP = 4

/** A community list with advertisements between its items. */
export class AdList extends PagedList<Post> {
  /** By the item that they stand under. */
  private readonly ads = shallowReactive(new Map<Post, Ad>())
  private adCount = 0

  constructor(
    private readonly position: string,
    options: PagedListOptions<Post, readonly Post[]>,
  ) {
    super(options)
  }

  override async reload(isPulled?: boolean) {
    await super.reload(isPulled)
    if (this.state !== 'more' && this.state !== 'end') return
    this.forgetAds()
    void this.placeAds(0)
  }
  override async more() {
    const { length } = this.items
    await super.more()
    void this.placeAds(length)
  }
  override reset() {
    super.reset()
    this.forgetAds()
  }

  adsUnder(item: Post): Ad[] {
    const ad = this.ads.get(item)
    return ad ? [ad] : []
  }

  private forgetAds() {
    this.ads.clear()
    this.adCount = 0
  }
  private async placeAds(from: number) {
    const places = this.items.filter((_, at) => at >= from && (at + 1) % AD_GAP === 0)
    if (!places.length) return
    const start = this.adCount
    this.adCount += places.length
    const reply = await getAds({ position: this.position, count: places.length, start })
    if (!reply.ok) return
    for (const [at, ad] of [reply.info].flat().entries()) {
      const place = places[at]
      if (place && ad.url) this.ads.set(place, ad)
    }
  }
}
