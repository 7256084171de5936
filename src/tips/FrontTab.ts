import { publish } from '@/shell/pages/Controller'
import { open } from '@/shell/pages/open'
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent } from '@/shell/statistics'
import { TabList } from '@/shell/pages/TabList'
import { getFrontPage, type FrontPage } from './api'
import type { Lead } from './lead'
import type { Section } from './sections'

/** The hub's front page: who leads, and a few current tips of every kind. */
export class FrontTab extends TabList {
  readonly list = new PagedList<Section, FrontPage>({
    fetch: getFrontPage,
    rows: ({ sections }) => sections,
    size: Infinity,
    refusal: 'none',
  })

  get heads() {
    return this.list.head?.heads ?? []
  }

  /** Opens all tips of a kind; gives the place of the tab's list that it leads to instead. */
  follow({ event, to }: Lead): number | undefined {
    // The statistics know this page with its blank.
    clickEvent(' jinnang', event)
    if (typeof to === 'number') return to
    void open(to(), page => page.getData())
    return undefined
  }
}

export const packages = publish('DirovuPackageController', new FrontTab())
