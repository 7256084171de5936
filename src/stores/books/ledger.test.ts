/*
 * Checks the month list across a turn of the year: from 31 January 2027 it reaches back to
 * September 2026.
 */
import { expect, test } from 'vitest'
import { ledgerMonths } from './ledger'

test('At the end of January the ledger reaches back into the year before', () => {
  const months = ledgerMonths(new Date(2027, 0, 31))
  expect(months.map(({ value }) => value)).toEqual([
    '2027-01',
    '2026-12',
    '2026-11',
    '2026-10',
    '2026-09',
    '2026-08',
  ])
  expect(months[1]).toMatchObject({ text: '2026年12月', short: '12月' })
})
