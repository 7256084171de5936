/*
 * Checks how amounts per result turn into what is shown: the split into wins and losses, the toned
 * cells of a row, and the parts of a ring. The tests pass plain strings straight to the functions
 * and compare what comes back, without a page or a request.
 */
import { expect, test } from 'vitest'
import type { ByResult } from '../api'
import type { MoneyBlock } from './api'
import { partsOf, rowsOf, sources, splitResults } from './money'

/**
 * Taken by position, so the order of `sources` matters: the one skipped is the lottery.
 */
const [exchange, , votes] = sources
const names = (amounts: ByResult, isVote?: boolean) => {
  const { wins, losses } = splitResults(amounts, { isVote })
  return [wins, losses].map(side => side.map(({ name }) => name).join(''))
}

// "0" is unknown for votes, but for a bookmaker it is no loss and goes with the wins.
test.each([
  ['some of each', { home: '-12', draw: '30', away: '-5' }, false, ['平', '胜负']],
  ['nothing known', { home: '', draw: '', away: '' }, false, ['', '']],
  ['only losses', { home: '-1', draw: '-2', away: '-3' }, false, ['', '胜平负']],
  ['nobody has voted', { home: '0', draw: '0', away: '' }, true, ['', '']],
  ['a bookmaker breaks even', { home: '0', draw: '0', away: '0' }, false, ['胜平负', '']],
])('The results with which a bookmaker wins or loses: %s', (_, amounts, isVote, expected) => {
  expect(names(amounts, isVote)).toEqual(expected)
})

test('Profits and losses are told apart, and heat only where it is great', () => {
  if (!exchange || !votes) throw new Error('No sources')
  const none = { home: '', draw: '', away: '' }
  const block = {
    odds: none,
    amounts: none,
    profits: { home: '-12', draw: '56', away: '0' },
    heat: { home: '51', draw: '50', away: '-51' },
  } as MoneyBlock
  // Cuts off odds and amount, which leaves the profit and, if the source has it, the heat.
  const last = (plan: typeof exchange) => rowsOf(plan, block).map(({ cells }) => cells.slice(2))
  expect(last(exchange)).toEqual([
    [
      { text: '-12', tone: 'blue' },
      { text: '51', tone: 'red' },
    ],
    [{ text: '+56', tone: 'red' }, { text: '50' }],
    [
      { text: '+0', tone: 'red' },
      { text: '-51', tone: 'blue' },
    ],
  ])
  // The "0" that gave "+0" above is a dash for votes, and no heat cell follows.
  expect(last(votes)[2]).toEqual([{ text: '-' }])
})

test('A ring shows all three amounts or none', () => {
  const values = (amounts: ByResult) => partsOf({ amounts }).map(({ value }) => value)
  expect(values({ home: '1,200', draw: '300', away: '500' })).toEqual([1200, 300, 500])
  expect(values({ home: '1,200', draw: '0', away: '500' })).toEqual([])
})
