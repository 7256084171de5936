/*
 * Publishes a `ProductHome` page built on `fendri`, drawn by the view that `korrin` uses too.
 */
import { publishPage } from '@/shell/Page'
import { fendri } from './fendri'
import { ProductHome } from './products/ProductHome'
import ProductHomeView from './products/ProductHome.vue'

export default publishPage('FndMainController', new ProductHome('fendri_fndmain', fendri), ProductHomeView)
