/*
 * Pins the wording of jackpots and of a line's past wins.
 */
import { expect, test } from 'vitest'
import { poolText, winsByLevel, winsOf } from './figures'

// Exactly 100 million is not above one unit, so it keeps its decimal.
test.each([
  [1_234_999_999, '12亿元'],
  [80_000_000, '0.8亿元'],
  [undefined, '--'],
  [100_000_000, '1.0亿元'],
])('a jackpot of %s yuan is %s', (pool, text) => {
  expect(poolText(pool)).toBe(text)
})

test('what a line has won', () => {
  const line = {
    wins: 3,
    best: 4,
    levels: [
      { level: 4, times: 1 },
      { level: 11, times: 2 },
    ],
  }
  expect(winsOf(line)).toBe('本号历史中奖3次,最高中过四等奖')
  expect(winsByLevel(line)).toEqual(['四等奖： 中1次', '11等奖： 中2次'])
  // No wins leave the count blank, not 0.
  expect(winsOf({ wins: 0, best: undefined })).toBe('本号历史中奖次')
})
