import { toRaw } from 'vue'
import { Page, type Action } from './Page'

const LAST_SLOT = 10000

type Slots = Record<`goBack${number}`, Action | null | undefined>
const slotsOf = (page: Page) => toRaw(page) as unknown as Slots

/** The first way back that is free. */
export function getAddGoBackNum(page: Page): number {
  const slots = slotsOf(page)
  let slot = 1
  while (slot <= LAST_SLOT && slots[`goBack${slot}`]) slot++
  return slot
}

/** The last way back that was left, 0 when there is none. */
export function getDelGoBackNum(page: Page): number {
  const slots = slotsOf(page)
  let slot = LAST_SLOT
  while (slot > 0 && !slots[`goBack${slot}`]) slot--
  return slot
}

function clearAllGoBackNum(page: Page) {
  const slots = slotsOf(page)
  for (let slot = 1; slot <= LAST_SLOT; slot++) if (slots[`goBack${slot}`]) slots[`goBack${slot}`] = null
}

/**
 * A page that can be opened from itself, again and again (a match from a match, a user from a user). It keeps
 * one way back for each opening and closes with the last.
 */
export abstract class SlotPage extends Page {
  /** What leaving does when nobody left a way back. */
  protected goBackUnasked: Action = () => {}

  override goBack: Action = () => {
    const slot = getDelGoBackNum(this)
    if (slot === 0) return this.goBackUnasked()
    const slots = slotsOf(this)
    // First the action, since it may open this very page again, in the slot above.
    slots[`goBack${slot}`]?.()
    slots[`goBack${slot}`] = null
    if (slot === 1) this.destroy()
  }

  /** Gives what brings back the thing that the page shows now, if it can be opened on one after another. */
  protected remember(): Action | undefined {
    return undefined
  }

  override setBack(action: Action) {
    const bringBack = this.remember()
    slotsOf(this)[`goBack${getAddGoBackNum(this)}`] = () => {
      bringBack?.()
      action()
    }
  }

  override destroy() {
    clearAllGoBackNum(this)
    super.destroy()
  }
}
