import { publishPage } from '@/shell/pages/Page'
import { fendri } from './fendri'
import { ProductMatch } from './ProductMatch'
import ProductMatchView from './ProductMatch.vue'

export default publishPage(
  'FndDetailMainController',
  new ProductMatch('fendri_fnddetailmain', fendri),
  ProductMatchView,
)
