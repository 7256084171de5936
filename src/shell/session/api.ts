import type { Numeric } from '../requests/values'
import { config } from '../config'
import type { UserInfo } from './identity'
import { bare, call, callMethod, callPath, client, device, ofUser, source, user } from '../requests/request'

/** The record of the user whose token the app holds; none when the servers no longer know the token. */
export const getBaseInfo = () =>
  callMethod<UserInfo | undefined>(
    'mc.user.userinfo.getBaseInfo',
    { ...user(), ...device(), ...client(), ...source() },
    { unwrap: ofUser },
  )

/** The state of the user's account, as the store network sees it. */
export interface AuthInfo {
  /** "Y" once the mobile number is verified. */
  isAuthPhone: string
  phone: string
  /** "Buy" for users who buy with money that lies here. */
  level?: string
  hasPassword?: string
  displayStore?: string
  displayMoney?: string
}
export const getAuthInfo = (quiet = true) =>
  callPath<AuthInfo>('/user/account/verifyInfo', user(), { quiet, fresh: true })

export const tellLogOut = () =>
  callMethod<unknown>(
    'public.user.oauth2.loginout',
    { ...user(), ...client(), ...source() },
    { post: true, quiet: true },
  )

export interface ChannelInfo {
  /** 1: the reduced mode. */
  channel_status?: Numeric
  /** 1: the news-only mode. */
  quick_status?: Numeric
}
export const getChannelInfo = () => callPath<ChannelInfo | undefined>('/sns/home/channelinfo')

/** Where the push socket for `topic` is. */
export const getWsPath = (topic: string, appType: string) =>
  call<{ url?: string }>(`${config.WsSite}getWsPath`, { topic, appType }, { unwrap: bare, quiet: true })

export const getMessageCount = () =>
  callPath<{ num: Numeric }>('/user/message/mycount/', user(), { quiet: true })

export interface Ad {
  /** A web address, or the key of a data product. */
  url: string
  img?: string
  title?: string
  /** The link opens outside the app. */
  third_browser?: boolean | 'true'
}
export interface AdRequest {
  position: string
  lottery_type?: string
  count?: number
  start?: number
}
/** One advertisement, or for places in a list as many as it has room for. */
export const getAds = (request: AdRequest) =>
  callPath<Ad | readonly Ad[]>(
    '/ad/game/show/',
    { ...request, ...source(), ...user() },
    {
      quiet: true,
      unwrap: body => {
        const { code, info, infos } = body as { code: unknown; info?: Ad; infos?: readonly Ad[] }
        const found = infos ?? info
        return Number(code) === 0 && found
          ? { ok: true, code: 0, code_str: '', info: found }
          : { ok: false, code: Number(code), code_str: '', info: undefined }
      },
    },
  )

export interface Interstitial {
  display: 'Y' | 'N'
  /** Seconds that must lie between two of one place. */
  wait_time?: Numeric
  /** Seconds until it shows. */
  time?: Numeric
  ad_type?: 'gdt' | 'csj'
  info?: { ad_id: string }
}
export const getInterstitial = (id: number) =>
  callPath<Interstitial>('/ad/game/insertAd', { id, ...device(), ...user() }, { quiet: true })

export interface RelayRequest {
  content: string
  title: string
  type?: 'weibo'
  share?: 'circle'
  id?: string
  comment_status?: string
}
export const relayPost = (request: RelayRequest) =>
  callPath<unknown>('/p2.php/user/entity/relay/', { ...request, ...user() })
