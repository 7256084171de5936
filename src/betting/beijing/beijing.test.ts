/*
 * Runs the four Beijing pages against a stubbed `fetch` and checks tickets, pass types, prizes,
 * match order and the issue asked for. `answer` makes the reply for a lottery type, and a test may
 * replace it; `asked` records the issue numbers requested. `pick` loads a page and toggles
 * options, after which the tests read its slip or ticket.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import type { MatchBetPage } from '../page/MatchBetPage'
import BJWL from './WinLosePage'
import Score from './ScorePage'
import TotalGoals from './TotalGoalsPage'
import WDL from './WinDrawLosePage'

/** Matches 1 to 20; the odds are 2 for every option, and 3 for the first one. */
const MATCHES = 20
const match = (order: number) => ({
  MatchID: `id${order}`,
  MatchOrder: String(order),
  MatchOrderCn: `周二${order}`,
  BetDate: '2026-12-22',
  BetTime: '2026-12-22 23:25:00',
  EnableBuy: 'Y',
  LeagueCnName: '英超',
  HandicapNumber: '-1',
})
const numbers = Array.from({ length: MATCHES }, (_, at) => at + 1)
const sides = { home: '3', draw: '2', away: '2' }
/**
 * WDL and WL end in 'L' and get odds named by side; the other two types get a list of 25, with '3'
 * in the first place.
 */
const info = (type: string) => ({
  schedule: { LotteryNo: '261222', Matches: numbers.map(match) },
  odds: Object.fromEntries(
    numbers.map(order => [order, type.endsWith('L') ? sides : ['3', ...Array<string>(24).fill('2')]]),
  ),
})

let answer: (type: string) => unknown
const asked: string[] = []
beforeEach(() => {
  answer = info
  asked.length = 0
  // The pages are module-wide objects, so what one test loaded would otherwise reach the next.
  for (const page of [WDL, BJWL, Score, TotalGoals]) page.destroy()
  vi.stubGlobal('fetch', async (address: string) => {
    const params = new URLSearchParams(address.split('?')[1])
    // An empty number is recorded as well, because it means the issue on sale; requests without
    // the parameter are left out.
    if (params.has('LotteryNo')) asked.push(params.get('LotteryNo') ?? '')
    return Response.json({ code: 0, info: answer(params.get('LotteryType') ?? '') })
  })
})

/** Loads the page and picks "3,0" of the first match, "1" of the second, and so on. */
async function pick(page: MatchBetPage, ...codes: readonly string[]) {
  // The matches exist only once the schedule has arrived, so this has to finish before
  // `page.matches` is read.
  await page.getScheduleData()
  const rows = page.matches
  codes.forEach((list, at) => {
    const match = rows[at]
    for (const code of list.split(',')) if (match && code) void page.slip.toggle(match, code)
  })
  return page.slip
}

// The two forms differ in their names for an option: score 42 is '1:0' in `Matches` and '10' in
// `prizeMatches`. An empty string skips a match, as the second one in the row for win and lose.
test.each<[string, MatchBetPage, string[], string, string]>([
  ['win, draw and lose', WDL, ['0,3', '1'], '1:3,0;2:1', '1:3,0;2:1'],
  ['win and lose', BJWL, ['0,3', '', '0', '3'], '1|Win,Lost/3|Lost/4|Win', '1:3,0;3:0;4:3'],
  ['scores', Score, ['42,30', '43'], '1|1:0,胜其他/2|0:0', '1:10,WW;2:00'],
  ['totals', TotalGoals, ['07,00', '02'], '1|TotalGoals0,TotalGoals7/2|TotalGoals2', '1:0,7;2:2'],
])('%s are written as the servers know them', async (_, page, codes, Matches, prizeMatches) => {
  await pick(page, ...codes)
  expect(page.ticket).toMatchObject({ LotteryNo: '261222', Matches, prizeMatches })
})

describe('pass types', () => {
  const all = (count: number) => Array<string>(count).fill('3')
  // The last column joins the longest plain pass type and the last one offered. Passes of several
  // bets end at six matches, hence '6_63' even with twenty picked.
  test.each<[string, MatchBetPage, string[], string, string]>([
    ['join up to fifteen matches', WDL, all(MATCHES), '15_1', '15_1 6_63'],
    ['or three scores', Score, Array<string>(4).fill('30'), '3_1', '3_1 3_7'],
    ['or six totals', TotalGoals, Array<string>(7).fill('01'), '6_1', '6_1 6_63'],
    ['need three matches without a draw', BJWL, all(2), '', ''],
    ['and never bet on fewer', BJWL, all(5), '5_1', '5_1 5_16'],
  ])('%s', async (_, page, codes, PassType, lastOffered) => {
    const slip = await pick(page, ...codes)
    const plain = slip.offered.findLast(pass => pass.endsWith('_1'))
    expect(page.ticket.PassType).toBe(PassType)
    expect([plain, slip.offered.at(-1)].join(' ').trim()).toBe(lastOffered)
  })

  test('with fewer than three matches the multiple is 1 again', async () => {
    const slip = await pick(BJWL, '3', '3', '3')
    slip.multiple.set(20)
    // `slice` copies the one entry to remove, so the loop doesn't walk a list that is changing.
    for (const { match } of slip.picked.slice(0, 1)) slip.remove(match)
    expect([slip.isReady, slip.multiple.value, slip.money]).toEqual([false, 1, 0])
  })
})

test('winners share what is left, up to a ceiling that holds before the multiple', async () => {
  const slip = await pick(WDL, '3,1', '0')
  expect([slip.bets, slip.money]).toEqual([2, 4])
  // Only one of the two picks on the first match can win, so the better odds count: 3 * 2 * 2 *
  // 0.65 = 7.8.
  expect(slip.prize).toBeCloseTo(3 * 2 * 2 * 0.65)
  await pick(WDL, ...Array<string>(15).fill('3'))
  slip.multiple.set(3)
  // The ceiling applies to a multiple of 1 and is then tripled to 15,000,000; applied last, it
  // would leave 5,000,000.
  expect([slip.prize, slip.canOptimise]).toEqual([3 * 5_000_000, false])
})

test('matches stand in the order in which their sales end, and stopped ones only where they are told', async () => {
  const rows = [
    { ...match(10), BetDate: '2026-12-23', BetTime: '2026-12-24 01:00:00' },
    { ...match(11), BetTime: '2026-12-22 20:00:00' },
    { ...match(10), MatchOrder: '12' },
    { ...match(9), EnableBuy: 'N' },
  ]
  answer = () => ({ schedule: { Matches: rows } })
  const list = async (page: MatchBetPage) => {
    await page.load()
    return page.days.map(day => day.rows.map(row => row.order).join(' '))
  }
  // Some pages go by the day in a match's number, others by its date.
  expect(await list(WDL)).toEqual(['11 9 12 10'])
  // Match 9 is stopped, so only WDL lists it. Match 10 has the same weekday as the others but a
  // later date, which gives it a day of its own here.
  expect(await list(Score)).toEqual(['11 12', '10'])
})

test('the next schedule is asked for by the issue of the last one until that is over', async () => {
  // Only `Date` is faked, so real timers keep running for whatever the requests await.
  vi.useFakeTimers({ now: new Date('2026-12-22T13:00:00+08:00'), toFake: ['Date'] })
  await Score.getScheduleData()
  // The last list is kept in the play, outside the page, and may come from an earlier test. The
  // first request is therefore not checked, and `destroy` doesn't make the second forget the
  // issue.
  asked.length = 0
  Score.destroy()
  await Score.getScheduleData()
  // Of this play only the issue on sale is ever asked for.
  await TotalGoals.getScheduleData()
  await TotalGoals.getScheduleData()
  expect(asked).toEqual(['261222', '', ''])

  vi.setSystemTime(new Date('2026-12-23T09:00:00+08:00'))
  await Score.getScheduleData()
  // All sales ended the evening before, so the remembered number is dropped.
  expect(asked.at(-1)).toBe('')
  vi.useRealTimers()
})
