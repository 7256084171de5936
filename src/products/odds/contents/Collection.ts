/*
 * Shows the kept matches as a tab whose count, loader and loading all come from `kept`, so they
 * tell of the same list.
 */
import { markRaw } from 'vue'
import CollectionPane from './CollectionPane.vue'
import { Starred } from './Starred'

/** The matches that the user keeps. */
export class Collection extends Starred {
  readonly view = markRaw(CollectionPane)

  get tab() {
    return { text: '收藏比赛', count: this.kept.count }
  }
  override get loads() {
    return [this.kept.list.loader]
  }
  load(isPulled = false) {
    return this.kept.load(isPulled)
  }
}
