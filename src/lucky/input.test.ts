/*
 * Checks what is sent for a day or a number, its caption, and the order of drawn numbers.
 */
import { expect, test } from 'vitest'
import { captionOf, dayInput, numberInput, readDrawn } from './input'

// Three places are joined by underscores: 7 leaves two empty, hence 7__.
test.each([
  [dayInput('2001-03-09'), '2001_03_09', '纪念日：2001-03-09'],
  [numberInput(7), '7__', '幸运数：7'],
  [numberInput(42), '4_2_', '幸运数：42'],
  [numberInput(100), '1_0_0', '幸运数：100'],
  [{ luckyType: 'Num', luckyNum: "5_''_''" } as const, "5_''_''", '幸运数：5'],
])('%o', (input, sent, caption) => {
  expect([input.luckyNum, captionOf(input)]).toEqual([sent, caption])
})

test('numbers stand in order, and the double-colour ball has one blue one', () => {
  // SSQ keeps just the first lucky blue, 8, taken before sorting; SuperLotto sorts all three by
  // value.
  const drawn = { Red: { diff: ['10', '33'], lucky: ['9'] }, Blue: { diff: ['12'], lucky: [8, 1] } }
  const text = (numbers: readonly { number: string; isOwn: boolean }[]) =>
    numbers.map(({ number, isOwn }) => number + (isOwn ? '!' : '')).join(' ')
  const { red, blue } = readDrawn('SSQ', drawn)
  expect([text(red), text(blue)]).toEqual(['9! 10 33', '8!'])
  expect(text(readDrawn('SuperLotto', drawn).blue)).toBe('1! 8! 12')
})
