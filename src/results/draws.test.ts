import { expect, test } from 'vitest'
import { moneyText, pastPoolsState, poolsState, summary } from './draws'
import { levelRows } from './levels'
import { playCells } from './plays'

test.each([
  [356789012, '3.57亿元'],
  ['100000000', '1.00亿元'],
  [12345678, '1235万元'],
  [-1, '未公布'],
  ['', '未公布'],
  [undefined, '未公布'],
])('%o yuan are "%s"', (amount, text) => expect(moneyText(amount)).toBe(text))

const results = (text: string) => text.split(' ').join(';')
const ALL = results('3 3 3 3 3 1 1 1 0 0 0 0 0 0')
const draw = { LotteryType: 'ToTo', LotteryNo: '26185', LotteryResult: ALL, yucePrizeTime: '12-23 10:00' }
const prizes = { PoolPrize: 0, prizelevel1: 5000000, prizelevel2: 30211, curPoolPrize: 0 }
test.each([
  ['nothing', { ...draw, LotteryResult: '' }, '等待比赛结果', undefined],
  [
    'ten matches',
    { ...draw, LotteryResult: `${ALL.slice(0, 20)};;;` },
    '等待彩果公布',
    '已公布10场，未公布4场',
  ],
  [
    'all matches',
    { ...draw, PoolPrize: -1 },
    '主胜：5场 主平：3场 主负：6场',
    '预计 12-23 10:00 公布开奖结果',
  ],
  ['the prizes', { ...draw, ...prizes }, '一等奖：5000000元 | 二等奖：30211元', '本期奖池：0元'],
  ['one prize', { ...draw, ...prizes, LotteryType: 'NineToTo' }, '一等奖：5000000元', '本期奖池：0元'],
])('A pools issue of which %s is known', (_, draw, facts, note) =>
  expect(pastPoolsState(draw)).toEqual({
    facts: [facts].flatMap(text => (text.includes('主') ? text.split(' ') : text)),
    note,
  }),
)

test('Matches in a few words: with upsets in football, without draws in basketball', () => {
  const prizeResult = { end: 20, win: 12, draw: 0, lost: 8, cold: 2 }
  const of = (LotteryType: string) => summary({ ...draw, LotteryType, prizeResult }).join(' ')
  expect(of('SportteryNWDL')).toBe('已结束20场比赛 主队12胜0平8负 2场冷门')
  expect(of('SportteryWL')).toBe('已结束20场比赛 主队12胜8负')
  expect(poolsState(true, ['Win', 'Drawn', 'Lost']).facts).toEqual(['主胜：1场', '主平：1场', '主负：1场'])
})

const level = (Prize: number, HitNum: number) => ({ Prize, HitNum })
test.each([
  ['SSQ', { 2: level(-1, -1), 1: level(6800000, 9) }, '一等奖 6,800,000元 9, 二等奖 0元 未公布'],
  ['P3', { 1: level(1040, 5), 2: level(346, 0), 3: level(173, 40) }, '直选 1,040元 5, 组六 173元 40'],
  ['3D', { 1: level(1040, 5), 2: level(346, 7), 3: level(173, 0) }, '直选 1,040元 5, 组三 346元 7'],
  ['3D', { 1: level(1040, -1), 2: level(-1, -1) }, '直选 1,040元 未公布, 组选 0元 0'],
  [
    'SuperLotto',
    { 1: level(8e6, 3), 10: level(64e5, 1), 2: level(12e4, 60), 3: level(1e4, 99), 9: level(5, -1) },
    '一等奖(追加) 8,000,000(6,400,000)元 3(1), 二等奖 120,000元 60, 三等奖 10,000元 99, 九等奖 5元 未公布',
  ],
] as const)('The prizes of %s', (LotteryType, PrizeInfo, rows) =>
  expect(
    levelRows({ LotteryType, PrizeInfo })
      .map(row => row.join(' '))
      .join(', '),
  ).toBe(rows),
)

const match = {
  MatchID: 1,
  MatchOrderCn: '周二001',
  HomeName: '',
  AwayName: '',
  HomeGoals: 98,
  AwayGoals: 91,
}
test.each([
  [
    'SportterySoccerMix',
    {
      HandicapNumber: '-1',
      Mix: {
        SportteryNWDL: { Result: '3', odds: 1.5 },
        SportteryWDL: { Result: 'Drawn', odds: '3.4' },
        SportteryScore: { Result: '', ResultCn: '' },
        SportteryHalfFull: { Result: 'HF31', odds: 15 },
      },
    },
    '胜平负 胜 1.50, 让球(-1) 平 3.40, 比分, 总进球, 半全场 胜-平 15.00',
  ],
  [
    'SportteryBasketMix',
    { Mix: { SportteryHWL: { Result: 'Lost', odds: 1.7, HandicapNumber: '-7.5' } } },
    '胜负, 让分(-7.5) 负 1.70, 比分 98:91, 大小分, 胜分差',
  ],
  [
    'WDL',
    {
      HandicapNumber: '0',
      Mix: { WDL: { ResultCn: '0', Odds: 4 }, HalfFull: { ResultCn: '1-0', Odds: 7.25 } },
    },
    '让球 负 4.00, 比分, 总进球, 半全场 平-负 7.25, 上下单双',
  ],
] as const)('What came in of the plays of %s', (lottery, more, cells) =>
  expect(
    playCells(lottery, { ...match, ...more })
      .map(cell => Object.values(cell).join(' '))
      .join(', '),
  ).toBe(cells),
)
