import type { Numeric } from '@/shell/requests/values'
import { openUser } from '@/posts/links'
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import VotersPageView from './VotersPage.vue'
import { getVoters, type Voters } from './api'
import { outcomeOf } from '@/matches/pieces/outcomes'

/** Who believes in one result of a match. */
export class VotersPage extends Page {
  readonly pageId = 'match_matchattitude'
  override readonly visit = 'taiduxiangqing'
  names: readonly string[] = []
  private matchId = ''
  private code = ''
  voters: Voters | undefined
  readonly loader = new Loader({ busy: 'mask', refusal: 'none', silence: '数据加载失败' })

  get title() {
    return this.names.join(' VS ')
  }
  get outcome() {
    return outcomeOf(this.code)?.name ?? ''
  }

  /** `names` are both teams' in the order of their sport. */
  getData(matchId: string, code: string, names: readonly string[]) {
    this.resetDefault()
    Object.assign(this, { matchId, code, names })
    this.show()
    return this.load()
  }
  async load() {
    const reply = await this.loader.load(getVoters(this.matchId, this.code))
    if (reply?.ok) this.voters = reply.info.list
  }

  goUserHome(id: Numeric, name: string) {
    openUser(name, id)
  }
}

export default publishPage('MatchAttitudeController', new VotersPage(), VotersPageView)
