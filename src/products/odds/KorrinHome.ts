import { publishPage } from '@/shell/pages/Page'
import { korrin } from './korrin'
import { ProductHome } from './ProductHome'
import ProductHomeView from './ProductHome.vue'

export default publishPage('KrnMainController', new ProductHome('korrin_krnmain', korrin), ProductHomeView)
