import type { Sport } from '@/betcalc/options'
import { later } from '@/shell/later'
import { open } from '@/shell/open'

/** What of a match's page is seen first; the last two are the tabs of its odds. */
export type MatchPart = 'data' | 'notes' | 'live' | 'profit' | 'europeOdds' | 'asiaOdds'

/** The places of the tabs on the football page. */
const football: Record<MatchPart, number> = {
  profit: 0,
  asiaOdds: 1,
  europeOdds: 2,
  data: 3,
  notes: 4,
  live: 6,
}

export function openMatch(sport: Sport, part: MatchPart, matchId: string | number) {
  if (sport === 'football')
    void open(import('@/match/SoccerMatchInfo'), page => page.getData(matchId, football[part]))
  else later('match/BasketMatchInfo')
}
