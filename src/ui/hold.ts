import { onLongPress } from '@vueuse/core'
import type { Ref } from 'vue'

/**
 * Runs `hold` when the user keeps his finger on an element. Some phones take it for a tap when he lets go: that one
 * is lost, wherever it lands, since something else may lie under the finger by then.
 */
export const useHold = (element: Readonly<Ref<HTMLElement | null>>, hold: () => void) =>
  onLongPress(
    element,
    () => {
      loseTap()
      hold()
    },
    { delay: 600 },
  )

function loseTap() {
  const lose = (event: Event) => {
    event.preventDefault()
    event.stopPropagation()
  }
  const forget = () => window.removeEventListener('click', lose, true)
  window.addEventListener('click', lose, { capture: true, once: true })
  // With the next touch the user means something new.
  window.addEventListener('pointerdown', forget, { capture: true, once: true })
}
