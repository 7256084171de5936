import { Controller } from '@/shell/pages/Controller'
import { Loader } from '@/shell/requests/Loader'
import type { Reply } from '@/shell/requests/request'
import type { HistoryBlock, HistoryFilter } from '../api'

export type HistoryKind = 'home' | 'away' | 'vs'

/** The past matches of a team, or of both against each other, as the user wants to see them. */
export class History<Block = HistoryBlock> extends Controller {
  block: Block | undefined
  readonly filter: HistoryFilter = { LeagueFilter: '0', Filter: 'all', Count: '10' }
  readonly loader = new Loader({ busy: 'mask', refusal: 'none', silence: '数据加载失败' })

  constructor(
    readonly kind: HistoryKind,
    private readonly ask: (filter: HistoryFilter) => Promise<Reply<Block | undefined>>,
  ) {
    super()
  }

  async narrow() {
    const reply = await this.loader.load(this.ask(this.filter))
    if (reply?.ok && reply.info) this.block = reply.info
  }
}
