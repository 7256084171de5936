import { open } from '@/shell/pages/open'
import type { MatchBetPage } from './MatchBetPage'

// Where the betting pages lead, besides to a match.

/** From play to play; each page keeps the way back that it had. */
export const toPlay = (screen: () => Promise<{ default: MatchBetPage }>) => () =>
  open(screen(), page => page.enter(), 'kept')
/** Another way to spread the ticket's money over its bets. */
export const toOptimiser = (list: MatchBetPage) =>
  open(import('../spread/SpreadPage'), page => page.setData(list))
