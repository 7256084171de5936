/*
 * Joins a HomePage for fendri to its view and publishes the pair.
 */
import { publishPage } from '@/shell/pages/Page'
import { fendri } from './fendri'
import { HomePage } from './HomePage'
import HomePageView from './HomePage.vue'

export default publishPage('FndMainController', new HomePage('fendri_fndmain', fendri), HomePageView)
