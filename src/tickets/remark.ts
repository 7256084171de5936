/*
 * Finds the one remark for a ticket by trying its marks in a fixed order, where the first match
 * wins; a ticket without any gets undefined. A known model comes before everything else, and
 * lotteries with zones then follow rules of their own.
 */
import { hasAllNumbers } from './content/numbers'
import type { Ticket } from './ticket'

/** How a ticket came to be, where that was more than picking by hand. */
export type Remark =
  | { kind: 'model'; title: string; bets: string; isFiltered: boolean }
  | { kind: 'lines' }
  | { kind: 'range'; tool: string; range: string }
  | { kind: 'tool'; tool: string }

const FILTERED = '过滤投注'
const UPLOADED = '单式上传'
/** Lotteries whose numbers stand in two zones. */
const BY_ZONES = ['SuperLotto', 'SSQ', 'P7']

export function remarkOf(ticket: Ticket): Remark | undefined {
  const { model, tool, leastBankers, mostBankers } = ticket
  if (model?.isKnown)
    return { kind: 'model', title: model.name, bets: model.bets, isFiltered: model.hasFiltered }
  // Returns even when no tool is found, so `Random` or banker limits never count for these
  // lotteries.
  if (BY_ZONES.includes(ticket.lottery)) return asTool(toolOfNumbers(ticket))
  if (tool === 'spread') return { kind: 'lines' }
  if (ticket.hasFile) return asTool(FILTERED)
  if (ticket.isUploaded) return asTool(UPLOADED)
  if (ticket.method === 'Random') return asTool('定胆机选')
  // Limits of 2 and 4 read 2-4; without an upper one the text says at least 2.
  if (leastBankers && tool !== 'either')
    return {
      kind: 'range',
      tool: '模糊定胆',
      range: mostBankers ? `定胆范围:${leastBankers}-${mostBankers}` : `最少中${leastBankers}场`,
    }
  if (ticket.method === 'Wheels') return asTool('保中宝')
  return asTool(tool === 'either' ? '二选一' : undefined)
}

const asTool = (tool: string | undefined): Remark | undefined => (tool ? { kind: 'tool', tool } : undefined)

function toolOfNumbers(ticket: Ticket): string | undefined {
  const isWhole = hasAllNumbers(ticket)
  // A ticket with a file but not all its numbers gets no remark, as both later checks fail for it
  // too.
  if (isWhole && ticket.hasFile) return FILTERED
  if (!ticket.hasFile && ticket.isUploaded) return UPLOADED
  return isWhole && ticket.isShrunk ? '缩水投注' : undefined
}
