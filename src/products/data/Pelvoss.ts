/*
 * Sets up a forecast product built on variance and dispersion, and publishes its page. forecasts
 * makes the description from the columns and wording given here.
 */
import type { Many, Raw } from '@/shell/requests/read'
import { forecasts, lines, shares, type Forecast } from './forecast'
import { introduction } from './introductions/pelvoss'
import { publishProduct } from './ProductPage'

type Spread = Forecast & { kelly_variance?: Many<Raw>; kelly_dispersion?: Many<Raw> }

const pelvoss = forecasts<Spread>({
  key: 'pelvoss',
  path: 'spread',
  introduction,
  listName: '离散预测',
  method: '离散预测',
  heads: ['99家', '核心方差', '核心离散', '离散预测'],
  // The variance is open to everybody here; only the dispersion belongs to paid.
  open: it => [lines(it.avg_99), lines(it.kelly_variance)],
  paid: it => [shares(it.kelly_dispersion, it)],
  bait: '十中八预测',
  subject: '离散预测',
  emptyText: '当前无符合离散统计要求的比赛',
})

export default publishProduct('GoodsPelvossController', pelvoss)
