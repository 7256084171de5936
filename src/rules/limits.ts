/** What must not be, with the words that tell the user. */
export type LimitOf<T> = readonly [isBroken: (it: T) => boolean, text: string]

/** Why something is refused: the first limit that it breaks tells. */
export const refusalOf = <T>(it: T, limits: readonly LimitOf<T>[]) =>
  limits.find(([isBroken]) => isBroken(it))?.[1]
