import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { getLotteries, type Lottery } from './api'
import { playEntry } from '@/lotteries/entries'
import AllLotteriesView from './AllLotteries.vue'

/** What taps are counted as: on a lottery's name, and on a play where that differs. */
const LABELS: Readonly<Record<string, readonly [name: string, play?: string]>> = {
  SportteryWDL: ['点击竞彩足球文字链', '点击竞彩胜平负'],
  SportteryScore: ['点击竞彩比分'],
  SportteryOne: ['点击竞彩猜一场'],
  SportterySoccerMix: ['点击竞彩混合过关'],
  SportteryTotalGoals: ['点击竞彩总进球'],
  SportteryHalfFull: ['点击竞彩半全场'],
  SportteryBasketMix: ['点击竞彩篮球文字链'],
  WDL: ['点击足球单场文字链', '点击足球单场胜平负'],
  Score: ['点击足球单场比分'],
  WL: ['点击足球单场胜负过关'],
  TotalGoals: ['点击足球单场总进球'],
  ToTo: ['点击传统足彩文字链', '点击足彩14场'],
  NineToTo: ['点击足彩任选9'],
  SSQ_P: ['点击双色球文字链', '点击双色球普通投注'],
  SSQ_D: ['点击双色球定胆投注'],
  SSQ_L: ['点击双色球拉靓号'],
  SuperLotto_P: ['点击大乐透文字链', '点击大乐透普通投注'],
  SuperLotto_D: ['点击大乐透定胆投注'],
  SuperLotto_L: ['点击大乐透拉靓号'],
  P7: ['点击七星彩文字链'],
  P3_P: ['点击排列3文字链', '点击排列3直选投注'],
  P3_C: ['点击排列3组选投注'],
  '3D_P': ['点击福彩3D文字链', '点击福彩3D直选投注'],
  '3D_C': ['点击福彩3D组选投注'],
  GDSYY_R2: ['点击广东11选5文字链', '点击广东11选5任选二'],
  GDSYY_R3: ['点击广东11选5任选三'],
  GDSYY_R4: ['点击广东11选5任选四'],
  GDSYY_R5: ['点击广东11选5任选五'],
  GDSYY_R6: ['点击广东11选5任选六'],
  GDSYY_R7: ['点击广东11选5任选七'],
  GDSYY_R8: ['点击广东11选5任选八'],
  P5: ['点击排列五文字链'],
}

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
    if (reply?.ok && Array.isArray(reply.info)) this.lotteries = reply.info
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
    const [name, play = name] = LABELS[code] ?? []
    this.clickEvent(isPlay ? play : name)
  }

  private clickEvent(label = '') {
    clickEvent('quanbucaipiao', label)
  }
}

export default publishPage('AllLotteryListController', new AllLotteries(), AllLotteriesView)
