/*
 * Pages through a feed and fetches advertisements to lay between its items. A reload or a further
 * page first runs through the inherited list; the ads for the newly come items are then asked for
 * without being awaited, so the posts don't wait for them. The ads stay in a map keyed by the item
 * object, beside the list and not in it.
 */
import { shallowReactive } from 'vue'
import { getAds, type Ad } from '@/shell/api'
import { Global } from '@/shell/Global'
import { seePosts } from '@/shell/messages'
import { PagedList } from '@/shell/PagedList'
import { getFeed } from './api'
import { getEntityType, type FeedItem } from './entity'
import { PAGE_SIZE } from './Timeline'

/** An advertisement stands under every fourth item. */
const AD_GAP = 4

/** Shared tickets belong to the store network. */
export const isForAll = ({ entity }: FeedItem) => Global.hasStores || getEntityType(entity?.type) !== 'wager'

/** What the people whom the user follows have posted, with advertisements between. */
export class FollowedList extends PagedList<FeedItem> {
  /** By the item that they stand under. */
  private readonly ads = shallowReactive(new Map<FeedItem, Ad>())
  /**
   * How many ads have been asked for since they were last forgotten; the next request starts
   * there.
   */
  private adCount = 0

  constructor(private readonly onReload: () => void) {
    super({ fetch: page => getFeed(page, PAGE_SIZE), size: PAGE_SIZE, keep: isForAll, refusal: 'none' })
  }

  override async reload(isPulled?: boolean) {
    this.onReload()
    await super.reload(isPulled)
    if (this.state !== 'more' && this.state !== 'end') return
    seePosts()
    this.forgetAds()
    void this.placeAds(0)
  }
  override async more() {
    // Marks where the new items begin, so that no second ad is asked for under the earlier ones.
    const { length } = this.items
    await super.more()
    void this.placeAds(length)
  }
  override reset() {
    super.reset()
    this.forgetAds()
  }

  adsUnder(item: FeedItem): Ad[] {
    const ad = this.ads.get(item)
    return ad ? [ad] : []
  }

  private forgetAds() {
    this.ads.clear()
    this.adCount = 0
  }
  private async placeAds(from: number) {
    // Places are counted from the top of the whole list, not of the page: items 0 to 9 give 3 and
    // 7, items 10 to 19 give 11, 15 and 19.
    const places = this.items.filter((_, at) => at >= from && (at + 1) % AD_GAP === 0)
    if (!places.length) return
    const start = this.adCount
    // Raised before the wait, so that a page loaded meanwhile asks for the ads after these: with 2
    // places on the first page, the next one starts at 2.
    this.adCount += places.length
    const reply = await getAds({ position: 'livefollow', count: places.length, start })
    if (!reply.ok) return
    for (const [at, ad] of [reply.info].flat().entries()) {
      const place = places[at]
      if (place && ad.url) this.ads.set(place, ad)
    }
  }
}
