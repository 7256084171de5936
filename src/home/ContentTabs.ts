import { markRaw } from 'vue'
import { AdList } from '@/posts/circle/AdList'
import { PostActions, VIDEO_OPENED } from '@/posts/PostActions'
import { PAGE_SIZE } from '@/posts/circle/Timeline'
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import type { Numeric } from '@/ui/numeric'
import { getModuleItems, getModules, type Module } from './modules'
import ContentTabsView from './ContentTabs.vue'

const EVENT = 'juheneirongye'
/** The forum's tab has advertisements of its own. */
const FORUM = 2

/** The list of one module. */
interface Pane {
  title: string
  list: AdList
  /** Scrolls the list to its top; the view says how. */
  toTop: () => boolean
}
const toPane = (module: Module, at: number): Pane => ({
  title: module.title,
  list: new AdList(at === FORUM ? 'forumlist' : 'lotterylist', {
    fetch: page => getModuleItems(module, page, PAGE_SIZE),
    size: PAGE_SIZE,
    refusal: 'none',
  }),
  toTop: () => false,
})

/** All that the sections of the home page show a part of, side by side. */
export class ContentTabs extends Page {
  readonly pageId = 'collect_dynamictabpanel'
  readonly loader = new Loader({ refusal: 'none' })
  readonly actions = markRaw(new PostActions({ event: EVENT, uncounted: [VIDEO_OPENED] }))
  panes: readonly Pane[] = []
  index = 0
  /** The module that the page was opened for, and what it was called there. */
  private wanted = ''
  title = ''

  get list() {
    return this.panes[this.index]?.list
  }

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  getTabList(moduleId: Numeric, title = '社区') {
    this.resetDefault()
    this.title = title
    this.wanted = String(moduleId)
    this.show()
    return this.load()
  }

  async load() {
    const reply = await this.loader.load(getModules())
    if (!reply) return
    const modules = reply.ok ? reply.info : []
    this.panes = markRaw(modules.map(toPane))
    const at = modules.findIndex(({ id }) => id === this.wanted)
    this.open(at < 0 ? 0 : at)
  }

  /** A tap on a tab; a second one loads it anew. */
  tap(index: number) {
    const pane = this.panes[index]
    if (!pane) return
    if (index === this.index) {
      pane.toTop()
      void pane.list.reload()
      return
    }
    this.open(index)
  }
  private open(index: number) {
    const pane = this.panes[index]
    if (pane) clickEvent(EVENT, pane.title)
    this.choose(index)
  }
  choose(index: number) {
    this.index = index
    if (this.list?.state === 'idle') void this.list.reload()
  }
}

export default publishPage('DynamicTabPanelController', new ContentTabs(), ContentTabsView)
