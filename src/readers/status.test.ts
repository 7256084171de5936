/*
 * Passes fixed codes and times to the status readers of both sports and compares the strings they
 * return, so no result depends on the real clock.
 */
import { expect, test } from 'vitest'
import { basketballStatus, footballStatus } from '@/readers/status'

const NOW = 1_800_000_000

test.each([
  ['the first half', 6, 2699, "44'"],
  ['added time', 6, 2700, "45'"],
  ['a half that begins later than now', 6, -30, "45'"],
  ['a first half that has just begun', 6, -1, "0'"],
  ['a second half that has just begun', 7, -2, "45'"],
  ['the second half as text', '7', 10, "45'"],
  ['its last minute', 7, 44 * 60, "89'"],
  ['added time again', 7, 45 * 60, "90'"],
  ['a half without a beginning', 7, NaN, "90'"],
  ['half-time as text', '31', 0, '中'],
  ['extra time', 110, 0, '加时完'],
  ['a code that nobody knows', 55, 0, ''],
])('reads %s', (_, code, secondsAgo, text) => {
  // The half second is dropped because both times are truncated. A start 2699 seconds ago gives
  // floor(2699 / 60) = 44, while 2700 gives 45, which is no longer below the length of a half and
  // stays at its end.
  expect(footballStatus(code, NOW - secondsAgo, NOW + 0.5)).toBe(text)
})

test('has a shorter sign for fixtures where there is one, and the clock for basketball', () => {
  // Code 61 has an empty sign, so it falls back to its text.
  expect([110, 61, -1].map(code => footballStatus(code, 0, NOW, 'sign'))).toEqual(['完', '推迟', '无直播'])
  expect([basketballStatus('14', '5:20'), basketballStatus(14, '0.0'), basketballStatus(31, '0.0')]).toEqual([
    '第二节 5:20',
    '第二节 完',
    '半场',
  ])
})
