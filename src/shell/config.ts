/** What the start page settles before any script runs; the native shell adds the device's values later. */
export interface Config {
  idfa: string
  udid: string
  firstdevice: string
  nowsignature: string
  device_id: string
  os_version: string
  device_name: string

  firstsource: string
  channelid: string
  ruvokey: string
  app_key: string
  client_id: string
  mainAppKey: string
  VersionNum: string
  CodeVer: string

  LocalSite: string
  RuvoSite: string
  WsSite: string
  WebSite: string
  HelpSite: string
  MobileSite: string
  StoreSite: string
  noteArticle: string
  AppPage: string
  AppIcon: string
  AppPicture: string
  RatePage: string
  AuthorMail: string
  StatSite: string
  statAccount: string
  AnalyticsSite: string
  analyticsAccount: string

  Platform: 0 | 3 | 4
  AppleStore: boolean
  isDebug: boolean
  /** Web page only: where a guest is sent at the start. */
  partnerUrl?: string
}

declare global {
  var ConfigOBJ: Config
}

export const config = globalThis.ConfigOBJ

export const onWebPage = () => config.Platform === 0
export const onIOS = () => config.Platform === 3
export const onAndroid = () => config.Platform === 4
