import { onLongPress, useEventListener } from '@vueuse/core'
import type { Ref } from 'vue'

/**
 * Runs `hold` when the user keeps his finger on an element. Letting go counts as a tap on some phones: the function
 * that this gives tells, in the element's click, whether it was one.
 */
export function useHold(element: Readonly<Ref<HTMLElement | null>>, hold: () => void, delay = 600) {
  let wasHeld = false
  useEventListener(element, 'pointerdown', () => (wasHeld = false))
  onLongPress(
    element,
    () => {
      wasHeld = true
      hold()
    },
    { delay },
  )
  return () => !wasHeld
}
