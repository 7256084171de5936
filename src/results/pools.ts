import { grouped } from '@/rules/money'
import type { Numeric } from '@/shell/requests/values'
import type { PoolsDetail, PoolsPrize } from './api'
import { moneyText } from './draws'

/** The first prize with the bonus that was added to it, which is listed as a level of its own. */
function firstPrize(prizes: readonly PoolsPrize[], bonusLevel: number): string {
  const of = (level: number) => prizes.find(({ PrizeLevel }) => Number(PrizeLevel) === level)
  const [first, bonus] = [of(1), of(bonusLevel)]
  const sum = Number(first?.Prize ?? 0) + Number(bonus?.Prize ?? 0)
  return `${grouped(sum)}${bonus ? `(含加奖${grouped(bonus.Prize)})` : ''}元`
}

/** The prizes of both games of an issue, each over what was sold of it and what waits for the next one. */
export function poolsRows({ Prize = [], Sale, nine, PoolPrize }: PoolsDetail): string[][] {
  const sales = (sum: Numeric | undefined) =>
    `本期销量：${Number(sum) ? moneyText(sum) : ''} | 下期奖池：${moneyText(PoolPrize)}`
  const [first, second] = Prize
  const [best] = nine?.Prize ?? []
  return [
    ['胜负彩', '一等奖', firstPrize(Prize, 3), grouped(first?.Sale ?? '')],
    ['', '二等奖', `${grouped(second?.Prize ?? 0)}元`, grouped(second?.Sale ?? '')],
    [sales(Sale?.SaleSum)],
    ['任选九', '一等奖', firstPrize(nine?.Prize ?? [], 2), grouped(best?.Sale ?? '')],
    [sales(nine?.Sale?.SaleSum)],
  ]
}
