/*
 * Feeds hand-written entries to readChanges and headsOf and compares the cells, headings and lead
 * times that come back. Entries go in oldest first and are expected newest first. The later tests
 * spread `second` and override single fields, so changing its odds or times shifts several
 * expectations at once.
 */
import { expect, test } from 'vitest'
import { headsOf, readChanges } from './changes'

const KICK_OFF = '2026-12-22 20:00:00'
/**
 * Having no `change` is what makes this the opening entry: its cells carry no trend and no lead
 * time is worked out.
 */
const first = {
  odds: { home: 2, draw: 3.2, away: 3.5 },
  handicap_cn: '半球',
  update_time: '2026-12-20 09:05:00',
}
/**
 * The codes 0, 1 and 2 cover all three outcomes, and the away odds are a string, so both input
 * forms must end up with two decimals. 19:58:30 is 1.5 minutes before kick-off: cut to 1, plus the
 * minute begun, it gives 2.
 */
const second = {
  odds: { home: 2.1, draw: 3.2, away: '3.4' },
  change: { home: 0, draw: 1, away: 2 },
  handicap_cn: '半球',
  update_time: '2026-12-22 19:58:30',
}

test('The latest odds come first and show how they moved; the first ones are plain', () => {
  const [latest, opening] = readChanges([first, second], { sport: 'football', kind: 'europe' }, KICK_OFF)
  expect(latest).toEqual({
    cells: [{ text: '2.10', trend: 'up' }, { text: '3.20' }, { text: '3.40', trend: 'down' }],
    before: '赛前0小时2分',
    time: '12-22 19:58',
  })
  expect(opening).toMatchObject({ cells: [{ text: '2.00' }, {}, {}], before: '初始指数' })
})

test.each([
  ['football', 'handicap', ['2.10', '半球', '3.40'], '主盘客'],
  ['basketball', 'handicap', ['3.40', '5.00', '2.10'], '客盘主'],
  ['basketball', 'winner', ['3.40', '', '2.10'], '客主'],
  ['basketball', 'total', ['1.90', '5.00', '1.80'], '大盘小'],
] as const)('The odds of %s by %s', (sport, kind, texts, heads) => {
  // Both `handicap_cn` and `boundary` are filled, so the middle cell proves which one was picked:
  // the text in football, "5.00" in basketball.
  const entry = { ...second, boundary: 5, odds: { ...second.odds, over: 1.9, under: 1.8 } }
  const [row] = readChanges([entry], { sport, kind }, KICK_OFF)
  expect(row?.cells.map(({ text }) => text)).toEqual(texts)
  expect(headsOf({ sport, kind }).join('')).toBe(heads)
})

// 24 hours, 59 minutes and 59 seconds are cut to 1499 minutes; one more makes 1500, which is 25
// hours and 0 minutes. Thirty seconds after kick-off is cut to zero, which isn't below zero, so it
// still counts as one minute before.
test.each([
  ['2026-12-21 19:00:01', '赛前25小时0分'],
  ['2026-12-22 20:00:30', '赛前0小时1分'],
  ['2026-12-22 20:05:00', '开赛后'],
  ['', ''],
])('Odds of %s came "%s"', (update_time, before) => {
  const entry = { ...second, update_time }
  expect(readChanges([entry], { sport: 'football', kind: 'europe' }, KICK_OFF)[0]?.before).toBe(before)
})
