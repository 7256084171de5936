import { list, number, one, text, type Many, type Maybe, type Wire, type WireOf } from '@/shell/requests/read'
import { askMethod, askPath, bare, nothing, post, succeeded, user } from '@/shell/requests/request'

export const sendMobileCode = (Mobile: string) =>
  askMethod(
    'mc.user.userinfo.GetMobileAuth',
    { Mobile, ...user() },
    /** Seconds until another one may be asked for. */
    (it: Wire<'LeftTime'>) => number(it.LeftTime) || 300,
  )

export const MOBILE_CHANGE = 'mobile'
/** The user who has verified a number already: a refusal names him. */
export const readMobileOwner = (info: unknown) =>
  one(info as Maybe<Wire<'bindUserName' | 'bindUserId'>>, it => ({
    name: text(it.bindUserName),
    id: text(it.bindUserId),
  }))
export const verifyMobile = (mobile: string, code: string) =>
  askPath('/ruvo/account/authmobile/', { mobile, code, ...user() }, nothing)
/** Takes a number from the user who has verified it before. */
export const takeMobile = (mobile: string) =>
  askPath('/ruvo/account/bindmobile', { mobile, ...user() }, nothing, post)
/** Puts another verified number in place of the old one; the same number twice confirms it. */
export const changeMobile = (old_mobile: string, mobile: string, code: string) =>
  askPath('/ruvo/account/modifymobile/', { old_mobile, mobile, code, ...user() }, nothing, {
    unwrap: succeeded,
  })

// ---- bank cards and identity ----

const readBank = (it: Wire<'BankName' | 'BankCode'>) => ({ code: text(it.BankCode), name: text(it.BankName) })
export type Bank = ReturnType<typeof readBank>
/** The banks that money can be drawn to, or that it can be kept with. */
export const getBanks = (type: 'Draw' | 'Save') =>
  askMethod('mc.order.dnapay.getBankInfo', { PayCode: 'dnapay', type }, (it: Many<WireOf<typeof readBank>>) =>
    list(it, readBank),
  )

export interface Card {
  bankshortname: string
  accountno: string
  province: string
  city: string
  /** The branch; only a few banks need it. */
  accountbankname: string
}
/** Whom a card belongs to. */
interface Holder {
  RealName: string
  IDCard: string
  Mobile: string
}
export const checkIdentity = ({ accountno }: Card, holder: Holder) =>
  askMethod('mc.order.dnapay.checkIdentity', { BankCard: accountno, ...holder, ...user() }, nothing)
export const CARD_CHANGE = 'card'
export const addCard = (card: Card, holder: Holder) =>
  askMethod(
    'mc.order.draw.AddRealInfo',
    {
      infotype: 'Bank',
      ...card,
      accountthird: '',
      thirdusername: '',
      defaultdnapay: '',
      ...holder,
      ...user(),
    },
    nothing,
    post,
  )
/** Puts another card in place of the one that money is drawn to. `dealpassword` is the digest of it. */
export const changeCard = (infoid: string, card: Card, dealpassword: string) =>
  askMethod('mc.user.service.ChangeDrawBankCard', { infoid, ...card, dealpassword, ...user() }, nothing, post)
export const registerIdentity = ({ RealName, IDCard, Mobile }: Holder) =>
  askMethod(
    'mc.user.user.registerReal',
    { idcard: IDCard, realname: RealName, mobile: Mobile, dealpassword: '', ...user() },
    nothing,
    post,
  )

// ---- the user's name ----

/** Why the name can't be changed now; empty when it can. */
export const getNicknameState = () =>
  askPath(
    '/member/center/geteditnicktime/',
    user(),
    ({ left }: Wire<'left'>) => (left === undefined || left === null ? undefined : text(left)),
    { unwrap: body => bare((body as { info?: unknown } | null)?.info) },
  )
export const NICKNAME_CHANGE = 'nickname'
export const applyNickname = (nickname: string) =>
  askPath('/user/account/applymodifynickname/', { nickname, ...user() }, nothing, post)
