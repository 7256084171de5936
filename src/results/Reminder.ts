import { lotteryOf } from '@/lotteries/lotteries'
import { Controller } from '@/shell/pages/Controller'
import { Loader, quiet } from '@/shell/requests/Loader'
import { getSubscriptions } from '@/shell/native/push'
import { session } from '@/shell/session/session'

/** Whether the user is told of a lottery's draws, and when those are. */
export class Reminder extends Controller {
  private readonly loader = new Loader(quiet)
  private lottery = ''
  private isOn = false

  get text() {
    const drawn = lotteryOf(this.lottery)?.drawn
    const state = session.isLogin && this.isOn ? '已经' : '免费'
    return `${drawn ? `${drawn}开奖，` : ''}${state}订阅开奖通知`
  }

  async load(lottery: string) {
    this.reset()
    this.lottery = lottery
    if (!session.isLogin) return
    const reply = await this.loader.load(getSubscriptions())
    if (!reply?.ok) return
    // Both games of a pools issue are told of at once.
    const told = lottery === 'NineToTo' ? 'ToTo' : lottery
    this.isOn = reply.info.some(({ type, value }) => type === 'prize_result' && value.includes(told))
  }

  reset() {
    this.loader.reset()
    this.isOn = false
  }
}
