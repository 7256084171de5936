import { Controller } from '@/shell/pages/Controller'
import { Loader } from '@/shell/requests/Loader'
import type { Answer } from '@/shell/requests/request'
import type { PastBlock, PastFilter, PastOf } from './api'

/** The past matches of a team, or of both against each other, as the user wants to see them. */
export class History<Block = PastBlock> extends Controller {
  block: Block | undefined
  /** The user has chosen which ones are listed. */
  isNarrowed = false
  readonly filter: PastFilter = { league: '0', ground: 'all', count: '10' }
  readonly loader = new Loader({ busy: 'mask', refusal: 'tip', silence: '数据加载失败' })

  constructor(
    readonly kind: PastOf,
    private readonly ask: (filter: PastFilter) => Answer<Block>,
  ) {
    super()
  }

  /** Shows what the servers tell of all matches. */
  begin(block: Block | undefined) {
    this.block = block
    this.isNarrowed = false
  }
  async narrow() {
    const { league, ground, count } = this.filter
    const reply = await this.loader.load(this.ask(this.filter))
    if (!reply?.ok) return
    this.block = reply.info
    this.isNarrowed = league !== '0' || ground !== 'all' || count !== '10'
  }
}
