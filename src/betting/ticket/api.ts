import { config } from '@/shell/config'
import { Global } from '@/shell/Global'
import { flag, number, text, type Raw, type Wire } from '@/shell/requests/read'
import { askMethod, askPath, bare, post, source, user, type Params } from '@/shell/requests/request'
import type { BetTicket } from './ticket'

const body = (ticket: BetTicket) => ({
  LotteryType: ticket.LotteryType,
  LotteryNo: ticket.LotteryNo,
  PassType: ticket.PassType,
  WagerType: 'Combin',
  MultiNum: ticket.MultiNum,
  Matches: ticket.Matches,
  MatchOrderStr: ticket.MatchOrderStr,
  MinHit: ticket.danNum,
  MaxHit: ticket.danNum,
  Multiple: ticket.MultiNum,
})
/** What every kind of ticket has. */
export type AnyTicket = Pick<BetTicket, 'LotteryNo' | 'MultiNum' | 'Manner'>
export const terms = (ticket: AnyTicket) => ({ Open: 'no', Share: 0, Assure: 0, Manner: ticket.Manner })

/** All that makes a ticket a project. */
export const project = (ticket: BetTicket) => ({
  ...body(ticket),
  ...terms(ticket),
  AbsMatchOrder: '',
  AbsOrder: ticket.AbsOrder,
  fromprojectid: '',
})

/** The id of the project that a ticket has become; without one nobody knows whether there is any. */
export const readProject = ({ projectId }: Wire<'projectId'>) => text(projectId) || undefined
export const readHeld = ({ WagerID }: Wire<'WagerID'>) => text(WagerID) || undefined

/** Makes a ticket of the user who is logged in. Some kinds of tickets are sent with `more`. */
export const saveProject = (ticket: BetTicket, more: Params = {}) =>
  askMethod(
    'mc.trade.lottery.sportprocess',
    {
      ...project(ticket),
      version: config.VersionNum,
      ...more,
      ...source(),
      ...user(),
    },
    readProject,
    post,
  )

/** Keeps a guest's ticket until he has logged in. */
export const holdTicket = (ticket: BetTicket, more: Params = {}) =>
  askMethod(
    'mc.trade.buy.sportteryProcess',
    {
      ...body(ticket),
      AbsMatchOrder: ticket.AbsOrder,
      LotteryTool: '',
      MatchesDetail: '',
      ...more,
    },
    readHeld,
    post,
  )

/** Makes the held ticket one of the user who is logged in now. */
export const buyHeldTicket = (WagerID: string, ticket: AnyTicket, more: Params = {}) =>
  askMethod(
    'mc.trade.buy.buyLottery',
    {
      WagerID,
      LotteryNo: ticket.LotteryNo,
      Multiple: ticket.MultiNum,
      ...terms(ticket),
      ...more,
      ...source(),
      ...user(),
    },
    readProject,
    post,
  )

type StoreUserWire = Wire<'authMobile' | 'IsAuthMobile' | 'mobile' | 'isGrab'> & {
  readonly isStore?: Wire<'status' | 'tips'> | null
}
const readStoreUser = (it: StoreUserWire) => ({
  mobile: text(it.mobile),
  isVerified: flag(it.authMobile),
  /** His number has to be verified once more. */
  isOutdated: flag(it.IsAuthMobile),
  /** Why he may not hand in tickets now. */
  refusal: it.isStore?.status === 'N' ? text(it.isStore.tips) || '暂不能提交彩店' : undefined,
  /** Tickets can be left to whichever store takes them. */
  hasPool: it.isGrab !== 'N',
})

const readRecommended = (it: {
  readonly storeId?: Raw
  readonly desc?: Raw
  readonly user_info?: StoreUserWire | readonly never[] | null
}) => ({
  store: number(it.storeId) ? { id: text(it.storeId), note: text(it.desc) } : undefined,
  /** The servers may know nothing of him. */
  user: isRecord(it.user_info) ? readStoreUser(it.user_info) : undefined,
})
const isRecord = <T extends object>(wire: T | readonly never[] | null | undefined): wire is T =>
  Boolean(wire) && !Array.isArray(wire)

/** The store that fits a ticket and its user best. */
export const getRecommendedStore = (pid: string, lotteryType: string) => {
  const { province, city, lng, lat } = Global.GPSOBJ
  return askPath(
    '/ruvo/user/recommendstore/',
    // The server decodes place names twice.
    {
      pid,
      lottery_type: lotteryType,
      province: encodeURI(province),
      city: encodeURI(city),
      lng,
      lat,
      ...user(),
    },
    readRecommended,
    { unwrap: bare },
  )
}
