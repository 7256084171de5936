import type { Numeric } from '@/shell/requests/values'
import { config } from '@/shell/config'
import {
  bare,
  callMethod,
  callPath,
  client,
  device,
  envelope,
  source,
  succeeded,
  user,
  version,
  type Params,
  type Reply,
} from '@/shell/requests/request'

const thisDevice = () => ({ device_id: config.device_id })
const post = { post: true }
/** For GET requests that change something, or ask for what has been changed: no answer may come from a cache. */
const fresh = { fresh: true }

/** What a captcha is for. */
export type Act = 'smslogin' | 'login' | 'reg'

export interface CaptchaStart {
  /** "quelra" is a picture to read, "gee" a slider; anything else asks for nothing. */
  type: string
  sessid: string
  /** The picture's address. */
  url?: string
  gt?: string
  challenge?: string
  success?: boolean | number
}
export const startCaptcha = (act: Act) =>
  callMethod<CaptchaStart>(
    'mc.util.verify.start',
    { act, ...thisDevice(), ...device(), ...source() },
    { fresh: true },
  )
export const checkCaptcha = (act: Act, quelranumber: string, sessid: string) =>
  callMethod<unknown>(
    'mc.util.verify.check',
    { act, quelranumber, sessid, ...thisDevice(), ...device(), ...client(), ...source() },
    post,
  )

interface Token {
  access_token: string
}

export const sendSms = (phone: string, quelranumber: string, sessid: string) =>
  callMethod<unknown>('mc.user.oauth2.sendsms', { phone, quelranumber, sessid, ...thisDevice() }, fresh)
export const checkSms = (phone: string, code: string) =>
  callMethod<unknown>('mc.user.oauth2.checksms', { phone, code, ...thisDevice() }, post)
export const logInBySms = (phone: string, code: string, proof: Params) =>
  callMethod<Token>(
    'mc.user.oauth2.smslogin',
    { phone, code, ...proof, ...client(), channelid: config.channelid, ...thisDevice() },
    post,
  )

/** `password` is its digest. */
export const logInByPassword = (username: string, password: string, proof: Params) =>
  callMethod<Token>(
    'mc.user.oauth2.login',
    { username, password, ...proof, ...device(), ...client(), ...source(), ...thisDevice() },
    post,
  )

export const checkUserName = (user_name: string) =>
  callMethod<unknown>('mc.user.userinfo.checkUserName', { user_name })
/** `password` is sent as it was typed, since the server makes the first digest of it. */
export const registerUser = (username: string, password: string, proof: Params) =>
  callMethod<Token>(
    'mc.user.user.reg',
    { username, password, ...proof, ...device(), ...client(), ...source(), ...thisDevice() },
    post,
  )

export interface Expert {
  user_id: string
  user_name: string
  user_avatar: string
  user_level: Numeric
  relation: Numeric
  desc: string
}
export const getExperts = () => callPath<{ list: readonly Expert[] }>('/user/score/getreglist/')

/** What an outside account has said of its user. */
export interface PartnerProof {
  p_name: string
  p_uid: string
  p_token: string
}
export interface PartnerReply {
  /** Missing until the user has an account here. */
  access_token?: string
  user_name?: string
  p_query_token?: string
  p_uid?: string
}
export const logInByPartner = (partner: string, proof: PartnerProof) =>
  callMethod<PartnerReply>(
    'public.user.partner.login',
    { partner, ...proof, ...device(), ...client(), ...source() },
    post,
  )
export const getAlipayCode = () =>
  callMethod<{ Message: string } | undefined>('public.user.partner.getAlipayCode', {}, post)
export const registerPartnerUser = (
  partner: string,
  account: { p_name: string; password: string; p_uid: string; p_token: string; p_query_token?: string },
) =>
  callMethod<unknown>(
    'public.user.partner.reg',
    { partner, ...account, ...device(), ...client(), ...source() },
    post,
  )
export const logInNewUser = (username: string, password: string) =>
  callMethod<Token>('public.user.oauth2.login', { username, password, ...client(), ...source() }, post)

export const sendMobileCode = (Mobile: string) =>
  callMethod<{ LeftTime?: Numeric } | undefined>(
    'mc.user.userinfo.GetMobileAuth',
    { Mobile, ...user() },
    fresh,
  )

/** The user who has verified a number already. */
export interface MobileOwner {
  bindUserName: string
  bindUserId: string
}
export const verifyMobile = (mobile: string, code: string) =>
  callPath<unknown>('/ruvo/account/authmobile/', { mobile, code, ...user() }, fresh)
/** Takes a number from the user who has verified it before. */
export const takeMobile = (mobile: string) =>
  callPath<unknown>('/ruvo/account/bindmobile', { mobile, ...user() }, post)
/** Puts another verified number in place of the old one; the same number twice confirms it. */
export const changeMobile = (old_mobile: string, mobile: string, code: string) =>
  callPath<unknown>(
    '/ruvo/account/modifymobile/',
    { old_mobile, mobile, code, ...user() },
    { ...fresh, unwrap: succeeded },
  )

// ---- bank cards and identity ----

export interface Bank {
  BankName: string
  BankCode: string
}
/** The banks that money can be drawn to, or that it can be kept with; some entries are empty. */
export const getBanks = (type: 'Draw' | 'Save') =>
  callMethod<readonly (Bank | null)[]>('mc.order.dnapay.getBankInfo', { PayCode: 'dnapay', type })

export interface Card {
  bankshortname: string
  accountno: string
  province: string
  city: string
  /** The branch; only a few banks need it. */
  accountbankname: string
}
/** Whom a card belongs to. */
export interface Holder {
  RealName: string
  IDCard: string
  Mobile: string
}
export const checkIdentity = ({ accountno }: Card, holder: Holder) =>
  callMethod<unknown>('mc.order.dnapay.checkIdentity', { BankCard: accountno, ...holder, ...user() }, fresh)
export const addCard = (card: Card, holder: Holder) =>
  callMethod<unknown>(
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
    post,
  )
/** Puts another card in place of the one that money is drawn to. `dealpassword` is the digest of it. */
export const changeCard = (infoid: string, card: Card, dealpassword: string) =>
  callMethod<unknown>(
    'mc.user.service.ChangeDrawBankCard',
    { infoid, ...card, dealpassword, ...user() },
    post,
  )
export const registerIdentity = ({ RealName, IDCard, Mobile }: Holder) =>
  callMethod<unknown>(
    'mc.user.user.registerReal',
    { idcard: IDCard, realname: RealName, mobile: Mobile, dealpassword: '', ...user() },
    post,
  )

/** The account by whose name a store pays out prizes. */
export const setPayAccount = (type: 'weixin' | 'alipay', name: string) =>
  callPath<unknown>('/ruvo/user/setpayaccount/', { type, name, ...version(), ...user() }, fresh)

// ---- passwords and names ----

/** What the next step of a recovery has to be sent with. */
export interface RecoveryProof {
  requestId?: string
  mdCode?: string
  mobileStatus?: string
  /** The number that codes are sent to, partly hidden. */
  mobile?: string
}
/** One step of the way to a new password: of "findpass" for the log-in, of "selfhelp" for payments. */
export const recover = (way: 'findpass' | 'selfhelp', step: string, params: Params) =>
  callMethod<RecoveryProof | undefined>(
    `mc.user.${way}.${step}`,
    { ...params, ...(way === 'selfhelp' && user()) },
    { ...fresh, post: way === 'selfhelp' || step !== 'checkfindpass' },
  )

/** All passwords are sent as digests. */
export const changeLoginPassword = (old_password: string, new_password: string) =>
  callMethod<unknown>(
    'mc.user.userinfo.modifyPassword',
    { old_password, new_password, password_type: 'UserPassword', ...user() },
    post,
  )
export const setDealPassword = (login_password: string, new_password: string) =>
  callMethod<unknown>(
    'mc.user.userinfo.modifydealpass',
    { login_password, old_password: '', new_password, password_type: 'DealPassword', ...user() },
    post,
  )

/** `left` says why the name can't be changed now; it is empty when it can. */
export const getNicknameState = () =>
  callPath<{ left: string } | undefined>('/member/center/geteditnicktime/', user(), {
    ...fresh,
    unwrap: body => bare((body as { info?: { left: string } } | null)?.info),
  })
export const applyNickname = (nickname: string) =>
  callPath<unknown>('/user/account/applymodifynickname/', { nickname, ...user() }, post)

// ---- the app itself ----

export interface Version {
  id: Numeric
  app_version: string
  version_title: string
  version_date: string
}
export const getVersions = (page: number) =>
  callMethod<readonly Version[]>('mc.sys.app.versioninfo', { page, size: 10, ...user() })
export interface ReleaseNotes extends Omit<Version, 'id'> {
  /** Markup. */
  desc: string
  version_author: string
}
export const getReleaseNotes = (id: Version['id']) =>
  callMethod<ReleaseNotes>('mc.sys.app.versiondetail', { id, ...user() })

/** Whether new versions are downloaded by themselves on WLAN: 1 or 0. */
export const getAutoDownload = () => callPath<Numeric>('/user/info/autoUpload', user(), fresh)
export const setAutoDownload = (isOn: boolean) =>
  callPath<unknown>('/user/info/setautoUpload', { status: isOn ? 1 : 0, ...user() }, fresh)

// ---- feedback and complaints ----

export interface FeedbackReply {
  /** "answer" comes from the operators, anything else from the user. */
  type: string
  content: string
  time: string
  is_pic?: Numeric
  imgList?: readonly string[] | null
  /** "Y": the user may ask on. */
  is_ask?: string
}
export interface FeedbackHead {
  /** "ruvo" is a complaint about a store. */
  Type: 'feedback' | 'ruvo'
  TypeCn: string
  Qtime: string
  station_name?: string
  ProjectId?: string
}
export interface FeedbackItem extends FeedbackHead {
  id: string
  Question: string
  is_pic?: Numeric
  reply_list?: readonly FeedbackReply[] | null
}
/** For replies whose content stands in a field of its own, beside the code. */
const contentIn =
  <T>(field: string) =>
  (body: unknown): Reply<T> => {
    const reply = envelope<T>(body)
    return reply.ok ? { ...reply, info: (body as Record<string, T>)[field] as T } : reply
  }
export const getFeedback = () => callPath<readonly FeedbackItem[]>('/user/message/feedback/', user(), fresh)
export const getComplaints = () =>
  callMethod('mc.user.service.getcomplaintlist', user(), {
    ...fresh,
    unwrap: contentIn<readonly FeedbackItem[]>('code_str'),
  })

export interface FeedbackThread extends FeedbackHead {
  content: string
  imgList?: readonly string[] | null
  reply?: readonly FeedbackReply[] | null
}
export const getThread = (id: string) =>
  callMethod(
    'mc.user.service.message',
    { id, channelid: config.channelid, ...user() },
    { ...fresh, unwrap: contentIn<FeedbackThread>('message') },
  )
