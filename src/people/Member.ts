import { Controller } from '@/shell/pages/Controller'
import { Global } from '@/shell/Global'
import { Loader, type LoadOptions } from '@/shell/requests/Loader'
import { session } from '@/shell/session/session'
import { getProfile, type Profile } from './api'
import { Feed } from './Feed'
import { articles, everythingOf, notes, tickets, type FeedKind } from './feeds'

/** A user as his page shows him, with all that was loaded for him. Another user is another one of these. */
export class Member extends Controller {
  readonly key = Symbol('member')
  readonly loading = new Loader({ refusal: 'none', onlyReads: true })
  profile: Profile | undefined
  /** The one in front; it stays there when the home page's answer brings others. */
  feed: Feed
  /** His name has been scrolled away. */
  isNameless = false

  private readonly everything: Feed
  private readonly tickets = this.feedOf(tickets)
  private readonly notes = this.feedOf(notes)
  private readonly articles = this.feedOf(articles)

  constructor(
    readonly userName: string,
    readonly userId: string,
  ) {
    super()
    this.everything = this.feedOf(everythingOf(this.isSelf))
    this.feed = this.feeds[0] ?? this.notes
  }
  private feedOf(kind: FeedKind) {
    return new Feed(
      kind,
      () => this.userId,
      () => this.loadProfile(),
    )
  }

  get isSelf() {
    return session.isLogin && this.userId === session.userId
  }
  /** The channel's modes leave some out, and without stores there are no tickets. */
  get feeds(): readonly Feed[] {
    const { everything, tickets, notes, articles } = this
    const ofStores = Global.hasStores ? [everything] : []
    if (Global.globalIsHide) return [...ofStores, notes, articles]
    if (Global.globalIsFastTheme) return ofStores
    return Global.hasStores ? [everything, tickets, notes, articles] : [notes, articles]
  }

  select(index: number) {
    this.feed = this.feeds[index] ?? this.notes
    this.feed.enter()
  }
  async loadProfile(options: LoadOptions = { busy: 'none' }) {
    const reply = await this.loading.load(getProfile(this.userId), options)
    if (reply?.ok) this.profile = reply.info
    return reply
  }
  /** All that shows, after something of it has changed. */
  refresh() {
    return this.feed.reload(true)
  }
}
