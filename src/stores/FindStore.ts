/*
 * Publishes a store search page, built from the shared search class and view.
 */
import { publishPage } from '@/shell/pages/Page'
import { StoreSearch } from './StoreSearch'
import StoreSearchView from './StoreSearch.vue'

const page = new StoreSearch('store_lotterystoresearch', 'soucaidian')
export default publishPage('LotteryStoreSearchController', page, StoreSearchView)
