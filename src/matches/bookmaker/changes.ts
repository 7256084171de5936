import { list, number, text, type Many, type Raw, type Wire } from '@/shell/requests/read'
import { shortTime, timeOf } from '@/shell/requests/times'
import type { Offer } from './api'

type Value = 'home' | 'draw' | 'away' | 'over' | 'under'
export type ChangeWire = Wire<'handicap_cn' | 'boundary' | 'update_time'> & {
  odds?: Wire<Value>
  /** None for the first odds; 0 rose, 1 stayed, anything else fell. */
  change?: Wire<Value>
}

interface OddsCell {
  text: string
  trend?: 'up' | 'down'
}
interface ChangeRow {
  cells: readonly OddsCell[]
  /** How long before the match, and when. */
  before: string
  time: string
}

/** What stands at both ends of a row: each sport names its sides in its own order. */
const ENDS: Readonly<Record<'football' | 'basketball' | 'total', readonly [Value, Value]>> = {
  football: ['home', 'away'],
  basketball: ['away', 'home'],
  total: ['over', 'under'],
}
const HEADS: Readonly<Record<Value, string>> = { home: '主', draw: '平', away: '客', over: '大', under: '小' }
type Bet = Pick<Offer, 'sport' | 'kind'>
const endsOf = ({ sport, kind }: Bet) => ENDS[kind === 'total' ? 'total' : sport]

/** What stands over the cells. */
export function headsOf(offer: Bet): readonly string[] {
  const [first, last] = endsOf(offer)
  const middle = { europe: HEADS.draw, winner: '', handicap: '盘', total: '盘' }[offer.kind]
  return [HEADS[first], middle, HEADS[last]]
}

const decimals = (raw: Raw) => number(raw)?.toFixed(2) ?? '-'

function oddsCell({ odds, change }: ChangeWire, value: Value): OddsCell {
  const code = number(change?.[value])
  const text = decimals(odds?.[value])
  if (code === undefined || code === 1) return { text }
  return { text, trend: code === 0 ? 'up' : 'down' }
}

function middleCell(entry: ChangeWire, { sport, kind }: Bet): OddsCell {
  if (kind === 'winner') return { text: '' }
  if (kind === 'europe') return oddsCell(entry, 'draw')
  return { text: sport === 'football' ? text(entry.handicap_cn) : decimals(entry.boundary) }
}

function beforeMatch(time: string, matchTime: string) {
  const minutes = Math.trunc((timeOf(matchTime) - timeOf(time)) / 60_000)
  if (Number.isNaN(minutes)) return ''
  if (minutes < 0) return '开赛后'
  // The minute that has begun counts.
  return `赛前${Math.floor((minutes + 1) / 60)}小时${(minutes + 1) % 60}分`
}

/** How a bookmaker has changed his odds, the latest first. */
export const readChanges = (changes: Many<ChangeWire>, offer: Bet, matchTime: string): readonly ChangeRow[] =>
  list(changes, entry => {
    const [first, last] = endsOf(offer)
    return {
      cells: [oddsCell(entry, first), middleCell(entry, offer), oddsCell(entry, last)],
      before: entry.change ? beforeMatch(text(entry.update_time), matchTime) : '初始指数',
      time: shortTime(text(entry.update_time)),
    }
  }).toReversed()
