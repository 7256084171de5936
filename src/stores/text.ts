/** The beginning of a text that is too long for its line. */
export const shorten = (text: string, most: number) =>
  text.length > most ? `${text.slice(0, most)}……` : text

/** "138*****000" */
export const maskMobile = (mobile: string) => mobile && `${mobile.slice(0, 3)}*****${mobile.slice(8)}`
