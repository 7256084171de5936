import { reactive } from 'vue'
import { CIRCLE, showGroupListPanel, type Group } from '@/shell/native/sheets'
import { getOwnGroups } from '../api'

/** Who gets to read what is written: the whole circle, or one of the user's groups. */
export class Audience {
  groups: readonly Group[] = []
  /** "circle", or the id of a group. */
  target = CIRCLE
  private turn = 0

  constructor() {
    return reactive(this) as this
  }

  get name() {
    return this.groups.find(({ id }) => id === this.target)?.name ?? '彩友圈'
  }

  async load() {
    const turn = ++this.turn
    const reply = await getOwnGroups()
    if (reply.ok && turn === this.turn) this.groups = reply.info
  }

  /** Lets the user choose; what comes from the group `own` can't go there again. */
  async choose(own?: string) {
    const target = await showGroupListPanel(this.groups, own, this.target)
    if (target) this.target = target
  }

  reset() {
    this.turn++
    this.groups = []
    this.target = CIRCLE
  }
}
