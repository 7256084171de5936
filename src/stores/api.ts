import type { Place, Receiver, Submission } from '@/betting/ticket/Submission'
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
  askPath,
  bare,
  device,
  envelope,
  nothing,
  source,
  succeeded,
  user,
  version,
} from '@/shell/requests/request'
import { placeParams, provinceParam, twice } from './place'

/** These change something although they are GET requests, so no answer may come from a cache. */
const change = { fresh: true }
const deed = { ...change, unwrap: succeeded }

/** For replies that hold what was asked for under another name than usual. */
const under =
  <T>(name: string) =>
  (body: unknown) =>
    envelope<T>({ ...(body as object), info: (body as Record<string, unknown>)[name] })

/** One page of a list; an empty one is its end. */
export interface Rows<T> {
  readonly rows: readonly T[]
}
const rowsOf =
  <W, T>(read: (wire: W) => T) =>
  (it: { readonly list?: Many<W> }): Rows<Exclude<T, undefined>> => ({ rows: list(it.list, read) })

// ---- stores ----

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
export const noStores = async () => bare<NearStores>({ province: '', city: '', rows: [] })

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

const readProvinces = (it: Wire<'title'> & { readonly list?: Many<Raw> }) => ({
  title: text(it.title),
  provinces: list(it.list, text),
})
export type ProvinceGroup = ReturnType<typeof readProvinces>
export const getProvinces = (lottery_type: string) =>
  askPath('/ruvo/store/provincelist/', { lottery_type }, (it: Many<WireOf<typeof readProvinces>>) =>
    list(it, readProvinces),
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
  askPath('/ruvo/user/iscomment/', { sid, ...source(), ...user() }, nothing, change)
export const addComment = (sid: string, star: number, content: string) =>
  askPath(
    '/ruvo/user/commentstore/',
    { sid, content, star, ...device(), ...source(), ...user() },
    nothing,
    change,
  )

// ---- a ticket on its way to a store ----

/** What is said while a store isn't ready for the ticket yet. */
type NoticeWire = Wire<'buyStatus'> & { readonly buyTips?: Many<Raw> }
const readNotice = (it: NoticeWire) => (it.buyStatus === 'prepare' ? list(it.buyTips, text) : [])

export const getStoreSummary = (pid: string, storeId: string) =>
  askPath(
    '/ruvo/store/minidetail/',
    { pid, id: storeId, ...version(), ...user() },
    (it: Wire<'name'> & NoticeWire) =>
      text(it.name) ? { name: text(it.name), notice: readNotice(it) } : undefined,
  )

/** All the stores of an area, any of which may take a ticket. */
const readPool = (it: Wire<'province' | 'status' | 'tips' | 'storeCount'> & NoticeWire) => ({
  province: text(it.province),
  /** Why it doesn't take this one. */
  refusal: it.status === 'Y' ? '' : text(it.tips) || '抢单池暂不接单',
  size: number(it.storeCount) ?? 0,
  notice: readNotice(it),
})
export type GrabPool = ReturnType<typeof readPool>
/** There may be none. */
export const getGrabPool = ({ pid, ticket }: Submission, place: Place) =>
  askPath(
    '/ruvo/store/getgrabdetail/',
    {
      pid,
      // The ways of paying and of getting a prize that its stores must offer: any.
      payment: '',
      prize_way: '',
      lottery_type: ticket.LotteryType,
      ...placeParams(place),
      ...version(),
      ...user(),
    },
    (it: WireOf<typeof readPool>) => (Object.keys(it).length > 0 ? readPool(it) : null),
    { unwrap: under('data') },
  )

/** 1: while the ticket is confirmed; 2: while its store is changed. */
export type AdPlace = 1 | 2
const readAdStore = (
  it: Wire<'id' | 'name' | 'price' | 'plan_id' | 'rank' | 'comment_count' | 'deal_users'>,
) => ({
  id: text(it.id),
  name: text(it.name),
  price: text(it.price),
  planId: text(it.plan_id),
  stars: number(it.rank) ?? 0,
  ratings: number(it.comment_count) ?? 0,
  served: number(it.deal_users) ?? 0,
})
export type AdStore = ReturnType<typeof readAdStore>
export const receiverOf = ({ id, price, planId }: AdStore): Receiver => ({ id, ad: { price, planId } })
export const getAdStores = (type: AdPlace, { ticket }: Submission, place: Place) =>
  askPath(
    '/ruvo/store/adrecommend',
    {
      ...provinceParam(place),
      money: ticket.money,
      lottery_type: ticket.LotteryType,
      count: 3,
      type,
      ...user(),
    },
    (it: Many<WireOf<typeof readAdStore>>) => list(it, readAdStore),
    {
      quiet: true,
      unwrap: body => bare((body as { info?: Many<WireOf<typeof readAdStore>> } | null)?.info),
    },
  )

/** Counts a tap on an advertised store; its place in the list begins with 1. */
export const tellAdTap = (
  type: AdPlace,
  { ticket }: Submission,
  place: Place,
  { price, planId }: AdStore,
  position: number,
) =>
  askPath(
    '/ruvo/user/adrecord/',
    {
      ...provinceParam(place),
      type,
      lottery_type: ticket.LotteryType,
      position,
      price,
      plan_id: planId,
      ...user(),
    },
    nothing,
    { post: true, quiet: true },
  )

/** Hands a ticket in at `store`; it `isAd` if the user prefers it for its advertisement. */
export const submitTicket = (
  { pid, remark, place }: Submission,
  store: Receiver | undefined,
  isAd: boolean,
) =>
  askPath(
    '/ruvo/lottery/directstore/',
    {
      type: store ? 'common' : 'grab',
      award_type: 1,
      pid,
      remark: twice(remark),
      sid: store?.id ?? 0,
      ad_type: Number(isAd),
      plan_id: store?.ad?.planId ?? '',
      ad_price: store?.ad?.price ?? '',
      ...placeParams(place),
      ...user(),
    },
    nothing,
    deed,
  )

// ---- the user's money at stores ----

/** Where the user gets money from afar; empty where he hasn't said. */
export interface Accounts {
  readonly alipay: string
  readonly weixin: string
}
export const getAccounts = () =>
  askPath('/ruvo/user/info/', user(), (it: Wire<'alipay' | 'weixin'>): Accounts => ({
    alipay: text(it.alipay),
    weixin: text(it.weixin),
  }))

interface Withdrawal {
  sid: string
  money: number
  pay_method: string
  account: string
  remark: string
}
/** Asks a store for money back; gives the id of the order in its ledger. */
export const withdrawDeposit = ({ remark, ...rest }: Withdrawal) =>
  askPath(
    '/ruvo/user/draw/',
    { ...rest, remark: twice(remark), ...version(), ...user() },
    (id: Raw) => text(id),
    { ...change, unwrap: under('order_id') },
  )

const readBalance = (it: Wire<'id' | 'name' | 'cash'>) => ({
  id: text(it.id),
  name: text(it.name),
  cash: text(it.cash),
})
export type Balance = ReturnType<typeof readBalance>
export const getBalances = (page: number) =>
  askPath('/ruvo/account/billstore/', { page, size: 12, ...source(), ...user() }, rowsOf(readBalance))

/** One entry of a store's ledger; above 0 it adds to what the user has there. */
export const readLine = (it: Wire<'id' | 'date' | 'typeCn' | 'amount'>) => ({
  id: text(it.id),
  date: text(it.date),
  type: text(it.typeCn),
  amount: text(it.amount),
  isIncome: (number(it.amount) ?? 0) > 0,
})
export type LedgerLine = ReturnType<typeof readLine>
/** `month` is "2026-09". */
export const getLedger = (sid: string, month: string, type: string, page: number) =>
  askPath(
    '/ruvo/account/billlist/',
    { sid, month, type, page, size: 12, ...source(), ...user() },
    rowsOf(readLine),
  )

const readLedgerOrder = (it: Wire<'orderId' | 'typeCn' | 'amount' | 'statusCn' | 'time' | 'remark'>) => ({
  id: text(it.orderId),
  type: text(it.typeCn),
  amount: text(it.amount),
  isIncome: (number(it.amount) ?? 0) > 0,
  status: text(it.statusCn),
  time: text(it.time),
  remark: text(it.remark),
})
export type LedgerOrder = ReturnType<typeof readLedgerOrder>
export const getLedgerOrder = (id: string) =>
  askPath(
    '/ruvo/account/billdetail/',
    { id, ...source(), ...user() },
    (it: WireOf<typeof readLedgerOrder>) => (text(it.orderId) ? readLedgerOrder(it) : undefined),
  )
