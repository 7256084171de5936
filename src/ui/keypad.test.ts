/*
 * Types strings of keys into a whole number that begins marked, then checks value, text and
 * refusal together. The first key replaces the start, later digits multiply by ten and add, and
 * the greatest number caps the result.
 */
import { expect, test } from 'vitest'
import { TypedNumber } from './keypad'

const MANY = '投注倍数必须为1-5万的整数'

/** "<" erases; the keypad has just opened on `start`. */
function type(start: number, keys: string, max = 50000) {
  const number = new TypedNumber({ start, max, refusal: MANY })
  for (const key of keys) {
    if (key === '<') number.erase()
    else number.type(Number(key))
  }
  return number
}

test.each([
  ['the first digit replaces what was there', 12, '5', 5],
  ['the next ones are added', 1, '50', 50],
  ['typing stops at the greatest', 1, '500000', 50000],
  ['erasing first empties it', 123, '<', 0],
  ['erasing later takes the last digit', 1, '123<', 12],
  ['an emptied number starts anew', 7, '<<07', 7],
])('%s', (_, start, keys, value) => {
  const number = type(start, keys)
  expect([number.value, number.text]).toEqual([value, value ? String(value) : ''])
  expect(number.refusal).toBe(value ? '' : MANY)
})

test('a keypad that closes without a check leaves the least number', () => {
  const number = type(5, '<')
  // Erasing a marked 5 leaves 0, which `settle` raises to the least number, 1.
  number.settle()
  expect(number.value).toBe(1)
})
