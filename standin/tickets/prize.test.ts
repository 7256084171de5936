/*
 * Runs tickets through the same record builder that the servers' answers come from, in a world
 * whose clock is fixed. Correct scores at long odds must stop at the ceiling, and a ticket's odds
 * and closing time must match what the world holds.
 */
import { expect, test } from 'vitest'
import { spreadEvenly } from '../spread'
import { World } from '../world'
import { recordOf } from './record'

const world = new World({ now: new Date('2026-12-28T14:00:00+08:00') })
/**
 * The first colon ends the match's order, so "5:2" stays whole as one score.
 */
const jingcai = [0, 1, 2].map(at => `${world.matches.onSale()[at]?.order}:5:2`)
const beijing = [1, 2, 3, 4, 5].map(order => `${order}|4:2`)

/** A ticket of a user who has just handed it in. */
function told(lotteryType: string, lotteryNo: string, matches: readonly string[], isSpread = false) {
  const picks = matches.join(lotteryType === 'Score' ? '/' : ';')
  const ticket = { lotteryType, lotteryNo, picks, passType: `${matches.length}_1`, bankers: '', multiple: 2 }
  const sent = isSpread ? { ...spreadEvenly(ticket, 1, world) } : {}
  return recordOf(world.tickets.add({ ...ticket, userId: '1001', money: 4, manner: 0, sent }), world)
}

// Tickets have a multiple of 2, so 400,000 stands for 200,000 a bet and 10,000,000 for 5,000,000.
test.each([
  ['Jingcai', told('SportteryScore', world.matches.day(), jingcai), 400_000],
  ['an optimised one', told('SportteryScore', world.matches.day(), jingcai, true), 400_000],
  ['Beijing', told('Score', world.beijing.no, beijing), 10_000_000],
])('No ticket promises more than its lottery pays: %s', (_, { PrizeTest, processPrizeTest }, most) => {
  expect(PrizeTest).toMatchObject({ MinBouns: most, MaxBouns: most })
  expect(processPrizeTest).toEqual(PrizeTest)
})

test('A ticket has the odds that were picked, and closes with its issue', () => {
  const [match] = world.matches.onSale()
  const { wager = [] } = told('SportteryNWDL', world.matches.day(), [`${match?.order}:3`])
  const [Win, Drawn, Lost] = match?.odds.SportteryNWDL ?? []
  const odds = { NWDL: { Win, Drawn, Lost } }
  expect(wager).toMatchObject([{ SP: odds, processOdds: odds }])

  const [pool] = world.pools.coming(1)
  const { EndTime } = told('NineToTo', pool?.no ?? '', ['1:3', '2:1'])
  // `EndTime` carries no time zone, so the offset is added before comparing moments.
  expect(new Date(`${EndTime}+08:00`)).toEqual(pool?.closes)
})
