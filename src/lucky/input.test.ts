import { expect, test } from 'vitest'
import { ascendingOrder, captionOf, dayInput, numberInput } from './input'

test.each([
  [dayInput('2001-03-09'), '2001_03_09', '纪念日：2001-03-09'],
  [numberInput(7), '7__', '幸运数：7'],
  [numberInput(42), '4_2_', '幸运数：42'],
  [numberInput(100), '1_0_0', '幸运数：100'],
  [{ luckyType: 'Num', luckyNum: "5_''_''" } as const, "5_''_''", '幸运数：5'],
])('%o', (input, sent, caption) => {
  expect([input.luckyNum, captionOf(input.luckyType, input.luckyNum)]).toEqual([sent, caption])
})

test('numbers stand in order, and the double-colour ball has one blue one', () => {
  const drawn = { Red: { diff: ['10', '33'], lucky: ['9'] }, Blue: { diff: ['12'], lucky: [8, 1] } }
  const red = [
    ['9', 'l'],
    ['10', 'd'],
    ['33', 'd'],
  ]
  expect(ascendingOrder('SSQ', drawn)).toEqual({ blue: [['8', 'l']], red })
  expect(ascendingOrder('SuperLotto', drawn).blue).toEqual([
    ['1', 'l'],
    ['8', 'l'],
    ['12', 'd'],
  ])
})
