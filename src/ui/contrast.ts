const partsOf = (hex: string) =>
  [1, 3, 5].map(at =>
    Number.parseInt(hex.length === 4 ? hex.charAt((at + 1) / 2).repeat(2) : hex.slice(at, at + 2), 16),
  )

function luminance(hex: string) {
  const [red = 0, green = 0, blue = 0] = partsOf(hex).map(value => {
    const part = value / 255
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

/** How well one colour can be read on the other, from 1 to 21: "#1f2329", "#fff". */
export function contrast(text: string, ground: string) {
  const [dark = 0, light = 0] = [text, ground].map(luminance).toSorted((a, b) => a - b)
  return (light + 0.05) / (dark + 0.05)
}

/** A colour from outside, as dark as it must be to be read on a pale wash of itself. */
export function readable(colour: string | undefined) {
  if (!colour || !/^#([\da-f]{3}|[\da-f]{6})$/i.test(colour)) return colour
  let parts = partsOf(colour)
  const hex = () => `#${parts.map(part => Math.trunc(part).toString(16).padStart(2, '0')).join('')}`
  while (contrast(hex(), '#fff') < 5.4) parts = parts.map(part => part * 0.93)
  return hex()
}
