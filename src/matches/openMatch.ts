import type { Numeric } from '@/ui/numeric'
import type { Sport } from '@/rules/options'
import { open } from '@/shell/pages/open'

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
/** The basketball page has its data and its attitudes there. */
const basketball = { data: 3, notes: 4 }

export function openMatch(sport: Sport, part: MatchPart, matchId: Numeric) {
  if (sport === 'football')
    void open(import('./FootballMatchPage'), page => page.getData(matchId, football[part]))
  else
    void open(import('./basket/BasketballMatchPage'), page =>
      page.getData(matchId, basketball[part === 'notes' ? part : 'data']),
    )
}
