/*
 * Checks the basketball page from the schedule reply to the finished ticket, with `fetch` replaced
 * by a fixed answer. Before each test the page loads nine matches, of which only the first has
 * odds and may be bet on alone. Tests then toggle options through `pick` and compare the ticket,
 * the labels or the prize.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { bettingDay } from '../page/match'
import type { ScheduleWire } from '../page/schedule'
import Basket from './BasketballPage'

/**
 * Twelve odds from '4' to '15', all different, so that a shifted place shows: '01' is first with
 * '4', 11 is seventh with '10'.
 */
const margins = Array.from({ length: 12 }, (_, at) => String(at + 4))
const PLAYS = ['SportteryWL', 'SportteryHWL', 'SportteryBS', 'SportteryWS']
/** As the schedule has it, every play can be bet on the first match alone. */
const info: ScheduleWire = {
  schedule: {
    LotteryNo: '2020-02-02',
    Matches: Array.from({ length: 9 }, (_, at) => ({
      MatchID: String(at),
      MatchOrder: String(at + 1),
      MatchOrderCn: `周二00${at + 1}`,
      BetDate: '2026-12-22',
      EnableBuy: 'Y',
      BetStatus: 'Active',
      PassTypeList: at === 0 ? Object.fromEntries(PLAYS.map(play => [play, { single: '1' }])) : undefined,
    })),
  },
  odds: {
    SportteryWL: { 1: ['1.4', '2.6'] },
    SportteryHWL: { 1: ['1.7', '1.8', '-5.5'] },
    SportteryBS: { 1: ['1.75', '1.65', '221.5'] },
    SportteryWS: { 1: margins },
  },
}

beforeEach(async () => {
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, info }))
  // The page is one object shared by all tests, so it is loaded afresh, and only after `fetch` is
  // stubbed.
  await Basket.load({ clears: true })
})
function pick(...codes: readonly string[]) {
  const { matches } = Basket
  // The position of an argument is the position of its match; codes within it are split at commas.
  codes.forEach((list, at) => {
    const match = matches[at]
    for (const code of list.split(',')) if (match && code) void Basket.slip.toggle(match, code)
  })
  return Basket.ticket
}

test('a ticket is for the day that was asked for, whatever the schedule calls it', () => {
  expect(pick('33').LotteryNo).toBe(bettingDay())
})

test('odds, handicap and total are found by their places', () => {
  const [match] = Basket.matches
  expect(match).toMatchObject({ handicap: '-5.5', total: '221.5' })
  expect(match?.odds).toMatchObject({ 23: '1.4', 20: '2.6', 33: '1.7', 43: '1.75', '01': '4', 11: '10' })
})

test('the slip names what is picked with the line that it is measured against', () => {
  pick('23,33,30,43,40,11')
  const names = Basket.slip.picked.flatMap(({ match, options }) =>
    options.map(option => [option.code, Basket.play.look.label?.(match, option)]),
  )
  expect(Object.fromEntries(names)).toEqual({
    23: '主胜',
    33: '主-5.5胜',
    30: '主-5.5负',
    43: '大于221.5分',
    40: '小于221.5分',
    11: '客胜1-5',
  })
})

// Picks come out in the slip's code order, not in the order of toggling. Nine matches still give
// '8_1', since these plays join eight at most, and the manner is 202 only for the single bet.
test.each<[string[], string, string, number]>([
  [['33'], '1:33', '1_1', 202],
  // Who wins is never sold alone.
  [['20'], '1:20', '', 0],
  [['01,43,33,20,16'], '1:16,20,33,43,01', '', 0],
  [['33', '06'], '1:33;2:06', '2_1', 0],
  [Array<string>(9).fill('40'), Array.from({ length: 9 }, (_, at) => `${at + 1}:40`).join(';'), '8_1', 0],
  // A margin joins four matches at most.
  [['40', '40', '40', '11', '40'], '1:40;2:40;3:40;4:11;5:40', '4_1', 0],
])('%j becomes %s, joined by %s', (codes, Matches, PassType, Manner) => {
  expect(pick(...codes)).toMatchObject({ LotteryType: 'SportteryBasketMix', Matches, PassType, Manner })
})

test('the prize is that of the best end the match can come to', () => {
  // The home side by one to five points loses against the handicap.
  expect(pick('01,30,33,43')).toMatchObject({ bets: 4, money: 8 })
  // Options that can't come true together aren't added up: 33 needs six points or more, so it
  // falls out beside '01'. That leaves (4 + 1.8 + 1.75) * 2 = 15.1.
  expect(Basket.slip.prize).toBeCloseTo((4 + 1.8 + 1.75) * 2)
})
