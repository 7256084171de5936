import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { getProvinces, type ProvinceGroup } from './api'
import ProvinceChoiceView from './ProvinceChoice.vue'

type Then = (province: string) => void

/** Lets the user say in which province he looks for stores. */
export class ProvinceChoice extends Page {
  readonly pageId = 'store_submitlotterystorecity'
  override readonly visit = 'genghuanchengshi'
  readonly loading = new Loader()
  lotteryType = ''
  groups: readonly ProvinceGroup[] = []
  private goForward: Then = () => {}

  /** Offers the provinces where `lotteryType` is sold; without one, all that have stores. */
  async getDataFun(lotteryType = '', then: Then = () => {}) {
    this.lotteryType = lotteryType
    this.goForward = then
    this.groups = []
    this.show()
    await this.load()
  }

  async load() {
    const reply = await this.loading.load(getProvinces(this.lotteryType))
    if (reply?.ok) this.groups = reply.info
  }

  choose(province: string) {
    const { goForward } = this
    this.goBack()
    goForward(province)
  }
}

export default publishPage('SubmitLotteryStoreCityController', new ProvinceChoice(), ProvinceChoiceView)
