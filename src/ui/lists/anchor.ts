import { useEventListener, useResizeObserver } from '@vueuse/core'
import type { Ref } from 'vue'

/** The first thing that begins beneath the upper edge; what sticks to the edge says nothing of the place. */
function firstBeneath(edge: number, within: Element): Element {
  for (const child of within.children) {
    const { top, bottom, height } = child.getBoundingClientRect()
    if (!height || bottom <= edge || getComputedStyle(child).position === 'sticky') continue
    return top < edge ? firstBeneath(edge, child) : child
  }
  return within
}

/** Keeps what is read in its place when something above it grows. All browsers do so by themselves but Safari. */
export function useAnchor(scroller: Ref<HTMLElement | null>, content: Ref<HTMLElement | null>) {
  if (CSS.supports('overflow-anchor', 'auto')) return
  let anchor: Element | undefined
  let place = 0
  let scrolled = 0
  const edge = () => scroller.value?.getBoundingClientRect().top ?? 0
  const placeOf = (it: Element) => it.getBoundingClientRect().top - edge()

  function look() {
    // A page that is hidden is left as it is.
    if (!scroller.value?.clientHeight || !content.value) return
    anchor = firstBeneath(edge(), content.value)
    place = placeOf(anchor)
    scrolled = scroller.value.scrollTop
  }
  // The event of a move made below comes late, when more may have grown.
  useEventListener(scroller, 'scroll', () => scroller.value?.scrollTop !== scrolled && look(), {
    passive: true,
  })
  useResizeObserver(content, () => {
    const view = scroller.value
    const grown =
      view?.clientHeight && view.scrollTop > 0 && anchor?.isConnected ? placeOf(anchor) - place : 0
    // Even a move to where it stands would stop a list that is still running out.
    if (view && Math.abs(grown) >= 1) view.scrollTop += grown
    look()
  })
}
