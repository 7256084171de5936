import { nextTick, watch, type ShallowRef } from 'vue'

// Browsers frame what a script focuses, too, as after a tap: only who goes from button to button by keys needs that.
const frame = (isShown: boolean) => document.documentElement.classList.toggle('by-keys', isShown)
addEventListener('keydown', ({ key }) => key === 'Tab' && frame(true), true)
addEventListener('pointerdown', () => frame(false), true)

/** Where somebody who hears the app reads on. He is told no more than that, and nothing scrolls. */
export function readFrom(element: HTMLElement) {
  if (element.tabIndex < 0) element.tabIndex = -1
  element.focus({ preventScroll: true })
}

/** While something floats he reads there, and then on where he was. */
export function useFocus(panel: Readonly<ShallowRef<HTMLElement | null>>, isShown: () => boolean) {
  let before: Element | null = null
  watch(
    isShown,
    async shown => {
      if (!shown) {
        if (before instanceof HTMLElement && panel.value?.contains(document.activeElement)) readFrom(before)
        return
      }
      before = document.activeElement
      await nextTick()
      // Some begin with a field of their own.
      if (panel.value && !panel.value.contains(document.activeElement)) readFrom(panel.value)
    },
    { immediate: true },
  )
}
