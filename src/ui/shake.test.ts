/*
 * Feeds made-up motion events to the watch in fake time and counts the calls of its handler.
 * Handler and last reading are kept in the module, so the watch is stopped after each test. The
 * first reading after a start calls nothing: it is what the next one is compared with.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startWatch, stopWatch } from './shake'

const { Platform } = globalThis.ConfigOBJ
const vibrate = vi.fn<(pattern: VibratePattern) => boolean>()

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { vibrate })
  vibrate.mockClear()
})
afterEach(() => {
  stopWatch()
  globalThis.ConfigOBJ.Platform = Platform
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

/**
 * The default of 101 ms is just over the pause of 100 that a reading must exceed to count.
 */
function move(x: number, y: number, z: number, after = 101) {
  vi.advanceTimersByTime(after)
  dispatchEvent(
    Object.assign(new Event('devicemotion'), {
      accelerationIncludingGravity: { x, y, z },
    }),
  )
}

test.each([3, 4] as const)(
  'in the app (%d) every axis has to change, and the phone vibrates first',
  platform => {
    globalThis.ConfigOBJ.Platform = platform
    const onShake = vi.fn<() => void>()
    startWatch(() => expect.unreachable('replaced'))
    startWatch(onShake)
    move(15, 15, 15)
    // The third axis stays at 15, so this is no shake; the next move changes all three by 30,
    // beyond the bound of 4.
    move(-15, -15, 15)
    expect(onShake).not.toHaveBeenCalled()
    move(15, 15, -15)
    expect(onShake).toHaveBeenCalledOnce()
    expect(vibrate).toHaveBeenCalledExactlyOnceWith(200)
    expect(vibrate.mock.invocationCallOrder[0]).toBeLessThan(onShake.mock.invocationCallOrder[0] ?? 0)
  },
)

test('on the web page the speed counts, and events that come too fast do not', () => {
  globalThis.ConfigOBJ.Platform = 0
  const onShake = vi.fn<() => void>()
  startWatch(onShake)
  move(0, 0, 10)
  move(50, 0, 10, 100)
  expect(onShake).not.toHaveBeenCalled()
  // The skipped reading wasn't kept, so this one is compared with the first: 10000 * 50 / 101 is
  // about 4950, above 3000. The next move gives about 990.
  move(50, 0, 10, 1)
  expect(onShake).toHaveBeenCalledOnce()
  move(60, 0, 10)
  expect(onShake).toHaveBeenCalledOnce()
  expect(vibrate).not.toHaveBeenCalled()

  stopWatch()
  move(0, 0, 0)
  startWatch(onShake)
  move(50, 0, 10)
  expect(onShake).toHaveBeenCalledOnce()
})

test('a handler that fails is told and called again', () => {
  globalThis.ConfigOBJ.Platform = 0
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  const failure = new Error('no balls')
  startWatch(() => {
    throw failure
  })
  // The steps up and down by 50 both count, so the second error shows that the first didn't end
  // the watch.
  for (const x of [0, 50, 0]) move(x, 0, 0)
  expect(logged.mock.calls).toEqual([[failure], [failure]])
})
