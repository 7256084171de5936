/*
 * Checks when a draw counts as running and how long the quick sale pauses between requests for its
 * next period. The sale runs on fake time against a stubbed `fetch`, where `hasLine` alone decides
 * whether the schedule answers.
 */
import { expect, test, vi } from 'vitest'
import { eleven } from './eleven'
import { isDrawing, QuickSale } from './QuickSale'

// The window includes 109 seconds after the last end but not 169: 600 - 491 = 109 is in, 600 - 431
// = 169 is out. After a night 36,600 replaces 600, so 36,490 left means 110 have passed.
test.each([
  ['right after the end of the last period', 590, false, false],
  ['while it is drawn', 491, false, true],
  ['until a minute later', 432, false, true],
  ['when its result must be there', 431, false, false],
  ['after the last period of a day', 36_490, true, true],
  ['in the first period of a day', 470, true, false],
])('%s, %i seconds before the next end: drawing is %j, %j', (_, left, isFirst, drawing) =>
  expect(isDrawing(left, isFirst)).toBe(drawing),
)

test('Between two periods nothing is sold, and servers that fail are asked less and less often', async () => {
  vi.useFakeTimers()
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  const period = { LotteryNo: '26122205', MachineTime: '2026-12-22 10:00:00', EndTime: '2026-12-22 10:00:04' }
  let hasLine = true
  const asked: number[] = []
  vi.stubGlobal('fetch', async (address: string) => {
    if (address.includes('getSchedule')) {
      asked.push(Date.now())
      if (hasLine) return Response.json({ code: 0, info: { GDSYY: [{ ...period, Status: 2 }] } })
    }
    // Requests for draws end here too, but only those for the schedule are noted in `asked`.
    throw new Error('offline')
  })
  const sale = new QuickSale(() => eleven)
  await sale.load()
  expect(sale.isOnSale).toBe(true)
  hasLine = false
  await vi.advanceTimersByTimeAsync(5000)
  expect(sale.isOnSale).toBe(false)
  await vi.advanceTimersByTimeAsync(100_000)
  hasLine = true
  await vi.advanceTimersByTimeAsync(50_000)
  // When the page opens and when the period ends it is asked at once.
  const pauses = asked.slice(2).map((at, i) => Math.round((at - (asked[i + 1] ?? 0)) / 10_000))
  // In tens of seconds: each silence in a row adds ten, up to thirty, and an answer brings the
  // pause back to ten.
  expect(pauses).toEqual([1, 2, 3, 3, 3, 1, 1])
  sale.reset()
  vi.restoreAllMocks()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})
