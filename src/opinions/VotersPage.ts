/*
 * Shows which users believe in one result of a match. getData stores the match, the result's code
 * and the team names, shows the page and then loads. load takes no arguments but reads the stored
 * match and code, so these must be set before it runs.
 */
import { outcomeOf } from '@/matches/pieces/outcomes'
import { openUser } from '@/posts/links'
import type { Author } from '@/readers/author'
import { Page, publishPage } from '@/shell/pages/Page'
import { Loader } from '@/shell/requests/Loader'
import { getVoters, type Voters } from './api'
import VotersPageView from './VotersPage.vue'

/** Who believes in one result of a match. */
export class VotersPage extends Page {
  readonly pageId = 'match_matchattitude'
  override readonly visit = 'taiduxiangqing'
  override readonly isPersonal = false
  /** Both teams' in the order of their sport. */
  names: readonly string[] = []
  private matchId = ''
  private code = ''
  voters: Voters | undefined
  readonly loader = new Loader({ busy: 'mask', refusal: 'none', silence: '数据加载失败' })

  get title() {
    return this.names.join(' VS ')
  }
  get outcome() {
    // A code that outcomeOf does not find gives an empty name.
    return outcomeOf(this.code)?.name ?? ''
  }

  getData(matchId: string, code: string, names: readonly string[]) {
    this.resetDefault()
    this.matchId = matchId
    this.code = code
    this.names = names
    this.show()
    return this.load()
  }
  async load() {
    const reply = await this.loader.load(getVoters(this.matchId, this.code))
    // Without a successful reply, `voters` stays as it was.
    if (reply?.ok) this.voters = reply.info
  }

  goUserHome({ id, name }: Author) {
    openUser(name, id)
  }
}

export default publishPage('MatchAttitudeController', new VotersPage(), VotersPageView)
