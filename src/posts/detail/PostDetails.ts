/*
 * Publishes the general post page, with an added entry that turns a kind's name into a kind and
 * leaves the opening to openPost.
 */
import { publishPage } from '@/shell/pages/Page'
import { kindOf } from '../kinds'
import { openPost } from '../links'
import { EntityPage } from './EntityPage'
import EntityPageView from './EntityPage.vue'

class PostDetails extends EntityPage {
  /** Opens a post wherever it has its page. */
  getShareEntityDetailData(id: string, kind: string) {
    return openPost(id, kindOf(kind))
  }
}

export default publishPage(
  'ShareEntityDetailController',
  new PostDetails('circle_shareentitydetail'),
  EntityPageView,
)
