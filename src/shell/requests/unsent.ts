import { onSessionEnd } from '../session/session'

/** What a user has written, and what for. */
export interface Written {
  readonly purpose: string
  /** The fields of the form that hold it. */
  readonly fields: object
}

/** What didn't get anywhere, and whose form has closed. It goes with its user. */
const unsent = new Map<string, object[]>()
onSessionEnd(() => unsent.clear())

/** Keeps it for the next form with the same purpose, and gives the words that tell the user so. */
export function keepUnsent({ purpose, fields }: Written) {
  unsent.set(purpose, [...(unsent.get(purpose) ?? []), fields])
  return '\n写好的内容已保留，下次打开时会自动填好'
}

/** Lets a form begin with what was kept for its purpose. */
export const fillIn = (form: object, purpose: string) =>
  void Object.assign(form, unsent.get(purpose)?.shift())
