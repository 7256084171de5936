import { shallowReactive, type Component } from 'vue'
import { tellMissing } from '../requests/connection'
import { GC } from './navigator'
import { Page, publishPage, waysHome } from './Page'
import { followsLink } from './router'
import type { Tab } from './Tab'
import { viewport } from './viewport'
import MainView from './Main.vue'

const HOP_TIME = 500

export interface TabEntry {
  id: string
  name: string
  icon: Component
  activeIcon: Component
  load: () => Promise<{ default: Tab }>
  /** The tab holds something new. */
  isMarked?: () => boolean
  /** Runs on a tap instead of opening the tab, and opens it if the user may go there. */
  guard?: () => void
}

/** The main screen: the app's tabs over a bar of icons. Every way back ends here. */
class Main extends Page {
  readonly pageId = 'app_viewport'
  override readonly isPersonal = false
  override readonly staysAlive = true

  /** All tabs in the order of the bar, and those that this channel doesn't show. */
  tabs: readonly TabEntry[] = []
  hidden: readonly string[] = []
  /** The tabs that have been opened, by id. */
  readonly opened = shallowReactive(new Map<string, Tab>())
  /** The tab that couldn't be fetched. */
  missing = ''
  /** The tab whose icon hops, since something has happened there. */
  hopping = ''

  get shown() {
    return this.tabs.filter(tab => !this.hidden.includes(tab.id))
  }
  get activeId() {
    return viewport.tab
  }
  get activeTab() {
    return this.opened.get(viewport.tab)
  }

  /** Brings the tab `id` to the front and closes the pages above the main screen. */
  async select(id: string) {
    viewport.tab = id
    this.show()
    GC()
    // A tab that is there asks before it is drawn, which takes a cheap phone a while.
    const tab = this.opened.get(id) ?? (await this.load(id))
    if (viewport.tab === id) void tab?.getInitData()
  }

  override wake() {
    this.activeTab?.wake()
  }

  override comeBack() {
    super.comeBack()
    GC()
  }

  tap({ id, guard }: TabEntry) {
    if (id === viewport.tab && this.activeTab) this.activeTab.getDoubleData()
    else if (guard) guard()
    else void this.select(id)
  }

  hop(id: string) {
    this.hopping = id
    setTimeout(() => (this.hopping = ''), HOP_TIME)
  }

  private async load(id: string): Promise<Tab | undefined> {
    const entry = this.tabs.find(tab => tab.id === id)
    if (!this.opened.has(id) && entry) {
      this.missing = ''
      const module = await entry.load().catch(tellMissing)
      if (module) this.opened.set(id, module.default)
      else this.missing = id
    }
    return this.opened.get(id)
  }
}

export const MainController = publishPage('MainController', new Main(), MainView)

/** Whoever taps his way to the main screen has been asked for what closes then; who is led there by a link hasn't. */
const mayCome = () => !followsLink() || (viewport.active?.mayLeave(true) ?? true)

/** Leads back to the main screen: to the tab `id`, or to the one that was in front. */
export async function goToTab(id = viewport.tab) {
  const answer = mayCome()
  if (answer === true || (await answer)) await MainController.select(id)
}

/** Leads to the tab `id` from elsewhere, once `turn` has turned it to what is wanted there. */
export async function openTab<T extends Tab>(
  id: string,
  tab: Promise<{ default: T }>,
  turn: (tab: T) => unknown,
) {
  const isComing = await mayCome()
  const module = await tab.catch(tellMissing)
  if (!module || !isComing) return
  turn(module.default)
  await goToTab(id)
}

/** Leads to the tab that the app opens with. */
export const gotoHome = () => goToTab(MainController.shown[0]?.id)
waysHome.add(gotoHome)
