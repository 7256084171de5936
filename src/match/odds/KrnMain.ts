/*
 * Publishes a `ProductHome` page built on `korrin`, drawn by the view that `fendri` uses too.
 */
import { publishPage } from '@/shell/Page'
import { korrin } from './korrin'
import { ProductHome } from './products/ProductHome'
import ProductHomeView from './products/ProductHome.vue'

export default publishPage('KrnMainController', new ProductHome('korrin_krnmain', korrin), ProductHomeView)
