import type { Numeric } from '@/shell/requests/values'
import type { ScheduleInfo } from '../page/api'
import { project } from '../ticket/api'
import type { Ticket } from '../ticket/ticket'
import { bare, callMethod, channel, device, envelope, user } from '@/shell/requests/request'

/** An issue whose matches are known. */
export interface Issue {
  lottery_no: string
  /** 2: it can be bet on. */
  status: Numeric
}
export const getIssues = (lotterytype: string) =>
  callMethod<readonly Issue[]>(
    'mc.lottery.schedule.getfutureinfo',
    { lotterytype },
    { unwrap: body => bare(Array.isArray(body) ? body : []), quiet: true },
  )

/** The matches of an issue; without its number those of the one on sale. */
export const getIssue = (LotteryType: string, LotteryNo?: string) =>
  callMethod<ScheduleInfo>('mc.data.schedule.getSportterySchedule', {
    LotteryType,
    ...(LotteryNo !== undefined && { LotteryNo }),
  })

/** The words that go with a shared ticket, who gets to read them, and what they pay: nothing if it is empty. */
export interface Words {
  readonly content: string
  readonly share: string
  readonly fee: string
}
export const publishTicket = (ticket: Ticket, words: Words) =>
  callMethod<{ wagerId: string }>(
    'mc.trade.lottery.publishwager',
    {
      ...project(ticket),
      ProjectMoney: ticket.money,
      ...words,
      ...channel(),
      ...device(),
      ...user(),
    },
    {
      post: true,
      unwrap(body) {
        const { msg } = body as { msg?: string }
        return envelope(msg ? { ...(body as object), code_str: msg } : body)
      },
    },
  )
