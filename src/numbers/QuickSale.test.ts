import { expect, test } from 'vitest'
import { isDrawing } from './QuickSale'

test.each([
  ['right after the end of the last period', 590, false, false],
  ['while it is drawn', 491, false, true],
  ['until a minute later', 432, false, true],
  ['when its result must be there', 431, false, false],
  ['after the last period of a day', 36_490, true, true],
  ['in the first period of a day', 470, true, false],
])('%s, %i seconds before the next end: drawing is %j, %j', (_, left, isFirst, drawing) =>
  expect(isDrawing(left, isFirst)).toBe(drawing),
)
