/*
 * Checks that the many spellings of a value or a list come out in one form, with '', undefined or
 * an empty list where there is nothing.
 */
import { expect, test } from 'vitest'
import { flag, idOf, list, number, orEmpty, text, type Many, type Wire } from './read'

test('values are read whichever way the servers write them', () => {
  expect(['', 0, 7, null, undefined].map(text)).toEqual(['', '0', '7', '', ''])
  expect(['0', '1.50', -3].map(number)).toEqual([0, 1.5, -3])
  // `Number('')` and `Number(' ')` are 0, so blanks have to be caught before the conversion.
  expect(['', ' ', '-', 'abc', null, undefined, false, NaN].filter(raw => number(raw) !== undefined)).toEqual(
    [],
  )
  expect([7, '8', 0, '0', false, undefined].map(idOf)).toEqual(['7', '8', '', '', '', ''])
  const raws = [1, '1', 'Y', true, 0, '0', 'N', '', null, undefined]
  expect(raws.filter(flag)).toEqual([1, '1', 'Y', true])
})

test('lists come in many forms, and an entry that can’t be used is left out', () => {
  // An empty id becomes undefined here, which is what makes `list` drop the entry.
  const read = (it: Wire<'id'>) => text(it.id) || undefined
  const many: Many<Wire<'id'>>[] = [[{ id: 1 }, { id: '' }], { a: { id: '2' } }, '', null, undefined, []]
  expect(many.map(raw => list(raw, read))).toEqual([['1'], ['2'], [], [], [], []])
  expect(list([null, { id: 3 }] as Many<Wire<'id'>>, read)).toEqual(['3'])
  expect([null, '', []].map(orEmpty)).toEqual([{}, {}, {}])
})
