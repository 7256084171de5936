import { markRaw } from 'vue'
import { busy } from '@/shell/requests/Loader'
import { getRules, type RuleGroup } from '../api'
import { Content } from './Content'
import RulesPane from './RulesPane.vue'

/** When the product warns, what it reads for that, and how often it was right. */
export class Rules extends Content {
  readonly view = markRaw(RulesPane)
  readonly tab = { text: '预警说明' }
  groups: readonly RuleGroup[] = []

  async load(isPulled = false) {
    const reply = await this.loader.load(getRules(this.product.key), busy(isPulled))
    if (reply?.ok) this.groups = reply.info
  }
}
