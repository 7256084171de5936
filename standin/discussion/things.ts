import { kindOf, type Kind } from '../../src/posts/kinds'
import type { Request } from '../answer'
import { communityOf, type EntityData, type Item, type Remark, type Shared } from '../posts/community'
import { COMMENTS, NOTES } from '../posts/texts'
import { news, sections } from '../home'
import { ordersOf } from '../wallet'
import type { World } from '../world'
import { MINUTE, timeText } from '../world/time'
import type { User } from '../world/users'

/** What a card of the home page may tell of the thing behind it. */
interface Card {
  id?: string | number
  note_id?: string | number
  news_id?: string | number
  entity_id?: string | number
  title?: string
  img?: string
  content?: string
  user_name?: string
  home_name?: string
  match_id?: string | number
  price?: number
  original_fee?: number
  promotion_type?: string
  count_buy?: number
  lottery_name?: string
  match_count?: number
  pass_type?: string
  wager_count?: number
  return?: string
}
const TAGS = ['stype_201', 'stype_202', 'stype_203']
function cardOf(request: Request, id: string): Card | undefined {
  const headlines = TAGS.flatMap(tag_id =>
    news({ ...request, params: { tag_id, page: '1', limit: '40' } }),
  ) as Card[]
  const cards = sections(request)
    .filter(({ type }) => type !== 'hot_topic')
    .flatMap(({ list }) => list as readonly Card[])
  const all: readonly Card[] = [...cards, ...headlines]
  return all.find(card =>
    [card.id, card.note_id, card.news_id, card.entity_id].some(known => String(known) === id),
  )
}

type Make<K extends keyof EntityData> = (card: Card, world: World, id: string) => EntityData[K]
/** Things that nobody has shared in the circle: made from their cards, or as anybody might have written them. */
const makers: { readonly [K in keyof EntityData]?: Make<K> } = {
  news: ({ title = '焦点战前瞻：榜首之争，谁的防线先松动', img }) => ({ title, img, brief: title }),
  match_note: ({ home_name, match_id, content }, { matches }, id) => {
    const offered = matches.onSale(2)
    const found = offered.find(match => match.home.name === home_name || match.id === String(match_id))
    const match = found ?? offered[Number(id) % offered.length]
    if (!match) throw new Error('There is no match to write about')
    return {
      match_id: match.id,
      sport_id: 1,
      home_name: match.home.name,
      away_name: match.away.name,
      match_time: timeText(match.starts),
      option: { nwdl: '主胜', wdl: '', score: '2:1' },
      content_type: 2,
      share: { content: content ?? NOTES[Number(id) % NOTES.length] ?? '' },
    }
  },
  wager: ({ lottery_name = '竞彩足球', match_count = 2, pass_type = '2串1', wager_count = 2, ...card }) => ({
    lottery_type: lottery_name === '竞彩篮球' ? 'SportteryBasketMix' : 'SportterySoccerMix',
    lottery_name,
    match_count,
    pass_type: pass_type.replace('串', '_'),
    wager_count,
    huibao: card.return ?? '6.4',
    wager_prize: -1,
  }),
  image: () => ({
    content: '今晚的球场，灯光一亮就热血沸腾。',
    img_list: ['/pictures/stadium.svg?v=1', '/pictures/sofa.svg?v=1'],
  }),
  recent: () => ({ content: '今晚只看一场，选好了就不改。@竞彩老张 一起来？' }),
  link: () => ({
    content: '三分钟看完周末最精彩的进球',
    url: 'https://video.example/goals/1',
    image: '/pictures/stadium.svg',
    title: '本轮五佳进球：第一个你一定没见过',
    contents: '视频来自赛事官方',
  }),
}

function make(request: Request, type: Kind, id: string): Shared | undefined {
  const { world } = request
  const card = cardOf(request, id) ?? {}
  const data = makers[type as keyof EntityData]?.(card, world, id)
  const others = world.users.all.slice(1)
  const owner = others.find(({ name }) => name === card.user_name) ?? others[Number(id) % others.length]
  if (!data || !owner) return undefined
  // The home page tells what tickets cost in cents.
  const fee = type === 'wager' ? (card.price ?? 0) / 100 : card.price
  const likes = new Set(others.slice(0, Number(id) % 9).map(user => user.id))
  const { promotion_type: promotion, count_buy: buyers } = card
  return { id, type, owner, data, fee: fee || undefined, promotion, buyers, likes }
}

/** Some have read it, and said so. */
export function discussed({ users, now }: World, shared: Shared): Item {
  const id = Number(shared.id)
  const others = users.all.slice(1)
  const at = new Date(now.getTime() - (30 + (id % 200)) * MINUTE)
  const comments = COMMENTS.slice(0, id % 5).map((text, i): Remark => ({
    id: `${id}${i}`,
    author: others[(id + i) % others.length] ?? shared.owner,
    text,
    at: new Date(at.getTime() + (i + 1) * 5 * MINUTE),
    likes: new Set(),
  }))
  return {
    id: `9${id}`,
    author: shared.owner,
    at,
    shared,
    comments,
    pictures: [],
    likes: new Set(),
    relays: id % 7,
    tippers: [],
    tips: 0,
    permission: 0,
  }
}

/** Anything that was shared, with what has been said about it. */
export function itemAbout(request: Request, type: string, id = ''): Item | undefined {
  const kind = kindOf(type)
  const community = communityOf(request.world)
  const known = [...community.items, ...community.aside].find(
    ({ shared, text }) => text === undefined && shared?.id === id && shared.type === kind,
  )
  if (known || !kind) return known
  const shared = community.sharedById(id, kind) ?? make(request, kind, id)
  const item = shared && discussed(request.world, shared)
  if (item) community.aside.push(item)
  return item
}

const PATHS = { read: '/trade/order/fee/', like: '/trade/order/reward/' }
/** Whether a user has paid for something: its price or, because he liked it, what he wanted. */
export const hasPaid = (
  world: World,
  payer: User | undefined,
  feeType: keyof typeof PATHS,
  { id, type }: Shared,
) =>
  [...ordersOf(world).values()].some(
    ({ isPaid, user, request: { name, params } }) =>
      isPaid && user === payer && name === PATHS[feeType] && params.id === id && kindOf(params.type) === type,
  )
