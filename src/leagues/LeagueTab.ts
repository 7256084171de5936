import { Loader } from '@/shell/requests/Loader'
import { PageTab } from '@/shell/pages/PageTab'
import type { ShownLeague } from './ShownLeague'

/** What one tab shows of a league's season. */
export abstract class LeagueTab extends PageTab {
  override readonly loader = new Loader({ silence: '数据加载失败' })

  constructor(readonly league: ShownLeague) {
    super()
  }
}
