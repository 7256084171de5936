/*
 * Publishes a `ProductMatch` page built on `fendri`, the same definition that `FndMain.ts` gives
 * its home page.
 */
import { publishPage } from '@/shell/Page'
import { fendri } from './fendri'
import { ProductMatch } from './products/ProductMatch'
import ProductMatchView from './products/ProductMatch.vue'

export default publishPage(
  'FndDetailMainController',
  new ProductMatch('fendri_fnddetailmain', fendri),
  ProductMatchView,
)
