import { inject, onBeforeUnmount, shallowReactive, watch, type InjectionKey } from 'vue'

/** Something that floats above a page and is closed by the Back key before the page itself is left. */
interface Popup {
  /** The page it belongs to; none for a pop-up of the whole app. */
  owner: string | undefined
  close(): void
}

/** Every pop-up that shows now, the topmost last. */
export const popups = shallowReactive<Popup[]>([])

/** Given by whatever hosts a page, so that the pop-ups drawn inside know where they belong. */
export const popupOwner: InjectionKey<string> = Symbol('popupOwner')

/** Closes what lies on top of `page`; false when nothing does. */
export function closeTopPopup(page: string | undefined): boolean {
  const top = popups.findLast(popup => popup.owner === undefined || popup.owner === page)
  top?.close()
  return top !== undefined
}

/** Makes the calling component's pop-up known for as long as it is shown. */
export function usePopup(isShown: () => boolean, close: () => void) {
  const popup: Popup = { owner: inject(popupOwner, undefined), close }
  const forget = () => {
    const at = popups.indexOf(popup)
    if (at >= 0) popups.splice(at, 1)
  }
  watch(
    isShown,
    shown => {
      forget()
      if (shown) popups.push(popup)
    },
    { immediate: true },
  )
  onBeforeUnmount(forget)
}
