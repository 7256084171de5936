/*
 * Checks sorting and line filtering on four small handicap offers, then how movement codes become
 * trends. The offers go through the real reader, so cells are found by their place in a row, and
 * an Arrangement keeps its state from tap to tap within a test.
 */
import { expect, test } from 'vitest'
import { Arrangement } from './Arrangement'
import { offerReader, tables, type OfferWire } from './offers'

const offer = (provider_id: string, home: string, boundary: string, now = boundary): OfferWire => ({
  provider_id,
  start: { home, boundary, BoundaryCnName: `线${boundary}` },
  end: { home, boundary: now, BoundaryCnName: `线${now}` },
})
/**
 * B's '-' is no number, so B stands last whichever way the prices run.
 */
const offers = [
  offer('A', '0.95', '0.5'),
  offer('B', '-', '-0.25', '0'),
  offer('C', '0.8', '0.5', '0'),
  offer('D', '0.95', '0'),
].map(offerReader(tables.handicap))
/** The places of the first price, of both lines, and of the latest price. */
const [HOME, LINE, NEW_HOME, NEW_LINE] = [0, 1, 3, 4]

const idsOf = ({ rows }: Arrangement) => rows.map(({ id }) => id).join('')

test('Taps on a column sort up, down and not at all; another column begins anew', () => {
  const shown = new Arrangement(() => offers)
  const orders = [1, 2, 3].map(() => {
    shown.sortBy(HOME)
    return idsOf(shown)
  })
  // Rising, C's 0.8 leads, and A and D, tied at 0.95, keep their order; the third tap drops the
  // sort.
  expect(orders).toEqual(['CADB', 'ADCB', 'ABCD'])
  shown.sortBy(HOME)
  shown.sortBy(HOME)
  shown.sortBy(NEW_HOME)
  expect(shown.sort).toEqual({ column: NEW_HOME, falls: false })
})

test('Only offers with both lines are found, and sorting keeps to them', () => {
  const shown = new Arrangement(() => offers)
  shown.chooseLine(LINE, '0.5')
  shown.sortBy(NEW_HOME)
  expect(idsOf(shown)).toBe('CA')
  // Adds to the first choice: A's line stayed at 0.5, so C alone is left.
  shown.chooseLine(NEW_LINE, '0')
  expect(idsOf(shown)).toBe('C')
  shown.showAll()
  expect(idsOf(shown)).toBe('ABCD')
  expect(shown.linesOf(LINE).map(({ text }) => text)).toEqual(['线-0.25', '线0', '线0.5'])
})

// Code 1 is known and means no movement; 3 is unknown, so the table's own fallback decides, and
// `basketHandicap` has none.
test.each([
  ['europe', 0, 'up'],
  ['europe', '1', undefined],
  ['europe', 2, 'down'],
  ['europe', 3, 'up'],
  ['handicap', 3, 'down'],
  ['basketHandicap', 3, undefined],
] as const)('In %s the code %j says that a price went %s', (name, home, trend) => {
  const { cells } = offerReader(tables[name])({ end: { home: 2 }, change: { home } })
  expect(cells.find(({ value }) => value === 2)?.trend).toBe(trend)
})
