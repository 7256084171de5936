import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { getExchanges, getFactors, type Exchanges, type Factor, type FactorName } from '../api'
import { MatchTab } from '../MatchTab'

/** Where the money on the match lies, and who loses it with which result. */
export class Profit extends MatchTab {
  money: Exchanges | undefined
  factors: Readonly<Partial<Record<FactorName, Factor>>> | undefined
  private readonly weighing = new Loader(quiet)

  async load(isPulled = false) {
    void this.loadFactors()
    const reply = await this.loader.load(getExchanges(this.match.id), busy(isPulled))
    if (reply?.ok && reply.info) this.money = reply.info
  }
  private async loadFactors() {
    const reply = await this.weighing.load(getFactors(this.match.id))
    if (reply?.ok) this.factors = reply.info
  }
}
