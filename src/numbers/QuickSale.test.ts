import { expect, test, vi } from 'vitest'
import { eleven } from './eleven'
import { isDrawing, QuickSale } from './QuickSale'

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

test('Between the end of a period and the next one nothing is sold', async () => {
  vi.useFakeTimers()
  const period = { LotteryNo: '26122205', MachineTime: '2026-12-22 10:00:00', EndTime: '2026-12-22 10:00:04' }
  vi.stubGlobal('fetch', (address: string) =>
    address.includes('getSchedule')
      ? Promise.resolve(Response.json({ code: 0, info: { GDSYY: [{ ...period, Status: 2 }] } }))
      : Promise.reject(new Error('offline')),
  )
  const sale = new QuickSale(() => eleven)
  await sale.load()
  expect(sale.isOnSale).toBe(true)
  vi.advanceTimersByTime(5000)
  expect(sale.isOnSale).toBe(false)
  sale.reset()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})
