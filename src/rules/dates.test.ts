import { afterEach, expect, test, vi } from 'vitest'
import {
  get0MonthRange,
  get1MonthRange,
  get2MonthRange,
  getRemainTime,
  getTimeStr,
  getWeekRange,
} from './dates'

afterEach(() => void vi.useRealTimers())

test.each([
  [getWeekRange, '2024-03-05', ['最近7天', '7', '2024-2-27', '2024-3-5']],
  [get0MonthRange, '2024-02-29', ['2024年2月', '202402', '2024-2-1', '2024-2-29']],
  [get1MonthRange, '2024-03-31', ['2024年2月', '202402', '2024-2-1', '2024-2-29']],
  [get1MonthRange, '2024-01-31', ['2023年12月', '202312', '2023-12-1', '2023-12-31']],
  [get2MonthRange, '2024-01-31', ['2023年11月', '202311', '2023-11-1', '2023-11-30']],
])('%o on %s', (range, today, expected) => {
  const { str, dateStr, start, end } = range(new Date(`${today}T23:30:00`))
  expect([str, dateStr, start, end]).toEqual(expected)
})

test.each([
  ['2024-03-05 21:30:00', { num: 90, mm: 5400, mmstr: '90:00', str: '1时31分', str2: '1小时31分' }],
  ['2024-03-05 20:00:30', { num: 0, str: '1分', str2: '0小时1分' }],
  ['2024-03-05 20:59:59', { num: 59, str: '1时0分' }],
  ['2024-03-06 00:00:00', { num: 240, str: '4时1分' }],
  ['2024-03-05 19:59:30', { num: 0 }],
  ['2024-03-05 19:58:30', { num: -1 }],
  ['', { num: NaN }],
])('until %s', (end, expected) => {
  expect(getRemainTime(end, '2024-03-05 20:00:00')).toMatchObject(expected)
  vi.useFakeTimers({ now: new Date('2024-03-05T20:00:00.900') })
  expect(getRemainTime(end)).toMatchObject(expected)
})

test('a new year begins a second after the old one', () =>
  expect(getRemainTime('2025-01-01 00:00:00', '2024-12-31 23:59:59').mm).toBe(1))

test('minutes are not capped', () =>
  expect([0, 65, 7500].map(getTimeStr)).toEqual(['00:00', '01:05', '125:00']))
