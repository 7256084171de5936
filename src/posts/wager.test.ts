/*
 * Checks the texts shown for a shared ticket, from the raw fields through `readWager` to its
 * summary and its result. Two sample tickets, one of sports and one of pools, are varied field by
 * field.
 */
import { expect, test } from 'vitest'
import { readWager, resultOf, summaryOf } from './wager'

const summary = (told: Parameters<typeof readWager>[0]) => summaryOf(readWager(told))

const sports = {
  lottery_type: 'SportterySoccerMix',
  lottery_name: '竞彩足球',
  match_count: 3,
  pass_type: '3_1',
  wager_count: 4,
  huibao: '5.8',
}
const pools = {
  lottery_type: 'NineToTo',
  lottery_name: '任选9',
  lottery_no: '26148',
  wager_money: 64,
  match_count: 12,
  wager_abs_count: 2,
  wager_single_count: 4,
  wager_double_count: 5,
}

test('A shared ticket says what it holds', () => {
  expect(summary(sports)).toEqual(['竞彩足球', '3场比赛，3串1 ，共4注'])
  expect(summary(pools)[1]).toBe('2场设胆, 4场单选, 5场双选, 12转9')
  // Nine matches leave nothing to reduce to nine and 0 bankers are not told, so both parts drop
  // out.
  expect(summary({ ...pools, match_count: 9, wager_abs_count: 0 })[1]).toBe('4场单选, 5场双选')
  expect(summary({ ...pools, lottery_type: 'ToTo' })[1]).toBe('4场单选, 5场双选')
})

// A prize of -1 is still open, 0 is lost and anything else is won, whether written as text or
// number.
test.each([
  [{ ...sports, wager_prize: '-1' }, ['预计回报', '5.8倍']],
  [{ ...sports, wager_prize: '0' }, ['选单已开奖', '未中']],
  [{ ...sports, wager_prize: 116 }, ['选单已中奖', '5.8倍']],
  [{ ...pools, wager_prize: -1 }, ['任选9', undefined]],
  [{ ...pools, wager_prize: 0, hit_num: 7 }, ['任选9', '12中7']],
  [{ ...pools, lottery_type: 'ToTo', wager_prize: 900, hit_num: 13 }, ['任选9', '二等奖']],
  [{ ...pools, wager_prize: 900, hit_num: 9 }, ['任选9', '一等奖']],
])('What became of a ticket: %j', (told, texts) => {
  const { label, value } = resultOf(readWager(told))
  expect([label, value]).toEqual(texts)
})
