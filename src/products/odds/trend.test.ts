/*
 * Checks how courses are read from raw points, as numbers or as strings, and which warnings are
 * left to show.
 */
import { expect, test } from 'vitest'
import type { Warning } from './product'
import { readCourse } from './trend'
import { shownWarnings } from './warnings'

// Only the first and last values matter: from 2.00 to 1.90 is -5, whatever lies between. A change
// of 0.02 percent rounds to 0, and a single value gives no change.
test.each([
  [[2, 2.1], 5],
  [['2.00', '2.30', '1.90'], -5],
  [[2, 2.0004], 0],
  [[2], undefined],
  [undefined, undefined],
])('From the fifth hour on, odds of %j have changed by %s percent', (second_part_points, change) => {
  expect(readCourse({ second_part_points }).change).toBe(change)
})

test('Without earlier points the course begins at the fifth hour, and gaps stay where they are', () => {
  const { points } = readCourse({ first_part_points: [], second_part_points: ['2', null, 1.9] })
  // Nine empty places stand in for the missing earlier points, so index 8 is the last of them.
  expect(points.slice(8)).toEqual([undefined, 2, undefined, 1.9])
})

test('Two warnings are shown at most, and none behind one that must be paid for', () => {
  const warning = (name: string, rest: Partial<Warning> = {}) => ({
    type: name,
    name,
    isLocked: false,
    isRaised: true,
    ...rest,
  })
  const locked = warning('L', { isLocked: true })
  const namesOf = (...warnings: readonly Warning[]) => shownWarnings(warnings).map(({ name }) => name)
  expect(namesOf(warning('A', { isRaised: false }), warning('B'), warning('C'), warning('D'))).toEqual([
    'B',
    'C',
  ])
  expect(namesOf(locked, warning('A'))).toEqual(['L'])
  // A locked warning ends the list even when it isn't raised, and then isn't shown itself.
  expect(namesOf({ ...locked, isRaised: false }, warning('A'))).toEqual([])
})
