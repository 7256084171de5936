/*
 * Lists the users who relayed one post, 51 to a page. Opening stores which post it is, counts the
 * visit while showing, and then loads the list, whose requests read the stored post.
 */
import type { Author } from '@/readers/author'
import { PagedList } from '@/shell/requests/PagedList'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import { openUser } from '../links'
import { kindOf } from '../kinds'
import { getRelayers } from './api'
import RelayersView from './Relayers.vue'

const SIZE = 51
const EVENT = 'zhuanfayonghuliebiao'

/** Who has relayed a post. */
export class Relayers extends SlotPage {
  readonly pageId = 'circle_relayusers'
  override readonly visit = 'circle_relayusers'
  entityId = ''
  entityType = ''
  count = 0
  readonly users = new PagedList<Author>({
    size: SIZE,
    refusal: 'none',
    // The id and type are read at each request, not when the list is made, so they must be set
    // before reload is called.
    fetch: page => getRelayers({ id: this.entityId, kind: kindOf(this.entityType) }, page, SIZE),
  })

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  getRelayUsersData(entityId: string, entityType: string, count: number) {
    this.resetDefault()
    this.entityId = entityId
    this.entityType = entityType
    this.count = count
    this.show()
    return this.users.reload()
  }
  protected override remember() {
    const { entityId, entityType, count } = this
    // Without an id no post has been opened, so there is nothing to come back to.
    return entityId ? () => void this.getRelayUsersData(entityId, entityType, count) : undefined
  }

  openUser({ name, id }: Author) {
    clickEvent(EVENT, '点击转发用户头像')
    // This calls the imported function, not the method of the same name.
    void openUser(name, id)
  }
}

export default publishPage('RelayUsersController', new Relayers(), RelayersView)
