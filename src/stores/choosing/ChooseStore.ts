/*
 * Publishes a StoreChoice page that lists near stores by twenty and has no advertised ones. The
 * chosen store is written into the submission, and goOn then opens the ticket page to confirm it.
 */
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { StoreChoice } from './StoreChoice'
import StoreChoiceView from './StoreChoice.vue'

/** Finds a store for a ticket for which none is recommended. */
class ChooseStore extends StoreChoice {
  readonly pageId = 'store_submitlotterystoreselect'
  override readonly visit = 'xuanzeruvocaidian'
  readonly pageSize = 20
  readonly poolTexts = { count: '个彩店可抢单出票', note: '抢单池提供彩店为同销售区彩店' }
  /**
   * A pull keeps a pool that has loaded and asks again only where there is none.
   */
  protected readonly refreshesPool = false

  override show() {
    super.show()
    clickEvent('xuanzecaidianyemian')
  }

  protected searchPage() {
    return import('./SearchStore')
  }
  protected goOn() {
    return this.confirm()
  }
}

export default publishPage('SubmitLotteryStoreSelectController', new ChooseStore(), StoreChoiceView)
