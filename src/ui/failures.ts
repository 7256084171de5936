/** Something that loads, as far as a screen says how it went. */
export interface Load {
  readonly hasFailed: boolean
  /** Why the servers refused it, in their words. */
  readonly refusal?: string
}

/**
 * What didn't come: how often that has been met, and how often something was put in its place on the screen, where
 * the user sees it and needs no message as well.
 */
export const failures = { met: 0, drawn: 0, words: '' }

/** Whoever stands for what didn't come says so once he is drawn, with the words that he gives for it. */
export function drawn(element: Element, words = '') {
  const { top, bottom, height } = element.getBoundingClientRect()
  if (!height || bottom <= 0 || top >= innerHeight) return
  failures.drawn++
  failures.words = words
}
