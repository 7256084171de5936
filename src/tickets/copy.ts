import { maybeSaved } from '@/betting/ticket/makeProject'
import { inTurn, settle } from '@/shell/requests/deeds'
import type { Loader } from '@/shell/requests/Loader'
import { agrees } from '@/shell/dialogs/dialogs'
import { ggLog } from '@/shell/statistics'
import { buyAgain, getPeriod } from './api'
import type { Ticket } from './ticket'

/** Buys the picks of a finished ticket for the period on sale, if the user is sure; gives the new ticket's id. */
export async function copyTicket(ticket: Ticket, loader: Loader): Promise<string | undefined> {
  const question = '您需要继续对此方案的内容进行操作吗？'
  const isSure = await agrees(question, { title: '复制投注提示', yes: '提交' })
  if (!isSure) return undefined
  const bought = await settle(loader, {
    key: `copy/${ticket.id}`,
    send: inTurn(
      () => getPeriod(ticket.lottery),
      period => buyAgain(ticket, period),
    ),
    ...maybeSaved(),
    done: '复制投注成功',
  })
  if (!bought?.ok) return undefined
  ggLog('fuzhitouzhu')
  return bought.info
}
