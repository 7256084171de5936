/*
 * Supplies a tab that shows one fixed view under a given title; its two data methods do nothing.
 */
import { markRaw } from 'vue'
import EmptyTabView from './EmptyTab.vue'
import { Tab } from './Tab'

/** A tab whose content isn't there yet. */
export class EmptyTab extends Tab {
  constructor(readonly title: string) {
    super()
    this.view = markRaw(EmptyTabView)
  }
  override getInitData() {}
  override getDoubleData() {}
}

export const emptyTab = (title: string) => new EmptyTab(title)
