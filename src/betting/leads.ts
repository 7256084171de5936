import { later } from '@/shell/later'
import { requireLogin } from '@/shell/session'
import type { MatchBetPage } from './MatchBetPage'

// Where the betting pages lead, besides to a match.

/** What the matches of a betting day came to. */
export const toResults = (_lottery: string, _day: string) => later('prize/PrizeDetail')
/** The user's own tickets of a lottery. */
export const toRecords = (_lottery: string) => requireLogin(() => later('wallet/TotalRecord'))
/** One list of the live scores. */
export const toScores = (_list: number) => later('score/LiveScore')
/** Another way to spread the ticket's money over its bets. */
export const toOptimiser = (_page: MatchBetPage) => later('jingcai/more/SportteryWDLPrizeConfirm')
