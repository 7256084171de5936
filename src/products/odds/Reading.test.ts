/*
 * Checks how `Reading` turns the servers' time into a moment on the phone's clock. One reading
 * hears three answers in turn, so their order matters.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Loader } from '@/shell/requests/Loader'
import { answered, bare } from '@/shell/requests/request'
import { License } from '../License'
import { Reading, type Finding } from './Reading'

afterEach(() => vi.useRealTimers())

const START = new Date('2026-12-22T20:00:00').getTime()
const HOUR = 3600 * 1000

test('The best time is told by the servers’ clock, as soon as it is known when the match begins', async () => {
  // This phone is an hour late.
  vi.useFakeTimers({ now: START - 8 * HOUR })
  const license = new License({ getRight: () => answered(bare({ isHeld: false })) })
  const match = { id: '7', startTime: '', hasBegun: false, isOver: false, summary: undefined }
  const reading = new Reading(match, license, () => {})
  const hear = (time: number | undefined) =>
    reading.load(
      new Loader(),
      answered(bare<Finding<object>>({ right: undefined, time, found: {} })),
      () => {},
    )

  await hear((START - 7 * HOUR) / 1000)
  expect(reading.bestFrom).toBeUndefined()
  match.startTime = '2026-12-22 20:00:00'
  // The servers are at 13:00 and the phone at 12:00, so 20:00 less 5 hours and less that 1 hour is
  // 14:00 on the phone.
  expect(reading.bestFrom).toBe(START - 6 * HOUR)
  // An answer without a time keeps the known difference, while 0 drops it.
  await hear(undefined)
  expect(reading.bestFrom).toBe(START - 6 * HOUR)
  await hear(0)
  expect(reading.bestFrom).toBeUndefined()
})
