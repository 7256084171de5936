/** What a text holds as JSON; undefined if it isn't legible. */
export function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
