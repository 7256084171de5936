/*
 * Runs on a faked clock that starts at 0, so that the age of a stored choice is exact to the
 * millisecond.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { chosenLines, keepLines } from './chosenLines'

afterEach(() => vi.useRealTimers())

test('Chosen lines are kept for a day, each match has its own, and spoilt records do no harm', () => {
  vi.useFakeTimers({ now: 0 })
  keepLines('7', ['win', 'loss'])
  // Exactly a day still counts; one millisecond more doesn't.
  vi.setSystemTime(24 * 3600 * 1000)
  expect(chosenLines('7')).toEqual(['win', 'loss'])
  expect(chosenLines('8')).toEqual(['win'])
  vi.advanceTimersByTime(1)
  expect(chosenLines('7')).toEqual(['win'])
  keepLines('8', ['draw'])
  // Storing match 8 also drops the outdated choice of match 7.
  expect(JSON.parse(localStorage.getItem('fndQsydOptions') ?? '')).not.toHaveProperty('7')
  localStorage.setItem('fndQsydOptions', '{oops')
  expect(chosenLines('8')).toEqual(['win'])
})
