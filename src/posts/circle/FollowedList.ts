import { Global } from '@/shell/Global'
import { seePosts } from '@/shell/session/unread'
import { AdList } from './AdList'
import { getFeed } from '../api'
import type { Post } from '../post'
import { PAGE_SIZE } from './Timeline'

/** Shared tickets belong to the store network. */
export const isForAll = ({ shared }: Post) => Global.hasStores || shared?.kind !== 'wager'

/** What the people whom the user follows have posted. */
export class FollowedList extends AdList {
  /** `onLoad` runs with each page. */
  constructor(onLoad: () => void) {
    super(
      'livefollow',
      {
        fetch: page => {
          onLoad()
          return getFeed(page, PAGE_SIZE)
        },
        size: PAGE_SIZE,
        idOf: ({ id }) => id,
        keep: isForAll,
        refusal: 'none',
      },
      true,
    )
  }

  override async reload(isPulled?: boolean) {
    await super.reload(isPulled)
    if (this.state === 'more' || this.state === 'end') seePosts()
  }
}
