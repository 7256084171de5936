import { anyCode, askMethod, source, user } from '@/shell/requests/request'
import { list, text, type Many, type Wire } from '@/shell/requests/read'
import { betKinds } from '../bookmaker/api'
import { offerReader, tables, type OfferWire } from './offers'

export type OfferKind = 'europe' | 'handicap' | 'total'

/** The one group that is the same for everybody; any other may be the user's own. */
const COMMON_GROUP = 'BaijiaBooks'
const METHODS = {
  europe: 'mc.data.odds.getOdds',
  handicap: 'mc.data.ah.getAh',
  total: 'mc.data.ah.getAh',
}
export const getOffers = (kind: OfferKind, MatchID: string, makerType: string) =>
  askMethod(
    METHODS[kind],
    {
      SportId: 1,
      MatchID,
      betting_type_id: betKinds[kind],
      ...(makerType && { makerType }),
      ...(makerType && makerType !== COMMON_GROUP && user()),
    },
    (info: Many<OfferWire>) => list(info, offerReader(tables[kind])),
    { unwrap: anyCode },
  )

/** Which bookmakers can be seen together, the usual ones first. */
export const getGroups = (kind: OfferKind) =>
  askMethod(
    'mc.data.odds.GetMyBooks',
    { SportId: 1, bettingTypeId: betKinds[kind], channel: source().firstsource, ...user() },
    (info: Readonly<Record<string, Wire<'name' | 'count'>>>) =>
      Object.entries(info).map(([key, { name, count }]) => ({ key, name: text(name), count: text(count) })),
  )
/** Some bookmakers, by a name. */
export interface Group {
  key: string
  name: string
  /** How many they are. */
  count: string
}
