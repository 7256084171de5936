import type { Numeric } from '@/shell/requests/values'
import { config } from '@/shell/config'
import { open } from '@/shell/pages/open'
import { gotoWebView } from '@/shell/native/webview'
import type { ProductKey } from './product'

const homes = { fendri: () => import('./FendriHome'), korrin: () => import('./KorrinHome') }
const matches = { fendri: () => import('./FendriMatch'), korrin: () => import('./KorrinMatch') }

/** A product's home, for the matches of a lottery. */
export const openProductHome = (product: ProductKey, edition?: string) =>
  open(homes[product](), page => page.handlePage(edition))
/** What it says of a match. */
export const openProductMatch = (product: ProductKey, matchId: Numeric) =>
  open(matches[product](), page => page.getData(matchId))

/** When it warns, on the maker's site. */
export const openRules = (product: ProductKey) =>
  gotoWebView(`${config.MobileSite}/shuju/${product}/xuanchang/shuoming`)
