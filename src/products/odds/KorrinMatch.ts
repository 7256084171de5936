import { publishPage } from '@/shell/pages/Page'
import { korrin } from './korrin'
import { ProductMatch } from './ProductMatch'
import ProductMatchView from './ProductMatch.vue'

export default publishPage(
  'KrnDetailMainController',
  new ProductMatch('korrin_krndetailmain', korrin),
  ProductMatchView,
)
