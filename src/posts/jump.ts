import { watch } from 'vue'
import type { PostPage } from './PostPage'

const scrollerOf = ({ pageId }: PostPage) => document.querySelector(`#${pageId} .scroller`)

/** How far down the page is read, or will be once all is there again. */
export const placeOn = (page: PostPage) => page.place || (scrollerOf(page)?.scrollTop ?? 0)

/**
 * Goes on to what others have said, if the page was opened for that, or to the place that its reader is back at, once it
 * `isThere`.
 */
export const jumpToList = (page: PostPage, head: () => HTMLElement | null, isThere: () => boolean) =>
  watch(
    () => (page.toList || page.place > 0) && isThere(),
    isReady => {
      if (!isReady) return
      const scroller = scrollerOf(page)
      if (page.toList) head()?.scrollIntoView()
      // Whoever has scrolled meanwhile reads on there.
      else if (scroller?.scrollTop === 0) scroller.scrollTop = page.place
      page.toList = false
      page.place = 0
    },
    { flush: 'post' },
  )
