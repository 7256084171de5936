import { byName, number, text, type Maybe, type Raw, type Wire } from '@/shell/requests/read'
import type { MatchesLottery } from './api'
import { outcomeName } from './draws'

/** What came in of one play. Beijing tells it in `ResultCn` alone, and writes the odds with a capital. */
type PlayWire = Wire<'Result' | 'ResultCn' | 'odds' | 'Odds' | 'HandicapNumber'>
export type PlaysWire = Maybe<Readonly<Partial<Record<string, PlayWire>>>>

interface Play {
  label: string
  /** Under which its record stands; a cell without one shows the score. */
  type?: string
  read?: (code: string, name: string) => string
  hasHandicap?: boolean
}

const asNamed = (_code: string, name: string) => name
/** The results at half time and at the end stand at these places of the code. */
const halfAndFull =
  (...places: readonly [number, number]) =>
  (code: string) =>
    places.map(at => outcomeName(code[at] ?? '')).join('-')
const bigOrSmall = (code: string) => ({ 3: '大', Win: '大', 0: '小', Lost: '小' })[code] ?? code

const play = (label: string, type?: string, read: Play['read'] = outcomeName): Play => ({ label, type, read })
const withHandicap = (play: Play): Play => ({ ...play, hasHandicap: true })

/** The plays of a match in the order in which they are shown. */
const plays: Readonly<Record<MatchesLottery, readonly Play[]>> = {
  SportterySoccerMix: [
    play('胜平负', 'SportteryNWDL'),
    withHandicap(play('让球', 'SportteryWDL')),
    play('比分', 'SportteryScore', asNamed),
    play('总进球', 'SportteryTotalGoals', asNamed),
    play('半全场', 'SportteryHalfFull', halfAndFull(2, 3)),
  ],
  SportteryBasketMix: [
    play('胜负', 'SportteryWL'),
    withHandicap(play('让分', 'SportteryHWL')),
    play('比分'),
    withHandicap(play('大小分', 'SportteryBS', bigOrSmall)),
    play('胜分差', 'SportteryWS', asNamed),
  ],
  WDL: [
    withHandicap(play('让球', 'WDL')),
    play('比分', 'Score', asNamed),
    play('总进球', 'TotalGoals', asNamed),
    play('半全场', 'HalfFull', halfAndFull(0, 2)),
    play('上下单双', 'OverUnder', asNamed),
  ],
}

/** What came in of every play of a match, and what it paid; `result` is empty until it is decided. */
export function readCells(
  lottery: MatchesLottery,
  mix: PlaysWire,
  handicapOfMatch: Raw,
  goals: readonly number[] | undefined,
) {
  const records = byName(mix, record => record)
  return plays[lottery].map(({ label, type, read, hasHandicap }) => {
    if (!type) return { label, result: goals?.join(':') ?? '', odds: '' }
    const it = records[type] ?? {}
    // Basketball has a line for each play.
    const handicap = hasHandicap ? text(it.HandicapNumber) || text(handicapOfMatch) : ''
    const code = text(lottery === 'WDL' ? it.ResultCn : it.Result)
    const odds = number(it.odds) ?? number(it.Odds)
    return {
      label: number(handicap) ? `${label}(${handicap})` : label,
      result: code && (read?.(code, text(it.ResultCn)) ?? ''),
      odds: code && odds ? odds.toFixed(2) : '',
    }
  })
}
