/*
 * Checks the total that `winsOf` pays for a written line, with rows for drums, bankers, digit
 * places, groups and bets on eleven numbers. Each row brings its own drawn numbers, which replace
 * those of a draw from a world with a fixed clock.
 */
import { expect, test } from 'vitest'
import { World } from '../world'
import type { NumberLottery } from '../world/draws'
import { winsOf } from './wins'

const { draws } = new World({ now: new Date('2026-12-28T23:00:00+08:00') })

// In the second row, five of seven front numbers are right: 2 bets hold all five and 5 bets hold
// four. Each pairs once with the right back number and once with the wrong one, hence four terms.
test.each<[NumberLottery, number[][], string, string, number]>([
  ['SSQ', [[1, 2, 3, 4, 5, 6], [9]], '|[胆:01]02,03,04,05,20|09', 'P', 3000],
  [
    'SSQ',
    [[1, 2, 3, 4, 5, 6], [9]],
    '|01,02,03,04,05,20,21|09,10',
    'P',
    2 * 3000 + 5 * 200 + 2 * 200 + 5 * 10,
  ],
  [
    'SuperLotto',
    [
      [1, 2, 3, 4, 5],
      [6, 7],
    ],
    '|01,02,03,04,05|06,08',
    'PA',
    216_000,
  ],
  [
    'SuperLotto',
    [
      [1, 2, 3, 4, 5],
      [6, 7],
    ],
    '|01,02,03,04,09|06,07',
    'PA',
    3000,
  ],
  ['3D', [[4, 4, 7]], '复式|45;4;7', 'P', 1040],
  ['P3', [[4, 4, 7]], '组3组6复式|[胆:4]6,7,8', 'C', 346],
  ['P3', [[4, 5, 7]], '组3复式|4,5,7', 'C', 0],
  ['P7', [[1, 2, 3, 4, 5, 6], [14]], '复式|1;2;3;0;0;0;4,14', 'P', 30 + 5],
  ['GDSYY', [[3, 5, 7, 9, 11]], '03$05,07,08', 'R3', 19],
  ['GDSYY', [[3, 5, 7, 9, 11]], '03,05,07,09,11,01,02', 'R6', 2 * 90],
])('%s %j pays for %s (%s) %i yuan', (lottery, zones, line, play, yuan) => {
  // The first prize and the jackpot remain those of the world's draw, so a row that hits a jackpot
  // level would depend on them.
  const draw = { ...draws.current(lottery), zones }
  expect(winsOf(draw, line, play).reduce((sum, won) => sum + won.yuan * won.bets, 0)).toBe(yuan)
})
