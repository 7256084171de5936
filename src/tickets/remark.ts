import { is } from '@/shell/requests/values'
import { hasAllNumbers } from './content/numbers'
import { hasFile, type TicketRecord } from './record'

/** How a ticket came to be, where that was more than picking by hand. */
export type Remark =
  | { kind: 'model'; title: string; bets: string; isFiltered: boolean }
  | { kind: 'lines' }
  | { kind: 'range'; tool: string; range: string }
  | { kind: 'tool'; tool: string }

const FILTERED = '过滤投注'
const UPLOADED = '单式上传'
const BY_ZONES = ['SuperLotto', 'SSQ', 'P7']

export function remarkOf(ticket: TicketRecord): Remark | undefined {
  const model = ticket.ZorvikMode
  if (model?.uniquekey)
    return {
      kind: 'model',
      title: model.mtitle ?? '',
      bets: String(model.wager_count ?? ''),
      isFiltered: model.filter === 'yes',
    }
  if (BY_ZONES.includes(ticket.LotteryType)) return asTool(toolOfNumbers(ticket))
  if (is(ticket.Sportterytools, 2)) return { kind: 'lines' }
  const tool = sportsTools.find(([isUsed]) => isUsed(ticket))?.[1]
  return tool === FUZZY ? { kind: 'range', tool, range: bankerRange(ticket) } : asTool(tool)
}

const asTool = (tool: string | undefined): Remark | undefined => (tool ? { kind: 'tool', tool } : undefined)

function toolOfNumbers(ticket: TicketRecord): string | undefined {
  const isWhole = hasAllNumbers(ticket)
  if (isWhole && hasFile(ticket)) return FILTERED
  if (!hasFile(ticket) && is(ticket.SingleUpload, 1)) return UPLOADED
  return isWhole && is(ticket.Shrink, 1) ? '缩水投注' : undefined
}

const FUZZY = '模糊定胆'
/** The first that fits counts. */
const sportsTools: readonly (readonly [isUsed: (ticket: TicketRecord) => boolean, tool: string])[] = [
  [hasFile, FILTERED],
  [({ Method }) => Method === 'SingleUpload', UPLOADED],
  [({ Method }) => Method === 'Random', '定胆机选'],
  [({ AbsMin, Sportterytools }) => Boolean(AbsMin) && !is(AbsMin, 0) && !is(Sportterytools, 3), FUZZY],
  [({ Method }) => Method === 'Wheels', '保中宝'],
  [({ Sportterytools }) => is(Sportterytools, 3), '二选一'],
]

const bankerRange = ({ AbsMin, AbsMax }: TicketRecord) =>
  AbsMax ? `定胆范围:${AbsMin}-${AbsMax}` : `最少中${AbsMin}场`
