/*
 * Loads one bill by its id and opens the match or post that it was for. `getData` stores the id,
 * shows the page and then loads. A refused reply leaves `bill` as it was.
 */
import { openMatch } from '@/matches/openMatch'
import { openPost } from '@/posts/links'
import type { Kind } from '@/posts/kinds'
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { getBill, type BillDetail } from './api'
import BillPageView from './BillPage.vue'

/** One bill, with the way to what was paid for. */
export class BillPage extends Page {
  readonly pageId = 'account_balancebilldetail'
  readonly loading = new Loader()
  id = ''
  bill: BillDetail | undefined

  async getData(id: string) {
    this.resetDefault()
    // `load` takes no id of its own but reads this one, so it must be set before.
    this.id = id
    this.show()
    await this.load()
  }
  readonly load = async () => {
    const reply = await this.loading.load(getBill(this.id))
    if (reply?.ok) this.bill = reply.info
  }

  get hasSubject() {
    return Boolean(this.bill?.matchId || this.bill?.postId)
  }
  openSubject() {
    const { matchId, postId = '', postKind, subject } = this.bill ?? {}
    // A match id wins over a post id. The subject 'Fendri单场' leads to `europeOdds`, any other to
    // `asiaOdds`.
    if (matchId) openMatch('football', subject === 'Fendri单场' ? 'europeOdds' : 'asiaOdds', matchId)
    else void openPost(postId, postKind as Kind | '')
  }
}

export default publishPage('BalanceBillDetailController', new BillPage(), BillPageView)
