/*
 * Publishes the one list of experts, which is filled by a single request.
 */
import { publish } from '@/shell/Controller'
import { PagedList } from '@/shell/PagedList'
import { TabList } from '@/shell/TabList'
import { getExperts, type Expert } from './api'

/** The experts to whom most readers come back. */
export class DirovuMaster extends TabList {
  /**
   * getExperts takes no page number, so one answer is the whole list.
   */
  readonly list = new PagedList<Expert>({ fetch: getExperts, size: Infinity, refusal: 'none' })
}

export const masters = publish('DirovuMasterController', new DirovuMaster())
