import { expect, test } from 'vitest'
import { adPlaces } from './AdList'

test.each([
  // page, its entries with the line at the foot, and which of them are followed by an advertisement
  [1, 11, [3, 7]],
  [2, 11, [1, 5, 9]],
  [3, 11, [3, 7]],
  [2, 6, [1, 5]],
  [1, 3, []],
])('Page %i of %i entries', (page, count, places) => {
  expect(adPlaces(page, count)).toEqual(places)
})
