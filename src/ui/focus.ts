import { watch, type ShallowRef } from 'vue'

// Browsers frame what a script focuses, too, as after a tap: only who goes from button to button by keys needs that.
const frame = (isShown: boolean) => document.documentElement.classList.toggle('by-keys', isShown)
addEventListener('keydown', ({ key }) => key === 'Tab' && frame(true), true)
addEventListener('pointerdown', () => frame(false), true)

/**
 * Where somebody who hears the app reads on. He is told no more than that, and nothing scrolls. It is looked for once the
 * screen has been drawn: what takes the focus while pages change places can leave Chromium showing the old one.
 */
export function readFrom(find: () => Element | null | undefined) {
  const go = () => {
    const element = find()
    // The body has it where nothing else does.
    if (!(element instanceof HTMLElement) || element === document.body || element.closest('[hidden]')) return
    if (element.tabIndex < 0) element.tabIndex = -1
    element.focus({ preventScroll: true })
  }
  requestAnimationFrame(() => setTimeout(go))
}

/** While something floats he reads there, and then on where he was. */
export function usePanelFocus(panel: Readonly<ShallowRef<HTMLElement | null>>, isShown: () => boolean) {
  let before: Element | null = null
  watch(
    isShown,
    shown => {
      const { activeElement } = document
      if (shown) {
        before = activeElement
        // A field in it may have taken the focus already, as one to type in does.
        readFrom(() => (panel.value?.contains(document.activeElement) ? undefined : panel.value))
      } else if (panel.value?.contains(activeElement)) {
        const left = [activeElement, document.body]
        // Something else may have taken it since, such as a field of the page that was opened from here.
        readFrom(() => (left.includes(document.activeElement) ? before : undefined))
      }
    },
    { immediate: true },
  )
}
