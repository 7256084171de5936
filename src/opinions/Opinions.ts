import { markRaw } from 'vue'
import { Loader, quiet } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent } from '@/shell/statistics'
import { requireLogin, requireMobile, session } from '@/shell/session/session'
import { is } from '@/shell/requests/values'
import { filled } from '@/matches/figures'
import type { ShownMatch } from '@/matches/ShownMatch'
import {
  getAttitudes,
  getOwnAttitude,
  hasPaidAttitudes,
  type Attitude,
  type AttitudeList,
  type NodeType,
  type OptionType,
  type OwnAttitude,
} from './api'
import { PostsTab } from './PostsTab'
import { spreadOf, type AttitudePlan } from './plans'

/** What users think of the match. */
export class Opinions extends PostsTab<Attitude> {
  view: NodeType = 'all'
  subject: OptionType = 'all'
  /** Only those that came off, or that cost less today. */
  only: 'won' | 'cheap' | undefined
  readonly list: PagedList<Attitude, AttitudeList>

  /** The user's own one, and whose it is. */
  private stated: { userId: string; attitude: OwnAttitude } | undefined
  private readonly recalling = new Loader(quiet)
  /** The user reads something that he may change the list by. */
  private isReading = false

  readonly plan: AttitudePlan

  constructor(
    readonly match: ShownMatch,
    plan: AttitudePlan,
  ) {
    super()
    this.plan = markRaw(plan)
    this.list = new PagedList<Attitude, AttitudeList>({
      fetch: page => getAttitudes(plan.sportId, match.id, page, this.narrowing),
      rows: ({ noteList }) => noteList ?? [],
      place: ({ notePages }) => ({ pages: notePages }),
      refusal: 'none',
    })
  }

  override refresh() {
    return this.match.refresh()
  }

  protected readonly liking = ['is_voted', 'good_num'] as const
  protected get event() {
    return this.plan.event
  }
  protected subjectOf({ note_id, comment_num }: Attitude) {
    return { id: note_id, kind: 'match_note', comments: this.plan.isPlain ? 0 : comment_num } as const
  }

  override get loads() {
    return [this.loader, this.list.loader]
  }
  private get narrowing() {
    return {
      nodeType: this.view,
      ...(this.plan.subjects && { optionType: this.subject }),
      isDraw: this.only === 'won' ? 1 : 0,
      isPromotion: this.only === 'cheap' ? 1 : 0,
    } as const
  }

  get spread() {
    return spreadOf(this.plan, this.list.head?.votelist)
  }
  private get own() {
    return this.stated?.userId === session.userId ? this.stated.attitude : undefined
  }
  /** The results that the user believes in. */
  get choices(): readonly string[] {
    return [this.own?.option ?? []].flat().map(String)
  }
  /** The user's own attitude, where it leads the list. */
  get ownNote() {
    return this.view === 'all' ? this.own?.note : undefined
  }
  protected override get items() {
    const { ownNote, list } = this
    if (!ownNote) return list.items
    return [ownNote, ...list.items.filter(({ note_id }) => !is(note_id, ownNote.note_id))]
  }
  /** He may say what he thinks until the match begins, and he hasn't yet. */
  get mayState() {
    if (this.match.hasBegun !== false) return false
    return session.isLogin ? this.own !== undefined && !this.own.vote : true
  }
  get mayChange() {
    return this.match.hasBegun === false
  }
  get emptyText(): string {
    const { only, plan, list } = this
    return only ? (plan.reasons[only][String(list.head?.match_code)] ?? '') : plan.none[this.view]
  }

  /** Paid ones come first, if there are any. */
  async load(isPulled = false) {
    if (isPulled) return this.reload(true)
    clickEvent(this.event)
    const reply = await this.loader.load(hasPaidAttitudes(this.plan.sportId, this.match.id))
    if (reply?.ok && reply.info?.has_fee_list) this.view = 'fee'
    await this.reload()
  }
  async reload(isPulled = false) {
    void this.recall()
    await this.list.reload(isPulled)
  }
  private async recall() {
    const { userId } = session
    if (!userId) return
    const reply = await this.recalling.load(getOwnAttitude(this.plan.sportId, this.match.id))
    if (reply && reply.code !== undefined)
      this.stated = { userId, attitude: (reply.ok && filled(reply.info)) || {} }
  }

  // ---- which ones ----

  showView(view: NodeType) {
    const found = this.plan.views.find(({ value }) => value === view)
    if (found) clickEvent(...found.event)
    if (view === 'relation') requireLogin(() => this.narrow({ view, subject: 'all', only: undefined }))
    else this.narrow({ view, subject: 'all', only: undefined })
  }
  showSubject(subject: OptionType) {
    if (subject !== this.subject) this.narrow({ subject })
  }
  toggle(only: 'won' | 'cheap') {
    const isOn = this.only === only
    this.narrow({ only: isOn ? undefined : only, ...(only === 'cheap' && { subject: 'all' }) })
  }
  private narrow(change: Partial<Pick<Opinions, 'view' | 'subject' | 'only'>>) {
    Object.assign(this, change)
    void this.reload()
  }

  // ---- what can be done with one ----

  override read(attitude: Attitude, toComments?: boolean) {
    clickEvent(this.event, '点击单条态度区域')
    this.isReading = true
    super.read(attitude, toComments)
  }
  /** What he has read may have changed there. */
  override comeBack() {
    if (!this.isReading) return super.comeBack()
    this.isReading = false
    void this.reload()
  }

  /** Says what the user thinks, or changes what he has said. */
  state(attitude?: Attitude) {
    clickEvent(this.event, attitude ? '点击修改笔记' : '点击我要表态')
    const { match, plan } = this
    requireMobile(
      () =>
        void open(import('./OpinionForm'), page =>
          page.getData({ match, sportId: plan.sportId }, attitude, () => void this.reload()),
        ),
    )
  }
  openVoters(code: string) {
    const names = this.match.names
    void open(import('./VotersPage'), page => page.getData(this.match.id, code, names))
  }
}
