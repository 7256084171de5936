/*
 * Checks that splitAt ignores case, takes regex signs literally and keeps empty edges around a
 * match.
 */
import { expect, test } from 'vitest'
import { splitAt } from './keyword'

test.each([
  ['XABCX', 'abc', ['X', 'X']],
  ['a.b axb', 'a.b', ['', ' axb']],
  ['1+1 (主)', '(主)', ['1+1 ', '']],
  ['利物浦', '', ['利物浦']],
])('%s is split at "%s", which is plain text', (text, word, parts) => {
  expect(splitAt(text, word)).toEqual(parts)
})
