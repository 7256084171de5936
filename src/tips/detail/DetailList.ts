import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { readAuthor } from '@/readers/author'
import { list, text, type Many, type WireOf } from '@/shell/requests/read'
import { getTips } from '../api'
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

export const detailList = (alias: string, settings: Settings & Source) =>
  publishPage(alias, new DetailList(settings, new TipList(settings)), DetailListView)

type ExpertWire = WireOf<typeof readAuthor>
interface OfExperts<Expert, T> extends Settings {
  /** What the servers call the list, and where it is. */
  of: 'notes' | 'tickets'
  type: string
  praise: (expert: Expert) => Praise
  tip: (tip: T) => Tip
}
/** A list of experts, each with his tips under what he has achieved. */
export const expertList = <Expert, T>(
  alias: string,
  { of, type, praise, tip, ...settings }: OfExperts<Expert, T>,
) => {
  const read = (it: ExpertWire & Expert & { readonly list?: Many<T> }) => ({
    key: text(it.user_id) || text(it.user_name),
    expert: readAuthor(it),
    praise: praise(it),
    tips: list(it.list, tip),
  })
  return detailList(alias, { ...settings, fetch: () => getTips(of, { type }, read) })
}

export const NO_NOTES = '高手还没有表态，先看看比赛数据吧~'
export const NO_TICKETS = '高手还没有推单，先看看比赛数据吧~'
