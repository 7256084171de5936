import type { Load } from '../failures'

/** A list that comes in pages, as `PullList` draws it. */
export interface ListState<T> {
  readonly items: readonly T[]
  readonly state: 'idle' | 'loading' | 'more' | 'end' | 'failed'
  /** What it is loaded by, for what it says of a failure. */
  readonly loader?: Load
  /** When the first page came, in milliseconds. */
  readonly loadedAt?: number
  /** Loads the first page anew; `pulled` when the user pulled the list down for it. */
  reload(pulled?: boolean): Promise<unknown>
  more(): Promise<unknown>
}

/** What the head of a list says while it is pulled down, when it may be let go, and while it loads. */
export interface PullTexts {
  pull: string
  release: string
  loading: string
  /** Stands before the time of the last load, under the first two. */
  updated?: string
}
export const pullTexts = {
  refresh: { pull: '下拉刷新', release: '松开刷新', loading: '正在刷新', updated: '上次更新时间:' },
  number: { pull: '松开有靓号呦', release: '松开有靓号呦', loading: '' },
} satisfies Record<string, PullTexts>

/** What the foot of a list says. */
export const footTexts = {
  swipe: { more: '上滑查看更多', loading: '加载中...', end: '已加载全部内容' },
  flow: { more: '正在加载...', loading: '正在加载...', end: '没有更多数据了' },
  pull: { more: '上拉加载更多', loading: '正在加载中', end: '没有更多数据了' },
  slide: { more: '上滑加载更多数据', loading: '正在加载...', end: '没有更多数据了' },
  goods: { more: '下拉加载更多', loading: '正在加载数据', end: '没有更多数据' },
  drag: { more: '向上滑动加载更多', loading: '加载中...', end: '亲，暂无更多数据' },
}
