/*
 * Checks how plans look in a list, from the servers' reply to the finished line, and how ticket
 * money is read. `lines` replaces `fetch` with a made-up reply and sends it through `getPlans` and
 * `planLine`, so reading, sorting and wording are tested together.
 */
import { expect, test, vi } from 'vitest'
import { getPlans, ticketMoney } from './api'
import { planLine } from './line'

/** A page of plans as the servers tell them. */
async function lines(...plans: object[]) {
  // A running plan with 3 of 10 periods bought; each test states only what differs from it.
  const usual = {
    create_time: '2016-05-09 10:00:00',
    run_status: 'run',
    child_nums: '3',
    total_child: 10,
    total_money: '12',
    total_prize: '0.00',
    progress: '40',
    plan_money: '40',
  }
  const PlanList = Object.fromEntries(plans.map((more, at) => [`k${at}`, { ...usual, ...more }]))
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ code: 7, info: { PlanList } })))
  const reply = await getPlans({ page: 1, size: 15, filter: {} })
  expect(reply.code).toBe(7)
  return reply.ok ? reply.info.rows.map(planLine(() => () => {})) : []
}

// A stopped plan counts as complete, so its 40 percent becomes 100. A prize of "0.00" is no prize,
// which is why the first case says nothing of one.
test.each<[{ child_nums?: string; [name: string]: unknown }, string, number, string]>([
  [{}, '已投12元', 40, 'running'],
  [{ total_prize: '5' }, '已投12元，中奖5元', 40, 'winning'],
  [{ child_nums: '0' }, '等待投入时机', 40, 'running'],
  [{ child_nums: '0', run_status: 'none' }, '未成功支付，计划不执行', 40, 'running'],
  [{ run_status: 'stop' }, '投12元', 100, 'over'],
  [{ run_status: 'stop', total_prize: 5 }, '投12元，中奖5元', 100, 'won'],
])('a plan with %j has come so far', async (more, text, percent, look) => {
  expect((await lines(more))[0]?.progress).toEqual({
    text,
    percent,
    look,
    periods: `${more.child_nums ?? 3}/10期`,
  })
})

test('plans stand with the newest first, dated, and with their price if they have one', async () => {
  // Given second but dated later, so it must come out first. Having no price, it shows only the
  // mark for saved plans.
  const saved = { create_time: '2016-12-01', plan_money: null, pay_type: 'save' }
  expect((await lines({}, saved)).map(({ day, month, money }) => [day, month, money])).toEqual([
    ['01', '12月', '【保存】'],
    ['09', '5月', '40元'],
  ])
})

test('a ticket’s money is a number', () => {
  expect(['', '1,286.00', 8].map(ticketMoney)).toEqual([0, 1286, 8])
})
