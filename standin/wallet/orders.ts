import { kindOf } from '../../src/posts/kinds'
import { perWorld, type Request } from '../answer'
import type { Shared } from '../posts/community'
import type { World } from '../world'
import type { User } from '../world/users'

/** What was ordered, by the order's id; a test settles what is paid outside. */
interface PaidOrder {
  user: User
  money: string
  isPaid: boolean
  /** What the app has asked with. */
  request: Pick<Request, 'name' | 'params'>
}
export const ordersOf = perWorld(() => new Map<string, PaidOrder>())

/** What is sold for less just now: the part of its price that is taken, whatever the order names. */
export const lowered: Readonly<Partial<Record<string, number>>> = { Fendri_Month: 0.8 }

const PATHS = { read: '/trade/order/fee/', like: '/trade/order/reward/' }
type Thing = Pick<Shared, 'id' | 'type'>
/** Who has paid for something: its price or, because he liked it, what he wanted. */
export const payersOf = (world: World, feeType: keyof typeof PATHS, { id, type }: Thing) =>
  [...ordersOf(world).values()].flatMap(({ isPaid, user, request: { name, params } }) =>
    isPaid && name === PATHS[feeType] && params.id === id && kindOf(params.type) === type ? user : [],
  )
export const hasPaid = (
  world: World,
  payer: User | undefined,
  feeType: keyof typeof PATHS,
  thing: Thing,
): boolean => payersOf(world, feeType, thing).some(user => user === payer)
