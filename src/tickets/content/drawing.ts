import { layouts } from './layouts'
import { isNumberLottery } from './numbers'
import type { Ticket } from '../ticket'

/** What can be drawn of a ticket; the rest of it is told on the maker's web site, or not yet at all. */
type Drawing = 'matches' | 'teams' | 'numbers' | 'website' | 'none'

/** These tickets are told in full only when they were made through certain channels. */
const BY_CHANNEL = ['SSC', 'SYY', 'XJSYY', 'GDSYY', 'TJSYY', 'KL10']
/** Plays that channels 3 and 4 leave out. */
const LEFT_OUT: Readonly<Partial<Record<string, readonly string[]>>> = {
  XJSYY: ['F1', 'FC2', 'FC3'],
  SYY: ['F1', 'FC2', 'FC3'],
  SSC: ['DXDS', 'STAR2C'],
}

export function drawingOf(ticket: Ticket, asksChannel = false): Drawing {
  const drawing = known(ticket)
  if (!asksChannel) return drawing ?? 'website'
  return (drawing && !BY_CHANNEL.includes(ticket.lottery)) || isTold(ticket) ? (drawing ?? 'none') : 'website'
}

function known({ lottery }: Ticket): Drawing | undefined {
  if (layouts[lottery]) return 'matches'
  if (lottery === 'SportteryTopOne') return 'teams'
  return isNumberLottery(lottery) ? 'numbers' : undefined
}

function isTold({ channel, lottery, plays }: Ticket): boolean {
  if (channel === '8' || channel === '9') return true
  if (channel !== '3' && channel !== '4') return false
  return lottery !== 'SportteryWL' && !LEFT_OUT[lottery]?.includes(plays.join())
}
