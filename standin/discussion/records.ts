import type { PostWire } from '../../src/posts/post'
import type { TicketWire } from '../../src/tickets/ticket'
import { perWorld, type Request } from '../answer'
import type { EntityData, Item, Shared } from '../posts/community'
import { feedRecord } from '../posts/records'
import { recordOf } from '../tickets/record'
import { addSports, samplePicks } from '../tickets/sports'
import type { World } from '../world'
import type { Ticket } from '../world/tickets'
import { articleOf, PROMOTION, REASONS } from './texts'
import { hasPaid } from './things'

const paragraphs = (lines: readonly string[]) => lines.map(line => `<p>${line}</p>`).join('')

// ---- tickets ----

const ticketsOf = perWorld(() => new Map<string, Ticket>())

/** The ticket behind a shared one: on sale while nothing is known of it, else of a past day. */
export function ticketOf(world: World, { id, owner, data }: Shared): Ticket {
  const known = ticketsOf(world).get(id)
  if (known) return known
  const {
    lottery_type: lotteryType,
    match_count,
    wager_prize,
    wager_double_count,
  } = data as EntityData['wager']
  const isOpen = Number(wager_prize) === -1
  const { matches, pools } = world
  const isPools = /ToTo/.test(lotteryType)
  const day = matches.day(isOpen ? 0 : -2)
  const lotteryNo = isPools ? ((isOpen ? pools.coming(1)[0] : pools.past(2).at(-1))?.no ?? '') : day
  const offered = lotteryType.includes('Basket')
    ? matches.basketballOnSale()
    : isOpen
      ? matches.onSale()
      : matches.on(day)
  const size = Number(match_count)
  const orders = isPools
    ? Array.from({ length: size }, (_, at) => String(at + 1))
    : offered.slice(Number(id) % 5, (Number(id) % 5) + size).map(({ order }) => String(order))
  const doubles = isPools ? Number(wager_double_count) : undefined
  const ticket = addSports(
    {
      lotteryType,
      lotteryNo,
      userId: owner.id,
      picks: samplePicks({ lotteryType, lotteryNo }, orders, Number(wager_prize) !== 0, world, doubles),
      passType: `${size}_1`,
      bankers: '',
      multiple: 1,
      manner: 0,
      // Those of three matches were spread over their lines.
      sent: size === 3 && !isPools ? { LotteryTool: '2' } : {},
    },
    world,
  )
  ticketsOf(world).set(id, ticket)
  return ticket
}

function sharedTicket(world: World, shared: Shared): TicketWire {
  const { huibao } = shared.data as EntityData['wager']
  const { PrizeTest, ...record } = recordOf(ticketOf(world, shared), world)
  const prize = { MaxBouns: (Number(huibao) * 2 || 12).toFixed(2), ...(PrizeTest as object) }
  return {
    ...record,
    PrizeTest: prize,
    wager_id: shared.id,
    wager_owner_id: shared.owner.id,
    wager_money: record.money,
    huibao: `${Math.round((Number(huibao) || 0) * 97)}%`,
  }
}

// ---- what only the page of a thing tells ----

/** The whole text is for those who may read it. */
const wholes: {
  readonly [K in keyof EntityData]?: (data: EntityData[K], mayRead: boolean) => Partial<EntityData[K]>
} = {
  news: ({ title = '' }, mayRead) => {
    const lines = articleOf(title)
    const forecasters = /双色球/.test(title)
      ? '<p><span type="SSQ"></span><a class="jsGoToYuce" type="prize_rank">查看本期命中排行</a></p>'
      : ''
    return { content: paragraphs(mayRead ? lines : lines.slice(0, 1)) + (mayRead ? forecasters : '') }
  },
  match_note: ({ share }, mayRead) => ({
    content: paragraphs([share?.content ?? '', ...(mayRead ? REASONS : [])]),
    ...(!mayRead && { option: [] }),
    season_name: '常规赛 第18轮',
    weather: '晴',
    temperature: '6℃～12℃',
  }),
  wager: ({ lottery_type }) => ({
    promotion: PROMOTION,
    ...(/ToTo/.test(lottery_type) && { wager_hit_num: 7.2, wager_single_rate: 68, wager_double_rate: 84 }),
  }),
}

/** Something shared, as its own page shows it. */
export function wholeRecord(request: Request, item: Item): PostWire {
  const { world, user } = request
  const record = feedRecord(request, item, true)
  const { shared } = item
  if (!shared || !record.entity) return record
  const { fee, type, owner, data, promotion } = shared
  const isBought = hasPaid(world, user, 'read', shared)
  const mayRead = !fee || owner === user || isBought
  const whole = wholes[type as keyof EntityData]?.(data as never, mayRead)
  const promises: Readonly<Record<string, string>> = {
    rebate: '首次购买，不中全额退款',
    fans_rebate: '关注作者后购买，不中退款',
    discount: '限时优惠，时间有限',
  }
  return {
    ...record,
    wager_info: type === 'wager' ? sharedTicket(world, shared) : undefined,
    entity: {
      ...record.entity,
      is_read: mayRead ? 1 : 0,
      is_buy: fee ? (isBought ? 'Y' : 'N') : undefined,
      fee_status: 1,
      fee_desc: fee ? `¥${fee.toFixed(2)}` : '',
      original_fee: fee && promotion === 'discount' ? fee + 10 : undefined,
      set_price: fee ? 1 : 0,
      promotion_message: promises[promotion ?? ''],
      close_comment: item.permission,
      support_status: 1,
      is_support: hasPaid(world, user, 'like', shared) ? 1 : 0,
      support_user: '北极星、四月的雨',
      support_count: 12,
      data: { ...data, ...whole },
    },
  }
}
