import { shortTime } from '@/shell/requests/times'
import { is } from '@/shell/requests/values'
import { cellsOf, type Cell } from './cells'
import { POSTPONED, resultOf } from './hits'
import { layouts, type Layout } from './layouts'
import { fullPlays, optionLabel } from './plays'
import { type MatchEntry, type TicketRecord } from '../record'

export interface Block {
  play: string
  /** All its options are there, side by side. */
  isFull: boolean
  cells: readonly Cell[]
  /** What came in, where only the chosen options are listed. */
  result?: { label: string; odds: string }
}
export interface MatchRow {
  key: string
  order: string
  league: string
  isBanker: boolean
  /** In the order in which they are shown; none where the options carry their names. */
  teams?: readonly [string, string]
  state: { text: string; minute?: string; isScore: boolean }
  isDecided: boolean
  /** The match page behind the row. */
  opens?: { id: string; isBasket: boolean }
  blocks: readonly Block[]
}
export interface SportsContent {
  /** The lottery's name, and what stands beside it. */
  heading: readonly [name: string, text: string]
  canPush: boolean
  /** Stands in place of the matches. */
  note?: string
  rows: readonly MatchRow[]
}

/** What a sports ticket holds and what of it came in; `isOwnPage` is the page where its owner follows it. */
export function sportsContent(ticket: TicketRecord, isOwnPage = false): SportsContent | undefined {
  const layout = layouts[ticket.LotteryType]
  if (!layout) return undefined
  const size = layout.size(ticket)
  const heading = layout.heading(ticket, size)
  const model = layout.hasModels && ticket.ZorvikMode?.open_str
  if (model) return { heading: [heading[0], ''], canPush: false, note: model, rows: [] }

  const canPush = isOwnPage && layout.canPush === true && !is(ticket.db_wager_id ?? 0, 0)
  if (layout.isClosed(ticket)) return { heading, canPush, rows: [] }
  const note = isOwnPage && layout.canBeHidden && ticket.mc_open_str
  if (note) return { heading, canPush, note, rows: [] }
  const matches = (ticket.wager ?? []).slice(0, size) as readonly MatchEntry[]
  return { heading, canPush, rows: matches.map(match => rowOf(match, ticket, layout)) }
}

function rowOf(match: MatchEntry, ticket: TicketRecord, layout: Layout): MatchRow {
  const { MatchID, HomeName, AwayName } = match
  const { isBasket = false, isInert, namesInOptions } = layout
  const teams = isBasket ? ([`(客)${AwayName}`, `${HomeName}(主)`] as const) : ([HomeName, AwayName] as const)
  return {
    key: String(match.MatchOrder),
    order: layout.order(match),
    league: match.LeagueName ?? '',
    isBanker: match.isAbs === 'Y',
    teams: namesInOptions ? undefined : teams,
    state: stateOf(match, layout),
    isDecided: Boolean(match.result),
    opens: MatchID && !isInert ? { id: MatchID, isBasket } : undefined,
    blocks: layout.plays
      .filter(play => match.touzhu?.[play])
      .map(play => ({
        play,
        isFull: fullPlays[play] !== undefined,
        cells: cellsOf(play, match, ticket, layout),
        result: fullPlays[play] ? undefined : cameIn(play, match, layout),
      })),
  }
}

/** The result, the score so far, or when the match begins. */
function stateOf(match: MatchEntry, layout: Layout): MatchRow['state'] {
  const { result, HomeGoals = '', AwayGoals = '', score, minute = '' } = match
  if (isPostponed(match, layout)) return { text: POSTPONED, isScore: false }
  if (result) {
    const goals = layout.isBasket ? [AwayGoals, HomeGoals] : [HomeGoals, AwayGoals]
    return { text: goals.join(':'), isScore: true }
  }
  if (score) return { text: score, minute: `${minute}'`, isScore: true }
  return { text: shortTime(match.MatchTime), isScore: false }
}

function isPostponed(match: MatchEntry, { postponed, plays }: Layout) {
  const told = postponed ? [postponed] : plays
  return told.some(play => resultOf(match, play) === POSTPONED)
}

function cameIn(play: string, match: MatchEntry, { comparesOdds }: Layout): Block['result'] {
  const code = resultOf(match, play)
  if (code === undefined) return undefined
  const odds = resultOf(match, comparesOdds ? `${play}Odds` : 'Odds')
  return { label: optionLabel(code), odds: String(odds ?? '') }
}
