/*
 * Runs strings of keys through the two keypad models and checks what stands in the field and
 * whether it is refused. Both start marked, so the first key of a row replaces the old value. A
 * whole number is cut down to its greatest, while an amount stays as it was when a key would take
 * it out of its limits.
 */
import { expect, test } from 'vitest'
import { TypedAmount, TypedNumber } from './keypadRules'

const MANY = '投注倍数必须为1-5万的整数'

/** "<" erases; the keypad has just opened on `start`. */
function type(start: number, keys: string, digits?: number) {
  const number = new TypedNumber({ start, max: 50000, digits, refusal: MANY })
  for (const key of keys) {
    if (key === '<') number.erase()
    else number.type(Number(key))
  }
  return number
}

// In the last row 123 already has its three digits, so the 4 is dropped; without `digits` it would
// become 1234.
test.each([
  ['the first digit replaces what was there', 12, '5', 5],
  ['the next ones are added', 1, '50', 50],
  ['typing stops at the greatest', 1, '500000', 50000],
  ['erasing first empties it', 123, '<', 0],
  ['erasing later takes the last digit', 1, '123<', 12],
  ['an emptied number starts anew', 7, '<<07', 7],
  ['a full one takes no more digits', 888, '1234', 123, 3],
])('%s', (_, start, keys, value, digits?: number) => {
  const number = type(start, keys, digits)
  expect([number.value, number.text]).toEqual([value, value ? String(value) : ''])
  expect(number.refusal).toBe(value ? '' : MANY)
})

test('a keypad that closes without a check leaves the least number', () => {
  const number = type(5, '<')
  number.complete()
  expect(number.value).toBe(1)
})

const tip = { min: 1, max: 100, refusal: '金额必须在1到100之间', startsWithZero: true }
const fee = { min: 1, max: 10000, refusal: '金额必须在1.00到10000.00之间' }

// "0.05" ends as "0.0": a sum below 1 passes while decimals may follow, but the second decimal
// makes it final, and that key is refused.
test.each([
  ['two decimals at most', tip, '5.55.5', '5.55', ''],
  ['a zero gives way', tip, '07', '7', ''],
  ['too little is refused when it is done', tip, '.5', '0.5', tip.refusal],
  ['as a whole it is not even typed', tip, '0.05', '0.0', ''],
  ['neither is too much', tip, '1000', '100', ''],
  ['a fee never begins with a zero', fee, '0.10001', '1000', ''],
  ['up to its limit', fee, '10000', '10000', ''],
  ['without limits', {}, '123456.7<<8', '1234568', ''],
  ['erased', {}, '<', '', ''],
])('an amount: %s', (_, rules, keys, text, refusal) => {
  const amount = new TypedAmount(rules)
  amount.set('6.66')
  // `set` takes the mark away. Unmarked, 6.66 has all its decimals and would take no digit.
  amount.mark()
  for (const key of keys) {
    if (key === '<') amount.erase()
    else amount.type(key === '.' ? key : Number(key))
  }
  expect([amount.text, amount.refusal]).toEqual([text, refusal])
})
