/*
 * Checks the single-match page with four matches from a stubbed fetch: how they are sorted and
 * priced, what ticket the picks make, and how the multiple is kept in range. The page is shared,
 * so it is loaded anew before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { refusalOf } from '@/rules/limits'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import type { SingleWire } from './api'
import { limits } from './guess'
import Guess from './SingleMatchPage'

const SP = {
  SportteryNWDL: { Win: '3.05', Drawn: '1.50', Lost: '2.15' },
  SportteryWDL: { Win: '5', Drawn: '4', Lost: '1.6' },
}
const match = (MatchOrder: string, more: SingleWire): SingleWire => ({
  MatchOrder,
  EnableBuy: 'Y',
  SP,
  Marketing: { SportteryNWDL: 1 },
  ...more,
})
/** The lottery sells the first one alone, with the handicap; the others are paired. */
const matchList = [
  match('2', {}),
  match('3', {}),
  match('1', { PassTypeList: { SportteryWDL: { single: '1' } } }),
  match('4', { Marketing: {} }),
]

beforeEach(async () => {
  hideMsg()
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, info: { schedule: { matchList } } }))
  await Guess.load({ clears: true })
})

/**
 * `order` is the place in the sorted list, counted from 1. It equals MatchOrder here, since the
 * official match 1 moves ahead of 2 and 3.
 */
function pick(order: number, ...codes: readonly string[]) {
  const match = Guess.matches[order - 1]
  for (const code of codes) if (match) void Guess.slip.toggle(match, code)
}
const refusal = () => refusalOf(Guess.ticket, limits)

test('a paired match pays less than the lottery does', () => {
  // Match 4 has neither an official pass nor a marketed play, so three are left. The first pays in
  // full, the others 0.87 of it.
  expect(Guess.matches.map(({ odds }) => odds)).toEqual([
    { 13: '5.00', 11: '4.00', 10: '1.60' },
    { 16: '2.65', 15: '1.30', 14: '1.87' },
    { 16: '2.65', 15: '1.30', 14: '1.87' },
  ])
})

test('every pick is a bet; the best one of each match tells the prize', () => {
  pick(2, '16', '14')
  pick(3, '15')
  // Codes are sorted within a match, although 16 was picked before 14. Three bets of 2 yuan at the
  // multiple of 5 cost 30.
  expect(Guess.ticket).toMatchObject({
    Matches: '2:14,16;3:15',
    PassType: '1_1',
    Manner: '6',
    LotteryTool: '1',
    bets: 3,
    money: 30,
  })
  // Match 2 counts with 2.65, the better of its two picks, and match 3 with 1.30: 3.95 × 2 × 5 =
  // 39.5.
  expect(Guess.slip.prize).toBeCloseTo((2.65 + 1.3) * 2 * 5)
})

test('official and paired matches never share a ticket; the user chooses which picks go', async () => {
  pick(2, '16')
  pick(3, '16')
  pick(1, '10')
  // The official pick clashes with the two paired ones. "no" keeps those two, "yes" drops them for
  // the new one.
  expect(messageBox.box?.message).toContain('已选的2场')
  hideMsg('no')
  await vi.waitFor(() => expect(Guess.ticket.Matches).toBe('2:16;3:16'))
  pick(1, '10')
  hideMsg('yes')
  await vi.waitFor(() =>
    expect(Guess.ticket).toMatchObject({ Matches: '1:10', Manner: '201', LotteryTool: '' }),
  )
})

// An emptied keypad falls back to 5 for both kinds. A typed 3 stays, but only a paired ticket is
// refused for it.
test.each<[string, number, number, number, string | undefined]>([
  ['paired', 2, 3, 3, '最小5倍，最大金额不超过10万'],
  ['paired, emptied', 2, 0, 5, undefined],
  ['official', 1, 3, 3, undefined],
  ['official, emptied', 1, 0, 5, undefined],
])('%s: a keypad that closes on it', (_, order, typed, kept, told) => {
  pick(order, order === 1 ? '10' : '16')
  Guess.slip.multiple.set(typed)
  Guess.closeSheet()
  expect([Guess.slip.multiple.value, refusal()]).toEqual([kept, told])
})

test('without a pick there is nothing to save, and the multiple is 5 again', () => {
  pick(2, '16')
  Guess.slip.multiple.set(60)
  // Toggling the same option again takes back the only pick.
  pick(2, '16')
  expect([Guess.slip.multiple.value, refusal()]).toEqual([5, '请至少选1场'])
})
