import type { Numeric } from '@/ui/numeric'
import { config } from '../config'

type Fields = Record<string, Numeric>
type Method = (...args: Numeric[]) => unknown

declare global {
  // The objects that the native shells give the page.
  var androidobj: Record<string, Method> | undefined
  var androidpush: Record<string, Method> | undefined
  var jsBridge: { postNotification(name: 'oc', record: Fields & { jsbridgetype: string }): void } | undefined
}

const androidShell = () => (config.Platform === 4 ? globalThis.androidobj : undefined)
const iosShell = () => (config.Platform === 3 ? globalThis.jsBridge : undefined)

/** Whether a native shell is there to be asked. */
export const hasShell = () => Boolean(androidShell() ?? iosShell())
export const hasAndroidShell = () => Boolean(androidShell())

/** Calls the Android shell's method, or posts the iOS shell's notification; false when neither is offered. */
function ask(method: [name: string, ...args: Numeric[]] | undefined, type?: string, fields: Fields = {}) {
  const android = androidShell()
  if (android && method) {
    const [name, ...args] = method
    // Called on the object itself, since a shell's methods refuse any other `this`.
    if (typeof android[name] === 'function') return android[name](...args) ?? true
    return false
  }
  const ios = iosShell()
  if (!ios || !type) return false
  ios.postNotification('oc', { ...fields, jsbridgetype: type })
  return true
}

export interface Place {
  lng: string
  lat: string
  name: string
  address: string
  province: string
  city: string
}

export interface ShareCard {
  /** Some places take a text alone; an empty title is one, too. */
  title?: string
  text: string
  url: string
  imgUrl: string
}

export type ShareTarget = 'weixin' | 'wxcircle' | 'qq' | 'qzone' | 'sina'
const SHARE: Record<ShareTarget, [android: string, ios: string]> = {
  weixin: ['wxfriend', 'wxFriend'],
  wxcircle: ['wxcircle', 'wxCircle'],
  qq: ['qq', 'qq'],
  qzone: ['qqzone', 'qqzone'],
  sina: ['sina', 'sharetosina'],
}

/**
 * All that the native shell does for the app. A callback is the text of a controller's alias, a point and an
 * operation; the shell calls it with the result.
 */
export const native = {
  /** Asks for the device's values; the answer comes to `handleFirstSource`. */
  vuvad: () => ask(['vuvad'], 'vuvad'),
  exit: () => ask(['exit']),
  gotoSetting: () => ask(['gotoSetting']),

  clickEvent: (id: string, name: string) =>
    name
      ? ask(['clickEvent', id, name], 'clickEvent', { eventId: id, eventName: name })
      : ask(['clickEvent', id], 'clickEvent', { eventId: id }),

  location: (callback: string) => ask(['location', callback], 'location', { callback }),
  map: (place: Place) =>
    ask(['map', place.lng, place.lat, place.name, place.address, place.province, place.city], 'map', {
      ...place,
    }),

  webview: (url: string, type: string) => ask(['webview', url, type], 'webview', { url, type }),
  defWebview: (url: string) => ask(['defWebview', url], 'webview', { url, type: '0' }),
  payWebview: (url: string, type: string, scheme: string) =>
    ask(['payWebview', url, type, scheme], 'webview', { url, type, scheme }),
  appUpdate: (token: string) => ask(['appUpdate', token]),

  weixinLogin: () => ask(['weixinLogin'], 'weixinlogin'),
  qqLogin: () => ask(['qqLogin'], 'qqlogin'),
  sinaLogin: () => ask(['sinaLogin'], 'sinalogin'),
  alipayLogin: (message: string) => ask(['alipayLogin', message], 'alipaylogin', { message }),
  oneClickLogin: (type: string) => ask(['oneClickLogin', type]),

  setUserID: (id: string) => ask(['setUserID', id], 'setUserID', { userid: id }),
  registerPushUser: (id: string) => ask(['registerPushUser', id]),
  isLogin: (state: 0 | 1) => ask(['isLogin', state]),

  /** Android: keeps the push connection for `token`. */
  setTokenId(token: string, action: string, address: string) {
    if (config.Platform !== 4) return false
    return globalThis.androidpush?.setTokenId?.(token, action, address) ?? false
  },
  /** iOS: registers for pushes; the callback gets the device's token. */
  push: (callback: string) =>
    ask(undefined, 'push', { alert: 'true', badge: 'true', sound: 'true', callback }),

  share(target: ShareTarget, { title, text, url, imgUrl }: ShareCard) {
    const [android, ios] = SHARE[target]
    const fields = { sharecontent: text, shareurl: url, shareimgurl: imgUrl }
    return title === undefined
      ? ask([android, text, url, imgUrl], ios, fields)
      : ask([android, title, text, url, imgUrl], ios, { sharetitle: title, ...fields })
  },

  /** Asks whether another app is there; the callback gets the app, the account and "true" or "false". */
  isInstall: (app: string, account: string, callback: string) =>
    ask(['isInstall', app, account, callback], 'isInstall', { appName: app, account, url: callback }),
  startApp: (app: string, account: string) =>
    ask(['startApp', app, account], 'startapp', { appName: app, account }),
  sendToQQ: (qqNum: string) => ask(['sendToQQ', qqNum], 'sendToQQ', { qqNum }),

  /** Lets the user pick a picture and uploads it; the callback gets the reply as JSON text. */
  uploadPic: (requestUrl: string, access_token: string, album_id: string, callback: string) =>
    ask(['uploadPic', requestUrl, access_token, album_id, callback], 'uploadPic', {
      requestUrl,
      access_token,
      album_id,
      callback,
    }),
  chooseMultiPic: (paths: string) => ask(['chooseMultiPic', paths], 'chooseMultiPic', { paths }),
  /** Android takes the values in the order of the record's fields. */
  uploadMultiPic: (fields: Fields) =>
    ask(['uploadMultiPic', ...Object.values(fields)], 'uploadMultiPic', fields),
  avatar: (token: string) => ask(['avatar', token], 'avatar', { token }),
  downloadPic: (picUrl: string) => ask(['downloadPic', picUrl], 'downloadPic', { picUrl }),

  scan: () => ask(['scan'], 'scan'),
  /** Android takes a level from 1 to 256, 0 for on and -1 for off; iOS a fraction as text. */
  nightMode: (level: number, fraction: string) => ask(['nightMode', level], 'nightMode', { value: fraction }),
  RichEditor: (...request: string[]) => ask(['RichEditor', ...request]),
  GDTUnifiedInterstitialAD: (placement: string) => ask(['GDTUnifiedInterstitialAD', placement]),
  TTInteractionExpressAD: (placement: string) => ask(['TTInteractionExpressAD', placement]),
}
