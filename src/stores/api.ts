import type { Place } from '@/betting/ticket/Submission'
import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import {
  answered,
  askPath,
  bare,
  device,
  envelope,
  fresh,
  nothing,
  source,
  succeeded,
  user,
  version,
} from '@/shell/requests/request'
import { deedKind } from '@/shell/requests/deeds'
import { placeParams, twice } from './place'

/** These change something although they are GET requests, so no answer may come from a cache. */
export const deed = { ...fresh, unwrap: succeeded }

/** For replies that hold what was asked for under another name than usual. */
export const under =
  <T>(name: string) =>
  (body: unknown) =>
    envelope<T>({ ...(body as object), info: (body as Record<string, unknown>)[name] })

/** One page of a list; an empty one is its end. */
export interface Rows<T> {
  readonly rows: readonly T[]
}
export const rowsOf =
  <W, T>(read: (wire: W) => T) =>
  (it: { readonly list?: Many<W> }): Rows<Exclude<T, undefined>> => ({ rows: list(it.list, read) })

/** Something that a store does beyond selling at its counter. */
export interface Service {
  readonly kind: 'pay' | 'ticket' | 'prize'
  readonly name: string
  readonly note: string
}
type ServicesWire = {
  readonly [Kind in `${Service['kind']}Service`]?: Many<Wire<'nameCn' | 'desc'>>
}
const readServices = (it: ServicesWire): readonly Service[] =>
  (['pay', 'ticket', 'prize'] as const).flatMap(kind =>
    list(it[`${kind}Service`], ({ nameCn, desc }) => ({ kind, name: text(nameCn), note: text(desc) })),
  )

/** A lottery that a store sells, and whether it is the user's usual store for it. */
const readSold = (it: Wire<'name' | 'default'>) => ({ lottery: text(it.name), isUsual: flag(it.default) })
export type SoldLottery = ReturnType<typeof readSold>

/** Whether a store takes a ticket now, and from which sum on. */
const readAcceptance = (it: Wire<'status' | 'minMoney'>) => ({
  isOpen: number(it.status) === 1,
  least: number(it.minMoney) ?? 0,
})
export type Acceptance = ReturnType<typeof readAcceptance>

/** How a store is liked. */
const readRating = (it: Wire<'star' | 'commentCount' | 'moods'>) => ({
  /** Up to 5; 0 is no rating. */
  stars: number(it.star) ?? 0,
  ratings: number(it.commentCount) ?? 0,
  /** How many people it has served. */
  served: number(it.moods) ?? 0,
})

const readNearStore = (
  it: Wire<
    | 'id'
    | 'icon'
    | 'name'
    | 'star'
    | 'commentCount'
    | 'moods'
    | 'alipay'
    | 'weixin'
    | 'distance'
    | 'status'
    | 'minMoney'
  > &
    ServicesWire,
) => ({
  id: text(it.id),
  name: text(it.name),
  picture: text(it.icon),
  services: readServices(it),
  takesAlipay: text(it.alipay) !== '',
  takesWeixin: text(it.weixin) !== '',
  /** With its unit. */
  distance: text(it.distance),
  ...readRating(it),
  ...readAcceptance(it),
})
export type NearStore = ReturnType<typeof readNearStore>
interface NearStores extends Rows<NearStore> {
  readonly province: string
  readonly city: string
}
interface NearQuery {
  place?: Place
  lottery_type?: string
  /** 1: the nearest first, 3: the best first. */
  order: 1 | 3
  page: number
  size: number
}
export const getNearStores = ({ place, lottery_type = '', ...rest }: NearQuery) =>
  askPath(
    '/ruvo/store/near/',
    { ...placeParams(place), lottery_type, distance: '', ...rest, ...source() },
    (it: Wire<'province' | 'city'> & { readonly list?: Many<WireOf<typeof readNearStore>> }): NearStores => ({
      province: text(it.province),
      city: text(it.city),
      rows: list(it.list, readNearStore),
    }),
  )

/** What comes back when nobody has to be asked. */
export const noStores = () => answered(bare<NearStores>({ province: '', city: '', rows: [] }))

const readMyStore = (
  it: Wire<'id' | 'name' | 'default' | 'myMoods' | 'remain' | 'status' | 'minMoney'> & {
    readonly phone?: Many<Raw>
    readonly lotteryType?: Many<WireOf<typeof readSold>>
  },
) => ({
  id: text(it.id),
  name: text(it.name),
  isUsual: flag(it.default),
  phones: list(it.phone, text).slice(0, 2),
  sold: list(it.lotteryType, readSold),
  /** How many of the user's tickets it has printed. */
  printed: number(it.myMoods) ?? 0,
  /** What the user has left with it, in yuan. */
  deposit: number(it.remain) ?? 0,
  ...readAcceptance(it),
})
export type MyStore = ReturnType<typeof readMyStore>
export const getMyStores = (query: { page: number; size: number; lottery_type?: string }) =>
  askPath('/ruvo/user/mystore/', { ...query, ...source(), ...user() }, rowsOf(readMyStore))

const readFound = (it: Wire<'id' | 'name' | 'status'>) => ({
  id: text(it.id),
  name: text(it.name),
  isOpen: number(it.status) === 1,
})
export type FoundStore = ReturnType<typeof readFound>
export const searchStores = (word: string, lottery_type: string, page: number) =>
  askPath(
    '/ruvo/store/search/',
    { word: twice(word), lottery_type, page, size: 12, ...source(), ...user() },
    rowsOf(readFound),
  )

export const readComment = (it: Wire<'avatar' | 'userName' | 'star' | 'content' | 'reply'>) => ({
  author: text(it.userName),
  picture: text(it.avatar),
  stars: number(it.star) ?? 0,
  text: text(it.content),
  /** The owner's answer, if any. */
  reply: text(it.reply),
})
export type StoreComment = ReturnType<typeof readComment>

type StoreNames =
  | 'id'
  | 'name'
  | 'isCert'
  | 'icon'
  | 'maxIcon'
  | 'star'
  | 'commentCount'
  | 'moods'
  | 'distance'
  | 'lng'
  | 'lat'
  | 'address'
  | 'province'
  | 'city'
  | 'userBlack'
  | 'isComment'
  | 'userRemain'
  | 'intro'
  | 'qq'
  | 'weixin'
  | 'shareUrl'
  | 'status'
  | 'minMoney'
interface StoreWire extends Wire<StoreNames>, ServicesWire {
  readonly lotteryType?: Many<WireOf<typeof readSold>>
  readonly userStore?: Many<Wire<'name'>>
  readonly commentList?: Many<WireOf<typeof readComment>>
  readonly payAccount?: Many<Wire<'name' | 'nameCn' | 'value'>>
  readonly pay_account?: Maybe<Wire<'weixin' | 'alipay'>>
  readonly phone?: Many<Raw>
}
const readStore = (it: StoreWire) => ({
  id: text(it.id),
  name: text(it.name),
  isCertified: flag(it.isCert),
  icon: text(it.icon),
  picture: text(it.maxIcon),
  distance: text(it.distance),
  /** As the phone's map wants it. */
  place: {
    lng: text(it.lng),
    lat: text(it.lat),
    name: text(it.name),
    address: text(it.address),
    province: text(it.province),
    city: text(it.city),
  },
  ...readRating(it),
  ...readAcceptance(it),
  sold: list(it.lotteryType, readSold),
  /** The user's usual stores now. */
  usualStores: list(it.userStore, ({ name }) => text(name)),
  /** The store doesn't want this user. */
  isClosedToUser: flag(it.userBlack),
  comments: list(it.commentList, readComment),
  /** The user may rate it. */
  asksRating: number(it.isComment) !== 0,
  /** What the user has left with it, in yuan. */
  deposit: number(it.userRemain) ?? 0,
  payments: list(it.payAccount, ({ name, nameCn, value }) => ({
    kind: text(name),
    name: text(nameCn),
    account: text(value),
  })),
  /** Where it takes money in advance. */
  depositAccounts: one(it.pay_account, ({ weixin, alipay }) => ({
    weixin: text(weixin),
    alipay: text(alipay),
  })) ?? { weixin: '', alipay: '' },
  services: readServices(it),
  /** Markup. */
  intro: text(it.intro),
  qq: text(it.qq),
  weixin: text(it.weixin),
  phone: list(it.phone, text)[0] ?? '',
  shareUrl: text(it.shareUrl),
})
export type Store = ReturnType<typeof readStore>
/** How far it is can only be told from where the device is. */
export const getStore = (id: string, from?: { readonly lng: string; readonly lat: string }) =>
  askPath('/ruvo/store/detail/', { id, ...from, ...version(), ...user() }, (it: StoreWire) =>
    text(it.name) ? readStore(it) : undefined,
  )

/** One deed for all stores: where one becomes the user's usual one, another has been it. */
export const USUAL_STORE = 'usualStore'
/** Makes a store the user's usual one for some lotteries; without any it is his usual one no more. */
export const setDefaultStore = (sid: string, lotteries: readonly string[]) =>
  askPath(
    '/ruvo/store/setdefault/',
    { sid, lottery_type: lotteries.join(','), reset: 1, ...user() },
    nothing,
    deed,
  )

export const getComments = (id: string, page: number) =>
  askPath('/ruvo/store/commentlist/', { id, page, size: 12, ...source() }, rowsOf(readComment))
/** Whether the user may rate a store. */
export const mayComment = (sid: string) =>
  askPath('/ruvo/user/iscomment/', { sid, ...source(), ...user() }, nothing, fresh)
export const ratings = deedKind('rating')
export const addComment = (sid: string, star: number, content: string) =>
  askPath(
    '/ruvo/user/commentstore/',
    { sid, content, star, ...device(), ...source(), ...user() },
    nothing,
    fresh,
  )
