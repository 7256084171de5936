/*
 * Makes one `PoolsPage` with the rules of `toTo`, drawn by the shared match betting view.
 */
import MatchBetPageView from '../page/MatchBetPage.vue'
import { publishPage } from '@/shell/pages/Page'
import { toTo } from './pools'
import { PoolsPage } from './PoolsPage'

export default publishPage('ToToPageController', new PoolsPage(toTo), MatchBetPageView)
