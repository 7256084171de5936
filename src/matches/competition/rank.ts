/** "英超3" in two parts: the place, and in which league. A text that doesn't end in a place has none. */
export function splitRank(text: string): { place: string; league: string } {
  const tail = text.slice(-3)
  return { place: tail.replace(/\D/g, ''), league: text.slice(0, -3) + tail.replace(/\d/g, '') }
}
/** "第12(西部)": the place may stand anywhere. */
export const findRank = (text: string) => ({
  place: text.replace(/\D/g, ''),
  league: text.replace(/\d/g, ''),
})
