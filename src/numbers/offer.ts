import { markRaw } from 'vue'
import { toDrawHistory, toRecords } from '@/lotteries/leads'
import type { Drums, ForecastCode } from '@/lotteries/lotteries'
import { ggLog } from '@/shell/statistics'
import { toForecasts, toHelp, toPulledNumbers, toRuledOut } from './leads'
import type { NumberLottery, Play } from './play'

/** What taps are counted as. */
interface Labels {
  open?: string
  draws: string
  next: string
  trend: string
  /** Before the name of a play. */
  play?: string
  recommend?: string
  banker?: string
  menu?: string
}

/** How most lotteries count them. */
export const usualLabels: Labels = {
  open: '',
  draws: '点击箭头按钮查看往期开奖',
  next: '点击下一步',
  trend: '点击走势图',
}

export interface MenuEntry {
  readonly text: string
  readonly label: string
  readonly go: () => unknown
}

/** A lottery as its selection page offers it. */
export interface Offer {
  readonly lottery: NumberLottery
  readonly title: (play: Play) => string
  readonly menu: readonly MenuEntry[]
  /** Forecasters are ranked beside the numbers, and lines are recommended. */
  readonly hasForecasts?: boolean
  /** Numbers can be picked under the last draws. */
  readonly hasChart?: boolean
  /** Taps aren't counted without them. */
  readonly labels?: Labels
  /** Drawn every few minutes: the countdown shows no days, and there are no last draws to open. */
  readonly isQuick?: boolean
  /** What looks at the last draws are counted as. */
  readonly drawsView?: string
}

export const defineOffer = (offer: Offer): Offer => markRaw(offer)

const entry = (text: string, go: () => unknown, label = text): MenuEntry => ({ text, label, go })

export const records = ({ LotteryType }: NumberLottery) => entry('我的投注', () => toRecords(LotteryType))
export const help = ({ LotteryType, view }: NumberLottery) =>
  entry('玩法说明', () => {
    ggLog(`${view}wanfashuoming`)
    void toHelp(LotteryType)
  })

/** What nearly every lottery has in its menu. */
export const usualMenu = (lottery: NumberLottery<ForecastCode>, forecasts = `${lottery.name}预测`) => [
  records(lottery),
  entry('历史开奖', () => toDrawHistory(lottery.LotteryType)),
  help(lottery),
  entry(forecasts, () => toForecasts(lottery.LotteryType)),
]

/** The two drums of a lottery can also be looked at one by one. */
export const drumMenu = (
  lottery: NumberLottery<Drums>,
  blue: MenuEntry['text'],
  red: string,
  blueLabel = blue,
) => [
  entry('拉靓号', () => toPulledNumbers(lottery.LotteryType), '点击拉一下'),
  entry(blue, () => toRuledOut(lottery.LotteryType, 'en'), blueLabel),
  entry(red, () => toRuledOut(lottery.LotteryType, 'fn')),
  ...usualMenu(lottery),
]
