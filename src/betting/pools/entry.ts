import type { Picked } from '../page/play'
import type { MatchWire } from '@/tickets/ticket'

/** What was picked of a match, as saved tickets tell it. */
export const entryOf = ({ match, options, isBanker }: Picked): MatchWire => ({
  MatchID: match.MatchID,
  MatchOrder: match.MatchOrder,
  LeagueName: match.LeagueName,
  HomeName: match.HomeName,
  AwayName: match.AwayName,
  MatchTime: match.BetTime,
  isAbs: isBanker ? 'Y' : 'N',
  touzhu: { NWDL: options.map(({ code }) => code) },
  SP: { NWDL: { Win: match.odds[3] ?? '', Drawn: match.odds[1] ?? '', Lost: match.odds[0] ?? '' } },
})
