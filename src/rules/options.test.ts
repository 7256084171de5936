/*
 * Checks that the Beijing options, which are derived from the football ones, stand at the expected
 * positions with the right names.
 */
import { expect, test } from 'vitest'
import { bjsinglePlays } from './options'

const { Score, TotalGoals, WL } = bjsinglePlays

test.each([
  [Score, 0, ['1:0', '1:0', '10']],
  [Score, 9, ['胜其他', '胜其他', 'WW']],
  [Score, 24, ['负其他', '负其他', 'LL']],
  [TotalGoals, 7, ['7+球', 'TotalGoals7', '7']],
  [WL, 1, ['负', 'Lost', '0']],
])('a Beijing option stands where the schedule lists its odds', ({ options }, position, expected) => {
  const { label, value, prizeValue } = options[position] ?? {}
  expect([label, value, prizeValue]).toEqual(expected)
})

// Six of the 31 football scores contain a five and drop out.
test('every Beijing score has its option', () => expect(Score.options).toHaveLength(25))
