/*
 * Holds the state of a tab that recommends groups, searches for others and leads on to them. The
 * first `initPage` starts a `reload`, which asks side by side for the user's own groups and for
 * the recommendations; `sections` joins the latter with a fixed table. The search has a loader and
 * a result of its own, so typing leaves the recommendations alone. Opening a group from the user's
 * own list differs only in the label that is counted.
 */
import { Controller, publish } from '@/shell/pages/Controller'
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { getMsgNum } from '@/shell/session/unread'
import { open } from '@/shell/pages/open'
import { clickEvent, ggLog } from '@/shell/statistics'
import { session } from '@/shell/session/session'
import { openGroup } from '@/posts/links'
import { getRecommendations, searchGroups, type Group, type Recommendations } from './api'
import { firstGroups, isLedByUser, startGroup } from './myGroups'
import { asMember } from './standing'

const size = ({ members }: Group) => `人数：${members}人`

interface Section {
  title: string
  list: keyof Recommendations
  /** What a group stands here for. */
  fact: (group: Group) => string
  event: string
}
/**
 * The sections appear in this order, and `list` names the field of the recommendations that fills
 * each.
 */
const SECTIONS: readonly Section[] = [
  { title: '官方推荐', list: 'official', fact: size, event: '点击官方推荐小组' },
  { title: '人气小组', list: 'largest', fact: size, event: '点击人气小组' },
  {
    title: '战绩小组',
    list: 'luckiest',
    // A missing or zero figure becomes `--%`, while 12.5 becomes `12.5%`.
    fact: ({ returns }) => `回报率：${returns || '--'}%`,
    event: '点击战绩小组',
  },
  {
    title: '活跃小组',
    list: 'busiest',
    fact: ({ posts }) => `发帖数：${posts}`,
    event: '点击活跃小组',
  },
]
/** The groups of the circle tab: the user's own, those worth joining, and a search through all. */
export class GroupsTab extends Controller {
  readonly loader = new Loader({ refusal: 'none' })
  recommendations: Recommendations | undefined

  isSearching = false
  words = ''
  /** The groups that the words were found in. */
  found: readonly Group[] | undefined
  readonly searching = new Loader(quiet)

  toTop: () => boolean = () => false

  get sections() {
    // Sections without groups are dropped, so there are none at all before the first
    // recommendations arrive.
    return SECTIONS.map(section => ({
      ...section,
      groups: this.recommendations?.[section.list] ?? [],
    })).filter(({ groups }) => groups.length)
  }

  initPage() {
    // Keeps a later visit, or one during loading, from asking and counting again.
    if (this.loader.hasLoaded || this.loader.isLoading) return
    ggLog('xiaozushouye')
    this.count('点击推荐小组')
    void this.reload()
  }
  async reload(isPulled = false) {
    void getMsgNum()
    // The user's own groups are always loaded quietly here; `isPulled` matters to the
    // recommendations only.
    await Promise.all([this.getMyJoinGroupData(true), this.loadRecommendations(isPulled)])
  }
  private async loadRecommendations(isPulled: boolean) {
    const reply = await this.loader.load(getRecommendations(), busy(isPulled))
    if (reply?.ok) this.recommendations = reply.info
  }
  async getMyJoinGroupData(isQuiet = false) {
    // Without a login nothing is asked for, and `reload` waits for the recommendations alone.
    if (session.isLogin) await firstGroups.reload(isQuiet)
  }

  // ---- the search ----

  startSearch() {
    if (this.isSearching) return
    this.count('点击搜索小组')
    this.isSearching = true
  }
  endSearch() {
    // Closing a search that isn't open neither counts nor clears anything.
    if (!this.isSearching) return
    this.count('点击推荐小组')
    this.isSearching = false
    void this.search('')
  }
  /** Runs with every letter; answers for fewer of them that come late are dropped. */
  async search(words: string) {
    this.words = words
    if (!words) {
      this.searching.reset()
      // Undefined means that there is no result to speak of; an empty list means that the search
      // found nothing.
      this.found = undefined
      return
    }
    const reply = await this.searching.load(searchGroups(words))
    const groups = reply?.ok ? reply.info : []
    // Without a reply `found` stays as it is. A reply that is not ok but has a code counts as
    // nothing found, while one without a code gives undefined, so it can't pass for an empty
    // result.
    if (reply) this.found = reply.code === undefined ? undefined : groups
  }

  // ---- where it leads ----

  openGroup({ id }: Group, label: string) {
    this.count(label)
    openGroup(id)
  }
  openOwn(group: Group) {
    this.openGroup(group, isLedByUser(group) ? '点击我创建的小组' : '点击我加入的小组')
  }
  openMine() {
    void open(import('./OwnGroups'), page => page.getMyGroupData())
  }
  create() {
    this.count('推荐小组列表中点击创建小组')
    asMember(() => void startGroup())
  }

  private count(label: string) {
    clickEvent('xiaozushouye', label)
  }
}

export const liveGroup = publish('LiveGroupController', new GroupsTab())
