/*
 * Builds the record of one thing for its own page. wholeRecord starts from the feed's record, and
 * for something shared it adds the ticket, the price, the tippers and the fuller content that
 * wholes supplies for its type. isOpenTo decides once whether the user may read it, and that
 * answer governs both the content and the is_read flag.
 */
import type { PostWire } from '../../src/posts/post'
import type { TicketWire } from '../../src/tickets/ticket'
import type { Request } from '../answer'
import type { EntityData, Item, Shared } from '../posts/community'
import { weatherOf } from '../matches/common'
import { entityRecord, feedRecord, isOpenTo, tippersOf } from '../posts/records'
import { openingOf, poolsFormOf } from '../posts/shared'
import { PROMOTIONS } from '../posts/texts'
import { recordOf } from '../tickets/record'
import { hasPaid } from '../wallet/orders'
import type { World } from '../world'
import { articleOf } from './texts'

const paragraphs = (lines: readonly string[]) => lines.map(line => `<p>${line}</p>`).join('')

/** A shared ticket with what it returns by the newest odds. */
function ticketRecord(world: World, { id, owner, ticket }: Shared): TicketWire | undefined {
  // Most shared things carry no ticket, and their wager_info is then undefined.
  if (!ticket) return undefined
  const record = recordOf(ticket, world)
  // Without a MaxBouns the return comes out as 0%; 300 on a ticket of 200 gives 150%.
  const most = record.PrizeTest && 'MaxBouns' in record.PrizeTest ? Number(record.PrizeTest.MaxBouns) : 0
  return {
    ...record,
    wager_id: id,
    wager_owner_id: owner.id,
    wager_money: ticket.money,
    huibao: `${Math.round((most / ticket.money) * 100)}%`,
  }
}

// ---- what only the page of a thing tells ----

/** The whole text is for those who may read it. */
const wholes: {
  /**
   * Each entry returns only the fields it adds or replaces, and a type may have no entry at all.
   */
  readonly [K in keyof EntityData]?: (shared: Shared<K>, mayRead: boolean) => Partial<EntityData[K]>
} = {
  news: ({ data: { title = '' } }, mayRead) => {
    // A user who may not read gets the first paragraph alone, without the link that titles naming
    // 双色球 otherwise bring.
    const lines = articleOf(title)
    const forecasters = /双色球/.test(title)
      ? '<p><span type="SSQ"></span><a class="jsGoToYuce" type="prize_rank">查看本期命中排行</a></p>'
      : ''
    return { content: paragraphs(mayRead ? lines : lines.slice(0, 1)) + (mayRead ? forecasters : '') }
  },
  // A reader gets the opinion line by line, followed by its reasons if there are any. Others, or a
  // note without an opinion, get the text of its share instead.
  match_note: ({ data: { league_name, match_id, share }, opinion }, mayRead) => ({
    season_name: league_name,
    content: paragraphs(
      mayRead && opinion
        ? [...opinion.text.split('\n'), ...(opinion.reasons ?? [])]
        : String(share?.content).split('\n'),
    ),
    weather: weatherOf(String(match_id)).sky,
    temperature: weatherOf(String(match_id)).degrees,
  }),
  wager: ({ data: { lottery_type }, id, owner, words: own }, mayRead) => {
    const { hits, singles, doubles } = poolsFormOf(owner, lottery_type)
    // If the owner wrote nothing, the id picks a stock text by remainder, so the same wager shows
    // the same words at each visit.
    const words = own ?? PROMOTIONS[Number(id) % PROMOTIONS.length]
    return {
      promotion: mayRead ? words : openingOf(words),
      wager_hit_num: hits,
      wager_single_rate: singles,
      wager_double_rate: doubles,
    }
  },
}

/** Something shared, as its own page shows it. */
export function wholeRecord(request: Request, item: Item): PostWire {
  const { world, user } = request
  const record = feedRecord(request, item, true)
  const { shared } = item
  // A plain post shares nothing, so its feed record is already the whole answer.
  if (!shared) return record
  const { fee, former, type, promotion } = shared
  const mayRead = isOpenTo(user, shared, world)
  // The casts are needed because the compiler cannot tie the type to its matching function. A type
  // without an entry gives undefined, and spreading that adds nothing.
  const whole = wholes[type as keyof EntityData]?.(shared as never, mayRead)
  const entity = entityRecord(world, shared, user)
  // The page names the first two but counts them all: with five tippers it shows two names and the
  // number 5.
  const tippers = tippersOf(world, item)
  const promises: Readonly<Record<string, string>> = {
    rebate: '首次购买，不中全额退款',
    fans_rebate: '关注作者后购买，不中退款',
    discount: '限时优惠，时间有限',
  }
  // The order of the spreads matters: fields written after entity replace its own, and whole comes
  // last in data so that the page's content wins over the feed's.
  return {
    ...record,
    wager_info: ticketRecord(world, shared),
    entity: {
      ...entity,
      is_read: mayRead ? 1 : 0,
      fee_status: 1,
      fee_desc: fee ? `¥${fee.toFixed(2)}` : '',
      original_fee: former,
      set_price: fee ? 1 : 0,
      promotion_message: promises[promotion ?? ''],
      close_comment: item.permission,
      support_status: 1,
      is_support: hasPaid(world, user, 'like', shared) ? 1 : 0,
      support_user: tippers
        .slice(0, 2)
        .map(({ name }) => name)
        .join('、'),
      support_count: tippers.length,
      data: { ...entity.data, ...whole },
    },
  }
}
