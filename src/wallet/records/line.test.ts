import { expect, test } from 'vitest'
import type { PlanRecord } from '../api'
import { planLines, ticketMoney } from './line'

const plan = (more: Partial<PlanRecord>): PlanRecord => ({
  plan_id: '1',
  create_time: '2016-05-09 10:00:00',
  lottery_cn: '双色球',
  run_status: 'run',
  child_nums: '3',
  total_child: 10,
  total_money: '12',
  total_prize: '0.00',
  progress: '40',
  plan_money: '40',
  ...more,
})
const lines = (...plans: Partial<PlanRecord>[]) =>
  planLines(Object.fromEntries(plans.map((more, at) => [at, plan(more)])), () => () => {})

test.each<[Partial<PlanRecord>, string, number, string]>([
  [{}, '已投12元', 40, 'running'],
  [{ total_prize: '5' }, '已投12元，中奖5元', 40, 'winning'],
  [{ child_nums: '0' }, '等待投入时机', 40, 'running'],
  [{ child_nums: '0', run_status: 'none' }, '未成功支付，计划不执行', 40, 'running'],
  [{ run_status: 'stop' }, '投12元', 100, 'over'],
  [{ run_status: 'stop', total_prize: 5 }, '投12元，中奖5元', 100, 'won'],
])('a plan with %j has come so far', (more, text, percent, look) => {
  expect(lines(more)[0]?.progress).toEqual({ text, percent, look, periods: `${more.child_nums ?? 3}/10期` })
})

test('plans stand with the newest first, dated, and with their price if they have one', () => {
  const saved = { create_time: '2016-12-01', plan_money: null, pay_type: 'save' }
  expect(lines({}, saved).map(({ day, month, money }) => [day, month, money])).toEqual([
    ['01', '12月', '【保存】'],
    ['09', '5月', '40元'],
  ])
})

test('a ticket’s money is a number', () => {
  expect(['', '1,286.00', 8].map(ticketMoney)).toEqual(['0元', '1286元', '8元'])
})
