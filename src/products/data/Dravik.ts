/*
 * Sets up a forecast product built on the difference between winning and losing, and publishes its
 * page. forecasts makes the description; only the columns and wording are given here.
 */
import type { Many, Raw } from '@/shell/requests/read'
import { forecasts, lines, shares, type Forecast } from './forecast'
import { introduction } from './introductions/dravik'
import { publishProduct } from './ProductPage'

type Balance = Forecast & { shengfu_exponent?: Many<Raw>; shengfucha?: Many<Raw> }

const dravik = forecasts<Balance>({
  key: 'dravik',
  path: 'shenglv',
  introduction,
  listName: '胜负差指数',
  method: '胜负差指数',
  heads: ['99家', '胜负指数', '胜负差', '80%预测'],
  open: it => [lines(it.avg_99)],
  // The entries of open and then paid follow the order of heads.
  paid: it => [lines(it.shengfu_exponent), shares(it.shengfucha, it)],
  bait: '80%胜率',
  subject: '80%预测',
  emptyText: '当前无符合胜率统计要求的比赛',
})

export default publishProduct('GoodsDravikController', dravik)
