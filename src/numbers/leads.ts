import { type ForecastCode, isDrums, lotteries, type LotteryCode, lotteryOf } from '@/lotteries/lotteries'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import type { NumberPage } from './NumberPage'

// Where the selection pages lead, besides to their confirm pages.

/** The digits or balls of the last draws, with numbers to pick under them. */
export const toTrend = (lottery: LotteryCode) =>
  isDrums(lottery)
    ? open(import('@/trends/DrumsChart'), page => page.show(true, lottery, 'trendchart'))
    : open(import('@/trends/DigitsChart'), page => page.setData(lottery))

/** The same for who wants to pick there what is picked here. Drums don't tell the two apart. */
export function importTrend(page: NumberPage) {
  const lottery = page.lottery.LotteryType
  if (isDrums(lottery)) return toTrend(lottery)
  return open(import('@/trends/DigitsChart'), chart => chart.setData(lottery, true))
}

/** Which balls experts rule out: "fn" in the first drum, "en" in the second; one of them, or two. */
export const toRuledOut = (lottery: LotteryCode, kind: 'fn' | 'fn2' | 'en' | 'en2') =>
  isDrums(lottery) && open(import('@/trends/KillRecordPage'), page => page.setData(lottery, kind))

/** Lines of numbers that are ready to bet on. */
export function toRecommended(page: NumberPage) {
  const { period, isOnSale } = page.sale
  if (period && !isOnSale) return tip('当前投注机暂停出票,请稍后再来')
  const screen =
    page.lottery.LotteryType === 'SSQ'
      ? import('@/trends/DoubleBallAdvice')
      : import('@/trends/SuperLottoAdvice')
  void open(screen, recommendations => recommendations.setData())
}
export const toPulledNumbers = (lottery: LotteryCode) =>
  isDrums(lottery) && open(import('@/lucky/PullNumbers'), page => page.initLotType(lottery))
export const toForecasts = (lottery: ForecastCode) =>
  open(import('@/results/reading/ForecastList'), page => {
    const { name, forecasts } = lotteries[lottery]
    page.setData(`${name}预测`, forecasts)
    page.show()
    void page.getData()
  })
export const toHelp = (lottery: LotteryCode) =>
  open(import('@/help/HelpPage'), page => page.setData(lotteryOf(lottery)?.help ?? ''))
