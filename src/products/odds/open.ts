import { config } from '@/shell/config'
import { gotoWebView } from '@/shell/native/webview'
import { open } from '@/shell/pages/open'
import type { OddsMatch } from './OddsMatch'
import type { OddsProduct } from './product'

const pages = { fendri: () => import('./FendriMatch'), korrin: () => import('./KorrinMatch') }

/** What a product says of a match. */
export const openDetails = ({ key }: OddsProduct, match: OddsMatch) =>
  open(pages[key](), page => page.getData(match))

/** When a product warns, on the maker's site. */
export const openRules = (page: string) => gotoWebView(`${config.MobileSite}/shuju/${page}`)
