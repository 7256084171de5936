/*
 * Provides three timelines of talks' first posts that differ only in the order asked of the
 * server. Each is published under its own alias.
 */
import { publish } from '@/shell/pages/Controller'
import { PagedList } from '@/shell/requests/PagedList'
import { getQuestions, type QuestionOrder } from '../api'
import type { Post } from '../post'
import { PostActions } from '../PostActions'
import { PAGE_SIZE, Timeline } from './Timeline'

/** The first posts of talks in one order. */
export class FirstPosts extends Timeline {
  readonly position = 'original'
  readonly list: PagedList<Post>
  /**
   * The list is read only when a reload is asked for; at this point the constructor hasn't set it
   * yet.
   */
  readonly actions = new PostActions({ reload: () => this.list.refresh() })

  constructor(order: QuestionOrder) {
    super()
    this.list = new PagedList({
      fetch: page => getQuestions(order, page),
      size: PAGE_SIZE,
      idOf: ({ id }) => id,
      // A post with empty text and no pictures gives 0 here, hence false, as does one without
      // `words`.
      keep: ({ words }) => Boolean(words?.text || words?.pictures.length),
      refusal: 'none',
    })
  }
}

const firstPosts = (alias: string, order: QuestionOrder) => publish(alias, new FirstPosts(order))

export const recommended = firstPosts('LiveWeiboRecommendController', 'weight')
export const newest = firstPosts('LiveWeiboNewController', 'time')
export const bounties = firstPosts('LiveWeiboBountyController', 'bounty')
