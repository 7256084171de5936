import { getRemainTime } from '@/rules/dates'
import { shortTime } from '@/shell/requests/times'
import type { Numeric } from '@/shell/requests/values'
import type { OddsChange, Offer } from './api'

export interface OddsCell {
  text: string
  trend?: 'up' | 'down'
}
export interface ChangeRow {
  cells: readonly OddsCell[]
  /** How long before the match, and when. */
  before: string
  time: string
}

type Value = keyof OddsChange['odds']
/** What stands at both ends of a row: each sport names its sides in its own order. */
const ENDS: Readonly<Record<'football' | 'basketball' | 'total', readonly [Value, Value]>> = {
  football: ['home', 'away'],
  basketball: ['away', 'home'],
  total: ['over', 'under'],
}

const decimals = (value: Numeric | undefined) =>
  Number.isNaN(Number(value ?? NaN)) ? '-' : Number(value).toFixed(2)

function oddsCell({ odds, change }: OddsChange, value: Value): OddsCell {
  const code = change?.[value]
  const text = decimals(odds[value])
  if (code === undefined || Number(code) === 1) return { text }
  return { text, trend: Number(code) === 0 ? 'up' : 'down' }
}

function middleCell(entry: OddsChange, { sport, kind }: Pick<Offer, 'sport' | 'kind'>): OddsCell {
  if (kind === 'winner') return { text: '' }
  if (kind === 'europe') return oddsCell(entry, 'draw')
  return { text: sport === 'football' ? (entry.handicap_cn ?? '') : decimals(entry.boundary) }
}

function beforeMatch(time: string, matchTime: string) {
  const { num, str2 } = getRemainTime(matchTime, time)
  if (Number.isNaN(num)) return ''
  return num < 0 ? '开赛后' : `赛前${str2}`
}

/** How a bookmaker has changed his odds, the latest first. */
export const changeRows = (
  changes: readonly OddsChange[],
  offer: Pick<Offer, 'sport' | 'kind'>,
  matchTime: string,
): ChangeRow[] =>
  changes.toReversed().map(entry => {
    const [first, last] = ENDS[offer.kind === 'total' ? 'total' : offer.sport]
    return {
      cells: [oddsCell(entry, first), middleCell(entry, offer), oddsCell(entry, last)],
      before: entry.change ? beforeMatch(entry.update_time, matchTime) : '初始指数',
      time: shortTime(entry.update_time),
    }
  })
