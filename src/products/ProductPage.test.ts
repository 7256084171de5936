/*
 * Runs a real product page against a stubbed fetch to see that ownership follows the session, and
 * checks how a discounted offer is picked out. The page is one shared object, so it is destroyed
 * and the session ended after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { endSession, startSession } from '@/shell/session/session'
import quorline from './Quorline'
import { offersOf } from './offers'

const match = {
  match_id: '1',
  team: '主队',
  zhanji: '5连胜',
  statistic: '2_3_5',
  gailv: '不胜率',
  fantan_pro: 80,
}

/** Only the user with the token "owner" has bought anything. */
function answer(address: string) {
  // The token is read from the address, so a delayed answer still speaks for whoever asked.
  const { pathname, searchParams } = new URL(address)
  const isOwner = searchParams.get('access_token') === 'owner'
  const infos: Record<string, unknown> = {
    '/jingcai/common/isbuy': { is_buy: isOwner },
    '/jingcai/common/paycount': [{ is_discount: 'N', pay_count: 7, price: [] }],
    '/jingcai/rebound/getlist': { head: [1, 1, 1], list: isOwner ? [match] : [] },
  }
  // Any other address gets an empty list.
  return new Response(JSON.stringify({ code: 0, info: infos[pathname] ?? [] }))
}
afterEach(() => {
  quorline.destroy()
  endSession()
})

test('What a user has bought closes when he logs out, even if the answer was on its way', async () => {
  let letGo = () => {}
  const gate = new Promise<void>(open => (letGo = open))
  // Only the ownership answer waits at the gate; the list comes without it.
  vi.stubGlobal('fetch', async (address: string) => {
    if (address.includes('isbuy')) await gate
    return answer(address)
  })
  startSession('owner', { UserID: '1', UserName: '买家' } as Parameters<typeof startSession>[1])
  // The page must be open, or it ignores the start and end of a session.
  quorline.show()
  await vi.waitFor(() => expect(quorline.list.items).toHaveLength(1))
  endSession()
  letGo()
  // The owner's load is still held before it asks for prices, so these show that the guest's load
  // has got through.
  await vi.waitFor(() => expect(quorline.prices?.pay_count).toBe(7))
  expect([quorline.isOwner, quorline.tab, quorline.list.items]).toEqual([false, 'intro', []])

  // The gate is open by now, so the page finds the purchase by itself and moves to the list.
  startSession('owner', { UserID: '1', UserName: '买家' } as Parameters<typeof startSession>[1])
  await vi.waitFor(() => expect([quorline.isOwner, quorline.tab]).toEqual([true, 'list']))
})

test('The offer that is cheaper for a while is told from the others', () => {
  // Without `left` there is no discount, given as an empty array; with 5 it ends at 1005, counted
  // from 1000.
  const offer = (entity_id: number, left?: number) => ({
    entity_id,
    entity_type: 'goods',
    price: 14,
    unit: '月',
    desc: '',
    discount_info: left === undefined ? [] : { price: 28, discount: 5, end_time: 1000 + left, now: 1000 },
  })
  const found = (...price: ReturnType<typeof offer>[]) => {
    const { sale, others } = offersOf({ is_discount: 'Y', pay_count: 1, price })
    return [sale?.offer.entity_id, sale?.left, others.map(({ entity_id }) => entity_id)]
  }
  expect(found(offer(1, 5), offer(2))).toEqual([1, 5, [2]])
  // Of two running discounts only one is the sale, and the other isn't listed among the rest
  // either.
  expect(found(offer(1, 5), offer(2, 9))).toEqual([2, 9, []])
  // Over already: nothing to count down to.
  expect(found(offer(1, -1))).toEqual([undefined, undefined, [1]])
})
