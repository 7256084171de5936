import { grouped } from '@/rules/money'
import type { PoolsDraw, PoolsPrize } from './api'
import { moneyText, UNKNOWN } from './draws'

/** The first prize with the bonus that was added to it, which is listed as a level of its own. */
function firstPrize(prizes: readonly PoolsPrize[], bonusLevel: number): string {
  const of = (wanted: number) => prizes.find(({ level }) => level === wanted)
  const [first, bonus] = [of(1), of(bonusLevel)]
  if (!first) return UNKNOWN
  const sum = `${grouped(first.prize + (bonus?.prize ?? 0))}元`
  return bonus ? `${sum}\n(含加奖${grouped(bonus.prize)})` : sum
}
const winnersOf = (prize: PoolsPrize | undefined) =>
  prize?.winners === undefined ? UNKNOWN : grouped(prize.winners)

/** The prizes of both games of an issue, each over what was sold of it and what waits for the next one. */
export function poolsRows({ all, nine, jackpot }: Pick<PoolsDraw, 'all' | 'nine' | 'jackpot'>): string[][] {
  const sales = (sum: number | undefined) =>
    `本期销量：${sum ? moneyText(sum) : ''} | 下期奖池：${moneyText(jackpot)}`
  const [first, second] = all.prizes
  return [
    ['胜负彩', '一等奖', firstPrize(all.prizes, 3), winnersOf(first)],
    ['', '二等奖', second ? `${grouped(second.prize)}元` : UNKNOWN, winnersOf(second)],
    [sales(all.sales)],
    ['任选九', '一等奖', firstPrize(nine.prizes, 2), winnersOf(nine.prizes[0])],
    [sales(nine.sales)],
  ]
}
