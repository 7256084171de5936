/*
 * Checks how facets sort matches into choices and how ticked choices narrow a list, using three
 * matches that carry only the two fields the facets read.
 */
import { expect, test } from 'vitest'
import { choicesOf, filterBy, quickChoices, type Facet } from './filter'
import type { BetMatch } from './match'

const of = (league: string, handicap: string) => ({ league: { name: league }, handicap }) as BetMatch
const matches = [of('英超', '-1'), of('英超', '1'), of('瑞超', '-1')]
const leagues: Facet = { title: '', of: ({ league }) => league.name }
const handicaps: Facet = { title: '', of: ({ handicap }) => handicap }

// A match must fit both facets: the second league only has the handicap -1, so asking it for 1
// leaves nothing.
test.each([
  [
    ['英超', '瑞超'],
    ['-1', '1'],
    [0, 1, 2],
  ],
  [['英超'], ['-1'], [0]],
  [['瑞超'], ['1'], []],
])('Of the leagues %j, with the handicaps %j, these matches are left: %j', (names, lines, left) => {
  const { keeps } = filterBy([leagues, handicaps], [names, lines])
  expect(matches.flatMap((match, at) => (keeps(match) ? at : []))).toEqual(left)
})

test('A choice tells how many matches it has, and can be made at once', () => {
  expect(choicesOf(leagues, matches).map(({ text, count }) => text + count)).toEqual(['英超2', '瑞超1'])
  const all = ['英超', '瑞超']
  // Each quick choice gets all names and those ticked now; inverting the first league yields the
  // second.
  const made = Object.entries(quickChoices).map(([name, choose]) => [name, choose(all, ['英超'])])
  expect(Object.fromEntries(made)).toEqual({ 全选: all, 反选: ['瑞超'], 仅五大联赛: ['英超'], 全清: [] })
})
