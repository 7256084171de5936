import type { Place, Receiver, Submission } from '@/betting/ticket/Submission'
import { Global } from '@/shell/Global'
import { bare, callPath, device, envelope, source, succeeded, user, version } from '@/shell/requests/request'
import type { Flag } from '@/shell/requests/values'
import { placeParams, provinceParam, twice } from './place'

/** These change something although they are GET requests, so no answer may come from a cache. */
const change = { fresh: true }
const deed = { ...change, unwrap: succeeded }

/** For replies that hold what was asked for under another name than usual. */
const under =
  <T>(name: string) =>
  (body: unknown) =>
    envelope<T>({ ...(body as object), info: (body as Record<string, unknown>)[name] })

export interface Rows<T> {
  list: readonly T[]
}

// ---- stores ----

/** Something that a store does beyond selling at its counter. */
export interface Service {
  nameCn: string
  desc?: string
}
/** A lottery that a store sells; `default` is 1 where it is the user's usual store for it. */
export interface SoldLottery {
  name: string
  default?: Flag
}
/** Whether a store takes a ticket now. */
export interface Acceptance {
  /** 1: open. */
  status: Flag
  /** Yuan. */
  minMoney: Flag
}

export interface NearStore extends Acceptance {
  id: string
  icon?: string
  name: string
  payService?: readonly Service[]
  ticketService?: readonly Service[]
  prizeService?: readonly Service[]
  /** Up to 5; 0 is no rating. */
  star: Flag
  commentCount: Flag
  alipay?: string
  weixin?: string
  /** With its unit. */
  distance?: string
  /** How many people it has served. */
  moods: Flag
}
export interface NearStores extends Rows<NearStore> {
  province?: string
  city?: string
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
  callPath<NearStores>('/ruvo/store/near/', {
    ...placeParams(place),
    lottery_type,
    distance: '',
    ...rest,
    ...source(),
  })

/** What comes back when nobody has to be asked. */
export const noStores = async () => bare<NearStores>({ list: [] })

export interface MyStore extends Acceptance {
  id: string
  name: string
  /** 1: the user's usual store. */
  default?: Flag
  phone?: readonly string[]
  lotteryType?: readonly SoldLottery[]
  /** How many of the user's tickets it has printed. */
  myMoods: Flag
  /** What the user has left with it, in yuan. */
  remain: Flag
}
export const getMyStores = (page: number, size: number, lottery_type = '') =>
  callPath<Rows<MyStore>>('/ruvo/user/mystore/', { page, size, lottery_type, ...source(), ...user() })

export interface FoundStore {
  id: string
  name: string
  status: Flag
}
export const searchStores = (word: string, lottery_type: string, page: number) =>
  callPath<Rows<FoundStore>>('/ruvo/store/search/', {
    word: twice(word),
    lottery_type,
    page,
    size: 12,
    ...source(),
    ...user(),
  })

export interface ProvinceGroup {
  title: string
  list: readonly string[]
}
export const getProvinces = (lottery_type: string) =>
  callPath<readonly ProvinceGroup[]>('/ruvo/store/provincelist/', { lottery_type })

export interface StoreComment {
  avatar: string
  userName: string
  star: Flag
  content: string
  /** The owner's answer, if any. */
  reply?: string
}
export interface Store extends Acceptance {
  id: string
  name: string
  isCert?: Flag
  icon?: string
  maxIcon?: string
  star: Flag
  commentCount: Flag
  moods: Flag
  distance?: string
  lng: string
  lat: string
  address: string
  province: string
  city: string
  lotteryType?: readonly SoldLottery[]
  /** The user's usual stores now. */
  userStore?: readonly { name: string }[]
  /** "Y": the store doesn't want this user. */
  userBlack?: string
  commentList?: readonly StoreComment[]
  /** Not 0 while the user may rate it. */
  isComment?: Flag
  /** What the user has left with it, in yuan. */
  userRemain: Flag
  payAccount?: readonly { name: string; nameCn: string; value: string }[]
  /** Where it takes money in advance. */
  pay_account?: { weixin?: string; alipay?: string }
  ticketService?: readonly Service[]
  prizeService?: readonly Service[]
  /** Markup. */
  intro?: string
  qq?: string
  weixin?: string
  phone?: readonly string[]
  shareUrl?: string
}
export const getStore = (id: string) => {
  const { lng, lat } = Global.GPSOBJ
  return callPath<Store>('/ruvo/store/detail/', { id, lng, lat, ...version(), ...user() })
}

/** Makes a store the user's usual one for some lotteries; without any it is his usual one no more. */
export const setDefaultStore = (sid: string, lotteries: readonly string[]) =>
  callPath('/ruvo/store/setdefault/', { sid, lottery_type: lotteries.join(','), reset: 1, ...user() }, deed)

export const getComments = (id: string, page: number) =>
  callPath<Rows<StoreComment>>('/ruvo/store/commentlist/', { id, page, size: 12, ...source() })
/** Whether the user may rate a store. */
export const mayComment = (sid: string) =>
  callPath('/ruvo/user/iscomment/', { sid, ...source(), ...user() }, change)
export const addComment = (sid: string, star: number, content: string) =>
  callPath('/ruvo/user/commentstore/', { sid, content, star, ...device(), ...source(), ...user() }, change)

// ---- a ticket on its way to a store ----

/** What the server says when the store isn't ready for the ticket yet. */
interface Notice {
  /** "prepare" while there is something to tell. */
  buyStatus?: string
  buyTips?: readonly string[]
}
export interface StoreSummary extends Notice {
  name: string
}
export const getStoreSummary = (pid: string, storeId: string) =>
  callPath<StoreSummary>('/ruvo/store/minidetail/', { pid, id: storeId, ...version(), ...user() })

/** All the stores of an area, any of which may take a ticket. */
export interface GrabPool extends Notice {
  province: string
  /** "Y" when it takes the ticket; otherwise `tips` says why not. */
  status?: string
  tips?: string
  storeCount: Flag
}
export const getGrabPool = ({ pid, ticket }: Submission, place: Place) =>
  callPath<GrabPool | undefined>(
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
    { unwrap: under('data') },
  )

/** 1: while the ticket is confirmed; 2: while its store is changed. */
export type AdPlace = 1 | 2
export interface AdStore {
  id: string
  name: string
  price: string
  plan_id: string
  rank?: Flag
  comment_count?: Flag
  deal_users?: Flag
}
export const receiverOf = ({ id, price, plan_id }: AdStore): Receiver => ({
  id,
  ad: { price, planId: plan_id },
})
export const getAdStores = (type: AdPlace, { ticket }: Submission, place: Place) =>
  callPath<readonly AdStore[]>(
    '/ruvo/store/adrecommend',
    {
      ...provinceParam(place),
      money: ticket.money,
      lottery_type: ticket.LotteryType,
      count: 3,
      type,
      ...user(),
    },
    { quiet: true, unwrap: body => bare((body as { info?: readonly AdStore[] }).info ?? []) },
  )

/** Counts a tap on an advertised store; its place in the list begins with 1. */
export const tellAdTap = (
  type: AdPlace,
  { ticket }: Submission,
  place: Place,
  { price, plan_id }: AdStore,
  position: number,
) =>
  callPath(
    '/ruvo/user/adrecord/',
    {
      ...provinceParam(place),
      type,
      lottery_type: ticket.LotteryType,
      position,
      price,
      plan_id,
      ...user(),
    },
    { post: true, quiet: true },
  )

/** Hands a ticket in at `store`; it `isAd` if the user prefers it for its advertisement. */
export const submitTicket = (
  { pid, remark, place }: Submission,
  store: Receiver | undefined,
  isAd: boolean,
) =>
  callPath(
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
    deed,
  )

// ---- the user's money at stores ----

/** Where the user gets money from afar; empty where he hasn't said. */
export interface Accounts {
  alipay?: string
  weixin?: string
}
export const getAccounts = () => callPath<Accounts>('/ruvo/user/info/', user())

export interface Withdrawal {
  sid: string
  money: number
  pay_method: string
  account: string
  remark: string
}
/** Asks a store for money back; gives the id of the order in its ledger. */
export const withdrawDeposit = ({ remark, ...rest }: Withdrawal) =>
  callPath<string>(
    '/ruvo/user/draw/',
    { ...rest, remark: twice(remark), ...version(), ...user() },
    { ...change, unwrap: under('order_id') },
  )

export interface Balance {
  id: string
  name: string
  cash: Flag
}
export const getBalances = (page: number) =>
  callPath<Rows<Balance>>('/ruvo/account/billstore/', { page, size: 12, ...source(), ...user() })

/** One entry of a store's ledger; above 0 it adds to what the user has there. */
export interface LedgerLine {
  id: string
  date: string
  typeCn: string
  amount: Flag
}
/** `month` is "2026-09". */
export const getLedger = (sid: string, month: string, type: string, page: number) =>
  callPath<Rows<LedgerLine>>('/ruvo/account/billlist/', {
    sid,
    month,
    type,
    page,
    size: 12,
    ...source(),
    ...user(),
  })

export interface LedgerOrder {
  orderId: string
  typeCn: string
  amount: Flag
  statusCn?: string
  time: string
  remark?: string
}
export const getLedgerOrder = (id: string) =>
  callPath<LedgerOrder>('/ruvo/account/billdetail/', { id, ...source(), ...user() })
