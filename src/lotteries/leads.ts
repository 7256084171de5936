import { openTab } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import type { Action } from '@/shell/pages/Page'
import { requireLogin } from '@/shell/session/session'
import type { LiveLottery, LotteryCode } from './lotteries'

// Where a lottery leads besides to its sale.

/** One draw, or what the matches of a betting day came to. */
export const toDraw = (lottery: string, issue: string, back?: Action) =>
  open(import('@/results/DrawPage'), page => page.getData(lottery, issue), back)
export const toDrawHistory = (lottery: LotteryCode) =>
  open(import('@/results/DrawHistory'), page => page.getData(lottery))
/** The user's own tickets of a lottery. */
export const toRecords = (lottery?: string) =>
  requireLogin(() => void open(import('@/wallet/records/TicketRecords'), page => page.getData(lottery)))
/** The live scores of a lottery, or the library of leagues beside them. */
export const toScores = (list?: LiveLottery | 'leagues') =>
  openTab('app_livescore', import('@/scores/ScoresTab'), tab => tab.turnTo(list))
