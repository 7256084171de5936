/*
 * Runs the clock on fake timers, which move both the intervals and Date. The listeners and the
 * interval belong to the module and outlive a test, so each test has to take off what it put on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { onMinute, onTick, serverTime, useServerTime } from './clock'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('everyone is called in order, whoever fails, and the clock stops with the last listener', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  const calls: string[] = []
  const failure = new Error('no period')
  // The first listener removes the third during the same tick, before its turn comes; the second
  // throws, and the last must still be called.
  const stops = [
    onTick(() => {
      calls.push('first')
      stops[2]?.()
    }),
    onTick(() => {
      throw failure
    }),
    onTick(() => calls.push('taken off')),
    onTick(() => calls.push('last')),
  ]
  // Four listeners share one interval.
  expect(vi.getTimerCount()).toBe(1)
  vi.advanceTimersByTime(1000)
  expect(calls).toEqual(['first', 'last'])
  expect(logged).toHaveBeenCalledWith('异常：', failure)
  for (const stop of stops) stop()
  expect(vi.getTimerCount()).toBe(0)
})

test('no second is left out, and a minute is one, also in a phone that has slept', () => {
  const seconds = new Set<number>()
  const minute = vi.fn()
  const start = Date.now()
  const stops = [onTick(() => seconds.add(Math.round((Date.now() - start) / 1000))), onMinute(minute)]
  vi.advanceTimersByTime(59_000)
  // In 59,000 ms there are 59 ticks of 984 ms. Ticks 31 and 32, at 30.504 and 31.488 seconds, both
  // round to 31, which leaves 58 different seconds without a gap.
  expect([...seconds]).toEqual(Array.from({ length: 58 }, (_, at) => at + 1))
  expect(minute).not.toHaveBeenCalled()
  vi.advanceTimersByTime(2000)
  expect(minute).toHaveBeenCalledOnce()
  // Setting the time fires no timers. The next tick sees ten minutes gone and calls the listener
  // once, not ten times.
  vi.setSystemTime(Date.now() + 600_000)
  vi.advanceTimersByTime(1000)
  expect(minute).toHaveBeenCalledTimes(2)
  for (const stop of stops) stop()
})

test("the servers' time is exact for whoever reads it between two glances", () => {
  const scope = effectScope()
  scope.run(() => {
    const now = useServerTime()
    expect(now.value).toBe(serverTime())
    // No tick runs here, so a cached value would be 9 seconds old.
    vi.setSystemTime(Date.now() + 9000)
    expect(now.value).toBe(serverTime())
  })
  scope.stop()
})
