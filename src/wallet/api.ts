import { list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import {
  askMethod,
  askPath,
  envelope,
  fresh,
  nothing,
  user,
  type Params,
  type Reply,
} from '@/shell/requests/request'

/** For answers that count by what is in them, whatever their code says; that is kept. */
export const holding =
  <T>(field: keyof T & string) =>
  (body: unknown): Reply<T> => {
    const reply = envelope<T>(body)
    const { info } = (body ?? {}) as { info?: T | null }
    const isThere = info && (info[field] ?? null) !== null
    if (isThere) return { ok: true, code: reply.code ?? 0, code_str: reply.code_str, info }
    return reply.ok ? { ...reply, ok: false } : reply
  }

/** Yuan, as the servers write them. */
const readBalance = (it: Wire<'money' | 'reward' | 'iceMoney'>) => ({
  money: text(it.money),
  reward: text(it.reward),
  frozen: text(it.iceMoney) || '0.00',
})
export type Balance = ReturnType<typeof readBalance>
export const getBalance = () =>
  askPath('/user/account/balance/', user(), readBalance, { ...fresh, unwrap: holding('money') })

/** The operation that tells what there is to buy tickets with. */
export const USER_REMAIN = 'mc.user.account.getUserRemain'
const readRemain = (it: Wire<'AvailableMoney' | 'Handsel' | 'score'>) => ({
  cash: text(it.AvailableMoney),
  bonus: text(it.Handsel),
  points: text(it.score),
})
export type Remain = ReturnType<typeof readRemain>
export const getRemain = () =>
  askMethod(USER_REMAIN, { extra: 'score', account_type: '', ...user() }, readRemain, fresh)
/** Asked once more after each purchase from the board; nothing here needs the answer. */
export const checkFunds = (projectId: string) =>
  askMethod(USER_REMAIN, { projectId, ...user() }, nothing, { ...fresh, quiet: true })

// ---- bills ----

/** Money came in, or went out. */
type Direction = 'in' | 'out' | ''
const DIRECTIONS: Readonly<Partial<Record<string, Direction>>> = { '1': 'in', '-1': 'out' }
const directionOf = (raw: Raw) => DIRECTIONS[text(raw)] ?? ''

export type BillKind = 'ye' | 're' | ''
export const readBill = (
  it: Wire<'id' | 'date' | 'type_name' | 'money' | 'income_type' | 'status_name'>,
) => ({
  id: text(it.id),
  date: text(it.date),
  type: text(it.type_name),
  money: number(it.money),
  direction: directionOf(it.income_type),
  status: text(it.status_name),
})
export type Bill = ReturnType<typeof readBill>
const readBills = (it: Wire<'in' | 'out'> & { readonly list?: Many<WireOf<typeof readBill>> }) => ({
  rows: list(it.list, readBill),
  /** Of a whole month. */
  income: text(it.in),
  spending: text(it.out) || '0',
})
export type Bills = ReturnType<typeof readBills>
/** The bills of the balance ("ye"), of what was earned ("re"), or of both. */
export const getBills = (type: BillKind, p: number, n: number, filter: Params) =>
  askPath(
    type ? '/user/account/billlist/' : '/user/account/totalbills/',
    { type, p, n, ...filter, ...user() },
    readBills,
    fresh,
  )

export const readBillDetail = (
  it: Wire<
    | 'time'
    | 'money'
    | 'income_type'
    | 'type_name'
    | 'entity_name'
    | 'entity_id'
    | 'entity_type'
    | 'match_id'
    | 'user_name'
    | 'order_id'
    | 'channel_name'
    | 'status'
    | 'remark'
  >,
) => ({
  time: text(it.time),
  money: text(it.money),
  direction: directionOf(it.income_type),
  type: text(it.type_name),
  /** What was paid for, and where it can be looked at. */
  subject: text(it.entity_name),
  postId: text(it.entity_id),
  postKind: text(it.entity_type),
  matchId: text(it.match_id),
  payer: text(it.user_name),
  orderId: text(it.order_id),
  channel: text(it.channel_name),
  status: text(it.status),
  remark: text(it.remark),
})
export type BillDetail = ReturnType<typeof readBillDetail>
export const getBill = (id: string) =>
  askPath('/user/account/billdetail/', { id, ...user() }, (it: WireOf<typeof readBillDetail>) =>
    text(it.time) || text(it.money) ? readBillDetail(it) : undefined,
  )
