import type { Numeric } from '@/ui/numeric'
import { config } from './config'
import { Controller, publish } from './pages/Controller'

/** The switches and values that every area reads; the servers and the native shell set them. */
class App extends Controller {
  /** The request for the switches, as long as none are known, not even from an earlier start. */
  awaited: Promise<unknown> | undefined
  /** "Y" shows whatever belongs to the store network. */
  RUVO_STATUS = 'N'
  RUVO_URL = config.StoreSite
  /** 0: the live-score tab opens on its first list. */
  LiveScoreTab: Numeric | undefined
  /** "1" or "0": see `rewardsSharing`. */
  sharePrize = '0'
  /** 0: users may log in through outside accounts. 1: the wallet has no entry. */
  partner: Numeric | undefined
  isFastScroll = false
  /** The channel's reduced mode. */
  globalIsHide = false
  /** The channel's news-only mode. */
  globalIsFastTheme = false
  /** This build is the main edition. */
  isVd2020 = config.app_key === config.mainAppKey
  isPCWeb = !/ipad|iphone|android|phone/i.test(navigator.userAgent)
  /** Where the device was when the shell last said so. */
  GPSOBJ = { province: '', city: '', lng: '', lat: '' }
  /** "true" or "false": see `hasUpdate`. */
  isUpdate = 'false'
  /** The brightness last chosen, from 1 to 256. */
  nightValue = 50
  iosNightValue = 100
  isHideBetEntry = false

  get hasStores() {
    return this.RUVO_STATUS === 'Y'
  }
  get rewardsSharing() {
    return this.sharePrize === '1'
  }
  /** The shell knows of a newer version. */
  get hasUpdate() {
    return this.isUpdate === 'true'
  }
  get hasPartners() {
    return Number(this.partner ?? NaN) === 0
  }
  get hasWallet() {
    return String(this.partner) !== '1'
  }

  /** Called by the shell. */
  handleGPSCallBack(province: string, city: string, lng: string, lat: string) {
    this.GPSOBJ = { province, city, lng, lat }
  }

  /** Called by the shell. */
  setVersion(flag: string) {
    this.isUpdate = flag
  }
}

export const Global = publish('Global', new App())
