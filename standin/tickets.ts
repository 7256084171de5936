/*
 * Answers the app's requests about one ticket or one plan, by a table from path or method name to
 * handler. The handlers share lookups that throw a refusal when nothing is found, so the code
 * after them needs no check of its own. Taking a ticket back and stopping a plan change the state
 * kept for the world, which later requests read.
 */
import type { getPlan, getProject, getProjectLines, getProjectStatus } from '../src/tickets/api'
import type { TicketRecord } from './tickets/told'
import { needUser, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { savedLines } from './spread'
import { planRecord, plansOf, stop, type Plan } from './tickets/plans'
import { recordOf } from './tickets/record'
import { follow, isInPool, stepsOf, storeOf, submissionsOf } from './tickets/submissions'
import { complaintAbout } from './settings'
import type { Ticket } from './world/tickets'

/**
 * A ticket without a user is refused just like an unknown id.
 */
const find = ({ world }: Request, id = ''): Ticket => {
  const ticket = world.tickets.get(id)
  if (!ticket?.userId) throw refuse(21, '方案不存在')
  return ticket
}
function findOwn(request: Request, id?: string): Ticket {
  const ticket = find(request, id)
  if (needUser(request).id !== ticket.userId) throw refuse(22, '只能查看自己的方案')
  return ticket
}

function project(request: Request): AnswerOf<typeof getProject> {
  const ticket = find(request, request.params.projectid)
  const { world } = request
  follow(ticket, request)
  return {
    project: recordOf(ticket, world),
    store: storeOf(ticket, world),
    grab: isInPool(ticket, world) ? {} : undefined,
  }
}

/** Takes a ticket back as long as no store has taken it. */
function withdraw(request: Request) {
  const ticket = findOwn(request, request.params.pid)
  const submission = submissionsOf(request.world).get(ticket.id)
  // Two states count as waiting: still in the pool, or sent to a store whose status is 'direct'.
  const isWaiting = isInPool(ticket, request.world) || storeOf(ticket, request.world)?.status === 'direct'
  if (!submission || !isWaiting) return reply({ code: 0, status: 0, code_str: '彩店已接单，不能撤销' })
  // Changes the very object that the map holds, so it needs no storing again; a count of 1 becomes
  // 2.
  Object.assign(submission, { isWithdrawn: true, withdrawals: submission.withdrawals + 1 })
  return reply({ code: 0, status: 1, code_str: '' })
}

/**
 * The search first brings the plans up to date, so the one found may just have bought tickets or
 * come to its end.
 */
function plan({ params, world }: Request): Plan {
  const found = plansOf(world).find(params.PlanId)
  if (!found) throw refuse(31, '计划不存在')
  return found
}

export default {
  '/ruvo/lottery/projectinfo/': project,
  'mc.trade.lottery.getwagerinfo': (request): TicketRecord =>
    recordOf(find(request, request.params.projectid), request.world),
  '/ruvo/lottery/projectstatus/': (request): AnswerOf<typeof getProjectStatus> => {
    const ticket = findOwn(request, request.params.id)
    return stepsOf(ticket, request.world, recordOf(ticket, request.world).showTest === 2)
  },
  '/ruvo/lottery/cancelgrab/': withdraw,
  '/ruvo/lottery/canceldirect/': withdraw,
  '/ruvo/lottery/getmessage/': request => reply({ messageid: complaintAbout(request, request.params.pid) }),
  'mc.wager.wager.updateprojectopen': request => {
    // Called for its refusals: an unknown ticket or another user's ends the request here.
    findOwn(request, request.params.project_id)
    return reply({ code: 200, msg: '' })
  },
  'mc.trade.lottery.getlinelist': (request): AnswerOf<typeof getProjectLines> =>
    savedLines(find(request, request.params.projectId), request.world),
  'mc.buy.deal.getPlanInfo': (request): AnswerOf<typeof getPlan> => planRecord(plan(request), request.world),
  'mc.buy.deal.StopPlan': request => {
    // Stopping twice is harmless, as the time of the first stop is kept.
    stop(plan(request), request.world)
    return reply({ code: 0, code_str: '追号计划已停止' })
  },
} satisfies Area
