/*
 * Checks the last seven days and whole months against fixed days, among them a leap day and steps
 * back over a year's end.
 */
import { expect, test } from 'vitest'
import { monthRange, weekRange } from './dates'

test.each([
  ['week', '2024-03-05', ['最近7天', '7', '2024-2-27', '2024-3-5']],
  [0, '2024-02-29', ['2024年2月', '202402', '2024-2-1', '2024-2-29']],
  [1, '2024-03-31', ['2024年2月', '202402', '2024-2-1', '2024-2-29']],
  [1, '2024-01-31', ['2023年12月', '202312', '2023-12-1', '2023-12-31']],
  [2, '2024-01-31', ['2023年11月', '202311', '2023-11-1', '2023-11-30']],
] as const)('%s on %s', (back, day, expected) => {
  // Without a zone the text is read as local time, so the day holds in any zone.
  const today = new Date(`${day}T23:30:00`)
  const { name, code, start, end } = back === 'week' ? weekRange(today) : monthRange(back, today)
  expect([name, code, start, end]).toEqual(expected)
})
