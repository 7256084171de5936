import { markRaw } from 'vue'
import { tip } from '@/shell/dialogs/dialogs'
import type { ShownMatch } from '@/matches/ShownMatch'
import { open } from '@/shell/pages/open'
import { openToWrite } from '@/shell/pages/openToWrite'
import { Loader, quiet } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import { viewport } from '@/shell/pages/viewport'
import { requireLogin, requireMobile, session } from '@/shell/session/session'
import { clickEvent } from '@/shell/statistics'
import type { ListState } from '@/ui/lists/list'
import {
  getOpinions,
  getOwnOpinion,
  hasPaidOpinions,
  type Narrowing,
  type Opinion,
  type OpinionPage,
  type Topic,
  type View,
} from './api'
import { spreadOf, type OpinionPlan } from './plans'
import { PostsTab } from '@/posts/PostsTab'

/** What the user himself has said of the match, as far as it is known. */
interface Own {
  readonly userId: string
  /** Once he has said something, that stays so, whatever the list is narrowed to. */
  readonly isStated: boolean
  readonly codes: readonly string[]
  readonly opinion: Opinion | undefined
}

const nothingSaid = { isStated: false, codes: [], opinion: undefined }
const everything: Narrowing = { view: 'all', topic: 'all', only: undefined }

/** What users think of the match. */
export class Opinions extends PostsTab<Opinion> {
  private chosen: Narrowing | undefined
  /** What those see who haven't chosen. */
  private usual = everything
  readonly list: PagedList<Opinion, OpinionPage>
  /** The list as it is seen, with the user's own opinion on top. */
  readonly shown: ListState<Opinion>
  private known: Own | undefined
  private readonly recalling = new Loader(quiet)
  private readonly asking = new Loader({ refusal: 'none' })
  private turn = 0
  /** The user reads something that he may change the list by. */
  private isReading = false
  readonly plan: OpinionPlan

  constructor(
    readonly match: ShownMatch,
    plan: OpinionPlan,
  ) {
    super()
    this.plan = markRaw(plan)
    const list = new PagedList<Opinion, OpinionPage>({
      fetch: page => getOpinions(plan.sport, match.id, page, this.narrowing),
      rows: ({ opinions }) => opinions,
      idOf: ({ subject }) => subject.id,
      place: ({ pages }) => ({ pages }),
      refusal: 'none',
    })
    this.list = list
    const items = () => this.items
    const isAsking = () => this.loader.isLoading
    this.shown = {
      get items() {
        return items()
      },
      get state() {
        return isAsking() ? 'loading' : list.state
      },
      loader: list.loader,
      get loadedAt() {
        return list.loadedAt
      },
      reload: () => this.refresh(),
      more: () => list.more(),
    }
  }

  override refresh() {
    return this.match.refresh()
  }
  override expire() {
    super.expire()
    this.chosen = undefined
  }
  protected get event() {
    return this.plan.event
  }
  override get loads() {
    return [this.loader, this.list.loader, this.recalling, this.asking]
  }
  get narrowing() {
    return this.chosen ?? this.usual
  }

  get spread() {
    return spreadOf(this.plan, this.list.head?.shares)
  }
  private get own() {
    return this.known?.userId === session.userId ? this.known : undefined
  }
  /** The results that the user believes in. */
  get choices(): readonly string[] {
    return this.own?.codes ?? []
  }
  /** The user's own opinion, where it leads the list. */
  get ownOpinion() {
    return ['all', 'paid'].includes(this.narrowing.view) ? this.own?.opinion : undefined
  }
  private get items(): readonly Opinion[] {
    const { ownOpinion, list } = this
    if (!ownOpinion) return list.items
    return [ownOpinion, ...list.items.filter(({ subject }) => subject.id !== ownOpinion.subject.id)]
  }
  /** He may say what he thinks until the match begins, unless he is known to have said it. */
  get mayState() {
    const { hasLoaded, hasFailed } = this.recalling
    return this.mayChange && !this.own?.isStated && (!session.isLogin || hasLoaded || hasFailed)
  }
  get mayChange() {
    return this.match.hasBegun === false
  }
  get emptyText(): string {
    const { plan, list } = this
    const { only, view } = this.narrowing
    return (only ? plan.reasons[only][list.head?.reason ?? ''] : plan.none[view]) ?? ''
  }

  /** Those that cost something come first, if there are any. */
  async load(isPulled = false) {
    if (!isPulled && !this.chosen) {
      // Whether the line is down shows with the list.
      const reply = await this.loader.load(hasPaidOpinions(this.plan.sport, this.match.id), { silence: '' })
      // The user has chosen meanwhile, or gone.
      if (!reply) return
      if (reply.ok && reply.info) this.usual = { ...everything, view: 'paid' }
    }
    await this.reload(isPulled)
  }
  async reload(isPulled = false) {
    const turn = ++this.turn
    // When the user logs in to see another list, the old one is asked for right before it: only the last counts.
    await Promise.resolve()
    if (turn !== this.turn) return
    void this.recall()
    await this.list.reload(isPulled)
  }
  private async recall(narrowing = this.narrowing, loader = this.recalling) {
    const { userId } = session
    if (!userId) return
    const { only, topic } = narrowing
    const reply = await loader.load(getOwnOpinion(this.plan.sport, this.match.id, narrowing))
    // Without an answer nobody knows; a refusal says that there is nothing.
    if (!reply || reply.code === undefined) return
    const { isStated, codes, opinion } = reply.ok ? reply.info : nothingSaid
    const before = this.own
    const isWhole = !only && topic === 'all'
    if (!isWhole && !before && !isStated) return
    this.known = {
      userId,
      isStated: isStated || (before?.isStated ?? false),
      codes: codes.length ? codes : (before?.codes ?? []),
      opinion,
    }
  }

  // ---- which ones ----

  showView(view: View) {
    const found = this.plan.views.find(({ value }) => value === view)
    if (found) clickEvent(...found.event)
    const show = () => this.narrow({ ...everything, view })
    if (view === 'followed') requireLogin(show)
    else show()
  }
  showTopic(topic: Topic) {
    if (topic !== this.narrowing.topic) this.narrow({ topic })
  }
  toggle(only: 'won' | 'cheap') {
    const isOn = this.narrowing.only === only
    this.narrow({ only: isOn ? undefined : only, ...(only === 'cheap' && { topic: 'all' }) })
  }
  private narrow(change: Partial<Narrowing>) {
    this.chosen = { ...this.narrowing, ...change }
    this.loader.reset()
    this.list.clear()
    if (this.known) this.known = { ...this.known, opinion: undefined }
    void this.reload()
  }

  // ---- what can be done with one ----

  override read(opinion: Opinion, toComments?: boolean) {
    clickEvent(this.event, '点击单条态度区域')
    this.isReading = true
    super.read(opinion, toComments)
  }
  override comment(opinion: Opinion) {
    if (this.plan.isPlain) this.write('comment', opinion)
    else super.comment(opinion)
  }
  /** What he has read may have changed there. */
  override comeBack() {
    if (!this.isReading) return super.comeBack()
    this.isReading = false
    void this.reload()
  }

  /** Says what the user thinks, or changes what he has said. */
  state(opinion?: Opinion) {
    requireMobile(async () => {
      if (!opinion && !this.own && !(await this.hasSaidNothing())) return
      const { match, plan } = this
      clickEvent(this.event, opinion ? '点击修改笔记' : '点击我要表态')
      void openToWrite(import('./OpinionForm'), page =>
        page.getData({ match, sport: plan.sport }, opinion, () => void this.reload()),
      )
    })
  }
  /** Nobody writes over what he has said earlier: where it isn't known, the servers are asked before he begins. */
  private async hasSaidNothing() {
    const { place } = viewport
    await this.recall(everything, this.asking)
    if (this.own?.isStated) tip('您已对本场比赛表过态')
    return this.own?.isStated === false && place === viewport.place
  }
  openVoters(code: string) {
    const { names, id } = this.match
    void open(import('./VotersPage'), page => page.getData(id, code, names))
  }
}
