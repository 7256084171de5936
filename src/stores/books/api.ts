import { number, text, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { askPath, fresh, source, user, version } from '@/shell/requests/request'
import { deedKind } from '@/shell/requests/deeds'
import { twice } from '../place'
import { rowsOf, under } from '../api'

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
/** What is done to the money that a store keeps for the user. */
export const deposits = deedKind('deposit')
/** Asks a store for money back; gives the id of the order in its ledger. */
export const withdrawDeposit = ({ remark, ...rest }: Withdrawal) =>
  askPath(
    '/ruvo/user/draw/',
    { ...rest, remark: twice(remark), ...version(), ...user() },
    (id: Raw) => text(id),
    { ...fresh, unwrap: under('order_id') },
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
