import type { Numeric } from '@/shell/requests/values'
import { PagedList } from '@/shell/requests/PagedList'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import { openUser } from '../links'
import { getRelayers, type Relayer } from './api'
import RelayersView from './Relayers.vue'

const SIZE = 51
const EVENT = 'zhuanfayonghuliebiao'

/** Who has relayed a post. */
export class Relayers extends SlotPage {
  readonly pageId = 'circle_relayusers'
  override readonly visit = 'circle_relayusers'
  override readonly isPersonal = true
  entityId: Numeric = ''
  entityType = ''
  count: Numeric = 0
  readonly users = new PagedList<Relayer>({
    size: SIZE,
    refusal: 'none',
    fetch: page => getRelayers(this.entityType, this.entityId, page, SIZE),
  })

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  getRelayUsersData(entityId: Numeric, entityType: string, count: Numeric) {
    this.resetDefault()
    Object.assign(this, { entityId, entityType, count })
    this.show()
    return this.users.reload()
  }
  protected override remember() {
    const { entityId, entityType, count } = this
    return entityId ? () => void this.getRelayUsersData(entityId, entityType, count) : undefined
  }

  openUser({ user_name, user_id }: Relayer) {
    clickEvent(EVENT, '点击转发用户头像')
    void openUser(user_name, user_id)
  }
}

export default publishPage('RelayUsersController', new Relayers(), RelayersView)
