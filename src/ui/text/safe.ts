/** A colour from outside, if it is one: "#f60", "rgb(1, 2, 3)", "red". */
export function safeColor(text: string | null | undefined): string | undefined {
  const color = text?.trim() ?? ''
  return /^(#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})|rgba?\([\d\s.,%/]+\)|[a-z]+)$/i.test(color)
    ? color
    : undefined
}

/** Where addresses without a host belong; the app says so. */
export const home = { address: location.href }
/** "//host/a.jpg" and "/a.jpg" as whole addresses; any other stays as it stands. */
export function wholeAddress(address: string | null): string | null {
  if (!address?.startsWith('/')) return address
  try {
    return new URL(address, home.address).href
  } catch {
    return null
  }
}

/** Whether an address from outside may be opened: nothing but http:// and https://. */
export const isWebLink = (address: string | null | undefined): address is string =>
  /^https?:\/\//i.test(address ?? '')
