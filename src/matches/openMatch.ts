import type { Numeric } from '@/ui/numeric'
import type { Sport } from '@/rules/options'
import { open } from '@/shell/pages/open'
import type { MatchPart } from './MatchPage'

/** Whoever asks for a part that its sport hasn't got comes to the match's data. */
export function openMatch(sport: Sport, part: MatchPart, matchId: Numeric) {
  if (sport === 'football') void open(import('./FootballMatchPage'), page => page.openPart(matchId, part))
  else void open(import('./basket/BasketballMatchPage'), page => page.openPart(matchId, part))
}
