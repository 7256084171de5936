import { busy, Loader } from '@/shell/requests/Loader'
import { MatchTab } from '../MatchTab'
import { Part } from '@/shell/requests/Part'
import { getFactors, getMoney } from './api'

/** Where the money on the match lies, and who loses it with which result. */
export class Profit extends MatchTab {
  readonly money = new Part(() => getMoney(this.match.id), this.loader)
  readonly factors = new Part(() => getFactors(this.match.id), new Loader({ busy: 'none', silence: '' }))

  async load(isPulled = false) {
    void this.factors.load()
    await this.money.load(busy(isPulled))
  }
}
