/*
 * Publishes a single instance of the entity page under a controller name, adds a way to open a
 * post by id and kind through `openPost`, and destroys the page when the session ends.
 */
import { publishPage } from '@/shell/Page'
import { onSessionEnd } from '@/shell/session'
import type { Id, Kind } from '../entity'
import { openPost } from '../links'
import { EntityPage } from './EntityPage'
import EntityPageView from './EntityPage.vue'

class ShareEntityDetail extends EntityPage {
  /** Opens a post wherever it has its page. */
  getShareEntityDetailData(id: Id, kind: Kind) {
    return openPost(id, kind)
  }
}

const page = new ShareEntityDetail('circle_shareentitydetail')
onSessionEnd(() => page.destroy())
export default publishPage('ShareEntityDetailController', page, EntityPageView)
