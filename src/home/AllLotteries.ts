import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { getLotteries, type Lottery } from './api'
import { playEntry } from '@/lotteries/entries'
import AllLotteriesView from './AllLotteries.vue'

/** Every lottery that the app sells, with its plays. */
export class AllLotteries extends Page {
  readonly pageId = 'app_alllotterylist'
  override readonly visit = 'suoyoutouzhu'
  override readonly isPersonal = false
  readonly loader = new Loader({ refusal: 'none' })
  /** None until they have come. */
  lotteries: readonly Lottery[] | undefined

  async getData() {
    this.show()
    await this.load()
  }

  async load() {
    const reply = await this.loader.load(getLotteries())
    if (reply?.ok && reply.info.length) this.lotteries = reply.info
  }

  override show() {
    super.show()
    this.clickEvent()
  }

  /** Opens what `code` names: a lottery by its name, or one of its plays. A code that nobody knows does nothing. */
  enter(code: string, isPlay: boolean) {
    const entry = playEntry(code)
    if (!entry) return
    entry.open()
    const [name, play = name] = entry.taps ?? []
    this.clickEvent(isPlay ? play : name)
  }

  private clickEvent(label = '') {
    clickEvent('quanbucaipiao', label)
  }
}

export default publishPage('AllLotteryListController', new AllLotteries(), AllLotteriesView)
