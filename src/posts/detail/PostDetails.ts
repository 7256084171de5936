import type { Numeric } from '@/shell/requests/values'
import { publishPage } from '@/shell/pages/Page'
import type { Kind } from '../entity'
import { openPost } from '../links'
import { EntityPage } from './EntityPage'
import EntityPageView from './EntityPage.vue'

class PostDetails extends EntityPage {
  /** Opens a post wherever it has its page. */
  getShareEntityDetailData(id: Numeric, kind: Kind) {
    return openPost(id, kind)
  }
}

export default publishPage(
  'ShareEntityDetailController',
  new PostDetails('circle_shareentitydetail'),
  EntityPageView,
)
