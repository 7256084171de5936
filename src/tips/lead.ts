import type { DetailList } from './detail/DetailList'

/** The tab's lists in their order. */
export const TRICKS = 1
export const MASTERS = 2

/** Where a part of the front page leads: to another list of the tab, or to a page with all tips of its kind. */
export interface Lead {
  /** What a tap is counted as. */
  event: string
  to: number | (() => Promise<{ default: DetailList }>)
}
