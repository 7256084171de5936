import type { Numeric } from '../requests/values'
import { config } from '../config'
import type { UserInfo } from './identity'
import { flag, list, text, type Many, type Wire, type WireOf } from '../requests/read'
import {
  askPath,
  bare,
  call,
  callMethod,
  callPath,
  client,
  device,
  envelope,
  ofUser,
  source,
  user,
} from '../requests/request'

/** The record of the user whose token the app holds; none when the servers no longer know the token. */
export const getBaseInfo = () =>
  callMethod<UserInfo | undefined>(
    'mc.user.userinfo.getBaseInfo',
    { ...user(), ...device(), ...client(), ...source() },
    { unwrap: ofUser },
  )

/** The state of the user's account, as the store network sees it. */
const readAccount = (
  it: Wire<'isAuthPhone' | 'phone' | 'level' | 'hasPassword' | 'displayStore' | 'displayMoney'>,
) =>
  it.isAuthPhone === undefined
    ? undefined
    : {
        hasVerifiedMobile: flag(it.isAuthPhone),
        mobile: text(it.phone),
        /** He buys with money that lies here. */
        isBuyer: it.level === 'Buy',
        hasPassword: flag(it.hasPassword),
        /** At lottery stores. */
        hasStores: flag(it.displayStore),
        hasMoney: flag(it.displayMoney),
      }
export type Account = NonNullable<ReturnType<typeof readAccount>>
export const getAccount = (quiet = true) =>
  askPath('/user/account/verifyInfo', user(), readAccount, { quiet, fresh: true })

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

const readAd = (it: Wire<'url' | 'img' | 'title' | 'third_browser'>) => ({
  /** A web address, or the key of a data product. */
  url: text(it.url),
  picture: text(it.img),
  title: text(it.title),
  opensOutside: flag(it.third_browser),
})
export type Ad = ReturnType<typeof readAd>
export type AdWire = WireOf<typeof readAd>
export interface AdRequest {
  position: string
  lottery_type?: string
  count?: number
  start?: number
}
/** One advertisement, or for places in a list as many as it has room for. */
export const getAds = (request: AdRequest) =>
  askPath(
    '/ad/game/show/',
    { ...request, ...source(), ...user() },
    (it: AdWire | Many<AdWire>) => (isOne(it) ? [readAd(it)] : list(it, readAd)),
    {
      quiet: true,
      unwrap: body => {
        const reply = envelope<AdWire>(body)
        const { infos } = (body ?? {}) as { infos?: AdWire }
        return reply.ok ? { ...reply, info: infos ?? reply.info } : reply
      },
    },
  )
const isOne = (it: AdWire | Many<AdWire>): it is AdWire => Boolean(it) && 'url' in Object(it)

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
