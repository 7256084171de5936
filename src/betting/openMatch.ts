import type { Sport } from '@/betcalc/options'
import { later } from '@/shell/later'

/** What of a match's page is seen first; the last two are the tabs of its odds. */
export type MatchPart = 'data' | 'notes' | 'live' | 'profit' | 'europeOdds' | 'asiaOdds'

export function openMatch(sport: Sport, _part: MatchPart, _matchId: string | number) {
  if (sport === 'football') later('match/SoccerMatchInfo')
  else later('match/BasketMatchInfo')
}
