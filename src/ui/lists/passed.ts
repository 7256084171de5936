import { useIntersectionObserver, type MaybeComputedElementRef } from '@vueuse/core'
import { shallowRef } from 'vue'

/** Whether an element has been scrolled away upwards: what it says can stand in the title bar meanwhile. */
export function usePassed(element: MaybeComputedElementRef) {
  const isPassed = shallowRef(false)
  useIntersectionObserver(element, ([entry]) => {
    // Without height, its page isn't shown: the user comes back to it as it was.
    if (entry?.boundingClientRect.height)
      isPassed.value = !entry.isIntersecting && entry.boundingClientRect.top < 100
  })
  return isPassed
}
