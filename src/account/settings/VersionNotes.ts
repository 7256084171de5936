/*
 * Shows the notes of one version. getData resets and shows the page, keeps the id and loads; load
 * takes the id from the page, so it can be repeated alone.
 */
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import VersionNotesView from './VersionNotes.vue'
import { getReleaseNotes, type ReleaseNotes, type Version } from './api'

/** What one version has brought. */
export class VersionNotes extends Page {
  readonly pageId = 'user_aboutusdetails'
  override readonly visit = 'banbenxiangqing'
  override readonly isPersonal = false
  readonly loader = new Loader({ refusal: 'none' })
  notes: ReleaseNotes | undefined

  private id = ''

  async getData(id: Version['id']) {
    // Comes before the id is stored, so that the reset can't undo it.
    this.resetDefault()
    this.show()
    this.id = id
    await this.load()
  }
  async load() {
    const reply = await this.loader.load(getReleaseNotes(this.id))
    if (reply?.ok) this.notes = reply.info
  }
}

export default publishPage('AboutUsDetailsController', new VersionNotes(), VersionNotesView)
