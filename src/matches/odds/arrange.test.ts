/*
 * Checks sorting, filtering and the listing of lines as plain functions: the sort and the wanted
 * lines are passed in, so nothing is remembered between calls.
 */
import { expect, test } from 'vitest'
import type { BookmakerOffer } from './api'
import { arrange, linesOf, nextSort, type Sort } from './arrange'

const offer = (provider_id: string, home: string, boundary: string, now = boundary): BookmakerOffer => ({
  provider_id,
  provider_name: provider_id,
  start: { home, boundary, BoundaryCnName: `线${boundary}` },
  end: { home, boundary: now, BoundaryCnName: `线${now}` },
})
const offers = [
  offer('A', '0.95', '0.5'),
  offer('B', '-', '-0.25', '0'),
  offer('C', '0.8', '0.5', '0'),
  offer('D', '0.95', '0'),
]
const idsOf = (found: readonly BookmakerOffer[]) => found.map(({ provider_id }) => provider_id).join('')

test('Taps on a column sort up, down and not at all; another column begins anew', () => {
  const orders: string[] = []
  let sort: Sort | undefined
  for (let tap = 1; tap <= 3; tap++) {
    // Each tap needs the previous result: undefined becomes rising, rising becomes falling, and
    // falling becomes undefined again.
    sort = nextSort(sort, 'start', 'home')
    orders.push(idsOf(arrange(offers, {}, sort)))
  }
  expect(orders).toEqual(['CADB', 'ADCB', 'ABCD'])
  // The side is the same but the time differs, so the falling order isn't carried over.
  expect(nextSort({ time: 'start', side: 'home', falls: true }, 'end', 'home')?.falls).toBe(false)
})

test('Only offers with both lines are found, and sorting keeps to them', () => {
  expect(idsOf(arrange(offers, { start: '0.5' }, { time: 'end', side: 'home', falls: false }))).toBe('CA')
  expect(idsOf(arrange(offers, { start: '0.5', end: '0' }))).toBe('C')
  // A and C both start at 0.5, which is listed once.
  expect(linesOf(offers, 'start').map(({ text }) => text)).toEqual(['线-0.25', '线0', '线0.5'])
})
