import { watch } from 'vue'

/** A second tap that was meant for what has just gone must not reach what takes its place. */
const TAP = 300
const held = new WeakMap<HTMLElement, ReturnType<typeof setTimeout>>()

/** Not by an animation: Chromium may forget to take its effect back, and the page would be dead. */
export function holdTaps(el: HTMLElement) {
  clearTimeout(held.get(el))
  el.style.pointerEvents = 'none'
  held.set(
    el,
    setTimeout(() => (el.style.pointerEvents = ''), TAP),
  )
}

/** What a tap on the mask around `shown` does: a second one that was meant for what has opened it closes nothing. */
export function useMaskTap(shown: () => unknown, close: () => unknown) {
  let since = 0
  watch(shown, () => (since = performance.now()), { immediate: true, flush: 'sync' })
  return () => void (performance.now() - since >= TAP && close())
}

let tapped: HTMLElement | undefined
/** For a button that may take away its row (`v-removes`): then the next one moves up under the finger. */
export const vRemoves = {
  // Before the button's own listener, after which the row may be gone.
  created: (button: HTMLElement) => button.addEventListener('click', () => (tapped = button)),
  beforeUnmount(button: HTMLElement) {
    if (button !== tapped) return
    tapped = undefined
    const list = button.closest<HTMLElement>('ul, .scroller')
    // Where a sheet becomes shorter, the tap may end beside it.
    const isInSheet = button.closest('[role=dialog]') !== null
    holdTaps((!isInSheet && list) || document.body)
  },
}
