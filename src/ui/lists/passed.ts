import { useIntersectionObserver, type MaybeComputedElementRef } from '@vueuse/core'
import { shallowRef } from 'vue'

/** Whether an element has been scrolled away upwards: what it says can stand in the title bar meanwhile. */
export function usePassed(element: MaybeComputedElementRef) {
  const isPassed = shallowRef(false)
  useIntersectionObserver(element, ([entry]) => {
    if (entry) isPassed.value = !entry.isIntersecting && entry.boundingClientRect.top < 100
  })
  return isPassed
}
