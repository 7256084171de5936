/** A number that some servers write as text. */
export type Numeric = number | string

/** What the servers write as 1 or "1", as null, as "" or not at all. */
export type Flag = Numeric | null | undefined
export const is = (flag: Flag, value: Numeric) => String(flag ?? '') === String(value)
/** Whether the servers have written anything. */
export const isGiven = <T>(value: T): value is Exclude<T, null | undefined | ''> =>
  value !== undefined && value !== null && value !== ''
/** Goals that have been told: the servers write -1, or nothing, where there are none. */
export const isThere = (goals: Flag) => isGiven(goals) && Number(goals) >= 0

/** What a text holds as JSON; undefined if it isn't legible. */
export function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
