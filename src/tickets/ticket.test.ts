/*
 * Checks that a ticket of which the servers tell next to nothing still gets through reading,
 * drawing, content, remark and prize figure. Each lottery code is combined with each empty form of
 * the answer, since the same missing field takes different paths by lottery.
 */
import { expect, it } from 'vitest'
import { drawingOf } from './content/drawing'
import { sportsContent } from './content/matches'
import { numberContent } from './content/numbers'
import { prizeFigure } from './prizes'
import { remarkOf } from './remark'
import { readTicket, ticketOf, type TicketWire } from './ticket'

/**
 * 'WL' also reaches the branch of ticketOf that cuts the matches to a told count; no count is told
 * here, so nothing is cut.
 */
const LOTTERIES = [
  'SportterySoccerMix',
  'SportteryBasketMix',
  'WL',
  'NineToTo',
  'SSQ',
  'P3',
  'P7',
  'JSK3',
  'SSC',
]
/** However the servers write that there is nothing. */
const NOTHING: readonly TicketWire[] = [
  {},
  { wager: '', result: '', PrizeTest: '', ZorvikMode: [], pair: [], lottDetail: null, optimize: '' },
  { wager: null, result: [], PrizeTest: [], processPrizeTest: [], pair: { detail_array: [] }, showTest: 1 },
  { wager: [null], result: [[]], wagerType: [], showTest: '0' },
  { wager: [{ MatchOrder: 1, touzhu: [], SP: [], result: [] }], showTest: 1, is_depute: 1 },
]
// numberContent is asked only where sportsContent gives null or undefined, so one of the two has
// to accept the ticket.
it.each(LOTTERIES)('A ticket of %s of which little is told can be shown', LotteryType => {
  for (const wire of NOTHING) {
    const ticket = ticketOf({ LotteryType, ...wire })
    expect(drawingOf(ticket)).not.toBe('website')
    expect(sportsContent(ticket) ?? numberContent(ticket)).toBeDefined()
    expect(() => [remarkOf(ticket), prizeFigure(ticket, { hasOutcome: true })]).not.toThrow()
  }
})

// The empty object is truthy and is turned down only for its missing LotteryType; the other three
// fail before that.
it('There is no ticket where nothing was told', () => {
  expect([null, '', {}, undefined].map(wire => readTicket(wire))).toEqual(Array(4).fill(undefined))
})
