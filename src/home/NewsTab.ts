import { markRaw } from 'vue'
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent, ggLog } from '@/shell/statistics'
import { publishTab, Tab } from '@/shell/pages/Tab'
import { getNews, type NewsItem } from './api'
import homeList from './HomeTab'
import NewsTabView from './NewsTab.vue'
import { openEntity } from './links'

const SIZE = 10

/** The articles under one tag. */
export class NewsList extends PagedList<NewsItem> {
  /** Scrolls the list to its top; false when it is there already. */
  toTop: () => boolean = () => false

  constructor(
    readonly title: string,
    readonly event: string,
    tag: string,
  ) {
    super({ fetch: page => getNews(tag, page, SIZE), size: SIZE, refusal: 'none' })
  }
}

/** The home tab of channels that show no more than news. */
export class NewsTab extends Tab {
  readonly lists = markRaw([
    new NewsList('足球资讯', '点击足球', 'stype_201'),
    new NewsList('国际足坛资讯', '点击国际足球', 'other_160714120203661'),
    new NewsList('篮球资讯', '点击篮球', 'stype_202'),
  ])
  index = 0
  private isReading = false

  get list() {
    return this.lists[this.index]
  }

  override getInitData() {
    ggLog('jinnang')
    // The switches that the whole app reads come with the other home page's lotteries.
    if (!homeList.config.hasLoaded && !homeList.config.isLoading) void homeList.getIndexData(true)
    this.load()
  }
  override getDoubleData() {
    if (!this.list?.toTop()) void this.list?.reload()
  }

  select(index: number) {
    this.index = index
    if (this.list) clickEvent('jinnang', this.list.event)
    this.load()
  }
  private load() {
    if (this.list?.state === 'idle') void this.list.reload()
  }

  read({ id }: NewsItem) {
    this.isReading = true
    openEntity(id, 'news')
  }
  /** The user is here, perhaps back from an article. */
  override visit() {
    if (this.isReading) ggLog('juezhao')
    this.isReading = false
  }
}

export default publishTab('HomeListFastController', new NewsTab(), NewsTabView)
