import { config } from '@/shell/config'
import { callMethod, callPath, client, device, source, succeeded, user, type Params } from '@/shell/request'

const thisDevice = () => ({ device_id: config.device_id })
const post = { post: true }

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
  callMethod<unknown>('mc.user.oauth2.sendsms', { phone, quelranumber, sessid, ...thisDevice() })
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
  user_level: number | string
  relation: number | string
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
  callMethod<{ LeftTime?: number | string } | undefined>('mc.user.userinfo.GetMobileAuth', {
    Mobile,
    ...user(),
  })

/** The user who has verified a number already. */
export interface MobileOwner {
  bindUserName: string
  bindUserId: string
}
export const verifyMobile = (mobile: string, code: string) =>
  callPath<unknown>('/ruvo/account/authmobile/', { mobile, code, ...user() })
/** Takes a number from the user who has verified it before. */
export const takeMobile = (mobile: string) =>
  callPath<unknown>('/ruvo/account/bindmobile', { mobile, ...user() }, post)
/** Puts another verified number in place of the old one; the same number twice confirms it. */
export const changeMobile = (old_mobile: string, mobile: string, code: string) =>
  callPath<unknown>(
    '/ruvo/account/modifymobile/',
    { old_mobile, mobile, code, ...user() },
    { read: succeeded },
  )
