/*
 * Makes one `PoolsPage` with the rules of `nineToTo`, drawn by the shared match betting view.
 */
import MatchBetPageView from '../page/MatchBetPage.vue'
import { publishPage } from '@/shell/pages/Page'
import { nineToTo } from './pools'
import { PoolsPage } from './PoolsPage'

export default publishPage('NineToToPageController', new PoolsPage(nineToTo), MatchBetPageView)
