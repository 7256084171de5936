/*
 * Makes one `PoolsConfirm` with the rules of `toTo` and publishes it with its view.
 */
import { publishPage } from '@/shell/pages/Page'
import { toTo } from './pools'
import { PoolsConfirm } from './PoolsConfirm'
import PoolsConfirmView from './PoolsConfirm.vue'

export default publishPage('ToToconfirmController', new PoolsConfirm(toTo), PoolsConfirmView)
