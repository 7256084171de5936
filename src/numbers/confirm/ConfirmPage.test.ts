/*
 * Runs the confirm pages for two lotteries through limits, line ids, drawing by lot, closing
 * periods and the keypad. Both pages are single instances shared by the tests, so each test starts
 * from what `afterEach` leaves. `add` hands over lines as a selection page would, and tests that
 * save put a stub in place of `fetch`.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import { readUser } from '@/shell/session/api'
import { endSession, startSession } from '@/shell/session/session'
import { drawLine, type Chosen, type NumberLottery } from '../play'
import { ssq } from '../balls'
import { eleven } from '../eleven'
import type { ConfirmPage } from './ConfirmPage'
import quick from './ElevenConfirm'
import page from './DoubleBallConfirm'

/**
 * It closes at `Infinity`, so saving doesn't ask for the schedule first unless a test sets another
 * time.
 */
const period = {
  no: '2026150',
  end: '2026-12-22 20:00:00',
  closesAt: Infinity,
  isOpen: true,
  note: '',
  jackpot: undefined,
  emptiedBy: undefined,
  isDrawn: false,
}
const TOO_MANY = '亲！无法再增加了！一次最多提交200行...'
const numbers = (count: number) => Array.from({ length: count }, (_, at) => String(at + 1).padStart(2, '0'))

/** Hands over a line, drawn by lot if it isn't given. */
function add(page: ConfirmPage, lottery: NumberLottery, zones?: readonly Chosen[], id?: number) {
  const [play] = lottery.plays
  // Without `id` the page falls back on its errand, and with none it appends the line.
  if (play) page.setData({ ...drawLine(play), ...(zones && { zones }), lottery, period }, id)
}
const balls = (red: number, blue: number) => [
  { bankers: [], others: numbers(red) },
  { bankers: [], others: numbers(blue) },
]

afterEach(() => {
  hideMsg()
  page.destroy()
  quick.destroy()
})

// 13 red and 5 blue make 1716 × 5 = 8580 bets, or 17160 yuan at 2 each. A hundredfold is 1716000
// and passes; times 117 it is 2007720, above two million. 16 red and 2 blue make 8008 × 2 = 16016
// bets, too many at any multiple.
test.each([
  ['the largest ticket', 13, 5, 1, 100, ''],
  ['too many bets', 16, 2, 1, 1, '您的保存方案注数超过1万注'],
  ['too much money', 13, 5, 1, 117, '单个方案投注金额不应超过两百万'],
  ['a plan, which may cost more', 13, 5, 2, 999, ''],
  ['a plan with too high a multiple', 6, 1, 2, 1000, '追号倍数不能超过999倍'],
])('%s: %i red and %i blue, %i periods, %i times: "%s"', (_, red, blue, periods, multiple, text) => {
  add(page, ssq, balls(red, blue))
  page.periods.set(periods)
  page.multiple.set(multiple)
  expect(page.refusal ?? '').toBe(text)
})

test('a changed line keeps its place, and a new one gets a number of its own', () => {
  for (let line = 0; line < 3; line++) add(page, ssq)
  add(page, ssq, balls(7, 1), 2)
  const [first] = page.lines
  if (first) page.remove(first)
  add(page, ssq)
  expect(page.lines.map(({ id }) => id)).toEqual([2, 3, 4])
  expect(page.bets).toBe(7 + 1 + 1)
  // The line that it was to replace has been saved meanwhile.
  add(page, ssq, balls(7, 1), 1)
  expect([page.lines.length, page.bets]).toEqual([4, 7 + 1 + 1 + 7])
})

// 1 + 198 = 199 lines leave room for one. Without a cap all 8 are added, giving 207; with it only
// the first is. The next draw is refused before anything is added.
test('the last batch may go beyond 200 lines, but not in the quick lottery', () => {
  for (const [confirm, lottery, most] of [
    [page, ssq, 207],
    [quick, eleven, 200],
  ] as const) {
    add(confirm, lottery)
    confirm.drawByLot(198)
    confirm.drawByLot(8)
    expect(confirm.lines).toHaveLength(most)
    confirm.drawByLot(3)
    expect(confirm.lines).toHaveLength(most)
    expect(messageBox.box?.message).toBe(TOO_MANY)
  }
})

test('a ticket whose period has closed unnoticed is for the next one, once the user knows', async () => {
  const asked: string[] = []
  const next = { LotteryNo: '2026151', EndTime: '2999-12-24 20:00:00', Status: 2 }
  vi.stubGlobal('fetch', (address: string) => {
    asked.push(/method=([\w.]+)/.exec(address)?.[1] ?? '')
    return Promise.resolve(Response.json({ code: 0, info: { SSQ: [next] } }))
  })
  add(page, ssq)
  // Closed by a millisecond, so `save` has to ask for the schedule.
  if (page.last) page.last = { ...page.last, period: { ...period, closesAt: Date.now() - 1 } }
  await page.save()
  // The only request is for the schedule: the first `save` stops once the reply names another
  // period, and the ticket has moved on by then.
  expect(asked).toEqual(['mc.data.schedule.getSchedule'])
  expect(messageBox.box).toMatchObject({ title: '2026150期已停售', message: '方案将用于2026151期' })
  await page.save()
  expect(asked).toHaveLength(2)
  vi.unstubAllGlobals()
})

test.each([1, 2])('what is refused for %i periods is for the period on sale from then on', async periods => {
  const next = { LotteryNo: '2026151', EndTime: '2999-12-24 20:00:00', Status: 2 }
  // Anything but the schedule is answered with a refusal, whichever way of saving the number of
  // periods leads to.
  vi.stubGlobal('fetch', async (address: string) =>
    Response.json(
      address.includes('getSchedule')
        ? { code: 0, info: { SSQ: [next] } }
        : { code: -1016, code_str: '本期已停售，请重新选号' },
    ),
  )
  startSession('token', readUser({ UserID: '5', UserName: '五' }))
  add(page, ssq)
  page.periods.set(periods)
  void page.save()
  await vi.waitFor(() => expect(messageBox.box?.message).toBe('本期已停售，请重新选号'))
  // The refusal has to be answered before the message about the next period is awaited.
  hideMsg('ok')
  await vi.waitFor(() => expect(messageBox.box?.message).toBe('方案将用于2026151期'))
  expect(page.last?.period.no).toBe('2026151')
  endSession()
  vi.unstubAllGlobals()
})

test('the keypad stays open as long as its number can’t be kept', () => {
  add(page, ssq)
  page.type('periods')
  page.periods.type(0)
  expect(page.closeKeypad()).toBe(false)
  expect([page.typed, messageBox.notice?.message]).toEqual(['periods', '期数不能为0'])
  page.periods.type(7)
  // One bet of 2 yuan for 7 periods comes to 14.
  expect([page.closeKeypad(), page.money]).toEqual([true, 14])
})
