/*
 * Describes one forecast product, with its texts, column heads and the cells for open and paid
 * rows, and publishes it as a page.
 */
import type { Numeric } from '@/shell/requests/values'
import { describeForecasts, lines, shares, type Forecast } from './forecast'
import { introduction } from './introductions/dravik'
import { publishProduct } from './ProductPage'

interface Balance extends Forecast {
  shengfu_exponent: readonly Numeric[]
  shengfucha: readonly Numeric[]
}

const dravik = describeForecasts<Balance>({
  key: 'dravik',
  path: 'shenglv',
  introduction,
  listName: '胜负差指数',
  method: '胜负差指数',
  heads: ['99家', '胜负指数', '胜负差', '80%预测'],
  open: row => [lines(row.avg_99)],
  // `shares` is given the whole row besides its figures, while `lines` needs the figures alone.
  paid: row => [lines(row.shengfu_exponent), shares(row.shengfucha, row)],
  bait: '80%胜率',
  subject: '80%预测',
  emptyText: '当前无符合胜率统计要求的比赛',
})

export default publishProduct('GoodsDravikController', dravik)
