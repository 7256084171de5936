import { later } from '@/shell/later'

/** Where money is drawn. */
export const toWithdrawal = () => later('wallet/DrawInput')

/** Where what the user has earned is moved and drawn. */
export const toBalance = () => later('wallet/BalanceManage')
