/*
 * Checks a ticket against the limits of its route, has makeProject find or make its project, and
 * then opens that project or looks for a store. A refused ticket ends in a tip before any request
 * is sent. Callers with other rules or another way of saving pass their own limits and desk.
 */
import { refusalOf } from '@/rules/limits'
import { tip } from '@/shell/dialogs/dialogs'
import { buyHeldTicket, holdTicket, saveProject } from './api'
import { makeProject, toProject, type Desk, type Saved } from './makeProject'
import { isSameTicket, limits, type Limit, type Route, type BetTicket } from './ticket'
import type { TicketMaker } from './TicketMaker'

export const usualDesk: Desk<BetTicket> = {
  isSame: isSameTicket,
  // Of the three requests, this one alone carries the ticket's money.
  save: ticket => saveProject(ticket, { ProjectMoney: ticket.money }),
  hold: ticket => holdTicket(ticket),
  buy: (WagerID, ticket) => buyHeldTicket(WagerID, ticket),
}

/** Takes a ticket within its limits to its project, and from there on where the user wants it. */
export async function saveTicket(
  ticket: BetTicket,
  page: TicketMaker,
  route: Route = 'save',
  rules: readonly Limit[] = limits[route],
  desk = usualDesk,
) {
  const refusal = refusalOf(ticket, rules)
  if (refusal) return tip(refusal)
  await makeProject(ticket, page, desk, saved => goOn[route](page, saved))
}

const goOn: Readonly<Record<Route, (page: TicketMaker, saved: Saved<BetTicket>) => void>> = {
  save(page, { pid }) {
    page.clickEvent('保存方案')
    void toProject(pid)
  },
  store(page) {
    page.clickEvent('提交彩店')
    page.findStore()
  },
}
