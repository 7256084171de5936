import { watch } from 'vue'
import type { PostPage } from './PostPage'

/** Goes on to what others have said, if the page was opened for that, once it `isThere`. */
export const jumpToList = (page: PostPage, head: () => HTMLElement | null, isThere: () => boolean) =>
  watch(
    () => page.toList && isThere(),
    isReady => {
      if (!isReady) return
      head()?.scrollIntoView()
      page.toList = false
    },
    { flush: 'post' },
  )
