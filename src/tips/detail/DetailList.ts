import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import type { Author } from '../api'
import type { Praise, Tip } from '../tip'
import DetailListView from './DetailList.vue'
import { TipList, type Source } from './TipList'

interface Filter {
  value: string
  text: string
}

/** What tells one whole list of tips from another. */
interface Settings {
  pageId: string
  title: string
  intro?: string
  emptyText: string
  /** How many tips of an entry are seen before it is unfolded. */
  shown: number
  filters?: readonly Filter[]
}

/** All current tips of one kind. */
export class DetailList extends Page {
  readonly pageId: string

  constructor(
    readonly settings: Settings,
    readonly list: TipList,
  ) {
    super()
    this.pageId = settings.pageId
  }

  getData() {
    this.show()
    return this.list.reload()
  }

  choose({ value, text }: Filter) {
    this.list.choose(value)
    clickEvent('xinxinjinnang', `点击${text}`)
  }
}

export const detailList = <R>(alias: string, settings: Settings & Source<R>) =>
  publishPage(alias, new DetailList(settings, new TipList(settings)), DetailListView)

interface OfExperts<Tips, Expert> extends Settings {
  fetch: Source<Expert>['fetch']
  praise: (expert: Expert) => Praise
  tip: (tip: Tips) => Tip
}
/** A list of experts, each with his tips under what he has achieved. */
export const expertList = <Tips, Expert extends Author & { list: readonly Tips[] }>(
  alias: string,
  { praise, tip, ...settings }: OfExperts<Tips, Expert>,
) =>
  detailList(alias, {
    ...settings,
    read: (expert: Expert) => ({
      key: keyOf(expert),
      expert,
      praise: praise(expert),
      tips: (expert.list ?? []).map(tip),
    }),
  })

const keyOf = ({ user_id, user_name }: Author) => String(user_id ?? user_name)

export const NO_NOTES = '高手还没有表态，先看看比赛数据吧~'
export const NO_TICKETS = '高手还没有推单，先看看比赛数据吧~'
