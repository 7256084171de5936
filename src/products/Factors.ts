import { reactive } from 'vue'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { getFactors, type Edition, type FactorInfo, type ProductMatch } from './api'
import { NOT_BOUGHT } from './rights'

/** How a product calls what speaks for its advice. */
export interface FactorTexts {
  title: string
  /** The field of the advice's strength, and its name. */
  index: readonly [field: string, name: string]
  advice: string
  /** Over the table. */
  heading: string
  /** By the fields that hold them: their names in the chart, and in the table. */
  factors: Readonly<Record<string, readonly [short: string, long: string]>>
}

/** What speaks for the advice on one match; it shows once the servers have told it. */
export class Factors {
  info: FactorInfo | undefined
  readonly loading = new Loader({ refusal: 'none' })

  constructor() {
    return reactive(this) as this
  }

  async show(path: string, edition: Edition, id: ProductMatch['match_id']) {
    const reply = await this.loading.load(getFactors(path, edition, id))
    if (reply?.ok) this.info = reply.info
    else if (reply?.code === NOT_BOUGHT) tip('付费后可见')
  }

  reset() {
    this.info = undefined
    this.loading.reset()
  }
}
