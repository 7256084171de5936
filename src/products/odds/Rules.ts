import { busy } from '@/shell/requests/Loader'
import { getRules, type RuleGroup } from './api'
import { Content } from './Content'

/** When the product warns, what it reads for that, and how often it was right. */
export class Rules extends Content {
  groups: readonly RuleGroup[] = []

  async load(isPulled = false) {
    const reply = await this.loader.load(getRules(this.product.key), busy(isPulled))
    if (reply?.ok) this.groups = reply.info ?? []
  }
}
