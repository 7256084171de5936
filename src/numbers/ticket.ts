import { sizeOf, type Line } from './play'

/**
 * The lines of a ticket as the servers read them: the quick lottery's line by line, all others as JSON in plain
 * ASCII that is encoded like an address, although it travels in a form.
 */
export function writeTicket(lines: readonly Line[]): string {
  const entries = lines.map(({ play, zones }) => play.write(zones))
  if (entries.every(entry => typeof entry === 'string')) return entries.join('\n')
  return encodeURI(JSON.stringify(entries).replace(/[\u007f-\uffff]/g, escape))
}

const escape = (letter: string) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`

export const hasBankers = ({ zones }: Line) => zones.some(({ bankers }) => bankers.length > 0)
export const betsOf = ({ play, zones }: Line) => play.count(zones)
export const isEmpty = ({ zones }: Line) => zones.every(zone => sizeOf(zone) === 0)
