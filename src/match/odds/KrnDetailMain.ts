/*
 * Publishes a `ProductMatch` page built on `korrin`, the same definition that `KrnMain.ts` gives
 * its home page.
 */
import { publishPage } from '@/shell/Page'
import { korrin } from './korrin'
import { ProductMatch } from './products/ProductMatch'
import ProductMatchView from './products/ProductMatch.vue'

export default publishPage(
  'KrnDetailMainController',
  new ProductMatch('korrin_krndetailmain', korrin),
  ProductMatchView,
)
