/*
 * Lists the announcements page by page and opens the chosen one in an article page, whose code is
 * imported only then. Entering through getData shows the page first and then reloads the list, so
 * the page doesn't wait for the answer.
 */
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { PagedList } from '@/shell/requests/PagedList'
import { getAnnouncements, type Announcement } from './api'
import AnnouncementListView from './AnnouncementList.vue'

/** What the maker has to tell everybody. */
export class AnnouncementList extends Page {
  readonly pageId = 'info_announcementlist'
  override readonly visit = 'gonggaoliebiao'
  override readonly isPersonal = false
  readonly list = new PagedList<Announcement>({ fetch: getAnnouncements, refusal: 'none' })

  async getData() {
    this.show()
    await this.list.reload()
  }

  read({ id }: Announcement) {
    void open(import('./Announcement'), page => page.read(id, '公告详情', 'gonggaoxiangqing'))
  }
}

export default publishPage('AnnouncementListController', new AnnouncementList(), AnnouncementListView)
