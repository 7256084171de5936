const BREAK = /<br ?\/?>/gi
/** What is left of a break that was cut in two. */
const HALF_BREAK = /<(b(r( ?\/?)?)?)?$/i
/** What is left of a sign, such as an emoji, that takes two places. */
const HALF_SIGN = /[\uD800-\uDBFF]$/

/** The beginning of a text whose line breaks came as markup. */
export function excerpt(text: string, length: number): string {
  const isCut = text.length >= length
  const shown = isCut ? text.slice(0, length).replace(HALF_BREAK, '').replace(HALF_SIGN, '') : text
  return shown.replace(BREAK, '\n') + (isCut ? '...' : '')
}

/** A text as it was typed; the servers put a blank behind some breaks. */
export const asTyped = (text: string) => text.replace(/<br ?\/?>\s?/gi, '\n')

/** How long a text is if each Chinese character counts twice. */
export const weightOf = (text: string) =>
  Array.from({ length: text.length }, (_, at) => (text.charCodeAt(at) <= 128 ? 1 : 2)).reduce<number>(
    (sum, weight) => sum + weight,
    0,
  )
