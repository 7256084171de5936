import { Global } from '@/shell/Global'
import { later } from '@/shell/later'
import { goToTab } from '@/shell/Main'

/** Where an order leads back to that wasn't opened from a list. */
export function toAccount() {
  if (Global.hasStores) void goToTab('app_myaccount')
  else later('account/Setting')
}
