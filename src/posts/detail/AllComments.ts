import type { Numeric } from '@/shell/requests/values'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import type { Subject } from '../entity'
import { Discussion } from './Discussion'
import { eventOf } from './events'
import AllCommentsView from './AllComments.vue'

const SIZE = 15

/** Every comment on a post, the newest first. */
export class AllComments extends SlotPage {
  readonly pageId = 'circle_relaycomments'
  override readonly visit = 'circle_relaycomments'
  override readonly isPersonal = true
  entityId: Numeric = ''
  entityType = ''
  count: Numeric = 0
  /** What an answer is written to. */
  subject: Pick<Subject, 'id' | 'kind'> | undefined
  /** The servers are asked before somebody writes. */
  readonly mayComment = true
  readonly comments: Discussion = new Discussion(this, SIZE)

  get event() {
    return eventOf(this.entityType)
  }
  override show() {
    super.show()
    clickEvent(this.event)
  }

  getRelayCommentsData(entityId: Numeric, entityType: string, count: Numeric, subject = this.subject) {
    this.resetDefault()
    Object.assign(this, { entityId, entityType, count, subject })
    this.show()
    return this.load()
  }
  load() {
    return this.comments.reload()
  }
  protected override remember() {
    const { entityId, entityType, count, subject } = this
    return entityId ? () => void this.getRelayCommentsData(entityId, entityType, count, subject) : undefined
  }
}

export default publishPage('RelayCommentsController', new AllComments(), AllCommentsView)
