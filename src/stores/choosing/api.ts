import type { Place, Receiver, Submission } from '@/betting/ticket/Submission'
import { list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { askPath, bare, nothing, user, version } from '@/shell/requests/request'
import { deedKind } from '@/shell/requests/deeds'
import { placeParams, provinceParam, twice } from '../place'
import { deed, under } from '../api'

const readProvinces = (it: Wire<'title'> & { readonly list?: Many<Raw> }) => ({
  title: text(it.title),
  provinces: list(it.list, text),
})
export type ProvinceGroup = ReturnType<typeof readProvinces>
export const getProvinces = (lottery_type: string) =>
  askPath('/ruvo/store/provincelist/', { lottery_type }, (it: Many<WireOf<typeof readProvinces>>) =>
    list(it, readProvinces),
  )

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

export const submissions = deedKind('submitTicket')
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
