/*
 * Offers the way to the announcements and a titled entry for each lottery with forecasts. One
 * request fills the newest state, from which both getters derive their texts; until it is answered
 * they give empty strings, though the titles are there already.
 */
import { lotteries } from '@/lotteries/lotteries'
import { Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { forecasted, getInfosHome, type Newest } from './api'
import ReadingListView from './ReadingList.vue'

/** What there is to read: announcements, and forecasts for the number lotteries. */
export class ReadingList extends Page {
  readonly pageId = 'info_totalinfoslist'
  override readonly visit = 'zixunshouye'
  override readonly isPersonal = false
  readonly loader = new Loader({ silence: '数据加载失败' })
  private newest: Newest | undefined

  get announcement() {
    return this.newest?.announcement ?? ''
  }
  get forecasts() {
    return forecasted.map(lottery => ({
      lottery,
      title: `${lotteries[lottery].name}预测`,
      issue: this.newest?.issueOf(lottery) ?? '',
    }))
  }

  async getData() {
    const reply = await this.loader.load(getInfosHome())
    // A failed reload keeps what was read before.
    if (reply?.ok) this.newest = reply.info
  }

  openAnnouncements() {
    // That getData shows its page itself.
    void open(import('./AnnouncementList'), page => page.getData())
  }
}

export default publishPage('TotalInfosListController', new ReadingList(), ReadingListView)
