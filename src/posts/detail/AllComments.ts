import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import { kindOf } from '../kinds'
import type { Post } from '../post'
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
  /** The post that its page shows: both count what is written here. */
  info: Pick<Post, 'subject' | 'comments'> = { subject: { id: '', kind: '' }, comments: 0 }
  /** The servers are asked before somebody writes. */
  readonly mayComment = true
  readonly comments: Discussion = new Discussion(this, SIZE)
  readonly actions = new PostActions(this)

  /** Scrolls to the newest; the view says how. */
  toTop: () => boolean = () => false

  get opened() {
    return { id: this.entityId, kind: kindOf(this.entityType) }
  }
  /** What an answer is written to. */
  get subject() {
    return this.info.subject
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

  getRelayCommentsData(entityId: string, entityType: string, comments: number, post?: AllComments['info']) {
    this.resetDefault()
    this.entityId = entityId
    this.entityType = entityType
    this.info = post ?? { subject: this.opened, comments }
    this.show()
    return this.load()
  }
  load() {
    return this.comments.reload()
  }
  protected override remember() {
    const { entityId, entityType, info } = this
    return entityId
      ? () => void this.getRelayCommentsData(entityId, entityType, info.comments, info)
      : undefined
  }
}

export default publishPage('RelayCommentsController', new AllComments(), AllCommentsView)
