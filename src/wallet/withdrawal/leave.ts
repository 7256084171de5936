import { toAccount } from '@/account/me'
import { GC } from '@/shell/pages/navigator'

/** Ends what the user was doing with his money, and leads to where his things are. */
export function leave() {
  GC()
  toAccount()
}
