import type { Picked } from '../page/play'
import type { MatchWire } from '@/tickets/ticket'

/** What was picked of a match, as saved tickets tell it. */
export const entryOf = ({ match, options, isBanker }: Picked): MatchWire => ({
  MatchID: match.id,
  MatchOrder: match.order,
  LeagueName: match.league.name,
  HomeName: match.home.name,
  AwayName: match.away.name,
  MatchTime: match.closes,
  isAbs: isBanker ? 'Y' : 'N',
  touzhu: { NWDL: options.map(({ code }) => code) },
  SP: { NWDL: { Win: match.odds[3] ?? '', Drawn: match.odds[1] ?? '', Lost: match.odds[0] ?? '' } },
})
