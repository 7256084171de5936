import type { Numeric } from '@/ui/numeric'
import { markRaw } from 'vue'
import { onIOS } from '@/shell/config'
import { busy } from '@/shell/requests/Loader'
import { publishPage, Page } from '@/shell/pages/Page'
import { PushSocket, type Push } from '@/shell/requests/PushSocket'
import StudioPageView from './StudioPage.vue'
import type { EventWire } from './api'
import { Game } from './Game'

const BOX_SCORE = 1
/** What the servers mark the words with that lead there. */
const HOOKS = ['jsGoPlayTarget', 'qd']

/** A basketball game as somebody tells it, with its figures. */
export class StudioPage extends Page {
  readonly pageId = 'studio_basketstudio'
  override readonly visit = 'lanqiuzhibo'
  override readonly isPersonal = false
  readonly tabs = ['直播间', '数据统计']
  game: Game | undefined
  index = 0
  private socket: PushSocket | undefined

  /** Opens a game, or changes to another one. */
  getDataFun(id: Numeric) {
    const matchId = String(id)
    this.show()
    if (this.game?.id !== matchId) {
      this.game = new Game(matchId)
      this.listen(matchId)
    }
    return this.load()
  }
  refreshData() {
    return this.game && this.getDataFun(this.game.id)
  }

  select(index: number) {
    if (index === this.index) return
    this.index = index
    this.game?.loader.reset()
    void this.load()
  }
  /** Some words of the commentary lead to the figures. */
  followHook(name: string) {
    if (HOOKS.includes(name)) this.select(BOX_SCORE)
  }

  load(isPulled = false) {
    const options = busy(isPulled)
    return this.index === BOX_SCORE ? this.game?.loadBoxScore(options) : this.game?.loadCommentary(options)
  }

  override destroy() {
    this.leave()
    super.destroy()
  }

  /** The iOS shell has no line for it. */
  private listen(matchId: string) {
    this.socket?.say(`matchunsub:${this.socket.topic}`)
    this.leave()
    if (onIOS()) return
    const socket = new PushSocket(`bblive_${matchId}`, push => this.hear(push))
    socket.onReturn = () => void this.load(true)
    socket.start()
    this.socket = markRaw(socket)
  }
  private leave() {
    this.socket?.stop()
    this.socket = undefined
  }
  private hear({ raw, data }: Push) {
    if (raw !== 'BasketballLive' || !Array.isArray(data)) return
    for (const event of data as (EventWire | undefined)[]) if (event?.data) this.game?.hear(event)
  }
}

export default publishPage('BasketStudioController', new StudioPage(), StudioPageView)
