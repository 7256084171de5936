/*
 * Checks that a request held back for the servers' clock still goes out after two seconds without
 * an answer.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { answered, bare } from './request'
import { inTime } from './times'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('what is asked of today waits for the servers’ time, but not for ever', async () => {
  vi.useFakeTimers()
  // This fetch settles only by an abort, so `ask` can run only once the wait is called off.
  vi.stubGlobal(
    'fetch',
    (_: string, { signal }: RequestInit) =>
      new Promise((_, fail) => signal?.addEventListener('abort', () => fail(new Error('aborted')))),
  )
  const ask = vi.fn(() => answered(bare('matches')))
  const asking = inTime(ask)
  await vi.advanceTimersByTimeAsync(1000)
  expect(ask).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1000)
  expect(await asking).toMatchObject({ info: 'matches' })
})
