/*
 * Checks that a result's text becomes its lottery's balls, with the blue ones starred.
 */
import { expect, test } from 'vitest'
import { drawnBalls } from './results'

// P3 without a result still has three empty balls, hence two spaces; ToTo yields none.
test.each([
  ['SSQ', '3,7,12,20,28,33|5', '03 07 12 20 28 33 05*'],
  ['SuperLotto', '04,11,19,26,33|2,9', '04 11 19 26 33 02* 09*'],
  ['7LC', '1,2,3,4,5,6,7|30', '01 02 03 04 05 06 07 30*'],
  ['P7', '0;1;2;3;4;5;14', '0 1 2 3 4 5 14*'],
  ['P3', '', '  '],
  ['ToTo', '3;1;0', ''],
])('A result of %s, "%s", is drawn as "%s"', (lottery, result, balls) => {
  const text = drawnBalls(lottery, result).map(
    ({ number, colour }) => number + (colour === 'blue' ? '*' : ''),
  )
  expect(text.join(' ')).toBe(balls)
})
