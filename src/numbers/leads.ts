import { lotteryOf, type LotteryCode } from '@/betcalc/lotteries'
import { later } from '@/shell/later'
import { open } from '@/shell/open'

// Where the selection pages lead, besides to their confirm pages.

/** The digits or balls of the last draws; what is picked there is picked here. */
export const toTrend = (_lottery: LotteryCode) => later('trend/TrendChart')
/** Which balls the forecasters rule out: "fn" in the first zone, "en" in the second. */
export const toRuledOut = (_lottery: LotteryCode, _zone: 'fn' | 'en') => later('trend/KillNumTrendChart')
export const toRecommended = (_lottery: LotteryCode) => later('trend/IntelligentRecommend')
export const toPulledNumbers = (_lottery: LotteryCode) => later('trend/PullNumBetPage')
export const toPastDraws = (lottery: LotteryCode) =>
  open(import('@/prize/PrizeHistory'), page => page.getData(lottery))
export const toForecasts = (lottery: LotteryCode) =>
  open(import('@/prize/BetForecastList'), page => {
    const { name = '', forecasts = 0 } = lotteryOf(lottery) ?? {}
    page.setData(`${name}预测`, forecasts)
    page.show()
    void page.getData()
  })
export const toHelp = (lottery: LotteryCode) =>
  open(import('@/help/Helppage'), page => page.setData(lotteryOf(lottery)?.help ?? ''))
