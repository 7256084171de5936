/*
 * Publishes the store search that ChooseStore opens; StoreChoice gives it the lottery and a
 * callback for the store picked.
 */
import { publishPage } from '@/shell/pages/Page'
import { StoreSearch } from '../StoreSearch'
import StoreSearchView from '../StoreSearch.vue'

const page = new StoreSearch('store_submitlotterystoresearch', 'xuanzeruvocaidiansousuo')
export default publishPage('SubmitLotteryStoreSearchController', page, StoreSearchView)
