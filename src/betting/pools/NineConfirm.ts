/*
 * Makes one `PoolsConfirm` with the rules of `nineToTo`; the view is the shared pools one.
 */
import { publishPage } from '@/shell/pages/Page'
import { nineToTo } from './pools'
import { PoolsConfirm } from './PoolsConfirm'
import PoolsConfirmView from './PoolsConfirm.vue'

export default publishPage('NineToToconfirmController', new PoolsConfirm(nineToTo), PoolsConfirmView)
