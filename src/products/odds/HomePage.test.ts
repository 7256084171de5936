/*
 * Checks a product's home and its panel with fendri as the sample, against a stubbed fetch that
 * answers by address. Payment is mocked to succeed at once, and a logged-in user is set up before
 * the tests run.
 */
import { expect, test, vi } from 'vitest'
import { fendri } from './fendri'
import { readUser } from '@/shell/session/api'
import { session } from '@/shell/session/session'
import { ShownHome } from './HomePage'
import { Panel } from './Panel'

/** Pays at once. */
vi.mock('@/wallet/payment/pay', () => ({ pay: (_: unknown, then: () => void) => then() }))

session.access_token = 'his'
session.userInfo = readUser({ UserID: '1' })

const EDITIONS: Record<string, object> = {
  '': { code: 0, info: [{ match_id: '7', host_name: '利物浦', is_preserve: 1 }] },
  zucai: { code: 7, code_str: '系统繁忙' },
}

test('Another edition begins without the matches of the last one, also where it is refused', async () => {
  vi.stubGlobal('fetch', async (address: string) => {
    const { pathname, searchParams } = new URL(address)
    const type = searchParams.get('type') ?? ''
    // A question about the purchase is answered first, as bought; then the kept matches by
    // edition; anything else gets a bare success without info.
    const isHeld = address.includes('ispay') && { code: 0, info: { is_buy: true } }
    return new Response(
      JSON.stringify(isHeld || (pathname.endsWith('preservelist/') && EDITIONS[type]) || { code: 0 }),
    )
  })
  const home = new ShownHome(fendri, '')
  await home.open()
  home.select(2)
  await vi.waitFor(() => expect([home.kept.list.items.length, home.kept.count]).toEqual([1, 1]))
  home.changeEdition('zucai')
  // Checked before any answer can arrive: changeEdition puts a new Kept in place at once, so match
  // 7 is gone and the count is 0 even though the request is then refused.
  expect([home.kept.has('7'), home.kept.count]).toEqual([false, 0])
  await vi.waitFor(() => expect(home.kept.list.state).toBe('failed'))
  expect([home.kept.list.items.length, home.tabs[2]?.tab]).toEqual([0, { text: '收藏比赛', count: 0 }])
})

test('A purchase that was booked late is there when the page is pulled down', async () => {
  vi.useFakeTimers()
  // The stub reads this on each call, so setting it to true later changes the next answer about
  // the purchase.
  let is_buy = false
  vi.stubGlobal('fetch', async (address: string) =>
    Response.json({ code: 0, info: address.includes('ispay') ? { is_buy, month_price: 68 } : [] }),
  )
  const home = new ShownHome(fendri, '')
  await home.open()
  home.license.buy(home.offers[0]!)
  // Nine faked seconds pass while the answer is still "not bought", after which the license shows
  // the message to pull down later.
  await vi.advanceTimersByTimeAsync(9000)
  expect(home.license.booking).toBe('已付款，稍后下拉刷新查看')
  is_buy = true
  await home.tab?.refresh()
  expect([home.license.booking, home.license.isHeld]).toEqual([undefined, true])
  vi.useRealTimers()
})

// hasBegun is true in both cases, so only isOver decides: with true the match's own offer is
// dropped and the month stays, with false both are offered.
test.each([
  [true, ['月']],
  [false, ['场', '月']],
])('A match is sold until it is over, the month always (over: %s)', async (isOver, units) => {
  vi.stubGlobal('fetch', async () =>
    Response.json({ code: 0, info: { is_buy: false, month_price: 68, match_price: 12 } }),
  )
  const panel = new Panel(fendri, { id: '7', startTime: '', hasBegun: true, isOver, summary: undefined })
  await panel.license.load()
  expect(panel.offers.map(({ unit }) => unit)).toEqual(units)
})
