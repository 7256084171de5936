/*
 * Checks that both shared timers call their callbacks in order, carry on past one that throws, and
 * let callbacks remove or add others during a tick.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

let ticks: typeof import('./ticks')
// The fake clock has to come before the import, because loading the module starts its intervals.
// The module reset gives each test timers without callbacks.
beforeEach(async () => {
  vi.useFakeTimers()
  vi.resetModules()
  ticks = await import('./ticks')
})
afterEach(() => void vi.useRealTimers())

test.each([
  ['IntervalClass', 59984],
  ['IntervalClass2', 984],
] as const)('%s calls everyone in order, whoever fails', (name, period) => {
  const { [name]: registry } = ticks
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  const calls: string[] = []
  const failure = new Error('no period')
  registry.addFn('a', text => void calls.push(text), 'first')
  // The key is taken, so this callback is dropped and "never" must not turn up.
  registry.addFn('a', () => void calls.push('never'))
  registry.addFn('b', () => {
    throw failure
  })
  registry.addFn('c', () => void calls.push('last'))

  vi.advanceTimersByTime(period - 1)
  expect(calls).toEqual([])
  vi.advanceTimersByTime(1)
  expect(calls).toEqual(['first', 'last'])
  expect(logged).toHaveBeenCalledWith('异常：', failure)

  // Taken off and added again, "a" moves behind "c", so the second tick gives "last" before
  // "second".
  registry.delFn('a')
  registry.addFn('a', () => void calls.push('second'))
  vi.advanceTimersByTime(period)
  expect(calls).toEqual(['first', 'last', 'last', 'second'])
})

test('a callback may take itself and others off, and add its successor', () => {
  const { IntervalClass2: registry } = ticks
  const calls: string[] = []
  registry.addFn('countdown', () => {
    calls.push('countdown')
    registry.delFn('countdown')
    registry.delFn('other')
    registry.addFn('result', () => void calls.push('result'))
  })
  registry.addFn('other', () => void calls.push('other'))
  registry.intervalFn()
  expect(calls).toEqual(['countdown'])
  registry.intervalFn()
  expect(calls).toEqual(['countdown', 'result'])
})
