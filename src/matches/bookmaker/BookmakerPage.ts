import { Page, publishPage } from '@/shell/pages/Page'
import { busy, Loader } from '@/shell/requests/Loader'
import {
  getOddsHistory,
  getSameOddsMatches,
  type CountName,
  type OddsHistory,
  type Offer,
  type SameOddsMatches,
} from './api'
import BookmakerPageView from './BookmakerPage.vue'

/** How one bookmaker's odds for a match have changed, and how matches with the same odds have ended. */
export class BookmakerPage extends Page {
  readonly pageId = 'match_matchindexdetail'
  override readonly isPersonal = false
  offer: Offer | undefined
  history: OddsHistory | undefined
  readonly loader = new Loader({ silence: '数据加载失败' })
  /** The past matches behind one of the counts. */
  matches: SameOddsMatches | undefined
  readonly opening = new Loader({ busy: 'mask' })

  getData(offer: Offer) {
    this.resetDefault()
    this.offer = offer
    this.show()
    return this.load()
  }

  async load(isPulled = false) {
    if (!this.offer) return
    const reply = await this.loader.load(getOddsHistory(this.offer), busy(isPulled))
    if (reply?.ok) this.history = reply.info
  }

  async openCount(name: CountName) {
    if (!this.offer) return
    const reply = await this.opening.load(getSameOddsMatches(this.offer, name))
    if (reply?.ok && reply.info.matches.length) this.matches = reply.info
  }
}

export default publishPage('MatchIndexDetailController', new BookmakerPage(), BookmakerPageView)
