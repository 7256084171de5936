import { expect, test } from 'vitest'
import { changeOf, pointsOf } from './trend'
import { shownWarnings } from './warnings'

test.each([
  [[2, 2.1], 5],
  [[2, 2.3, 1.9], -5],
  [[2, 2.0004], 0],
  [[2], undefined],
  [undefined, undefined],
])('From the fifth hour on, odds of %j have changed by %s percent', (second_part_points, change) => {
  expect(changeOf({ second_part_points })).toBe(change)
})

test('Without earlier points the course begins at the fifth hour', () => {
  const points = pointsOf({ first_part_points: [], second_part_points: [2, null, 1.9] })
  expect(points.slice(8)).toEqual([undefined, 2, undefined, 1.9])
})

test('Two warnings are shown at most, and none behind one that must be paid for', () => {
  const warning = (type: string, show = true, name = type) => ({ type, name, show })
  const locked = { ...warning('L'), class: 'dp-mi' }
  const namesOf = (...warnings: Parameters<typeof shownWarnings>[0]) =>
    shownWarnings(warnings).map(({ name }) => name)
  expect(namesOf(warning('A', false), warning('B'), warning('C'), warning('D'))).toEqual(['B', 'C'])
  expect(namesOf(locked, warning('A'))).toEqual(['L'])
  expect(namesOf({ ...locked, show: false }, warning('A'))).toEqual([])
})
