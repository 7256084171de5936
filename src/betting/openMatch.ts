import type { Sport } from '@/betcalc/options'
import { later } from '@/shell/later'

/** Opens the page of a match: on its data, on what others say of it, or on how it is going. */
export function openMatch(sport: Sport, _part: 'data' | 'notes' | 'live', _matchId: string | number) {
  if (sport === 'football') later('match/SoccerMatchInfo')
  else later('match/BasketMatchInfo')
}
