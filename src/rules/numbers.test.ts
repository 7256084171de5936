/*
 * Checks the bet counts of the number lotteries. The simpler plays are held against known figures;
 * for those with eleven numbers, all bets and all possible draws are listed, and the formulas must
 * give the same count and the same fewest and most winning bets.
 */
import { expect, test } from 'vitest'
import {
  getSSQZhuShu,
  getSuperLottoZhuShu,
  groupNumbers,
  qian3ZHI,
  splitCombineArray,
  SYYjisuan,
  zuxuanfushi,
  type SYYPlay,
} from './numbers'

const balls = (count: number, from = 1) =>
  Array.from({ length: count }, (_, at) => String(from + at).padStart(2, '0'))

// Two red bankers and six others leave 4 of 6 to choose, 15 ways, and two blue balls double that
// to 30.
test.each([
  ['double-colour ball, 7 + 1', getSSQZhuShu([0, 7], [0, 1]), 7],
  ['two red bankers', getSSQZhuShu([2, 6], [0, 2]), 30],
  ['too few red balls', getSSQZhuShu([0, 5], [0, 1]), 0],
  ['a count that is no number', getSSQZhuShu([NaN, 6], [0, 1]), 0],
  ['super lotto, 6 + 3', getSuperLottoZhuShu([0, 6], [0, 3]), 18],
  ['a back banker', getSuperLottoZhuShu([0, 5], [1, 3]), 3],
  ['one back ball', getSuperLottoZhuShu([0, 5], [0, 1]), 0],
  ['digits in three places', qian3ZHI([['1', '2'], ['1', '2', '3'], ['9']]), 6],
  ['an empty place', qian3ZHI([['1'], [], ['9']]), 0],
  ['a pair or three different digits', zuxuanfushi(['1', '2', '3'], 'z3z6'), 7],
])('%s', (_, bets, expected) => expect(bets).toBe(expected))

// 223 and 233 are pairs of these digits too, but lack the banker 1.
test('a banker stands in every number of a group bet', () => {
  expect(groupNumbers(['1', '2', '3'], 'z3', ['1']).toSorted()).toEqual(['112', '113', '122', '133'])
})

/** What a draw of the first balls pays, counted bet by bet. */
function listed(play: SYYPlay, bankers: string[], others: string[]) {
  const size = Number(play.slice(1))
  const bets = splitCombineArray([...bankers, ...others], size).filter(bet =>
    bankers.every(b => bet.includes(b)),
  )
  // Below five numbers a bet wins when all of its own are drawn, from five on when it holds all
  // drawn ones.
  const wins = splitCombineArray(balls(11), 5).map(
    draw =>
      bets.filter(bet => (size < 5 ? bet.every(b => draw.includes(b)) : draw.every(b => bet.includes(b))))
        .length,
  )
  // Draws without a winning bet are left out, or the minimum could be 0.
  const paid = wins.filter(Boolean)
  return { zhushu: bets.length, minnum: Math.min(...paid), maxnum: Math.max(...paid) }
}

test.each<[SYYPlay, number, number]>([
  ['R2', 0, 7],
  ['R3', 1, 6],
  ['R4', 0, 5],
  ['R5', 0, 6],
  ['R6', 0, 8],
  ['R6', 2, 6],
  ['R8', 0, 9],
])('%s with %i bankers and %i others: the winning bets are those of the draws', (play, k, t) => {
  // The others start after the last banker, so no ball is in both lists.
  const [bankers, others] = [balls(k), balls(t, k + 1)]
  expect(SYYjisuan(play, bankers, others)).toEqual(listed(play, bankers, others))
})
