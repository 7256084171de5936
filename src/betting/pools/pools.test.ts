/*
 * Drives the fourteen-match and nine-match pages and their confirm pages against a stubbed fetch,
 * from the first pick to refusals, publishing and the change of issues. The stub reads `schedule`,
 * `odds` and `coming` at the time of each request, so a test changes the server's answer by
 * assigning to them. `pick` fills the slip of a list page, and `confirm` goes on from there to the
 * slip of a confirm page. `asked` collects the issue number of each schedule request, which tells
 * whether a page has loaded, renewed its odds or asked for nothing.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { hideMsg, messageBox, said } from '@/shell/dialogs/dialogs'
import { viewport } from '@/shell/pages/viewport'
import { endSession } from '@/shell/session/session'
import Nine from './NineConfirm'
import NinePage from './NinePage'
import type { PoolsConfirm } from './PoolsConfirm'
import type { PoolsPage } from './PoolsPage'
import PushOrders from './PublishTicket'
import ToTo from './FourteenConfirm'
import FourteenPage from './FourteenPage'

const now = new Date('2026-12-22T13:00:00')
/**
 * BetDate alternates between two days, yet the listing is expected to hold a single day: the
 * matches of an issue stay together whatever their date.
 */
const matches = Array.from({ length: 14 }, (_, at) => ({
  MatchID: `id${at + 1}`,
  MatchOrder: String(at + 1),
  BetDate: at % 2 ? '2026-12-23' : '2026-12-22',
  BetTime: '2026-12-22 23:30:00',
  EnableBuy: 'Y',
  LeagueCnName: '英超',
  HomeName: '',
  AwayName: '',
}))

let odds: Record<string, string[]>
let schedule: Record<string, string>
/** The issues that can be chosen. */
let coming: readonly string[]
const asked: string[] = []
beforeEach(() => {
  // Only Date is faked. Promises and timers run as usual, and a test moves the clock with
  // vi.setSystemTime.
  vi.useFakeTimers({ now, toFake: ['Date'] })
  odds = { id1: ['2.05', '0.00', '3.10'] }
  coming = ['26204', '26205']
  schedule = { LotteryNo: '26204', EndTime: '2026-12-22 23:00:00', SingleEndTime: '12-22 22:30', Status: '2' }
  vi.stubGlobal('fetch', async (address: string) => {
    const params = new URLSearchParams(address.split('?')[1])
    // What is published stays on its way.
    if (params.get('method')?.endsWith('publishwager')) return new Promise(() => {})
    // This reply is a bare array, without the code and info of the one below. Only the first issue
    // gets status 2, the one that getIssues reads as on sale.
    if (params.get('method')?.endsWith('getfutureinfo')) {
      return Response.json(coming.map((lottery_no, at) => ({ lottery_no, status: at === 0 ? '2' : '1' })))
    }
    // An empty string is a load without a chosen issue, a number is a load of that issue, and
    // "none" is a renewal of odds, whose request has no LotteryNo at all.
    if (params.get('method')?.endsWith('getSportterySchedule')) asked.push(params.get('LotteryNo') ?? 'none')
    return Response.json({ code: 0, info: { schedule: { ...schedule, Matches: matches }, odds } })
  })
  // The tests share these page objects, so picks and listings must not outlive a test.
  for (const page of [FourteenPage, NinePage, ToTo, Nine]) page.destroy()
  asked.length = 0
  hideMsg()
})

/** Picks "3,1" of the first match, "0" of the second, and so on; the last entry stands for all others. */
async function pick(page: PoolsPage, count: number, ...codes: readonly string[]) {
  await page.enter()
  // A match past the end of `codes` gets "3". With ['3,1', '3,0', '1,0'] and a count of 14 the
  // first three matches get two options each and the other eleven one.
  for (const [at, match] of page.matches.slice(0, count).entries())
    for (const code of (codes[at] ?? '3').split(',')) void page.slip.toggle(match, code)
  return page.slip
}
async function confirm(page: PoolsPage, next: PoolsConfirm, count: number, ...codes: readonly string[]) {
  const { picked } = await pick(page, count, ...codes)
  // The confirm page takes over the picks with their issue and has its own slip, so the slip
  // returned here is not the one that `pick` filled.
  next.setData(picked, page.LotteryNo)
  return next.slip
}

// Fourteen matches multiply their options: three doubles make 2 × 2 × 2 = 8 bets. Nine of ten with
// one triple is 9 × 3 bets with the triple and 1 without it, 28 in all. Nine of fourteen single
// picks is 2002 combinations. A bet costs 2 yuan.
test.each<[string, PoolsPage, number, string[], number]>([
  ['thirteen matches', FourteenPage, 13, [], 0],
  ['fourteen', FourteenPage, 14, [], 1],
  ['with two options in three of them', FourteenPage, 14, ['3,1', '3,0', '1,0'], 8],
  ['nine of nine', NinePage, 9, [], 1],
  ['nine of ten, with all options of one', NinePage, 10, ['3,1,0'], 28],
  ['nine of fourteen', NinePage, 14, [], 2002],
])('%s: %i bets', async (_, page, count, codes, bets) => {
  const slip = await pick(page, count, ...codes)
  expect([slip.bets, slip.money]).toEqual([bets, bets * 2])
})

test('bankers need more than nine matches, and belong to every bet', async () => {
  const slip = await confirm(NinePage, Nine, 10)
  const rows = Nine.matches
  const bets = rows.map(match => {
    slip.toggleBanker(match)
    return slip.bets
  })
  // With k bankers the other 9 - k matches come from the remaining 10 - k, which can be done in 10
  // - k ways: 9 for the first banker, 1 for the ninth. Ten bankers don't fit into nine places,
  // hence 0.
  expect(bets).toEqual([9, 8, 7, 6, 5, 4, 3, 2, 1, 0])
  expect(Nine.ticket).toMatchObject({ PassType: '9_1', danNum: 10 })

  // Without its only option a match leaves, and nine are all in every bet.
  for (const match of rows.slice(0, 1)) void slip.toggle(match, '3')
  for (const match of rows.slice(1, 2)) slip.toggleBanker(match)
  // Bankers need more than nine matches. With nine left the earlier marks no longer count, so
  // danNum is 0 and the only bet joins all nine.
  expect(Nine.ticket).toMatchObject({ AbsOrder: '', danNum: 0, Manner: 0, bets: 1 })
  // Nothing of this is done to the list that the picks came from.
  expect([NinePage.slip.picked.length, NinePage.slip.bankers]).toEqual([10, []])
})

/**
 * Ten doubles make 1024 bets, and 98 times that is 100352, just above the limit of 100000; 97
 * times would pass. Nine of twelve doubles is 220 combinations of 512 bets each, 112640, too many
 * even at a multiple of 1.
 */
const DOUBLE = Array<string>(14).fill('3,1')
test.each<[string, PoolsPage, PoolsConfirm, number, string[], number, string]>([
  ['a match without an option', FourteenPage, ToTo, 13, [], 1, '胜负彩投注场次必须是14场'],
  ['no multiple', FourteenPage, ToTo, 14, [], 0, '投注倍数必须为1-99的整数'],
  [
    'more than 200000 yuan',
    FourteenPage,
    ToTo,
    14,
    DOUBLE.slice(0, 10),
    98,
    '胜负彩保存方案注数不能超过10万注',
  ],
  ['eight matches', NinePage, Nine, 8, [], 1, '场次不能少于9场'],
  ['more than 100000 bets', NinePage, Nine, 12, DOUBLE, 1, '任九单倍方案注数不能超过10万注'],
])('%s: the ticket isn’t saved', async (_, page, next, count, codes, multiple, refusal) => {
  const slip = await confirm(page, next, count, ...codes)
  slip.multiple.set(multiple)
  expect(next.refusal).toBe(refusal)
  await next.save()
  expect(said()?.message).toBe(refusal)
})

test('ten bankers leave no bet to save', async () => {
  const slip = await confirm(NinePage, Nine, 11)
  for (const match of Nine.matches.slice(0, 10)) slip.toggleBanker(match)
  await Nine.save()
  expect(said()?.message).toBe('胆不能超过9场')
})

test('a match may lose all its options and get new ones; the multiple stays', async () => {
  const slip = await confirm(FourteenPage, ToTo, 14)
  slip.multiple.set(7)
  for (const match of ToTo.matches.slice(0, 1)) {
    void slip.toggle(match, '3')
    expect(slip.money).toBe(0)
    void slip.toggle(match, '1')
  }
  // One bet of 2 yuan, times the 7 that was set before the match was emptied.
  expect(slip.money).toBe(14)
})

test.each([
  ['', '', undefined],
  ['6.66', '', '请输入内容'],
  ['6.66', '稳'.repeat(99), '推单理由至少输入100字'],
  ['6.66', '稳'.repeat(100), undefined],
])('whoever asks %s yuan for his ticket has to give reasons', async (fee, text, refusal) => {
  const slip = await confirm(FourteenPage, ToTo, 14)
  PushOrders.setData(ToTo.play, ToTo.ticket, slip.picked)
  Object.assign(PushOrders, { fee, text })
  void PushOrders.postThreadData()
  // The stub never answers a publish request, so a ticket that passes the checks stays in the
  // loading state. A refused one shows its message and loads nothing.
  await vi.waitFor(() =>
    expect([messageBox.box?.message, PushOrders.sending.isLoading]).toEqual([refusal, !refusal]),
  )
  // beforeEach doesn't destroy this page, and its request may still be pending, so each row clears
  // up after itself.
  PushOrders.destroy()
  endSession()
})

test('until the sale ends a pull brings new odds and leaves the picks', async () => {
  const slip = await pick(FourteenPage, 2)
  const first = () => FourteenPage.days?.[0]?.rows[0]?.odds
  expect([first(), FourteenPage.days?.length]).toEqual([{ 3: '2.05', 1: '', 0: '3.10' }, 1])
  odds = { id1: ['1.95', '3.00', '3.30'] }
  await FourteenPage.refresh()
  expect([first()?.[3], slip.picked.length]).toEqual(['1.95', 2])
  // At the very moment of EndTime no time is left, so the pull loads the issue again by its number
  // instead of renewing the odds, and the picks are gone.
  vi.setSystemTime(new Date('2026-12-22T23:00:00'))
  await FourteenPage.refresh()
  expect([slip.picked.length, asked]).toEqual([0, ['', 'none', '26204']])
})

test('an issue makes way for the next one when its sale has ended, not when its matches have begun', async () => {
  schedule = { ...schedule, EndTime: '2026-12-23 10:00:00' }
  await pick(FourteenPage, 14)
  await vi.waitFor(() => expect(FourteenPage.issues).toHaveLength(2))
  // This is after the BetTime of the matches but ten hours before EndTime, so coming back asks for
  // nothing and the picks stay.
  vi.setSystemTime(new Date('2026-12-23T00:00:00'))
  FourteenPage.comeBack()
  await FourteenPage.enter()
  expect([FourteenPage.slip.picked.length, asked]).toEqual([14, ['']])

  // Now the sale is over. The page asks with an empty number and takes the issue that the reply
  // names.
  vi.setSystemTime(new Date('2026-12-23T10:00:00'))
  schedule = { ...schedule, LotteryNo: '26205', EndTime: '2026-12-24 22:00:00' }
  coming = ['26205']
  FourteenPage.comeBack()
  await vi.waitFor(() => expect(FourteenPage.issues.map(({ no }) => no)).toEqual(['26205']))
  expect([FourteenPage.LotteryNo, asked]).toEqual(['26205', ['', '']])
})

// SingleEndTime is shown up to 22:30 sharp, then the time of EndTime, and from 23:00 on
// SingleEndTime again.
test.each([
  ['2026-12-22T22:30:00', '12-22 22:30'],
  ['2026-12-22T22:31:00', '23:00'],
  ['2026-12-22T23:00:00', '12-22 22:30'],
])('at %s the sale ends: %s', async (time, closing) => {
  await FourteenPage.enter()
  vi.setSystemTime(new Date(time))
  expect(FourteenPage.closing).toBe(closing)
})

test('another issue is chosen from the menu; an open page stays as it is', async () => {
  await pick(FourteenPage, 14)
  await vi.waitFor(() => expect(FourteenPage.links.map(link => [link.name, link.isOff])).toHaveLength(3))
  await FourteenPage.enter()
  expect([FourteenPage.slip.picked.length, asked]).toEqual([14, ['']])
  schedule = { ...schedule, LotteryNo: '26205', Status: '1' }
  // The picks go with their issue, if the user agrees.
  FourteenPage.links[1]?.open()
  hideMsg('no')
  // The first attempt was declined and must not have sent a request: `asked` below holds only the
  // first load and this one.
  FourteenPage.links[1]?.open()
  hideMsg('yes')
  await vi.waitFor(() => expect(FourteenPage.LotteryNo).toBe('26205'))
  expect([asked, FourteenPage.slip.picked, FourteenPage.links.length]).toEqual([['', '26205'], [], 3])
  FourteenPage.nextStep()
  expect([said()?.message, viewport.active]).toEqual(['本期还未开售', FourteenPage])
})
