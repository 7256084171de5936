import { markRaw, type Component } from 'vue'
import { Controller, publish } from './Controller'

/** What has stood in a tab for so long is renewed when the user comes back to it. */
export const LONG = 3_600_000

/** The content of one of the main screen's tabs. */
export abstract class Tab extends Controller {
  declare view: Component

  /** The user has come to the tab, from another one or, as a return, from a page above it. */
  visit(_isReturn: boolean) {}
  /** The app is back in front, or has a line again, with this tab. */
  wake() {}
  /** Loads the tab the first time it is opened. */
  abstract getInitData(): unknown
  /** A tap on the tab that is open already: back to the top or, being there, a reload. */
  abstract getDoubleData(): unknown
}

/** Publishes a tab's controller together with the view that draws it and gets it as its `tab`. */
export function publishTab<T extends Tab>(alias: string, tab: T, view: Component): T {
  tab.view = markRaw(view)
  return publish(alias, tab)
}
