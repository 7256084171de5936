import type { Action } from './Page'
import { onSessionEnd } from '../session/session'

/** What the user writes on a page. */
export interface Written {
  /** What it is for. */
  readonly purpose: string
  /** Puts it on the page again. */
  readonly bringBack: Action
}
interface Form {
  readonly pageId: string
  readonly written?: Written | undefined
}

/** What didn't get anywhere, and whose form has closed or is for something else by now. It goes with its user. */
const unsent = new Map<string, Action[]>()
onSessionEnd(() => unsent.clear())

const keyOf = (form: Form, { purpose }: Written) => `${form.pageId} ${purpose}`

/** Keeps it for the next time, and gives the words that tell the user so. */
export function keepUnsent(form: Form, written: Written) {
  const key = keyOf(form, written)
  unsent.set(key, [...(unsent.get(key) ?? []), written.bringBack])
  return '\n内容已保留，下次打开会自动填好'
}
/** The form begins with what was kept for the same purpose. */
export function fillIn(form: Form) {
  if (form.written) unsent.get(keyOf(form, form.written))?.shift()?.()
}
