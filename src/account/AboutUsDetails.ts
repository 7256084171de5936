/*
 * Shows the page at once, then loads the release notes of the version whose id it is given, and
 * keeps them for the view.
 */
import { Loader } from '@/shell/Loader'
import { alert } from '@/shell/msg'
import { Page, publishPage } from '@/shell/Page'
import { ggLog } from '@/shell/records'
import AboutUsDetailsView from './AboutUsDetails.vue'
import { getReleaseNotes, type ReleaseNotes, type Version } from './api'

/** What one version has brought. */
export class AboutUsDetails extends Page {
  readonly pageId = 'user_aboutusdetails'
  readonly loader = new Loader({ refusal: 'none' })
  notes: ReleaseNotes | undefined

  async getData(id: Version['id']) {
    this.show()
    ggLog('banbenxiangqing')
    const reply = await this.loader.load(getReleaseNotes(id))
    // The loader is set not to tell refusals, so they are told here; without a reply this method
    // says nothing.
    if (reply?.ok) this.notes = reply.info
    else if (reply) void alert('数据加载失败')
  }
}

export default publishPage('AboutUsDetailsController', new AboutUsDetails(), AboutUsDetailsView)
