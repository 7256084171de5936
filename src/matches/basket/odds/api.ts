/*
 * Requests the odds of a basketball match and chooses the reader for each reply. The winner's
 * cards and offers come together, while a line's cards and offers are two requests joined only by
 * their LineKind.
 */
import { list, type Many } from '@/shell/requests/read'
import { anyCode, askMethod, askPath, channel } from '@/shell/requests/request'
import { betKinds } from '@/matches/bookmaker/api'
import { offerReader, tables, type OfferWire } from '@/matches/odds/offers'
import { handicapCards, totalCards, winnerCards, type SummaryWire, type WinnerWire } from './cards'

/** What the servers know a basketball match by. */
const path = (match_id: string) => ({ sport_id: 8, match_id })

/** What the odds on both results come to, and those of each bookmaker. */
export const getWinnerOdds = (matchId: string) =>
  askPath(
    '/basketball/odds/windata/',
    path(matchId),
    (info: WinnerWire & { list?: Many<OfferWire> }) => ({
      cards: winnerCards(info),
      offers: list(info.list, offerReader(tables.basketWinner)),
    }),
    { unwrap: anyCode },
  )

/**
 * Keeps path, table and card reader of a kind together. LineKind follows from these keys, so a new
 * one also needs its entry in VIEWS and a code in betKinds.
 */
const LINES = {
  handicap: { path: '/basketball/match/Statistics/', table: tables.basketHandicap, cards: handicapCards },
  total: { path: '/basketball/match/getdata/', table: tables.basketTotal, cards: totalCards },
}
export type LineKind = keyof typeof LINES

export const getLineCards = (matchId: string, kind: LineKind) =>
  askPath(
    LINES[kind].path,
    { ...path(matchId), ...channel() },
    (info: SummaryWire) => LINES[kind].cards(info),
    {
      unwrap: anyCode,
    },
  )
/**
 * The parameter is sent under its own name, so renaming MatchID would change the request. betKinds
 * gives 2 for the handicap and 3 for the total.
 */
export const getLineOffers = (MatchID: string, kind: LineKind) =>
  askMethod(
    'mc.data.ah.getAh',
    { sportsId: 8, MatchID, betting_type_id: betKinds[kind] },
    (info: Many<OfferWire>) => list(info, offerReader(LINES[kind].table)),
    { unwrap: anyCode },
  )
