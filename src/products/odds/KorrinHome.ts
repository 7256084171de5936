/*
 * Joins a HomePage for korrin to its view and publishes the pair.
 */
import { publishPage } from '@/shell/pages/Page'
import { korrin } from './korrin'
import { HomePage } from './HomePage'
import HomePageView from './HomePage.vue'

export default publishPage('KrnMainController', new HomePage('korrin_krnmain', korrin), HomePageView)
