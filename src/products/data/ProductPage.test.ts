/*
 * Tests the shared product page through the Quorline product, and how offers with a discount are
 * read. The first test plays a logout while the question about the purchase is still unanswered,
 * then a new login. The second feeds made-up prices to getPrices. Both replace fetch, so nothing
 * goes over the network.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { endSession, startSession } from '@/shell/session/session'
import { getPrices } from './api'
import quorline from './Quorline'
import { readUser } from '@/shell/session/api'

const match = {
  match_id: '1',
  team: '主队',
  zhanji: '5连胜',
  statistic: '2_3_5',
  gailv: '不胜率',
  fantan_pro: 80,
}
const owner = readUser({ UserID: '1', UserName: '买家' }) as Parameters<typeof startSession>[1]

/** Only the user with the token "owner" has bought anything. */
function answer(address: string) {
  const { pathname, searchParams } = new URL(address)
  const isOwner = searchParams.get('access_token') === 'owner'
  const infos: Record<string, unknown> = {
    '/jingcai/common/isbuy': { is_buy: isOwner },
    '/jingcai/common/paycount': [{ is_discount: 'N', pay_count: 7, price: [] }],
    '/jingcai/rebound/getlist': { head: [1, 1, 1], list: isOwner ? [match] : [] },
  }
  // An address that isn't listed gets an empty list with code 0, which is a success and not an
  // error.
  return new Response(JSON.stringify({ code: 0, info: infos[pathname] ?? [] }))
}
afterEach(() => {
  // The page is one object for all tests in the file, so what it shows and the session must be
  // cleared after each.
  quorline.destroy()
  endSession()
})

test('What a user has bought closes when he logs out, even if the answer was on its way', async () => {
  // Reads quorline.shown anew at each call, because the page replaces that object when the session
  // changes.
  const look = () => [quorline.shown?.license.isHeld, quorline.shown?.tab, quorline.shown?.list.items.length]
  let letGo = () => {}
  const gate = new Promise<void>(open => (letGo = open))
  vi.stubGlobal('fetch', async (address: string) => {
    // Only the answer about the purchase is held back. The list still arrives, so a row is there
    // before it is known who has bought anything.
    if (address.includes('isbuy')) await gate
    return answer(address)
  })
  startSession('owner', owner)
  quorline.show()
  await vi.waitFor(() => expect(quorline.shown?.list.items).toHaveLength(1))
  endSession()
  letGo()
  // The 7 comes from the paycount answer, which is the same for guests and owners.
  await vi.waitFor(() => expect(quorline.shown?.license.buyers).toBe(7))
  expect(look()).toEqual([false, 'intro', 0])

  // The page isn't shown a second time: the new session alone has to make it load again.
  startSession('owner', owner)
  await vi.waitFor(() => expect(look()).toEqual([true, 'list', 1]))
})

test('The offer that is cheaper for a while is told from the others', async () => {
  // left is how far the end lies after now: 5 gives an end_time of 1005, and -1 gives 999, which
  // has passed. Without it the discount comes as an empty list.
  const offer = (unit: string, left?: number) => ({
    unit,
    price: '14.00',
    discount_info: left === undefined ? [] : { price: 28, discount: 5, end_time: 1000 + left, now: 1000 },
  })
  // Gives the units of the offers found, with "*" behind those that have a discount.
  async function found(...price: ReturnType<typeof offer>[]) {
    const info = [{ is_discount: 'Y', pay_count: 1, price }]
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ code: 0, info })))
    const reply = await getPrices('quorline')
    return reply.ok && reply.info.offers?.map(({ unit, discount }) => unit + (discount ? '*' : ''))
  }
  expect(await found(offer('月', 5), offer('季'))).toEqual(['月*', '季'])
  // Of two discounted offers only the one that lasts longer is expected, 9 against 5.
  expect(await found(offer('月', 5), offer('季', 9))).toEqual(['季*'])
  // Over already: nothing to count down to.
  expect(await found(offer('月', -1))).toEqual(['月'])
})
