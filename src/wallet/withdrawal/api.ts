import { amount, one, text, type Maybe, type Raw, type Wire } from '@/shell/requests/read'
import { askMethod, fresh, post, source, user } from '@/shell/requests/request'

/** Where drawn money goes: a bank card or an Alipay account. */
function readPayout(
  it: Wire<
    | 'InfoID'
    | 'AccountThird'
    | 'AvailableMoney'
    | 'BankShortName'
    | 'AccountBank'
    | 'AccountNo'
    | 'ThirdUserName'
  >,
) {
  const isAlipay = it.AccountThird === 'alipay'
  const id = text(it.InfoID)
  return id
    ? {
        id,
        isAlipay,
        /** How the servers call the way that the money takes. */
        method: isAlipay ? 'alipay' : text(it.BankShortName),
        bank: text(it.AccountBank),
        number: text(it.AccountNo),
        holder: text(it.ThirdUserName),
        available: amount(it.AvailableMoney),
      }
    : undefined
}
export type Payout = NonNullable<ReturnType<typeof readPayout>>
export const getPayout = () => askMethod('mc.user.userinfo.getAccountInfoList', user(), readPayout, fresh)
/** When the money should arrive. */
export const getArrival = (BankCode: string) =>
  askMethod(
    'mc.order.draw.drawinit',
    { BankCode, ...user() },
    (it: { readonly EstimateSucceed?: Maybe<Wire<'time'>> }) =>
      one(it.EstimateSucceed, ({ time }) => text(time)) ?? '',
    fresh,
  )

export interface Draw {
  Money: string
  PayMethod: string
  InfoID: string
  /** As it was typed, since the servers make the digest of it. */
  DealPassword: string
}
export const DRAW = 'draw'
/** Gives the id of the new order. */
export const applyDraw = (draw: Draw) =>
  askMethod(
    'mc.order.draw.apply',
    { ...draw, DrawCount: 3, ...source(), ...user() },
    (id: Raw) => text(id),
    post,
  )
