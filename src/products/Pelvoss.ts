/*
 * Describes a forecast product built on the spread of odds, and publishes its page on import. The
 * shared forecast description takes the columns in two groups, open and paid.
 */
import type { Numeric } from '@/shell/requests/values'
import { describeForecasts, lines, shares, type Forecast } from './forecast'
import { introduction } from './introductions/pelvoss'
import { publishProduct } from './ProductPage'

interface Spread extends Forecast {
  kelly_variance: readonly Numeric[]
  kelly_dispersion: readonly Numeric[]
}

const pelvoss = describeForecasts<Spread>({
  key: 'pelvoss',
  path: 'spread',
  introduction,
  listName: '离散预测',
  method: '离散预测',
  heads: ['99家', '核心方差', '核心离散', '离散预测'],
  // Average first, then variance, as in the heads; the dispersion follows from `paid`.
  open: row => [lines(row.avg_99), lines(row.kelly_variance)],
  paid: row => [shares(row.kelly_dispersion, row)],
  bait: '十中八预测',
  subject: '离散预测',
  emptyText: '当前无符合离散统计要求的比赛',
})

export default publishProduct('GoodsPelvossController', pelvoss)
