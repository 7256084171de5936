import { callMethod, source, user } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'
import { betKinds, type BetKind } from '../bookmaker/api'

export type OfferKind = Exclude<BetKind, 'winner'>
export type Side = 'home' | 'draw' | 'away' | 'over' | 'under'
export type Time = 'start' | 'end'

type Sides<T = Numeric> = Readonly<Partial<Record<Side, T>>>
/** A price for each side and, unless it is the result that is bet on, the line between them. */
export type Prices = Sides & { boundary?: Numeric; BoundaryCnName?: string }

/** What one bookmaker offered at first, and what he offers now. */
export interface BookmakerOffer extends Readonly<Partial<Record<Time, Prices>>> {
  provider_id: Numeric
  provider_name: string
  /** How the latest prices have moved: 0 rose, 1 stayed, 2 fell. */
  change?: Sides
  /** 1 marks what stands out. */
  bold?: Readonly<Partial<Record<Time, Sides>>>
  /** How probable each side is. */
  Radio?: Sides
  Kelly?: Sides
  Payoff?: Numeric
}

/** The one group that is the same for everybody; any other may be the user's own. */
const COMMON_GROUP = 'BaijiaBooks'
const METHODS = {
  europe: 'mc.data.odds.getOdds',
  handicap: 'mc.data.ah.getAh',
  total: 'mc.data.ah.getAh',
}
export const getOffers = (kind: OfferKind, MatchID: string, makerType: string) =>
  callMethod<readonly BookmakerOffer[] | undefined>(METHODS[kind], {
    SportId: 1,
    MatchID,
    betting_type_id: betKinds[kind],
    ...(makerType && { makerType }),
    ...(makerType && makerType !== COMMON_GROUP && user()),
  })

/** Which bookmakers can be seen together, the usual ones first. */
export type Groups = Readonly<Record<string, { name: string; count?: Numeric }>>
export const getGroups = (kind: OfferKind) =>
  callMethod<Groups | undefined>('mc.data.odds.GetMyBooks', {
    SportId: 1,
    bettingTypeId: betKinds[kind],
    channel: source().firstsource,
    ...user(),
  })
