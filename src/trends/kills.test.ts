/*
 * Feeds hand-made replies to readKills and checks the table that comes out: a row for each draw, a
 * column for each expert.
 */
import { expect, test } from 'vitest'
import { readKills } from './kills'

/**
 * Flattens one cell, so that an expert without guesses for a draw shows as an empty string.
 */
const text = (killed: readonly { number: string; verdict: string }[] = []) =>
  killed.map(({ number, verdict }) => `${number} ${verdict}`).join(', ')

// Draw 148 has an empty result, so the mark "1" of its 01 still reads as open; in draw 147, which
// has one, the same mark means right. Expert 7 is missing from 147 and leaves an empty cell, so
// that 8 stays in the second column.
test('Nothing of a draw to come is right yet; each expert keeps to his column', () => {
  const { draws = [], experts = [] } =
    readKills(
      {
        lotteryNo: 2026149,
        killData: [
          {
            id: 2026148,
            r: '',
            kn: [
              {
                id: 7,
                n: [
                  ['01', '1'],
                  ['02', '0'],
                ],
              },
              { id: 8, n: [['05', 1]] },
            ],
          },
          {
            id: 2026147,
            r: '1,2|3',
            kn: [
              {
                id: 8,
                n: [
                  ['03', '1'],
                  ['04', 2],
                ],
              },
            ],
          },
        ],
        expertList: { 7: '老张' },
        news: { 7: { news_id: 80001 }, 8: { news_id: 0 } },
      },
      'SSQ',
    ) ?? {}
  // Expert 8 has no name in the list, and a news id of 0 counts as no article.
  expect(experts.map(({ name, article }) => name + article)).toEqual(['老张80001', ''])
  expect(draws.map(({ issue, cells }) => [issue, ...cells.map(text)])).toEqual([
    ['148', '01 open, 02 open', '05 open'],
    ['147', '', '03 right, 04 wrong'],
  ])
})

// A single number takes its mark from Check, whether or not the draw has a result: 09 is right
// although none is given here.
test('Single numbers are marked by the servers alone', () => {
  const { draws = [] } =
    readKills(
      {
        lotteryNo: 2,
        killData: [
          {
            id: 1,
            KillNum: [
              { id: 7, Num: '09', Check: '1' },
              { id: 8, Num: 10, Check: 0 },
            ],
          },
        ],
      },
      'SSQ',
    ) ?? {}
  expect(draws[0]?.cells.map(text)).toEqual(['09 right', '10 open'])
})
