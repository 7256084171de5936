/*
 * Works out the line that says whether the user is subscribed to the notices of a lottery's draws.
 * For a logged-in user load fetches the subscriptions and notes whether this lottery is among
 * them; text combines that with the switches, and the end of a session clears it.
 */
import { lotteryOf } from '@/lotteries/lotteries'
import { Controller } from '@/shell/pages/Controller'
import { Loader, quiet } from '@/shell/requests/Loader'
import { getSubscriptions, subscriptionKey, switched } from '@/shell/native/push'
import { onSessionEnd, session } from '@/shell/session/session'

/** Whether the user is told of a lottery's draws, and when those are. */
export class Reminder extends Controller {
  private readonly loader = new Loader(quiet)
  private lottery = ''
  private isOn = false

  constructor() {
    super()
    onSessionEnd(() => this.reset())
  }

  /** Both games of a pools issue are told of at once. */
  private get told() {
    return this.lottery === 'NineToTo' ? 'ToTo' : this.lottery
  }

  get text() {
    // An entry in switched outranks what was loaded, even when it is false, since ?? passes over
    // only null and undefined.
    const isOn = switched.get(subscriptionKey(['prize_result', this.told])) ?? this.isOn
    const drawn = lotteryOf(this.lottery)?.drawn
    const state = session.isLogin && isOn ? '已经' : '免费'
    return `${drawn ? `${drawn}开奖，` : ''}${state}订阅开奖通知`
  }

  async load(lottery: string) {
    // Resetting before the login check leaves the reminder off when the user is logged out or the
    // request fails, instead of keeping the last lottery's answer.
    this.reset()
    this.lottery = lottery
    if (!session.isLogin) return
    const reply = await this.loader.load(getSubscriptions())
    if (!reply?.ok) return
    this.isOn = reply.info.some(({ type, ids }) => type === 'prize_result' && ids.includes(this.told))
  }

  reset() {
    this.loader.reset()
    this.isOn = false
  }
}
