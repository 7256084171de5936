import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { Page, publishPage } from '@/shell/pages/Page'
import { getSubscriptions, subscribe, type PushEvent } from '@/shell/native/push'
import { ggLog } from '@/shell/statistics'
import PushSwitchesView from './PushSwitches.vue'

interface PushSwitch {
  name: string
  note?: string
  event: PushEvent
}

interface Settings {
  pageId: string
  title: string
  log: string
  /** What the notifications are, over the switches. */
  about?: readonly string[]
  switches: readonly PushSwitch[]
}

/** A type without kinds: whatever is listed under it, it is on. */
const SCORES = 'live_score_type'

/** Turns kinds of notifications on and off. */
export class PushSwitches extends Page {
  readonly pageId: string
  readonly loader = new Loader()
  private readonly on = new Set<string>()

  constructor(readonly settings: Settings) {
    super()
    this.pageId = settings.pageId
  }

  override show() {
    super.show()
    ggLog(this.settings.log)
  }

  async loadData() {
    this.show()
    const reply = await this.loader.load(getSubscriptions())
    if (!reply?.ok) return
    this.on.clear()
    for (const { type, ids } of reply.info)
      for (const id of type === SCORES ? ['1'] : ids) this.on.add(keyOf([type, id]))
  }

  isOn({ event }: PushSwitch) {
    return this.on.has(keyOf(event))
  }

  /** The switch moves at once, and back again if the servers won't have it; who has left the page is told, too. */
  async turn(entry: PushSwitch, isOn: boolean) {
    this.set(entry, isOn)
    const reply = await subscribe(entry.event, isOn)
    if (reply.ok || (this.isActive && this.isOn(entry) !== isOn)) return
    this.set(entry, !isOn)
    tip(reply.code_str || '设置失败，请重试')
  }

  private set({ event }: PushSwitch, isOn: boolean) {
    if (isOn) this.on.add(keyOf(event))
    else this.on.delete(keyOf(event))
  }
}

const keyOf = ([type, id]: PushEvent) => `${type}_${id}`

export const pushPage = (alias: string, settings: Settings) =>
  publishPage(alias, new PushSwitches(settings), PushSwitchesView)
