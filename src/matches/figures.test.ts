/*
 * Checks how large amounts are shortened and how a place is split from its league, mostly at the
 * limits where the wording changes.
 */
import { expect, test } from 'vitest'
import { splitRank } from './competition/rank'
import { marketValue, thousands, worth } from './figures'

// 105,000,000 tests the leftovers: the long form keeps 500万, and the short form needs the padded
// "05" to avoid reading 1.5亿.
test.each([
  [350_000_000, '3亿5000万€', '3.50亿'],
  [105_000_000, '1亿500万€', '1.05亿'],
  [100_900_000, '1亿90万€', '1亿'],
  ['85000000', '8500万€', '8500万'],
  [12_345, '1万€', '1万'],
  [999, '999€', '999'],
  [0, '', '无数据'],
  [undefined, '', '无数据'],
])('What %s is worth', (value, long, short) => {
  expect([marketValue(value, '€'), worth(value)]).toEqual([long, short])
})

// The sign doesn't count as a digit, so -999 stays whole while -4567 loses its last three.
test.each([
  [12345, '12K'],
  ['-4567', '-4K'],
  [1000, '1K'],
  [-999, '-999'],
  ['1234.5', '1K'],
])('%s in thousands', (amount, text) => expect(thousands(amount)).toBe(text))

test.each([
  ['英超3', '3', '英超'],
  ['世预赛12', '12', '世预赛'],
  ['无排名', '', '无排名'],
])('The place in %s', (text, place, league) => expect(splitRank(text)).toEqual({ place, league }))
