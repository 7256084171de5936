/*
 * Checks the multiples that a plan proposes, and the running figures shown for them. The expected
 * values imply two yuan a bet.
 */
import { expect, test } from 'vitest'
import { planMultiples, planPeriods } from './multiples'

const usual = { multiple: 1, goal: 'yuan', yuan: 30, percent: 30 } as const
const MOST = 10_000

// In the first case 100 bets cost 200 yuan and a prize brings 840 beyond that. After five single
// multiples 1000 yuan are spent, so the sixth period needs (30 + 1000) / 840, rounded up to 2. A
// prize equal to its cost divides by zero, and the infinite result is capped at MOST.
test.each([
  ['so many yuan', 100, 1040, {}, [1, 1, 1, 1, 1, 2, 2, 3]],
  ['so many percent', 100, 1040, { goal: 'percent' }, [1, 1, 1, 1, 2, 2, 3, 4]],
  ['a goal that the first period misses', 100, 1040, { yuan: 900 }, [1, 2, 2, 3]],
  ['no less than the first', 100, 1040, { multiple: 5 }, [5, 5, 5, 5]],
  ['a prize below its cost', 300, 1040, { goal: 'percent', percent: 100 }, [1, 1, 1, 1]],
  ['a prize that is just its cost', 520, 1040, {}, [1, MOST, MOST]],
  ['an unknown prize', 1, 0, { multiple: 2 }, [2, 2, 2]],
] as const)('%s: %i bets for %i yuan', (_, bets, prize, wishes, multiples) => {
  const stake = { bets, win: [prize, prize] } as const
  expect(planMultiples(stake, { ...usual, ...wishes, periods: multiples.length })).toEqual(multiples)
})

// The multiples 1, 4, 2 add up to 7, so 100 bets have cost 1400 yuan by the third period. Its
// prize is 2 × 1040, which leaves 680, or 48.6 percent, rounded up to 49.
test.each([
  ['one prize', 100, [1040, 1040], usual, [200, [840], [420], false], [1400, [680], [49], false]],
  [
    'less than the goal',
    100,
    [1040, 1040],
    { ...usual, yuan: 700 },
    [200, [840], [420], false],
    [1400, [680], [49], true],
  ],
  [
    'a range',
    4,
    [173, 346],
    { ...usual, goal: 'percent' },
    [8, [165, 338], [2063, 4225], false],
    [56, [290, 636], [518, 1136], false],
  ],
  ['a loss, rounded up', 80, [140, 140], usual, [160, [-20], [-12], true], [1120, [-840], [-75], true]],
  ['an unknown prize', 1, [0, 0], usual, [2, [], [], false], [14, [], [], false]],
] as const)('a plan that wins %s', (_, bets, win, wishes, first, last) => {
  const rows = planPeriods({ bets, win }, [1, 4, 2], { ...wishes, periods: 3 })
  const figures = rows.map(({ spent, profits, rates, missesGoal }) => [spent, profits, rates, missesGoal])
  expect([figures[0], figures[2]]).toEqual([first, last])
})
