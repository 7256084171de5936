/*
 * Runs the real football pages against a stubbed schedule reply and checks the days, matches and
 * odds they read from it. Each test builds matches in the servers' form, loads them through one
 * page and looks at the days that result. The pages are shared module instances, so every load
 * puts a new listing in place of the last.
 */
import { expect, test, vi } from 'vitest'
import type { MatchBetPage } from '../page/MatchBetPage'
import type { MatchWire, ScheduleWire } from '../page/schedule'
import HalfFull from './HalfFullPage'
import Score from './ScorePage'
import Mix from './MixedPage'
import TotalGoals from './TotalGoalsPage'
import WDL from './WinDrawLosePage'

/**
 * By default a match is on sale; more overrides single fields to stop, delay or hide it.
 */
const match = (MatchOrder: string, more: MatchWire = {}): MatchWire => ({
  MatchID: `id${MatchOrder}`,
  MatchOrder,
  MatchOrderCn: '周二001',
  BetDate: '2026-12-22',
  EnableBuy: 'Y',
  BetStatus: 'Active',
  ...more,
})

async function load(page: MatchBetPage, info: Omit<ScheduleWire, 'schedule'>, ...Matches: MatchWire[]) {
  // Every request gets this same reply, whatever its address. Odds tables lie next to schedule,
  // not within it.
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, info: { schedule: { Matches }, ...info } }))
  await page.load()
  return page.days
}

test.each<[string, MatchBetPage, string]>([
  ['win/draw/lose', WDL, 'active stopped'],
  ['mixed', Mix, 'active stopped'],
  ['score', Score, 'active'],
  ['total goals', TotalGoals, 'active waiting'],
  ['half/full', HalfFull, 'active waiting'],
])('the %s page lists what can be bet on it', async (_, page, listed) => {
  // Both fields matter: with EnableBuy 'N' an empty status counts as stopped, while the hidden
  // match in the next test has 'Y' and is listed nowhere.
  const stopped = match('stopped', { EnableBuy: 'N', BetStatus: '' })
  const days = await load(page, {}, match('active'), stopped, match('waiting', { BetStatus: 'Waiting' }))
  expect(days.map(day => day.rows.map(row => row.order).join(' '))).toEqual([listed])
})

test('days stand in the order of the schedule, and none is empty', async () => {
  const late = match('1', { BetDate: '2026-12-24', MatchOrderCn: '周四001' })
  const hidden = match('2', { BetDate: '2026-12-23', BetStatus: '' })
  const days = await load(WDL, {}, late, hidden, match('3'))
  // The 24th stays ahead of the 22nd because the reply had it first; the 23rd is gone, as its only
  // match is hidden.
  expect(days.map(({ label, note }) => `${label} ${note}`)).toEqual(['周四 12-24', '周二 12-22'])
})

test('odds are found by their places, whether those are counted or named', async () => {
  const [goals] = await load(
    TotalGoals,
    { odds: { 1: { '0': '9.5', '7+': '30' } }, odds99: { id1: ['2', '3', '4'] } },
    match('1'),
  )
  // Odds are looked up by the match's order ('1'), reference odds by its id ('id1'). The name '7+'
  // leads to option 07.
  expect(goals?.rows[0]).toMatchObject({ odds: { '00': '9.5', '07': '30' }, reference: ['2', '3', '4'] })
  // A mixed page gets one table per play. Places in the arrays follow the options, so the first
  // three odds go to 16, 15 and 14, and the number 3 becomes text.
  const tables = { SportteryNWDL: { 1: ['1.5', 3, '6'] }, SportteryHalfFull: { 1: ['2', '15', '40', '5'] } }
  const [mixed] = await load(Mix, { odds: tables }, match('1'))
  expect(mixed?.rows[0]?.odds).toEqual({ 16: '1.5', 15: '3', 14: '6', 20: '2', 21: '15', 22: '40', 23: '5' })
})
