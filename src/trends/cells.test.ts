/*
 * Checks how raw chart cells turn into hits and texts, and how draws are split into zones.
 */
import { expect, test } from 'vitest'
import { p7 } from '@/numbers/digits'
import type { Play } from '@/numbers/play'
import { readCell, readTrend } from './cells'

test.each([
  ['x05', { hit: '05' }],
  ['-7', { hit: '7' }],
  ['H12', { text: '12' }],
  ['Hz_奇_偶', { text: '奇_偶' }],
  [13, { text: '13' }],
])('The cell %s', (cell, shown) => expect(readCell(cell)).toEqual(shown))

test('Each zone has its own numbers, units stand under units, and totals are never below 0', () => {
  const { zones } = p7.plays[0] as Play
  const chart = readTrend(
    {
      trend: [
        { p: 2026001, d: { 1: [[3, 'x1', 12]], 7: [['x0', 4]] } },
        { p: 2026002, d: { 1: [['x0', 1, 13]], 7: [[1, 'x1']] } },
      ],
      summary: [{ d: { 1: [[2, -1, 'NaN']] } }],
    },
    [...zones],
  )
  // The data counts zones from 1, so key 7 is the seventh zone, at index 6. The zones between have
  // no cells here.
  const [first, , , , , , last] = chart?.zones ?? []
  expect(first?.missing).toBe('\u20073\t\t12\n\t\u20071\t13')
  // Both -1 and "NaN" end as 0, padded with a digit space to two places.
  expect(first?.totals).toEqual(['\u20072\t\u20070\t\u20070'])
  expect(last?.hits).toEqual([
    { column: 0, row: 0, text: '0' },
    { column: 1, row: 1, text: '1' },
  ])
})
