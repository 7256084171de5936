import { busy, Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import {
  getOddsHistory,
  getSameOddsMatches,
  type CountName,
  type OddsHistory,
  type Offer,
  type SameOddsMatches,
} from './api'
import { changeRows } from './changes'
import { filled } from '../figures'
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

  get rows() {
    const { offer, history } = this
    return offer ? changeRows(history?.changeOdds ?? [], offer, history?.MatchTime ?? '') : []
  }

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
    if (reply?.ok) this.matches = filled(reply.info)
  }
}

export default publishPage('MatchIndexDetailController', new BookmakerPage(), BookmakerPageView)
