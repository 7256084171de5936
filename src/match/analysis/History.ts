import { Controller } from '@/shell/Controller'
import { Loader } from '@/shell/Loader'
import { getHistoryList, type HistoryBlock, type HistoryFilter } from '../api'

export type HistoryKind = 'home' | 'away' | 'vs'

/** The past matches of a team, or of both against each other, as the user wants to see them. */
export class History extends Controller {
  block: HistoryBlock | undefined
  readonly filter: HistoryFilter = { LeagueFilter: '0', Filter: 'all', Count: '10' }
  readonly loader = new Loader({ busy: 'mask', refusal: 'none', silence: '数据加载失败' })

  constructor(
    private readonly matchId: string,
    readonly kind: HistoryKind,
  ) {
    super()
  }

  async narrow() {
    const reply = await this.loader.load(getHistoryList(this.matchId, this.kind, this.filter))
    if (reply?.ok && reply.info) this.block = reply.info
  }
}
