import { config } from '@/shell/config'
import { open } from '@/shell/open'
import { gotoWebView } from '@/shell/webview'
import type { ProductKey } from './product'

const homes = { fendri: () => import('./FndMain'), korrin: () => import('./KrnMain') }
const matches = { fendri: () => import('./FndDetailMain'), korrin: () => import('./KrnDetailMain') }

/** A product's home, for the matches of a lottery. */
export const openProductHome = (product: ProductKey, edition?: string) =>
  open(homes[product](), page => page.handlePage(edition))
/** What it says of a match. */
export const openProductMatch = (product: ProductKey, matchId: number | string) =>
  open(matches[product](), page => page.getData(matchId))

/** When it warns, on the maker's site. */
export const openRules = (product: ProductKey) =>
  gotoWebView(`${config.MobileSite}/shuju/${product}/xuanchang/shuoming`)
