import { Loader } from '@/shell/requests/Loader'
import { alert } from '@/shell/dialogs/dialogs'
import { Page, publishPage } from '@/shell/pages/Page'
import VersionNotesView from './VersionNotes.vue'
import { getReleaseNotes, type ReleaseNotes, type Version } from '../api'

/** What one version has brought. */
export class VersionNotes extends Page {
  readonly pageId = 'user_aboutusdetails'
  override readonly visit = 'banbenxiangqing'
  override readonly isPersonal = false
  readonly loader = new Loader({ refusal: 'none' })
  notes: ReleaseNotes | undefined

  async getData(id: Version['id']) {
    this.show()
    const reply = await this.loader.load(getReleaseNotes(id))
    if (reply?.ok) this.notes = reply.info
    else if (reply) void alert('数据加载失败')
  }
}

export default publishPage('AboutUsDetailsController', new VersionNotes(), VersionNotesView)
