import { Loader, quiet } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { after, bare } from '@/shell/requests/request'
import { onSessionEnd, session } from '@/shell/session/session'
import { getBanners, getProducts, getPurchases, type Tile } from './api'
import ProductHubView from './ProductHub.vue'

const TABS = ['goodstzjc_woyi', 'goodstzjc_jingcai', 'goodstzjc_shuzi']

/** Everything that helps to decide on a bet: the data products, and the tools for numbers. */
export class ProductHub extends Page {
  readonly pageId = 'goods_goodstouzhujuece'
  override readonly isPersonal = false
  tab = 1
  banners: readonly { key: string; picture: string }[] = []
  private readonly loading = new Loader(quiet)

  readonly bought = new PagedList<Tile, { bought: readonly Tile[]; recommended: readonly Tile[] }>({
    fetch: () =>
      after(getPurchases(), reply => {
        // A guest has bought nothing, even if the servers don't want to tell him so.
        const isUnknown = reply.ok || reply.code === undefined || session.access_token
        return isUnknown ? reply : bare({ bought: [], recommended: [] })
      }),
    rows: ({ bought }) => bought,
    size: Infinity,
    refusal: 'none',
  })
  readonly products = new PagedList<Tile>({
    fetch: getProducts,
    size: Infinity,
    refusal: 'none',
  })

  get awaitsBanners() {
    return this.loading.isLoading && this.banners.length === 0
  }

  override show(tab = 'goodstzjc_jingcai') {
    super.show()
    ggLog(this.pageId)
    void this.loadBanners()
    this.select(Math.max(0, TABS.indexOf(tab)))
  }

  override comeBack() {
    super.show()
    ggLog(this.pageId)
  }

  /** A tap on the tab in front loads it anew, too. */
  select(tab: number) {
    this.tab = tab
    void [this.bought, this.products][tab]?.reload()
  }

  private async loadBanners() {
    const reply = await this.loading.load(getBanners())
    if (reply?.ok) this.banners = reply.info
  }
}

const page = publishPage('GoodsTouzhujueceController', new ProductHub(), ProductHubView)
onSessionEnd(() => page.bought.reset())
export default page
