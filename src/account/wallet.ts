import { open } from '@/shell/pages/open'
import { toAccount } from './me'

/** Where money is drawn. */
export const toWithdrawal = () =>
  open(import('@/wallet/withdrawal/WithdrawalPage'), page => page.show(), toAccount)

/** Where what the user has earned is moved and drawn. */
export const toBalance = () => open(import('@/wallet/WalletPage'), page => page.getData(), toAccount)
