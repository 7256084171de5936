/*
 * Feeds raw records through `readWager` and checks what a ticket's page says of them. The first
 * test follows `outcomeOf` for shared sports tickets, the second `poolsTitle` and `poolsOutcome`
 * for football pools, where the prize decides between picks, regret and winnings.
 */
import { expect, test } from 'vitest'
import { readWager } from '../wager'
import { outcomeOf, poolsOutcome, poolsTitle } from './ticket'

test.each([
  // prize, newest odds: what stands out
  [-1, '1260%', '最新回报', '12.60倍'],
  [-1, '0%', undefined, undefined],
  [0, '1260%', undefined, undefined],
  ['116', '580%', '中奖', '5.80倍'],
])('A ticket with the prize %s at %s', (wager_prize, huibao, text, value) => {
  // 1260% is divided by 100 and fixed to two places: 12.60倍. At 0% an open ticket gets no value,
  // just like a lost one.
  const outcome = outcomeOf(readWager({ lottery_type: 'SportterySoccerMix', wager_prize }), huibao)
  expect(outcome.value).toBe(value)
  // Words of regret are drawn at random, so those rows leave the text out.
  if (text) expect(outcome.text).toBe(text)
})

const nine = { lottery_type: 'NineToTo', lottery_name: '任选9', match_count: 12 }
const all = { lottery_type: 'ToTo', lottery_name: '胜负彩', match_count: 14 }
/**
 * The prize of -1 keeps a ticket open, so its text comes from the picks.
 */
const picked = { wager_prize: '-1', wager_abs_count: 2, wager_single_count: 5, wager_double_count: 4 }
test.each([
  [{ ...nine, ...picked }, '- 任选9 12场转9 -', '2场设胆 5场单选 4场双选'],
  [{ ...nine, match_count: 9, ...picked, wager_abs_count: 0 }, '- 任选9 9场 -', '5场单选 4场双选'],
  [{ ...all, ...picked }, '- 胜负彩  -', '5场单选 4场双选'],
  [{ ...all, wager_prize: 0, hit_num: 11 }, '- 胜负彩  -', '很遗憾！本单14中11，未能命中'],
  [{ ...all, wager_prize: 864, hit_num: '13' }, '- 胜负彩  -', '本单命中二等奖，奖金864元'],
  [{ ...nine, wager_prize: 864, hit_num: 9 }, '- 任选9 12场转9 -', '本单命中一等奖，任九奖金864元'],
])('A pools ticket %#', (told, title, text) => {
  const ticket = readWager(told)
  expect([poolsTitle(ticket), poolsOutcome(ticket).text]).toEqual([title, text])
})
