/*
 * Pins down the figures and sentences that trends, runs of away games, the playoff chase and the
 * odds cards come to. The games are built with the real `readGame`, so its reading is tested along
 * with them.
 */
import { expect, test } from 'vitest'
import { chase } from './league/tables'
import { totalCards, winnerCards } from './odds/cards'
import { readGame, type GameWire } from './record/api'
import { backToBack, matchLines, trendOf } from './record/trends'

/** A game that team 1 has played away. */
const game = (awaygoal: number | '', homegoal: number | '', rest: GameWire = {}) =>
  readGame({ awayId: 1, homeId: 9, awaygoal, homegoal, handicap: '-', bsBoundary: '-', ...rest })
/**
 * Without goals it stands for the match ahead. The handicap is seen from the home team: at -5.5,
 * team 2 gives 5.5 points and team 1 gets them.
 */
const match = game('', '', { homeId: 2, handicap: '-5.5', bsBoundary: '200.5' })

test.each([
  ['away', '本场受让5.5分', [1, -1], '1场分差超过金盾让分，赢盘率12%'],
  ['vs', '本场受让5.5分', [1, -1], ''],
  ['home', '本场让5.5分', [-1, 1], '1场分差超过金盾让分，赢盘率12%'],
] as const)('Margins beside the handicap, from the %s side', (kind, caption, levels, text) => {
  // The latest comes first: lost by 6, then by 4. The home team is another one there, so it sees them turned.
  const turned = { awayId: 8, homeId: 2 }
  const games = [
    match,
    game(94, 100, kind === 'home' ? turned : {}),
    game(96, 100, kind === 'home' ? turned : {}),
  ]
  const trend = trendOf('margin', games, kind, matchLines(games), kind === 'home' ? '2' : '1', '金盾')
  expect(trend).toMatchObject({ caption, text })
  // Spots run from the earliest game to the latest, the reverse of `games`. Losing by 4 stays
  // within 5.5 (1), losing by 6 does not (-1); for the home team, winning by 4 is too little and
  // by 6 enough.
  expect(trend.spots.map(({ level }) => level)).toEqual(levels)
})

test('Eight games at most are drawn, none without a score, and the rate is one of eight', () => {
  const games = [match, game('', ''), ...Array.from({ length: 12 }, (_, at) => game(100 + at, 100))]
  const { spots, text } = trendOf('total', games, 'away', matchLines(games), '1', '金盾')
  // The game without a score uses up one of the eight places, which leaves seven. Six of these top
  // 200.5, and the rate is 6 of 8, not 6 of 7.
  expect(spots.map(({ value }) => value)).toEqual([206, 205, 204, 203, 202, 201, 200])
  expect(text).toBe('6场总分超过金盾大小分，大分率75%')
})

test('Without lines the points are drawn, but nothing is said of them', () => {
  const games = [game('', ''), game(100, 102), game(101, 102)]
  expect(trendOf('total', games, 'away', matchLines(games), '1', '')).toMatchObject({
    spots: [{ level: 1 }, { level: 1 }],
    caption: '',
    text: '',
  })
  const lastKnown = [game('', '', { handicap: '-3' }), match]
  // The -3 of the first game, which has no total, is not used: both lines come from the second.
  expect(matchLines(lastKnown)).toEqual({ handicap: -5.5, total: 200.5 })
})

test('Away games on consecutive days are one run, across the end of a month, too', () => {
  const days = ['2024-03-02', '2024-03-01', '2024-02-29', '2024-02-27']
  const games = days.map(matchDate => game(1, 2, { matchDate }))
  // 2024 is a leap year, so 29 February is the day before 1 March. Team 9 was at home in all four
  // games and has no run.
  expect(backToBack(games, '1')).toEqual(['first', 'later', 'later', undefined])
  expect(backToBack(games, '9')).toEqual([undefined, undefined, undefined, undefined])
})

const rows = Array.from({ length: 12 }, (_, at) => ({
  place: at + 1,
  name: `队${at + 1}`,
  behind: { 7: 2, 11: 6.5 }[at] ?? 3,
}))
// The gap plus a half is rounded. Place 4 is level with place 3 (0.5, so 1 game), place 9 is one
// behind place 8 (1.5, so 2), and place 12 is measured against place 8, too: 6.5 - 2 + 0.5 = 5.
test.each([
  [1, undefined],
  [4, '排名第4的队4，需要连胜1场，同时排名第3的队3需要连输1场，队4排名可以超越队3'],
  [9, '排名第9的队9，需要连胜2场，同时排名第8的队8需要连输2场，队9可以进入季后赛'],
  [12, '排名第12的队12，需要连胜5场，同时排名第8的队8需要连输5场，队12可以进入季后赛'],
])('What number %i has to do', (place, text) => expect(chase(rows, place - 1)).toBe(text))

// Percents are cut, not rounded: 2 of 3 is 66. At 2 against 2 the words speak of the low totals.
test.each([
  [winnerCards({ control: { home: 1, away: 2 } }), [33, 66], '我们筛选的3家主流公司中，有2家控制主负'],
  [winnerCards({ control: { home: 0, away: 0 } }), [0, 0], '当前暂无赔付数据'],
  [totalCards({ control: { over: 3, down: 1 } }), [75, 25], '我们筛选的4家主流公司中，有3家控制大分'],
  [totalCards({ control: { over: 2, down: 2 } }), [50, 50], '我们筛选的4家主流公司中，有2家控制小分'],
])('Who keeps clear of paying out: case %#', ([card], percents, words) => {
  expect(card?.dials?.map(({ percent }) => percent)).toEqual(percents)
  expect(card?.words?.join('')).toContain(words)
})
