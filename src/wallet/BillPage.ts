import type { Numeric } from '@/shell/requests/values'
import { openMatch } from '@/betting/page/openMatch'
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
  id: Numeric = ''
  bill: BillDetail | undefined

  async getData(id: Numeric) {
    this.resetDefault()
    this.id = id
    this.show()
    await this.load()
  }
  readonly load = async () => {
    const reply = await this.loading.load(getBill(this.id))
    if (reply?.ok) this.bill = reply.info
  }

  get hasSubject() {
    return Boolean(this.bill?.match_id || this.bill?.entity_id)
  }
  openSubject() {
    const { match_id, entity_id, entity_type, entity_name } = this.bill ?? {}
    if (match_id) openMatch('football', entity_name === 'Fendri单场' ? 'europeOdds' : 'asiaOdds', match_id)
    else if (entity_id) openPost(entity_id, (entity_type ?? '') as Kind | '')
  }
}

export default publishPage('BalanceBillDetailController', new BillPage(), BillPageView)
