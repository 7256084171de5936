/*
 * Turns what the community holds into the records that the app reads. `feedRecord` takes a request
 * and an item, and nests `entityRecord` when the item shares something; price and access there
 * both come from the orders. Nothing is stored here: ages, countdowns and discounts are worked out
 * from the world's clock at each call. Likes, relations and access depend on the viewer, so a
 * record made for one user doesn't fit another, and an undefined viewer gets a record too.
 */
import type { readComment } from '../../src/posts/api'
import type { PostWire } from '../../src/posts/post'
import type { SharedWire } from '../../src/posts/shared'
import type { WireOf } from '../../src/shell/requests/read'
import { authorOf, levelOf, type User } from '../world/users'
import { MINUTE, timeText } from '../world/time'
import type { World } from '../world'
import type { Request } from '../answer'
import { hasPaid, payersOf } from '../wallet/orders'
import { communityOf, type Item, type Remark, type Shared } from './community'
import { groupsOf } from './groups'
import { addressOf } from './pictures'
import { relationOf } from './relation'

/** The posts of a list are cut after so many letters. */
const CUT = 110
/**
 * A type without an entry goes out under its own name, which is why a lookup may give undefined.
 */
const LONG_NAMES: Readonly<Partial<Record<string, string>>> = {
  news: 'Info_News',
  wager: 'Lottery_Wager',
  match_note: 'Match_Note',
  group: 'Sns_Group',
  link: 'Share_Link',
}
/**
 * A name with a slash counts as a finished address and stays as it is; a bare one gets its folder
 * and query.
 */
const pictureOf = (name: string) => (name.includes('/') ? name : addressOf(name))
/**
 * A number rather than a boolean, and 0 when there is no viewer.
 */
const likes = (set: Set<string>, viewer: User | undefined) => (viewer && set.has(viewer.id) ? 1 : 0)

/** "刚刚", "12分钟前", "3小时前" or a date. */
export function sinceText({ now }: World, at: Date) {
  // Rounded down, so 59.9 minutes are still 59. A time ahead of the world's clock gives a negative
  // number and reads as just now.
  const minutes = Math.floor((now.getTime() - at.getTime()) / MINUTE)
  if (minutes < 1) return '刚刚'
  if (minutes < 60) return `${minutes}分钟前`
  // 1439 minutes still read as 23 hours; from 1440 on, the date is shown without its first five
  // characters.
  return minutes < 24 * 60 ? `${Math.floor(minutes / 60)}小时前` : timeText(at).slice(5, 16)
}

/** How long discounts last, in minutes; then the next one begins. */
const SALE = 120
/** What is asked for something, as every list tells it. */
export const priceOf = (world: World, shared: Shared) => ({
  fee: shared.fee,
  original_fee: shared.former,
  promotion_type: shared.promotion,
  ...(shared.promotion === 'discount' && {
    discount_end_time: SALE - (Math.floor(world.now.getTime() / MINUTE + 7 * Number(shared.id)) % SALE),
  }),
  count_buy: (shared.buyers ?? 0) + payersOf(world, 'read', shared).length,
})

/** What is free, and what somebody has written himself or paid for. */
export const isOpenTo = (viewer: User | undefined, shared: Shared, world: World) =>
  !shared.fee || shared.owner === viewer || hasPaid(world, viewer, 'read', shared)

/**
 * `option` comes after the spread of `data` so that an empty list replaces the picks for whoever
 * may not read them. The owner sees his picks although `is_buy` can be N for him, since that field
 * looks at orders alone. Without a fee, `is_buy` is undefined.
 */
export const entityRecord = (world: World, shared: Shared, viewer: User | undefined) =>
  ({
    id: shared.id,
    type: LONG_NAMES[shared.type] ?? shared.type,
    owner_id: shared.owner.id,
    owner_name: shared.owner.name,
    owner_level: levelOf(shared.owner),
    owner_avatar: shared.owner.avatar,
    user_relation: relationOf(viewer, shared.owner),
    is_open: 1,
    is_like: likes(shared.likes, viewer),
    is_fee: shared.fee ? 'Y' : 'N',
    is_buy: shared.fee ? (hasPaid(world, viewer, 'read', shared) ? 'Y' : 'N') : undefined,
    ...priceOf(world, shared),
    hit_status: shared.hit,
    data: { ...shared.data, ...(!isOpenTo(viewer, shared, world) && { option: [] }) },
  }) satisfies SharedWire & Record<string, unknown>

/**
 * `endsAt` is taken out and replaced by the whole seconds left: 90.4 seconds give 90, and a bounty
 * that is over stays at 0.
 */
function bountyOf(world: World, { bounty }: Item) {
  if (!bounty) return undefined
  const { endsAt, ...record } = bounty
  return { ...record, count_down: Math.max(0, Math.round((endsAt.getTime() - world.now.getTime()) / 1000)) }
}

/** What an item is about: itself, or what it shares without a word. */
export const thingOf = ({ id, shared, text }: Item) =>
  shared && text === undefined ? shared : { id, type: 'weibo' as const }
/** Who has tipped for that. */
export const tippersOf = (world: World, item: Item): User[] => [
  ...new Set([...payersOf(world, 'like', thingOf(item)), ...item.tippers]),
]

/** One item as lists show it; `isWhole` for its own page. */
export function feedRecord(
  { world, user: viewer, host }: Request,
  item: Item,
  isWhole = false,
): PostWire & { count_weibo_talk_like: number } {
  // A text of 110 letters stays whole; one of 111 loses its last and sets `show_more`. A title
  // makes family 1 even if the item also answers something, and families 1 and 3 carry the full
  // text in `content`, cut or not. An undefined text means sharing without a word, so `count_like`
  // then counts the likes of the shared thing; an empty text doesn't.
  const community = communityOf(world)
  const { author, text, shared, title } = item
  const isCut = !isWhole && (text?.length ?? 0) > CUT
  const family = title !== undefined ? 1 : item.answers ? 3 : 0
  return {
    feed_id: item.id,
    ...authorOf(author),
    user_img: author.avatar,
    user_level: levelOf(author),
    user_relation: relationOf(viewer, author),
    create_time_str: sinceText(world, item.at),
    group_id: item.group,
    group_name: groupsOf(world).byId(item.group)?.name,
    weibo_display: text === undefined ? 'N' : 'Y',
    entity_display: shared ? 'Y' : 'N',
    entity: shared && entityRecord(world, shared, viewer),
    is_open: 1,
    is_like: likes(item.likes, viewer),
    count_like: shared && text === undefined ? shared.likes.size : item.likes.size,
    count_weibo_talk_like: item.likes.size,
    count_comment: item.comments.length,
    count_relay: item.relayers.length,
    weibo_title: title,
    title: isCut ? text?.slice(0, CUT) : text,
    show_more: isCut ? 'Y' : 'N',
    img_list: item.pictures.map(pictureOf),
    bounty: bountyOf(world, item),
    weibo_type: family,
    content: family ? markupOf(item, host) : undefined,
    count_talk: title === undefined ? undefined : community.answersOf(item.id).length,
    bounty_price: item.prize,
    close_comment: item.permission,
    share_url: `/m/talk/${item.id}?from=share`,
    ...(isWhole && {
      is_bounty_user: community.answersOf(item.id).some(answer => answer.author === viewer) ? 'Y' : 'N',
      support_user: tippersOf(world, item).map(user => ({
        user_id: user.id,
        user_name: user.name,
        user_img: user.avatar,
      })),
      total_reward: author === viewer ? item.tips : 0,
    }),
  }
}

/**
 * One pass over the text, so the & of a new reference isn't replaced again: < becomes the
 * reference with code 60.
 */
const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)
/** Talks are written with the shell's editor, which makes markup. */
const markupOf = ({ text = '', pictures }: Item, host: string) =>
  [
    ...text.split('\n').map(line => `<p>${escape(line)}</p>`),
    ...pictures.map(picture => `<p><img src="http://${host}${pictureOf(picture)}"></p>`),
  ].join('')

/**
 * The return type ties this to what the app's `readComment` parses, so a field that changes there
 * fails to compile here.
 */
export const commentRecord = ({ world, user }: Request, remark: Remark): WireOf<typeof readComment> => ({
  id: remark.id,
  user_id: remark.author.id,
  user_name: remark.author.name,
  user_img: remark.author.avatar,
  user_level: levelOf(remark.author),
  comment: remark.text,
  create_time_str: sinceText(world, remark.at),
  count_like: remark.likes.size,
  is_like: likes(remark.likes, user),
  is_open: 1,
})
