import { shallowReactive } from 'vue'
import { closeTopPopup } from '@/ui/popups/popups'
import { hideMsg, messageBox } from '../dialogs/dialogs'
import { native } from '../native/native'
import { viewport } from './viewport'

const PROMPT_TIME = 2000

/** "Press again to leave", while it shows. */
export const exitPrompt = shallowReactive({ isShown: false })

/**
 * Closes every page but the main screen, those that stay alive, and those named in `keep`. Runs whenever the
 * user is back on the main screen: no way back leads from there to where he was before.
 */
export function GC(keep: string | readonly string[] = []) {
  for (const page of viewport.pages.slice()) {
    if (page.isStubborn || [keep].flat().includes(page.pageId)) continue
    if (page.staysAlive) page.forgetWays()
    else page.destroy()
  }
}

/** Closes the question or the pop-up that lies on top; false when there is none. */
export function closeTop(): boolean {
  if (!messageBox.box) return closeTopPopup(viewport.active?.pageId)
  hideMsg()
  return true
}

/** One press of the phone's Back key: whatever lies on top goes first, then the page, then the app. */
export function checkBack() {
  const page = viewport.active
  if (!viewport.main || !page) return
  if (closeTop()) return
  if (page !== viewport.main) {
    if (!page.isStubborn) void page.tapBack()
    return
  }
  if (exitPrompt.isShown) {
    native.exit()
    return
  }
  exitPrompt.isShown = true
  setTimeout(() => (exitPrompt.isShown = false), PROMPT_TIME)
}

Object.assign(globalThis, { NavigatorFn: { GC, checkBack } })
