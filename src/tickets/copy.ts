import type { Loader } from '@/shell/requests/Loader'
import { agrees } from '@/shell/dialogs/dialogs'
import { ggLog } from '@/shell/statistics'
import { buyAgain, getPeriod } from './api'
import type { TicketRecord } from './record'

/** Buys the picks of a finished ticket for the period on sale, if the user is sure; gives the new ticket's id. */
export async function copyTicket(ticket: TicketRecord, loader: Loader): Promise<string | undefined> {
  const question = '您需要继续对此方案的内容进行操作吗？'
  const isSure = await agrees(question, { title: '复制投注提示', yes: '提交' })
  if (!isSure || loader.isLoading) return undefined
  const schedule = await loader.load(getPeriod(ticket.LotteryType), { busy: 'mask' })
  const period = schedule?.ok ? schedule.info[ticket.LotteryType]?.[0] : undefined
  if (!period) return undefined
  const request = buyAgain(ticket, period.LotteryNo)
  const bought = await loader.load(request, { busy: 'mask', silence: '复制投注操作失败，请重试' })
  if (!bought?.ok) return undefined
  ggLog('fuzhitouzhu')
  return bought.info
}
