/*
 * Pins down which passwords and card numbers are accepted, and for refused passwords which rule
 * speaks, by the start of its message.
 */
import { expect, test } from 'vitest'
import { checkUserPassword, luhmCheck } from './credentials'

const [LENGTH, CHARACTERS, SIMPLE] = ['密码长度应为', '密码只能由', '密码太简单']

// Width counts, not length: eleven Chinese characters make 22 and exceed 20.
test.each([
  ['abcd1234', ''],
  ['abcdefgh', ''],
  ['13579246', ''],
  ['abc1234', LENGTH],
  ['', LENGTH],
  ['a b'.repeat(7), LENGTH],
  ['密码密码密码密码密码密', LENGTH],
  ['密码1234', CHARACTERS],
  ['abcd 1234', CHARACTERS],
  ['abcd1234\n', CHARACTERS],
  ['aaaaaaaa', SIMPLE],
  ['12345678', SIMPLE],
  ['87654321', SIMPLE],
  ['12121212', SIMPLE],
])('the password %j', (password, msg) => {
  const verdict = checkUserPassword(password)
  expect(verdict.ret).toBe(msg === '')
  expect(verdict.msg.startsWith(msg)).toBe(true)
})

// Zeros add up to 0, which divides by 10, so only their lengths, 14 and 22, refuse them.
test.each([
  ['4539578763621486', true],
  ['4539578763621487', false],
  ['6222021234567890128', true],
  ['45395787636214 6', false],
  ['00000000000000', false],
  ['0000000000000000000000', false],
])('the card %s', (card, isValid) => expect(luhmCheck(card)).toBe(isValid))
