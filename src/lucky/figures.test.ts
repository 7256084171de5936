import { expect, test } from 'vitest'
import { poolText, winsByLevel, winsOf } from './figures'

test.each([
  [1_234_999_999, '12亿元'],
  ['80000000', '0.8亿元'],
  [100_000_000, '1.0亿元'],
])('a jackpot of %s yuan is %s', (pool, text) => {
  expect(poolText(pool)).toBe(text)
})

test('what a line has won', () => {
  const line = {
    Num: '',
    totalHit: 3,
    maxHit: 4,
    detail: { 6: { history_hit: 2 }, 4: { history_hit: '1' }, 5: {} },
  }
  expect(winsOf(line)).toBe('本号历史中奖3次,最高中过四等奖')
  expect(winsByLevel(line)).toEqual(['四等奖： 中1次', '六等奖： 中2次'])
  expect(winsOf({ Num: '', totalHit: 0 })).toBe('本号历史中奖次')
})
