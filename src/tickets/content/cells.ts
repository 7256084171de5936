import { rolesIn } from '@/rules/options'
import { lookOf, type OptionLook } from './hits'
import type { Layout } from './layouts'
import { fullPlays, HANDICAP, optionLabel } from './plays'
import type { Ticket, TicketMatch } from '../ticket'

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
export function cellsOf(play: string, match: TicketMatch, ticket: Ticket, layout: Layout): Cell[] {
  const at = oddsOf(play, match, ticket, layout)
  const cell = (code: string, text: Pick<Cell, 'label' | 'handicap'>, field: string): Cell =>
    Object.assign(at(field), text, { key: code, look: lookOf(match, play, code) })

  const options = fullPlays[play]
  if (!options)
    return (match.picks[play] ?? []).map(code => cell(code, { label: optionLabel(code, layout.joint) }, code))
  if (layout.namesInOptions)
    return options.flatMap(({ code, odds }) => (code ? [cell(code, nameOf(code, play, match), odds)] : []))
  return options.map(({ code, label, odds }) =>
    code ? cell(code, { label }, odds) : lineOf(label, play, match, at(odds)),
  )
}

/** Gives the odds at one place of the play's record, beside those of the ticket's other moment. */
function oddsOf(play: string, match: TicketMatch, ticket: Ticket, { comparesOdds = false }: Layout) {
  const isAtStore = comparesOdds && ticket.isSubmitted
  const [latest, submitted] = [match.latest[play], match.submitted[play]]
  const [shown, other] = isAtStore ? [submitted, latest] : [latest, submitted]
  return (field: string) => {
    const [odds = '', value = ''] = [shown?.[field], other?.[field]]
    const title = (isAtStore ? '最新' : '提交') + (field === HANDICAP ? '盘口' : '赔率')
    return {
      odds,
      comparison:
        comparesOdds && odds && value
          ? { title, value, change: Number(value) - Number(odds) || 0 }
          : undefined,
    }
  }
}

/** Football has its handicap with the match, basketball with the odds. A line of points has no sign to colour. */
function lineOf(label: string, play: string, match: TicketMatch, { odds, comparison }: Partial<Cell>): Cell {
  const line = odds || match.handicap
  const text = play === 'SportteryBS' ? { label: line } : { label, handicap: line }
  return { key: HANDICAP, look: 'line', comparison, ...text }
}

/** What an option is called in a match whose teams aren't named above it. */
function nameOf(code: string, play: string, { home, away, handicap, sportName }: TicketMatch) {
  if (code === '1') return { label: '平局' }
  const roles = rolesIn(sportName === '篮球' ? 'basketball' : undefined, 'football')
  const [host = '', guest = ''] = roles.map(role => `(${role})`)
  if (code === '0') return { label: away + guest }
  const isLevel = play === 'NWDL' || Number(handicap) === 0
  return { label: home + host, handicap: isLevel ? undefined : `(${handicap})` }
}
