import type { Sport } from '@/betcalc/options'
import { later } from '@/shell/later'

/** Opens the page of a match: on its data, or on what others say of it. */
export function openMatch(sport: Sport, _part: 'data' | 'notes', _matchId: string | number) {
  if (sport === 'football') later('match/SoccerMatchInfo')
  else later('match/BasketMatchInfo')
}
