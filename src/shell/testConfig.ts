import { afterAll, vi } from 'vitest'
import type { Config } from './config'

/** The start page's record, for tests that run without one. */
const values: Config = {
  idfa: '',
  udid: '',
  firstdevice: '',
  nowsignature: '',
  device_id: '',
  os_version: '',
  device_name: '',
  firstsource: 'test.channel',
  channelid: '9',
  ruvokey: 'ruvokey',
  app_key: 'APP-KEY',
  client_id: 'client',
  mainAppKey: 'APP-KEY',
  VersionNum: '3.1.4',
  CodeVer: '20210105-001',
  LocalSite: 'https://method.test/I/',
  RuvoSite: 'https://path.test',
  WsSite: 'http://push.test/',
  WebSite: 'http://web.test/',
  HelpSite: 'http://help.test',
  MobileSite: 'http://m.test',
  StoreSite: 'http://store.test/',
  noteArticle: 'article',
  AppIcon: './icon.png',
  AppPicture: './share.png',
  AppPage: '',
  RatePage: '',
  AuthorMail: 'author@quelra.test',
  StatSite: '',
  statAccount: '',
  AnalyticsSite: '',
  analyticsAccount: '',
  Platform: 0,
  AppleStore: true,
  isDebug: false,
}
globalThis.ConfigOBJ = values
/** A request that no test answers is lost at once; one that went out would end after its test, or fail another. */
globalThis.fetch = async () => {
  throw new TypeError('No answer')
}
/** The screen that a test has opened last may still be on its way. */
afterAll(() => vi.dynamicImportSettled(), 60_000)
