import { kindOf } from '../../src/posts/kinds'
import { perWorld, type Request } from '../answer'
import { communityOf, type Shared } from '../posts/community'
import type { World } from '../world'
import { MINUTE } from '../world/time'
import type { User } from '../world/users'

/** Something that a user pays for. */
export interface Order {
  id: string
  user: User
  /** Yuan that it takes. */
  money: number
  isPaid: boolean
  at: Date
  /** What the app has asked with. */
  request: Pick<Request, 'name' | 'params'>
  /** Who earns it; nobody does what the maker's own services cost. */
  owner?: User
  /** What it was paid for, if the buyer was promised his money back should that fail. */
  insured?: Shared
}

/** What is sold for less just now: the part of its price that is taken, whatever the order names. */
export const lowered: Readonly<Partial<Record<string, number>>> = { Fendri_Month: 0.8 }

/** What was ordered, by the order's id; a test settles what is paid outside. */
export const ordersOf = perWorld(() => new Map<string, Order>())

export const PATHS = { read: '/trade/order/fee/', like: '/trade/order/reward/' }

/** Some promise it to their new buyers, others to those who follow them. */
const insure = (shared: Shared, buyer: User, earlier: readonly Order[]) => {
  const { promotion, owner } = shared
  const isNew = !earlier.some(order => order.owner === owner && order.request.name === PATHS.read)
  const isInsured = { rebate: isNew, fans_rebate: buyer.follows.has(owner.id) }[promotion ?? '']
  return { owner, insured: isInsured ? shared : undefined }
}
/** Whom an order concerns besides its buyer, by what holds when he gives it. */
export function termsOf({ name, params, world }: Request, buyer: User): Pick<Order, 'owner' | 'insured'> {
  const { id, type } = params
  const kind = kindOf(type)
  const community = communityOf(world)
  // Who is thanked for a comment is named himself.
  if (kind === 'weibo') return { owner: community.byId(id)?.author ?? world.users.byId(id) }
  const shared = kind && community.sharedById(id, kind)
  if (!shared) return {}
  return name === PATHS.read ? insure(shared, buyer, paidBy(buyer, world)) : { owner: shared.owner }
}

/** The demo user has read before some of what others sell. */
const pastOf = perWorld(world => {
  const user = world.users.demo
  const sold = communityOf(world).feed.flatMap(({ shared, text, at }) =>
    shared?.fee && text === undefined && shared.owner !== user
      ? [{ user, money: shared.fee, at: new Date(at.getTime() + 5 * MINUTE), shared }]
      : [],
  )
  return sold
    .filter((_, i) => i % 2 === 0)
    .map(({ shared, ...order }, i): Order => ({
      ...order,
      ...insure(shared, user, []),
      id: `G${900 + i}`,
      isPaid: true,
      request: { name: PATHS.read, params: { id: shared.id, type: shared.type } },
    }))
})

const allPaid = (world: World) =>
  [...pastOf(world), ...ordersOf(world).values()].filter(({ isPaid }) => isPaid)
/** All that a user has paid for; nothing for a guest. */
export const paidBy = (user: User | undefined, world: World) =>
  allPaid(world).filter(order => order.user === user)
/** All that others have paid for what he has published. */
export const paidTo = (owner: User, world: World) => allPaid(world).filter(order => order.owner === owner)

type Thing = Pick<Shared, 'id' | 'type'>
/** Who has paid for something: its price or, because he liked it, what he wanted. */
export const payersOf = (world: World, feeType: keyof typeof PATHS, { id, type }: Thing) =>
  allPaid(world).flatMap(({ user, request: { name, params } }) =>
    name === PATHS[feeType] && params.id === id && kindOf(params.type) === type ? user : [],
  )
export const hasPaid = (
  world: World,
  payer: User | undefined,
  feeType: keyof typeof PATHS,
  thing: Thing,
): boolean => payersOf(world, feeType, thing).some(user => user === payer)
