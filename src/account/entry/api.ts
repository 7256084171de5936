/*
 * Builds the requests behind logging in and registering, and shapes their replies with small
 * readers. A captcha's session has to come back with the code typed for it, so callers pass both
 * together. Readers of tokens turn an empty one into undefined, except for partner log-ins, where
 * an empty token means that an account must be made first.
 */
import { readPerson } from '@/readers/author'
import { config } from '@/shell/config'
import { list, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import {
  anyCode,
  askMethod,
  askPath,
  client,
  device,
  nothing,
  post,
  source,
  type Params,
} from '@/shell/requests/request'

/**
 * A function, so that the id is read from `config` at each request and not once on loading.
 */
const thisDevice = () => ({ device_id: config.device_id })

/** What a captcha is for. */
export type Act = 'smslogin' | 'login' | 'reg'

/**
 * The type 'gee' gives 'slider'; one that isn't listed gives undefined, which `Captcha` takes for
 * neither picture nor slider.
 */
const CAPTCHAS = new Map<Raw, 'picture' | 'slider'>([
  ['quelra', 'picture'],
  ['gee', 'slider'],
])
const readCaptcha = (it: Wire<'type' | 'sessid' | 'url' | 'gt' | 'challenge' | 'success'>) => ({
  /** A picture to read, or a slider to move; nothing where the servers want no proof. */
  kind: CAPTCHAS.get(it.type),
  session: text(it.sessid),
  picture: text(it.url),
  challenge: text(it.challenge),
})
export type CaptchaStart = ReturnType<typeof readCaptcha>
export const startCaptcha = (act: Act) =>
  askMethod('mc.util.verify.start', { act, ...thisDevice(), ...device(), ...source() }, readCaptcha, {
    fresh: true,
  })
/**
 * The verdict lies in the reply's code alone: `Captcha` takes 0 or more as right, a negative one
 * as wrong, and undefined as no answer.
 */
export const checkCaptcha = (act: Act, quelranumber: string, sessid: string) =>
  askMethod(
    'mc.util.verify.check',
    { act, quelranumber, sessid, ...thisDevice(), ...device(), ...client(), ...source() },
    nothing,
    post,
  )

/** Without one nobody is let in. */
const readToken = (it: Wire<'access_token'>) => text(it.access_token) || undefined

export const sendSms = (phone: string, quelranumber: string, sessid: string) =>
  askMethod('mc.user.oauth2.sendsms', { phone, quelranumber, sessid, ...thisDevice() }, nothing)
/**
 * A right code lets nobody in yet; `logInBySms` sends the same one again.
 */
export const checkSms = (phone: string, code: string) =>
  askMethod('mc.user.oauth2.checksms', { phone, code, ...thisDevice() }, nothing, post)
/**
 * `proof` holds the slider's values, or is empty where a slider isn't used.
 */
export const logInBySms = (phone: string, code: string, proof: Params) =>
  askMethod(
    'mc.user.oauth2.smslogin',
    { phone, code, ...proof, ...client(), channelid: config.channelid, ...thisDevice() },
    readToken,
    post,
  )

/** `password` is its digest. */
export const logInByPassword = (username: string, password: string, proof: Params) =>
  askMethod(
    'mc.user.oauth2.login',
    { username, password, ...proof, ...device(), ...client(), ...source(), ...thisDevice() },
    readToken,
    post,
  )

/**
 * When the reply isn't ok, its `code_str` becomes the error that `NewAccountPage` shows beside
 * that name.
 */
export const checkUserName = (user_name: string) =>
  askMethod('mc.user.userinfo.checkUserName', { user_name }, nothing)
/** `password` is sent as it was typed, since the server makes the first digest of it. */
export const registerUser = (username: string, password: string, proof: Params) =>
  askMethod(
    'mc.user.user.reg',
    { username, password, ...proof, ...device(), ...client(), ...source(), ...thisDevice() },
    readToken,
    post,
  )

/** Whom a new user may like to follow. */
export const getExperts = () =>
  askPath('/user/score/getreglist/', {}, (it: { list?: Many<WireOf<typeof readPerson>> }) =>
    list(it.list, readPerson),
  )

/** What an outside account has said of its user. */
export interface PartnerProof {
  p_name: string
  p_uid: string
  p_token: string
}
/**
 * `PartnerAccount` proposes `name` to the user, falls back on `id` when the proof has no `p_uid`,
 * and sends `query` back only for partners with `hasQuery`.
 */
const readPartnerUser = (it: Wire<'access_token' | 'user_name' | 'p_query_token' | 'p_uid'>) => ({
  /** Empty until the user has an account here. */
  token: text(it.access_token),
  name: text(it.user_name),
  query: text(it.p_query_token),
  id: text(it.p_uid),
})
export type PartnerUser = ReturnType<typeof readPartnerUser>
export const logInByPartner = (partner: string, proof: PartnerProof) =>
  askMethod(
    'public.user.partner.login',
    { partner, ...proof, ...device(), ...client(), ...source() },
    readPartnerUser,
    post,
  )
export const getAlipayCode = () =>
  askMethod('public.user.partner.getAlipayCode', {}, (it: Wire<'Message'>) => text(it.Message), {
    ...post,
    unwrap: anyCode,
  })
/**
 * Takes the password as typed and brings no token, so `logInNewUser` has to follow before the user
 * is in.
 */
export const registerPartnerUser = (
  partner: string,
  account: { p_name: string; password: string; p_uid: string; p_token: string; p_query_token?: string },
) =>
  askMethod(
    'public.user.partner.reg',
    { partner, ...account, ...device(), ...client(), ...source() },
    nothing,
    post,
  )
/**
 * Here `password` is the digest, unlike in `registerPartnerUser` just before it.
 */
export const logInNewUser = (username: string, password: string) =>
  askMethod('public.user.oauth2.login', { username, password, ...client(), ...source() }, readToken, post)
