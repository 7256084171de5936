/*
 * Checks how picks on the football pages turn into tickets: lottery type, written matches, passes,
 * bankers, number of bets, price and prize. Made-up matches are put straight into a page's
 * listing, picks go through its slip, and the ticket is read back from the page. The pages are
 * shared instances, so each one is reset before every test.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import type { BetMatch } from '../page/match'
import type { MatchBetPage } from '../page/MatchBetPage'
import { NOTHING } from '../page/schedule'
import { MIX } from './football'
import HalfFull from './HalfFullPage'
import Score from './ScorePage'
import Mix from './MixedPage'
import TotalGoals from './TotalGoalsPage'
import WDL from './WinDrawLosePage'

const PLAYS = ['NWDL', 'WDL', 'TotalGoals', 'HalfFull', 'Score'].map(play => `Sporttery${play}`)

/** Matches 1 to 12; only the first can be bet alone. Every option pays its code, but 2 at least. */
const matches = Array.from({ length: 12 }, (_, at) => {
  // Odds equal to the code make prizes easy to work out: option 28 pays 28, while 00 and 01 pay 2.
  return {
    id: String(at),
    order: String(at + 1),
    sale: 'active',
    handicap: '-1',
    singles: Object.fromEntries(PLAYS.map(play => [play, at === 0])),
    odds: Object.fromEntries(
      Array.from({ length: 61 }, (_, code) => [String(code).padStart(2, '0'), String(Math.max(2, code))]),
    ),
  } as unknown as BetMatch
})

/** Picks "16,14" of the first match, "13" of the second, and so on. */
function pick(page: MatchBetPage, ...codes: readonly string[]) {
  // Sets the listing directly, so no request is needed before picking.
  page.listing = { ...NOTHING, no: '2026-12-22', days: [{ key: 'day', label: '', rows: matches }] }
  codes.forEach((list, at) => {
    const match = matches[at]
    // An empty string splits into one empty code, which is skipped; pick(page, '', '16') therefore
    // leaves the first match alone and picks the second.
    for (const code of list.split(',')) if (match && code) void page.slip.toggle(match, code)
  })
  return page.slip
}
const match = (order: number) => matches[order - 1] as BetMatch
const ticket = (page: MatchBetPage) => page.ticket

beforeEach(() => {
  // Without this, picks, passes and bankers of one test would carry over into the next.
  for (const page of [WDL, Score, TotalGoals, HalfFull, Mix]) page.resetDefault()
})

// A ticket of one play writes results (16 becomes 3, 14 becomes 0), a mixed one the option codes
// themselves. Picks are given out of order on purpose: 14,16 must come out as 3,0.
test.each<[MatchBetPage, string[], string, string]>([
  [WDL, ['14,16'], 'SportteryNWDL', '1:3,0'],
  [WDL, ['13', '10,11'], 'SportteryWDL', '1:3;2:1,0'],
  [WDL, ['16', '13'], MIX, '1:16;2:13'],
  [WDL, ['10,16', '14'], MIX, '1:16,10;2:14'],
  [Mix, ['02,16,33,13'], MIX, '1:13,16,33,02'],
  [Score, ['42,30'], 'SportteryScore', '1:1:0,胜其他'],
  [TotalGoals, ['07,00'], 'SportteryTotalGoals', '1:0,7+'],
  [HalfFull, ['21,28', '26'], 'SportteryHalfFull', '1:3-1,0-0;2:0-3'],
])('%#: %j is written in the order of the options', (page, codes, LotteryType, Matches) => {
  pick(page, ...codes)
  expect(ticket(page)).toMatchObject({ LotteryType, Matches })
})

test('a win with a handicap is told from one without', () => {
  const { label } = WDL.play.look
  // The default only satisfies the type checker for an empty list; the expectation would then
  // fail.
  const [{ match, options } = { match: matches[0] as BetMatch, options: [] }] = pick(WDL, '16,13').picked
  expect(options.map(option => label?.(match, option))).toEqual(['主胜', '主-1胜'])
})

test('the prize range is asked for with codes in place of scores, on a mixed ticket with those of all options', () => {
  pick(Score, '42,30,60')
  pick(Mix, '42,30,02')
  // On the score page 42, the score 1:0, is sent as 10; the mixed ticket keeps 42 as it is.
  expect([Score, Mix].map(page => page.ticket.prizeMatches)).toEqual(['1:10,43,34', '1:30,42,02'])
})

test('no bet is promised more than it may pay, whatever it costs', () => {
  const slip = pick(HalfFull, '28', '28', '28', '28')
  // One bet on four matches would pay 28 × 28 × 28 × 28 × 2 = 1,229,312, so it is cut to 500,000.
  expect([slip.bets, slip.prize]).toEqual([1, 500_000])
  // The slip chose 4_1 by itself, so this toggle takes it away. The four bets of 3_1 then pay
  // 43,904 each, below the limit.
  slip.togglePass('4_1')
  slip.togglePass('3_1')
  expect([slip.bets, slip.prize]).toEqual([4, 4 * 28 ** 3 * 2])
})

describe('the pass type follows the picks until the user chooses', () => {
  // The pass covers all picked matches up to the lowest limit among their plays. Ten matches stop
  // at 8, a total among seven at 6, a score at 4. Only the first match may be bet alone, except on
  // the score page.
  test.each<[string, MatchBetPage, string[], string, number]>([
    ['a match that can be bet alone', WDL, ['16'], '1_1', 201],
    ['one that cannot', WDL, ['', '16'], '', 0],
    ['both', WDL, ['16', '16'], '2_1', 0],
    ['ten matches', WDL, Array<string>(10).fill('16'), '8_1', 0],
    ['goals among seven', Mix, [...Array<string>(6).fill('16'), '00'], '6_1', 0],
    ['a score among seven', Mix, [...Array<string>(5).fill('16'), '00', '30'], '4_1', 0],
    ['a score alone, wherever it is', Score, ['', '30'], '1_1', 0],
    ['six scores', Score, Array<string>(6).fill('30'), '4_1', 0],
    ['seven totals', TotalGoals, Array<string>(7).fill('01'), '6_1', 0],
  ])('%s', (_, page, codes, PassType, Manner) => {
    pick(page, ...codes)
    expect(ticket(page)).toMatchObject({ PassType, Manner })
  })

  test('what he chose stays while it is allowed; without any, the next pick chooses again', () => {
    const slip = pick(WDL, '16', '16', '16', '16')
    // The last toggle removes the 4_1 that was chosen automatically. The ticket lists the rest in
    // the order offered, not in the order of choosing.
    for (const pass of ['4_11', '2_1', '4_4', '4_1']) slip.togglePass(pass)
    expect(ticket(WDL).PassType).toBe('2_1,4_4,4_11')
    // Three matches cannot carry a pass of four, so only 2_1 survives.
    slip.remove(match(4))
    expect(ticket(WDL).PassType).toBe('2_1')
    slip.togglePass('2_1')
    expect([slip.passes, slip.bets, slip.isReady]).toEqual([[], 0, true])
    // Matches 1, 2, 3 and 5 are now picked and no pass is left, so the automatic choice returns
    // with 4_1.
    void slip.toggle(match(5), '15')
    expect(ticket(WDL).PassType).toBe('4_1')
  })

  test('a sixth is one too many', () => {
    const slip = pick(WDL, '16', '16', '16', '16')
    // The automatic 4_1 already takes one of the five places, so the fifth toggle here is refused.
    const taken = ['3_1', '3_3', '3_4', '4_4', '4_5'].map(pass => slip.togglePass(pass))
    expect(taken).toEqual([true, true, true, true, false])
    expect(slip.passes).toHaveLength(5)
  })
})

describe('bankers', () => {
  test('belong to every bet, and end with their match’s last pick', () => {
    const slip = pick(WDL, '16', '16,15', '16')
    slip.toggleBanker(match(2))
    slip.toggleBanker(match(3))
    slip.togglePass('2_1')
    expect(slip.offered).toEqual(['2_1', '3_1', '3_3', '3_4'])
    // 3_1 is still chosen beside 2_1. With matches 2 and 3 in every bet, each pass gives 2 bets
    // through the two picks of match 2: 4 bets at 2 each cost 8.
    expect(ticket(WDL)).toMatchObject({ AbsOrder: '2,3', danNum: 2, Manner: 1, bets: 4, money: 8 })
    // Toggling the same option again unpicks it; the match loses its last pick and its banker mark
    // with it.
    void slip.toggle(match(3), '16')
    expect(ticket(WDL)).toMatchObject({ AbsOrder: '2', MatchOrderStr: '1,2' })
  })

  test('a single match with a banker makes no ticket', () => {
    // Without the banker this same pick would be offered 1_1.
    const slip = pick(WDL, '16')
    slip.toggleBanker(match(1))
    expect([slip.offered, slip.money, slip.isReady]).toEqual([[], 0, false])
  })
})

test('a ticket is counted and priced', () => {
  const slip = pick(HalfFull, '20,24', '28')
  slip.multiple.set(3)
  // Two bets at 2 each, times 3, cost 12. The prize counts only the better option of the first
  // match, 24, since 20 and 24 cannot both come true.
  expect([slip.bets, slip.money, slip.prize]).toEqual([2, 12, 24 * 28 * 2 * 3])
  expect(slip.canOptimise).toBe(true)
  slip.toggleBanker(match(1))
  expect(slip.canOptimise).toBe(false)
})

test('with no pick left the multiple is 1 again', () => {
  const slip = pick(WDL, '16')
  slip.multiple.set(50)
  slip.remove(match(1))
  expect([slip.multiple.value, slip.isReady]).toEqual([1, false])
})
