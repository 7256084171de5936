/*
 * Loads the last draws of one lottery and opens a single draw from them. Everything starts with
 * getData, which shows the page, notes the lottery that the title is made from, and sets the
 * reminder loading beside the draws without waiting for it. The list is filled when the reply for
 * the draws arrives.
 */
import { markRaw } from 'vue'
import { busy, Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { httpLog } from '@/shell/requests/request'
import { SlotPage } from '@/shell/pages/SlotPage'
import { getDraws, type Draw } from './api'
import { drawName } from './draws'
import DrawHistoryView from './DrawHistory.vue'
import { Reminder } from './Reminder'

/** How many draws the list goes back. */
const DRAWS = 20
/** A pools issue is two games, whose histories differ. */
const POOLS: Readonly<Partial<Record<string, string>>> = { ToTo: '足彩-胜负彩', NineToTo: '足彩-任选九' }

/** The last draws of one lottery. */
export class DrawHistory extends SlotPage {
  readonly pageId = 'prize_prizehistory'
  override readonly visit = 'kaijianglishi'
  override readonly isPersonal = false
  readonly loader = new Loader({ refusal: 'none' })
  readonly reminder = new Reminder()
  lottery = ''
  /** None until they have come. */
  draws: readonly Draw[] | undefined

  get title() {
    return `${POOLS[this.lottery] ?? drawName(this.lottery)}历史开奖`
  }

  async getData(lottery: string, isPulled = false) {
    this.show()
    // Draws of another lottery mustn't stand under the new title; those of the same lottery stay
    // while they are loaded again.
    if (lottery !== this.lottery) this.draws = undefined
    this.lottery = lottery
    void this.reminder.load(lottery)
    const reply = await this.loader.load(getDraws([lottery], DRAWS), busy(isPulled))
    if (reply) httpLog('mc.data.schedule.getSchedule', reply)
    // A good reply that lacks this lottery keeps the draws already there, or else gives an empty
    // list.
    if (reply?.ok) this.draws = markRaw(reply.info[lottery] ?? this.draws ?? [])
  }

  openDraw(draw: Draw) {
    // Held in a constant, so that the callback loads this lottery even if the field has changed
    // before it runs.
    const { lottery } = this
    void open(
      import('./DrawPage'),
      page => page.getData(draw.lottery, draw.no),
      () => this.getData(lottery),
    )
  }
}

export default publishPage('PrizeHistoryController', new DrawHistory(), DrawHistoryView)
