/*
 * Checks the Chinese texts that results are shown as, from single amounts up to whole rows of
 * prizes and matches. Most tests call the formatting functions directly with small literal draws
 * and compare complete strings, so a changed space or separator fails them. The last table goes
 * the longer way: it replaces the global fetch, lets getDraw read the answer, and flattens the
 * first match into one line. That stub is the only state the tests share.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { getDraw } from './api'
import { moneyText, pastPoolsState, poolsState, summary } from './draws'
import { levelRows } from './levels'
import { poolsRows } from './pools'

// From 1e8 yuan on the unit is 亿 with two decimals, so exactly 100000000 already reads 1.00亿元.
// Below that it is whole 万, rounded: 12345678 / 1e4 = 1234.57 gives 1235.
test.each([
  [356789012, '3.57亿元'],
  [100000000, '1.00亿元'],
  [12345678, '1235万元'],
  [undefined, '未公布'],
])('%o yuan are "%s"', (amount, text) => expect(moneyText(amount)).toBe(text))

const ALL = '3 3 3 3 3 1 1 1 0 0 0 0 0 0'.split(' ')
const issue = {
  lottery: 'ToTo',
  results: ALL,
  hasPrizes: false,
  prizes: [5000000, 30211],
  jackpot: 0,
  expected: '12-23 10:00',
} as const
// Only the tallies contain 主, so they alone are split at spaces into three facts; a line of prizes
// stays whole. toEqual ignores undefined properties, hence a state without a note matches the
// first row.
test.each([
  ['nothing', { ...issue, results: [] }, '等待比赛结果', undefined],
  [
    'ten matches',
    { ...issue, results: [...ALL.slice(0, 10), '', '', '', ''] },
    '等待彩果公布',
    '已公布10场，未公布4场',
  ],
  ['all matches', issue, '主胜：5场 主平：3场 主负：6场', '预计 12-23 10:00 公布开奖结果'],
  ['the prizes', { ...issue, hasPrizes: true }, '一等奖：5,000,000元 | 二等奖：30,211元', '本期奖池：0元'],
  ['one prize', { ...issue, hasPrizes: true, lottery: 'NineToTo' }, '一等奖：5,000,000元', '本期奖池：0元'],
] as const)('A pools issue of which %s is known', (_, draw, facts, note) =>
  expect(pastPoolsState(draw)).toEqual({
    facts: [facts].flatMap(text => (text.includes('主') ? text.split(' ') : text)),
    note,
  }),
)

test('A bonus stands below the prize that it belongs to', () => {
  const game = { sales: undefined, prizes: [] }
  const all = {
    ...game,
    prizes: [
      { level: 1, prize: 5e6, winners: 2 },
      { level: 3, prize: 1e6, winners: 2 },
    ],
  }
  // The skipped places are the second prize and the sales line of the first game.
  const [first, , , nine] = poolsRows({ all, nine: game, jackpot: undefined })
  // Level 3 is the bonus here: 5,000,000 + 1,000,000 is shown, while the winners are those of
  // level 1 alone.
  expect(first).toEqual(['胜负彩', '一等奖', '6,000,000元\n(含加奖1,000,000)', '2'])
  expect(nine).toEqual(['任选九', '一等奖', '未公布', '未公布'])
})

test('Matches in a few words: with upsets in football, without draws in basketball', () => {
  const outcomes = { ended: 20, win: 12, draw: 0, lost: 8, upsets: 2, total: 20 }
  const of = (lottery: string) => summary({ lottery, results: [], outcomes }).join(' ')
  expect(of('SportteryNWDL')).toBe('已结束20场比赛 主队12胜0平8负 2场冷门')
  expect(of('SportteryWL')).toBe('已结束20场比赛 主队12胜8负')
  // The words Win, Drawn and Lost must be counted just as the codes 3, 1 and 0 are.
  expect(poolsState(true, ['Win', 'Drawn', 'Lost']).facts).toEqual(['主胜：1场', '主平：1场', '主负：1场'])
})

const level = (prize?: number, winners?: number) => ({ prize, winners })
// In the games of three digits, level 2 (组三) or 3 (组六) is named only if it has a prize and its
// winners are not 0; otherwise 组选 stands for both. In SuperLotto, level 10 is the add-on of level
// 1 (1 + 9), so it goes into brackets there and gets no row of its own.
test.each([
  ['SSQ', { 2: level(), 1: level(6800000, 9) }, '一等奖 6,800,000元 9, 二等奖 未公布 未公布'],
  ['P3', { 1: level(1040, 5), 2: level(346, 0), 3: level(173, 40) }, '直选 1,040元 5, 组六 173元 40'],
  ['3D', { 1: level(1040, 5), 2: level(346, 7), 3: level(173, 0) }, '直选 1,040元 5, 组三 346元 7'],
  ['3D', { 1: level(1040), 2: level() }, '直选 1,040元 未公布, 组选 未公布 未公布'],
  ['3D', { 1: level(1040, 5), 2: level(346, 0), 3: level(173, 0) }, '直选 1,040元 5, 组选 0元 0'],
  [
    'SuperLotto',
    { 1: level(8e6, 3), 10: level(64e5, 1), 2: level(12e4, 60), 3: level(1e4, 99), 9: level(5) },
    '一等奖(追加) 8,000,000元\n(6,400,000元) 3(1), 二等奖 120,000元 60, 三等奖 10,000元 99, 九等奖 5元 未公布',
  ],
])('The prizes of %s', (lottery, levels, rows) =>
  expect(
    levelRows({ lottery, levels })
      .map(row => row.join(' '))
      .join(', '),
  ).toBe(rows),
)

afterEach(() => void vi.unstubAllGlobals())
const score = { HomeName: '主', AwayName: '客', HomeGoals: '98', AwayGoals: 91 }
// Codes are cut by place: HF31 has 3 and 1 at places 2 and 3, giving 胜-平. A handicap of 0 is left
// out of the label, and a goal count of -1 means no score.
test.each([
  [
    'SportterySoccerMix',
    {
      ...score,
      HandicapNumber: '-1',
      HalfHomeGoals: 0,
      HalfAwayGoals: '1',
      Mix: {
        SportteryNWDL: { Result: '3', odds: 1.5 },
        SportteryWDL: { Result: 'Drawn', odds: '3.4' },
        SportteryScore: { Result: '', ResultCn: '' },
        SportteryHalfFull: { Result: 'HF31', odds: 15 },
      },
    },
    '主-客 98:91 半0:1, 胜平负 胜 1.50, 让球(-1) 平 3.40, 比分, 总进球, 半全场 胜-平 15.00',
  ],
  [
    'SportteryBasketMix',
    {
      ...score,
      HalfHomeGoals: 50,
      HalfAwayGoals: 40,
      Mix: { SportteryHWL: { Result: 'Lost', odds: 1.7, HandicapNumber: '-7.5' } },
    },
    '客-主 91:98 半40:50, 胜负, 让分(-7.5) 负 1.70, 比分 91:98, 大小分, 胜分差',
  ],
  [
    'WDL',
    {
      ...score,
      HomeGoals: -1,
      HandicapNumber: '0',
      Mix: { WDL: { ResultCn: '0', Odds: 4 }, HalfFull: { ResultCn: '1-0', Odds: 7.25 } },
    },
    '主-客  半, 让球 负 4.00, 比分, 总进球, 半全场 平-负 7.25, 上下单双',
  ],
])(
  'A match of %s: names and scores in the order of its sport, and what came in',
  async (lottery, match, text) => {
    const info = { LotteryType: lottery, Matches: [match] }
    // Beijing's answer comes without an envelope.
    const body = lottery === 'WDL' ? info : { code: 0, info }
    vi.stubGlobal('fetch', () => Promise.resolve(new Response(JSON.stringify(body))))
    const reply = await getDraw(lottery, '1')
    // A failed reply or one of another kind leaves this undefined, so the test fails at the
    // comparison below and not with an exception here.
    const read = reply.ok && reply.info.kind === 'matches' ? reply.info.matches[0] : undefined
    const head = `${read?.teams.join('-')} ${read?.goals?.join(':') ?? ''} 半${read?.half}`
    // Empty values are dropped, so an undecided play leaves just its label.
    const cells = (read?.cells ?? []).map(cell => Object.values(cell).filter(Boolean).join(' '))
    expect([head, ...cells].join(', ')).toBe(text)
  },
)
