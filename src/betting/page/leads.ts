import { tellMissing } from '@/shell/requests/connection'
import { open } from '@/shell/pages/open'
import { requireLogin } from '@/shell/session/session'
import type { MatchBetPage } from './MatchBetPage'

// Where the betting pages lead, besides to a match.

/** From play to play; each page keeps the way back that it had. */
export const toPlay = (screen: () => Promise<{ default: MatchBetPage }>) => () =>
  open(screen(), page => page.enter(), 'kept')
/** What the matches of a betting day came to. */
export const toResults = (lottery: string, day: string) =>
  open(import('@/results/DrawPage'), page => page.getData(lottery, day))
/** The user's own tickets of a lottery. */
export const toRecords = (lottery?: string) =>
  requireLogin(() => void open(import('@/wallet/records/TicketRecords'), page => page.getData(lottery)))
/** The live scores: 0 the leagues, 1 Jingcai football, 2 basketball, 3 the pools, 4 Beijing single matches. */
export const toScores = (list: number) =>
  void import('@/scores/ScoresTab').then(({ default: tab }) => tab.switchByIdx(list), tellMissing)
/** Another way to spread the ticket's money over its bets. */
export const toOptimiser = ({ play, slip, LotteryNo }: MatchBetPage) =>
  open(import('../spread/SpreadPage'), page => page.setData(play, slip, LotteryNo))
