import { publishPage } from '@/shell/pages/Page'
import { fendri } from './fendri'
import { ProductHome } from './ProductHome'
import ProductHomeView from './ProductHome.vue'

export default publishPage('FndMainController', new ProductHome('fendri_fndmain', fendri), ProductHomeView)
