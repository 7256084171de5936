import { is } from '@/shell/requests/values'
import { getSportteryHitCls, type OptionLook } from './hits'
import type { Layout } from './layouts'
import { fullPlays, HANDICAP, optionLabel } from './plays'
import type { MatchEntry, TicketRecord } from '../record'

/** The same odds, or the same handicap, at another moment. */
export interface Comparison {
  title: string
  value: string
  /** How much higher it is than the one shown. */
  change: number
}
/** An option of a match, or the handicap that its options stand against. */
export interface Cell {
  key: string
  label: string
  handicap?: string
  odds?: string
  look: OptionLook | '' | 'line'
  comparison?: Comparison
}

/** The cells of one play: all its options, or those that were chosen. */
export function cellsOf(play: string, match: MatchEntry, ticket: TicketRecord, layout: Layout): Cell[] {
  const at = oddsOf(play, match, ticket, layout)
  const cell = (key: string, text: Pick<Cell, 'label' | 'handicap'>, field: string, code = key): Cell =>
    Object.assign(at(field), text, { key, look: getSportteryHitCls(match, play, code) })

  const options = fullPlays[play]
  if (!options)
    return (match.touzhu?.[play] ?? [])
      .map(String)
      .map(code => cell(code, { label: optionLabel(code) }, code))
  if (layout.namesInOptions)
    return options.flatMap(({ code, odds }) => (code ? [cell(code, nameOf(code, play, match), odds)] : []))
  const length = hasShortCodes(ticket) ? 1 : 2
  return options.map(({ code, label, odds }) =>
    code ? cell(code, { label }, odds, code.slice(-length)) : lineOf(label, play, match, at(odds)),
  )
}

/** Gives the odds at one place of the play's record, beside those of the ticket's other moment. */
function oddsOf(play: string, match: MatchEntry, ticket: TicketRecord, { comparesOdds }: Layout) {
  const isAtStore = comparesOdds && is(ticket.is_depute, 1)
  const latest = match.SP?.[play]
  const submitted = match.processOdds?.[play]
  const [shown, other] = isAtStore ? [submitted, latest] : [latest, submitted]
  return (field: string) => {
    const [odds, value] = [shown?.[field], other?.[field]]
    const title = (isAtStore ? '最新' : '提交') + (field === HANDICAP ? '盘口' : '赔率')
    return {
      odds: String(odds ?? ''),
      comparison:
        comparesOdds && odds && value
          ? { title, value: String(value), change: Number(value) - Number(odds) || 0 }
          : undefined,
    }
  }
}

/** Football has its handicap with the match, basketball with the odds. A line of points has no sign to colour. */
function lineOf(label: string, play: string, match: MatchEntry, { odds, comparison }: Partial<Cell>): Cell {
  const line = odds || String(match.HandicapNumber ?? '')
  const text = play === 'SportteryBS' ? { label: line } : { label, handicap: line }
  return { key: HANDICAP, look: 'line', comparison, ...text }
}

/** What an option is called in a match whose teams aren't named above it. */
function nameOf(code: string, play: string, { HomeName, AwayName, HandicapNumber = 0 }: MatchEntry) {
  if (code === '1') return { label: '平局' }
  if (code === '0') return { label: AwayName }
  const isLevel = play === 'NWDL' || Number(HandicapNumber) === 0
  return { label: HomeName, handicap: isLevel ? undefined : `(${HandicapNumber})` }
}

/** Tickets on one basketball play name its options by one digit, unless they came through these channels. */
const LONG_CODE_CHANNELS = ['3', '4', '8', '9']
const hasShortCodes = ({ LotteryType, ChannelId }: TicketRecord) =>
  ['SportteryHWL', 'SportteryBS'].includes(LotteryType) && !LONG_CODE_CHANNELS.includes(String(ChannelId))
