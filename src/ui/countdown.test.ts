/*
 * Checks the text forms of a number of seconds, then the mounted component against a clock that
 * jumps.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import Countdown from './Countdown.vue'
import { clockText, daysText, minutesText, shortText } from './countdown'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

// 180,249 seconds are 2 days and 7,449 seconds, or 02:04:09; counted in hours alone that is 50.
// The next two rows lie on either side of a full day, and a negative rest is held at zero.
test.each([
  [180_249, '50:04:09', '2天02:04:09', '2天02时'],
  [86_400, '24:00:00', '1天00:00:00', '1天00时'],
  [86_399, '23:59:59', '0天23:59:59', '23:59:59'],
  [-3, '00:00:00', '0天00:00:00', '00:00:00'],
])('%i seconds', (seconds, ...texts) => {
  expect([clockText(seconds), daysText(seconds), shortText(seconds)]).toEqual(texts)
})

test('minutes go on beyond an hour', () =>
  expect([0, 65, 7500].map(minutesText)).toEqual(['00:00', '01:05', '125:00']))

test('a countdown follows the clock, not its ticks, and ends once', async () => {
  const onEnd = vi.fn()
  const place = document.createElement('div')
  const app = createApp(Countdown, { to: Date.now() + 60_000, onEnd })
  app.mount(place)
  expect(place.textContent).toBe('00:01:00')

  // The jump and one more second leave about 8.9 of the 60 seconds, expected to show as 9.
  vi.setSystemTime(Date.now() + 50_100)
  vi.advanceTimersByTime(1000)
  await nextTick()
  expect(place.textContent).toBe('00:00:09')
  // Twelve seconds run past the end, so a second call of onEnd would be noticed.
  for (let second = 0; second < 12; second++) {
    vi.advanceTimersByTime(1000)
    // Vue updates the page asynchronously, so each step waits for it.
    await nextTick()
  }
  expect(onEnd).toHaveBeenCalledOnce()
  app.unmount()
  expect(vi.getTimerCount()).toBe(0)
})
