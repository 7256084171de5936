import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import { kindOf, type Subject } from '../kinds'
import { PostActions } from '../PostActions'
import { Discussion } from './Discussion'
import { eventOf } from './events'
import AllCommentsView from './AllComments.vue'

const SIZE = 15

/** Every comment on a post, the newest first. */
export class AllComments extends SlotPage {
  readonly pageId = 'circle_relaycomments'
  override readonly visit = 'circle_relaycomments'
  entityId = ''
  entityType = ''
  count = 0
  /** What an answer is written to. */
  subject: Subject = { id: '', kind: '' }
  /** The servers are asked before somebody writes. */
  readonly mayComment = true
  readonly comments: Discussion = new Discussion(this, SIZE)
  readonly actions = new PostActions(this)

  /** Scrolls to the newest; the view says how. */
  toTop: () => boolean = () => false

  get opened() {
    return { id: this.entityId, kind: kindOf(this.entityType) }
  }
  get reported() {
    return this.opened
  }
  get event() {
    return eventOf(this.entityType)
  }
  override show() {
    super.show()
    clickEvent(this.event)
  }

  getRelayCommentsData(entityId: string, entityType: string, count: number, subject?: Subject) {
    this.resetDefault()
    this.entityId = entityId
    this.entityType = entityType
    this.count = count
    this.subject = subject ?? this.opened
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
