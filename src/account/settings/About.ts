import { Global } from '@/shell/Global'
import { Loader, quiet } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { PagedList } from '@/shell/requests/PagedList'
import AboutView from './About.vue'
import { getAutoDownload, getVersions, setAutoDownload, type Version } from './api'

/** Tells which build runs, and what each version has brought. */
export class About extends Page {
  readonly pageId = 'user_aboutus'
  override readonly visit = 'aboutus'
  override readonly isPersonal = false
  readonly versions = new PagedList<Version>({ fetch: getVersions, refusal: 'none' })
  /** Whether new versions are downloaded by themselves on WLAN; nothing while that isn't known. */
  autoDownload: boolean | undefined
  private readonly wifi = new Loader(quiet)

  setData() {
    this.show()
    if (!Global.globalIsFastTheme) void this.versions.reload()
    void this.getWifiSetInfo()
  }

  async getWifiSetInfo() {
    const reply = await this.wifi.load(getAutoDownload())
    if (reply?.ok) this.autoDownload = reply.info
  }

  /** The switch moves at once, and back again if the servers won't have it. */
  async setWifiInfo(isOn: boolean) {
    this.autoDownload = isOn
    const reply = await this.wifi.load(setAutoDownload(isOn))
    if (!reply || reply.ok) return
    this.autoDownload = !isOn
    tip(reply.code_str || '设置失败，请重试')
  }

  openNotes({ id }: Version) {
    void open(import('./VersionNotes'), page => page.getData(id))
  }
}

export default publishPage('AboutUsController', new About(), AboutView)
