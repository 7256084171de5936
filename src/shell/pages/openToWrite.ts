import { nextTick } from 'vue'
import { open } from './open'
import type { Page } from './Page'

/** A property that iPhones and iPads alone know. */
const isTapBound = () => CSS.supports('-webkit-touch-callout', 'none')

function holdKeyboard() {
  const field = document.createElement('input')
  field.ariaHidden = 'true'
  // Below 16 px the screen would zoom in on it.
  Object.assign(field.style, { position: 'fixed', top: '0', font: '16px sans-serif', opacity: '0' })
  document.body.append(field)
  field.focus({ preventScroll: true })
  return field
}

/**
 * Opens a screen to write on. An iPhone brings its keyboard only for a field that takes the focus in the tap itself,
 * and keeps it when another field takes over: until the screen is there, one that nobody sees holds it.
 */
export async function openToWrite<P extends Page>(...opening: Parameters<typeof open<P>>) {
  const holder = isTapBound() ? holdKeyboard() : undefined
  const page = await open(...opening)
  await nextTick()
  holder?.remove()
  return page
}
