/*
 * Turns a sports ticket into what a page draws: a heading, perhaps a note, and a row for each
 * listed match. The ticket's lottery picks a layout, which then steers the order, team names,
 * state and plays of a row. sportsContent first settles whether matches may be listed at all, then
 * rowOf builds a row from stateOf, cellsOf and cameIn. The order of its early returns decides
 * which reason for hiding the matches wins.
 */
import { shortTime } from '@/shell/requests/times'
import { cellsOf, type Cell } from './cells'
import { resultOf } from './hits'
import { layouts, offerOf, type Heading, type Layout } from './layouts'
import { fullPlays, optionLabel } from './plays'
import { POSTPONED, type Ticket, type TicketMatch } from '../ticket'
import type { TicketView } from './view'

export interface Block {
  play: string
  /** All its options are there, side by side. */
  isFull: boolean
  cells: readonly Cell[]
  /** What came in, where only the chosen options are listed. */
  result?: { label: string; odds: string }
}
export interface MatchRow {
  match: TicketMatch
  order: string
  /** In the order in which they are shown; none where the options carry their names. */
  teams?: readonly [string, string]
  state: { text: string; minute?: string; isScore: boolean }
  /**
   * Follows the result alone, so it can be true while the state still shows the starting time,
   * when a result came without goals.
   */
  isDecided: boolean
  /** Leads to the match's page. */
  isOpen: boolean
  blocks: readonly Block[]
}
interface SportsContent {
  heading: Heading
  canPush: boolean
  /** Stands in place of the matches. */
  note?: string
  rows: readonly MatchRow[]
}

/** What a sports ticket holds and what of it came in. */
export function sportsContent(ticket: Ticket, view: TicketView = {}): SportsContent | undefined {
  const layout = layouts[ticket.lottery]
  if (!layout) return undefined
  const heading = view.isOffer ? offerOf(ticket) : layout.heading(ticket)
  const model = !view.ignoresModel && layout.hasModels && ticket.model?.note
  // This comes before the check for closed tickets, so a model's note shows even for those. The
  // second half of the heading is blanked because it may tell the pass or the number of matches.
  if (model) return { heading: [heading[0], ''], canPush: false, note: model, rows: [] }

  const canPush = layout.canPush === true && ticket.sharedId !== ''
  // A closed ticket returns before its note is looked at, so it shows neither matches nor note.
  if (view.isClosed || layout.isClosed(ticket)) return { heading, canPush, rows: [] }
  const note = view.showsNote && layout.hasNote && ticket.note
  if (note) return { heading, canPush, note, rows: [] }
  // A copy is made because layout objects are shared between tickets; setting the joint on the
  // original would carry over to others.
  const shown = { ...layout, joint: view.joint }
  return { heading, canPush, rows: ticket.matches.map(match => rowOf(match, ticket, shown)) }
}

function rowOf(match: TicketMatch, ticket: Ticket, layout: Layout): MatchRow {
  // In basketball the away team is the first of the pair, as the labels in the row show.
  const [first, second] = match.teams
  return {
    match,
    order: layout.order(match),
    teams: layout.namesInOptions
      ? undefined
      : match.sport === 'basketball'
        ? [`(客)${first}`, `${second}(主)`]
        : match.teams,
    state: stateOf(match, layout),
    isDecided: match.result !== undefined,
    isOpen: match.id !== '' && !layout.isInert,
    blocks: layout.plays
      .filter(play => match.picks[play])
      .map(play => ({
        play,
        isFull: fullPlays[play] !== undefined,
        cells: cellsOf(play, match, ticket, layout),
        result: fullPlays[play] ? undefined : cameIn(play, match, layout),
      })),
  }
}

/** The result, the score so far, or when the match begins. */
function stateOf(match: TicketMatch, layout: Layout): MatchRow['state'] {
  const { result, goals, score, minute } = match
  // This must come before the goals: a postponed match may have them too, and 0:0 would then pass
  // for a real score.
  if (isPostponed(match, layout)) return { text: POSTPONED, isScore: false }
  if (result && goals) return { text: goals.join(':'), isScore: true }
  if (score) return { text: score, minute: minute && `${minute}'`, isScore: true }
  return { text: shortTime(match.time), isScore: false }
}

function isPostponed(match: TicketMatch, { postponed, plays }: Layout) {
  // Football looks at one play, so a HalfFull ticket, whose layout names TotalGoals, isn't
  // postponed by its own play's result. Basketball names none, and any of its plays will do.
  const told = postponed ? [postponed] : plays
  return told.some(play => resultOf(match, play) === POSTPONED)
}

function cameIn(play: string, match: TicketMatch, { comparesOdds, joint }: Layout): Block['result'] {
  const code = resultOf(match, play)
  if (!code) return undefined
  // The same play can keep its odds under different keys: Score reads "ScoreOdds" in the football
  // layout, which compares odds, but "Odds" in a Score ticket.
  return {
    label: optionLabel(code, joint),
    odds: match.result?.[comparesOdds ? `${play}Odds` : 'Odds'] ?? '',
  }
}
