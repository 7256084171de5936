import { open } from '@/shell/open'
import { toAccount } from './me'

/** Where money is drawn. */
export const toWithdrawal = () => open(import('@/wallet/DrawInput'), page => page.show(), toAccount)

/** Where what the user has earned is moved and drawn. */
export const toBalance = () => open(import('@/wallet/BalanceManage'), page => page.getData(), toAccount)
