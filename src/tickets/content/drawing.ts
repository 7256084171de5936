import { layouts } from './layouts'
import { isNumberTicket } from './numbers'
import type { TicketRecord } from '../record'

/** What can be drawn of a ticket; the rest of it is told on the maker's web site, or not yet at all. */
export type Drawing = 'matches' | 'teams' | 'numbers' | 'website' | 'none'

/** These tickets are told in full only when they were made through certain channels. */
const BY_CHANNEL = ['SSC', 'SYY', 'XJSYY', 'GDSYY', 'TJSYY', 'KL10']
/** Plays that channels 3 and 4 leave out. */
const LEFT_OUT: Readonly<Partial<Record<string, readonly string[]>>> = {
  XJSYY: ['F1', 'FC2', 'FC3'],
  SYY: ['F1', 'FC2', 'FC3'],
  SSC: ['DXDS', 'STAR2C'],
}

export function drawingOf(ticket: TicketRecord, isOwnPage: boolean): Drawing {
  const drawing = known(ticket)
  if (!isOwnPage) return drawing ?? 'website'
  return (drawing && !BY_CHANNEL.includes(ticket.LotteryType)) || isTold(ticket)
    ? (drawing ?? 'none')
    : 'website'
}

function known(ticket: TicketRecord): Drawing | undefined {
  if (layouts[ticket.LotteryType]) return 'matches'
  if (ticket.LotteryType === 'SportteryTopOne') return 'teams'
  return isNumberTicket(ticket) ? 'numbers' : undefined
}

function isTold({ ChannelId, LotteryType, wagerType }: TicketRecord): boolean {
  const channel = String(ChannelId)
  if (channel === '8' || channel === '9') return true
  if (channel !== '3' && channel !== '4') return false
  return LotteryType !== 'SportteryWL' && !LEFT_OUT[LotteryType]?.includes(String(wagerType))
}
