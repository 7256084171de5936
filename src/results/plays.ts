import type { MatchesDetail, PlayedMatch, PlayResult } from './api'
import { outcomeName, scoreText } from './draws'

/** What came in of one play of a match, and what it paid. */
export interface PlayCell {
  label: string
  /** Missing until it is decided. */
  result?: string
  odds?: string
}

interface Play {
  label: string
  /** Under which its record stands; a cell without one shows the score. */
  type?: string
  read?: (code: string, record: PlayResult) => string
  hasHandicap?: boolean
}

const asNamed = (_code: string, { ResultCn = '' }: PlayResult) => ResultCn
/** The results at half time and at the end stand at these places of the code. */
const halfAndFull =
  (...places: readonly [number, number]) =>
  (code: string) =>
    places.map(at => outcomeName(code[at] ?? '')).join('-')
const bigOrSmall = (code: string) => ({ 3: '大', Win: '大', 0: '小', Lost: '小' })[code] ?? code

const play = (label: string, type?: string, read: Play['read'] = outcomeName): Play => ({ label, type, read })
const withHandicap = (play: Play): Play => ({ ...play, hasHandicap: true })

/** The plays of a match in the order in which they are shown. */
const plays: Readonly<Record<MatchesDetail['LotteryType'], readonly Play[]>> = {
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

/** What came in of every play of a match. */
export const playCells = (lottery: MatchesDetail['LotteryType'], match: PlayedMatch): readonly PlayCell[] =>
  plays[lottery].map(({ label, type, read, hasHandicap }) => {
    if (!type) return { label, result: scoreText(match) }
    const record = match.Mix?.[type]
    // Basketball has a line for each play.
    const handicap = (hasHandicap && (record?.HandicapNumber ?? match.HandicapNumber)) || 0
    const code = String((lottery === 'WDL' ? record?.ResultCn : record?.Result) ?? '')
    return {
      label: Number(handicap) === 0 ? label : `${label}(${handicap})`,
      ...(record && code && { result: read?.(code, record), odds: oddsText(record) }),
    }
  })

const oddsText = ({ odds, Odds = odds }: PlayResult) => (Odds ? Number(Odds).toFixed(2) : undefined)
