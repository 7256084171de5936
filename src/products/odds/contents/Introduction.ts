import { markRaw } from 'vue'
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { getHits, getRecords, type Hit } from '../api'
import { Content } from './Content'
import IntroductionPane from './IntroductionPane.vue'
import type { OddsProduct } from '../product'

/** In milliseconds. */
const MOMENT = 1000

/** What the product does, and how well it has done lately. */
export class Introduction extends Content {
  readonly view = markRaw(IntroductionPane)
  readonly tab = { text: '特色介绍' }
  /** By the analysis; markup. */
  records: Readonly<Partial<Record<string, string>>> = {}
  hits: readonly Hit[] = []
  private readonly recording = new Loader(quiet)

  constructor(
    product: OddsProduct,
    readonly openRules: () => void,
  ) {
    super(product)
  }

  /** Most of it needs no servers, but waits a moment for what would push it down while it is read. */
  isShown = false

  async load(isPulled = false) {
    const answers = Promise.all([this.loadHits(isPulled), this.loadRecords()])
    await Promise.race([answers, new Promise(done => setTimeout(done, MOMENT))])
    this.isShown = true
    await answers
  }
  private async loadHits(isPulled: boolean) {
    const reply = await this.loader.load(getHits(this.product.key), busy(isPulled))
    if (reply?.ok) this.hits = reply.info
  }
  private async loadRecords() {
    const reply = await this.recording.load(getRecords(this.product.key))
    if (reply?.ok) this.records = reply.info
  }
}
