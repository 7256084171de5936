/** The paid data products by their key. */
export const productNames: ReadonlyMap<string, string> = new Map([
  ['korrin', 'Korrin'],
  ['fendri', 'Fendri'],
  ['tuscal', 'Tuscal'],
  ['mervane', 'Mervane'],
  ['quorline', 'Quorline'],
  ['pelvoss', 'Pelvoss'],
  ['dravik', 'Dravik'],
  ['holtren', 'Holtren'],
  ['zembo', 'Zembo'],
])

/** Links name a product, some of them with the matches that it opens on; the last names all products. */
export const isProductLink = (link: string) =>
  /^((fendri|korrin)(_danchang)?|(fendri|korrin|tuscal|mervane|quorline|pelvoss|dravik)(_zucai)?|touzhujuece)$/.test(
    link,
  )
