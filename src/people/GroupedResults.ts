/*
 * Shows a table of one user's results, grouped by league or by type of match. The opening call
 * stores whose results and which grouping, then load asks for them and keeps the rows. Title and
 * column heading follow the same kind.
 */
import { busy, Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { getGroupResults, type Grouping, type GroupResult } from './api'
import GroupedResultsView from './GroupedResults.vue'

const names: Readonly<Record<Grouping, { title: string; column: string }>> = {
  league: { title: '猜过的赛事', column: '赛事名称' },
  match: { title: '猜过的比赛', column: '比赛类型' },
}

/** All leagues that a user has picked from, or all types of matches, and how that came off. */
export class GroupedResults extends Page {
  readonly pageId = 'mine_betovermatch'
  override readonly visit = 'yuecaidan'
  readonly loading = new Loader()
  userId = ''
  userName = ''
  kind: Grouping = 'league'
  /**
   * Undefined until a good reply has come.
   */
  results: readonly GroupResult[] | undefined

  get title() {
    return `${this.userName}-${names[this.kind].title}`
  }
  get column() {
    return names[this.kind].column
  }

  getDetailsDataFun(kind: Grouping, userId: string, userName: string) {
    this.resetDefault()
    // load takes neither user nor kind but reads these fields, so they must be set before it runs;
    // loading again then repeats the same question.
    this.kind = kind
    this.userId = userId
    this.userName = userName
    this.show()
    return this.load()
  }
  async load(isPulled = false) {
    const reply = await this.loading.load(getGroupResults(this.userId, this.kind), busy(isPulled))
    // A reply that isn't ok leaves the rows as they were.
    if (reply?.ok) this.results = reply.info
  }
}

export default publishPage('BetOverMatchController', new GroupedResults(), GroupedResultsView)
