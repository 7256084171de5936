import { config } from '../config'
import type { UserInfo } from './identity'
import { flag, list, number, text, type Many, type Raw, type Wire, type WireOf } from '../requests/read'
import {
  anyCode,
  askMethod,
  askPath,
  bare,
  call,
  client,
  device,
  envelope,
  nothing,
  source,
  user,
} from '../requests/request'

/** Undefined where the servers say nothing. */
const rightOf = (raw: Raw) => (raw === 'Y' ? true : raw === 'N' ? false : undefined)
type Person = 'UserID' | 'UserName' | 'Avatar' | 'Mobile' | 'RealName' | 'IdCard' | 'level'
type Rights =
  `Is${'AuthMobile' | 'SetDealPass' | 'Real'}` | `is${'Legal' | 'Fee'}` | 'PayLock' | 'authPicture'
export const readUser = (it: Wire<Person | Rights>): UserInfo => ({
  id: text(it.UserID),
  name: text(it.UserName),
  picture: text(it.Avatar),
  level: number(it.level) ?? 0,
  mobile: text(it.Mobile),
  hasVerifiedMobile: flag(it.IsAuthMobile),
  realName: text(it.RealName),
  idCard: text(it.IdCard),
  isIdentified: flag(it.IsReal),
  isLegal: flag(it.isLegal),
  hasPaymentPassword: rightOf(it.IsSetDealPass),
  locksPayments: flag(it.PayLock),
  mayCharge: rightOf(it.isFee),
  mayAddPictures: flag(it.authPicture),
})
/** The record of the user whose token the app holds; none when the servers no longer know the token. */
export const getBaseInfo = () =>
  askMethod(
    'mc.user.userinfo.getBaseInfo',
    { ...user(), ...device(), ...client(), ...source() },
    (it: Parameters<typeof readUser>[0] & Wire<'error'>) =>
      it.error ? null : it.UserID ? readUser(it) : undefined,
    {
      unwrap: body => ((body as Wire<'error'> | null)?.error ? bare(body as Wire<'error'>) : envelope(body)),
    },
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
  askPath('/user/account/verifyInfo', user(), readAccount, { quiet })

export const tellLogOut = () =>
  askMethod('public.user.oauth2.loginout', { ...user(), ...client(), ...source() }, nothing, {
    post: true,
    quiet: true,
  })

/** What this install's channel shows: less than others, or nothing but news. */
export const getChannel = () =>
  askPath(
    '/sns/home/channelinfo',
    {},
    (it: Wire<'channel_status' | 'quick_status'>) => ({
      showsLess: number(it.channel_status) === 1,
      showsNews: number(it.quick_status) === 1,
    }),
    { unwrap: anyCode },
  )

/** Where the push socket for `topic` is. */
export const getWsPath = (topic: string, appType: string) =>
  call<{ url?: string } | null>(
    `${config.WsSite}getWsPath`,
    { topic, appType },
    { unwrap: bare, quiet: true },
  )

export const getMessageCount = () =>
  askPath('/user/message/mycount/', user(), (it: Wire<'num'>) => number(it.num) ?? 0, { quiet: true })

const readAd = (it: Wire<'url' | 'img' | 'title' | 'third_browser'>) => ({
  /** A web address, or the key of a data product. */
  url: text(it.url),
  picture: text(it.img),
  title: text(it.title),
  opensOutside: flag(it.third_browser),
})
export type Ad = ReturnType<typeof readAd>
export type AdWire = WireOf<typeof readAd>
interface AdRequest {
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

const readInterstitial = (
  it: Wire<'display' | 'wait_time' | 'time' | 'ad_type'> & { info?: Wire<'ad_id'> | null },
) => ({
  isWanted: flag(it.display),
  /** Milliseconds that must lie between two of one place, and until this one shows. */
  gap: (number(it.wait_time) ?? 0) * 1000,
  delay: (number(it.time) ?? 0) * 1000,
  kit: text(it.ad_type),
  id: text(it.info?.ad_id),
})
export const getInterstitial = (id: number) =>
  askPath('/ad/game/insertAd', { id, ...device(), ...user() }, readInterstitial, { quiet: true })

interface RelayRequest {
  content: string
  title: string
  type?: 'weibo'
  share?: 'circle'
  id?: string
  comment_status?: string
}
export const relayPost = (request: RelayRequest) =>
  askPath('/p2.php/user/entity/relay/', { ...request, ...user() }, nothing)
