/*
 * Checks that a jackpot is cut short, not rounded up: 999999999 stays at 9.9亿.
 */
import { expect, test } from 'vitest'
import { jackpotText } from './jackpot'

test.each([
  ['1234567890', '12.3亿'],
  [999_999_999, '9.9亿'],
  [100_000_000, '1.0亿'],
  [56_789_000, '5678万'],
  [10_000, '1万'],
  [9_999, '9999元'],
])('%s is %s', (pool, text) => expect(jackpotText(pool)).toBe(text))
