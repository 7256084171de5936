import { publish } from '@/shell/pages/Controller'
import { PagedList } from '@/shell/requests/PagedList'
import { getFirstPosts, type FirstPostOrder } from '../api'
import type { FeedItem } from '../entity'
import { PostActions } from '../PostActions'
import { PAGE_SIZE, Timeline } from './Timeline'

/** The first posts of talks in one order. */
export class FirstPosts extends Timeline {
  readonly position = 'original'
  readonly list: PagedList<FeedItem>
  readonly actions = new PostActions({ reload: () => this.list.reload() })

  constructor(order: FirstPostOrder) {
    super()
    this.list = new PagedList({
      fetch: page => getFirstPosts(order, page),
      size: PAGE_SIZE,
      keep: ({ title, img_list }) => Boolean(title || img_list?.length),
      refusal: 'none',
    })
  }
}

const firstPosts = (alias: string, order: FirstPostOrder) => publish(alias, new FirstPosts(order))

export const recommended = firstPosts('LiveWeiboRecommendController', 'weight')
export const newest = firstPosts('LiveWeiboNewController', 'time')
export const bounties = firstPosts('LiveWeiboBountyController', 'bounty')
