import { shallowReactive } from 'vue'
import { getAds, type Ad } from '@/shell/session/api'
import type { LoadOptions } from '@/shell/requests/Loader'
import { PagedList, type PagedListOptions } from '@/shell/requests/PagedList'
import type { Post } from '../post'

/** An advertisement stands under every fourth entry. */
const AD_GAP = 4
const PAGE_SIZE = 10

/** Which of the `count` entries of a page have an advertisement under them, wherever the pages before end. */
export const adPlaces = (page: number, count: number): readonly number[] =>
  Array.from({ length: count }, (_, at) => at).filter(at => ((page - 1) * PAGE_SIZE + at + 1) % AD_GAP === 0)

/** A community list with advertisements between its items. */
export class AdList extends PagedList<Post> {
  /** By the post that they stand under. */
  private readonly ads = shallowReactive(new Map<Post, Ad>())
  private adCount = 0
  private pageNumber = 1

  constructor(
    private readonly position: string,
    options: PagedListOptions<Post, readonly Post[]>,
    /** The line at the list's foot counts as an entry, too, though nothing is shown under it. */
    private readonly countsFoot = false,
  ) {
    super(options)
  }

  override async reload(isPulled?: boolean) {
    await super.reload(isPulled)
    if (this.hasCome) this.placeAnew()
  }
  override async refresh(options?: LoadOptions) {
    const { loadedAt } = this
    await super.refresh(options)
    // Each post is another record then, under which nothing stands.
    if (this.loadedAt !== loadedAt) this.placeAnew()
  }
  override async more() {
    const { state } = this
    if (state === 'end' || state === 'loading') return
    const { length } = this.items
    await super.more()
    if (!this.hasCome) return
    this.pageNumber++
    void this.placeAds(length)
  }
  override reset() {
    super.reset()
    this.forgetAds()
  }

  adsUnder(post: Post): Ad[] {
    const ad = this.ads.get(post)
    return ad ? [ad] : []
  }

  private get hasCome() {
    return this.state === 'more' || this.state === 'end'
  }
  private placeAnew() {
    this.forgetAds()
    void this.placeAds(0)
  }
  private forgetAds() {
    this.ads.clear()
    this.adCount = 0
    this.pageNumber = 1
  }
  private async placeAds(from: number) {
    const posts = this.items.slice(from)
    const hasFoot = this.countsFoot && (this.state === 'more' || this.pageNumber > 1)
    const places = adPlaces(this.pageNumber, posts.length + Number(hasFoot))
    const start = this.adCount
    this.adCount += places.length
    const reply = await getAds({ position: this.position, count: places.length, start })
    if (!reply.ok) return
    for (const [at, ad] of reply.info.entries()) {
      const post = posts[places[at] ?? posts.length]
      if (post && ad.url) this.ads.set(post, ad)
    }
  }
}
