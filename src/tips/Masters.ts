/*
 * Publishes the experts' list as one shared instance, the same that the tips tab shows as its last
 * list.
 */
import { publish } from '@/shell/pages/Controller'
import { PagedList } from '@/shell/requests/PagedList'
import { TabList } from '@/shell/pages/TabList'
import { getExperts } from './api'
import type { Expert } from './tip'

/** The experts to whom most readers come back. */
export class Masters extends TabList {
  /**
   * The request knows no pages, so everything arrives at once and the size has no limit.
   */
  readonly list = new PagedList<Expert>({ fetch: getExperts, size: Infinity, refusal: 'none' })
}

export const masters = publish('DirovuMasterController', new Masters())
