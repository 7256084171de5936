/*
 * Runs saveTicket on a real betting page, with fetch replaced by queued replies and the opening of
 * the project by a mock, and checks the requests, the ticket that the page keeps and what the user
 * is told. A logged-in user's ticket goes out in one request; a guest's takes two, a hold and a
 * purchase, with the log-in between them. Page, session and viewport are shared, so hooks show the
 * page before each test and end the session after it.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { refusalOf } from '@/rules/limits'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import { openDone } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { endSession, session, setGates } from '@/shell/session/session'
import { viewport } from '@/shell/pages/viewport'
import { MatchBetPage } from '../page/MatchBetPage'
import type { BetPlay } from '../page/play'
import { saveTicket } from './saveTicket'
import { limits, type Route, type BetTicket } from './ticket'
import { readUser } from '@/shell/session/api'

vi.mock('@/shell/pages/open', () => ({ openDone: vi.fn() }))

const play = {
  pageId: 'bets',
  schedule: { get: async () => ({ ok: false }) },
  slip: { plays: [], passes: [] },
  look: { keys: { event: '', view: '' } },
}
const page = publishPage('bets', new MatchBetPage(play as unknown as BetPlay), {})

const ticket = (changes: Partial<BetTicket> = {}): BetTicket => ({
  LotteryType: 'SportteryNWDL',
  LotteryTypeStr: '竞彩足球',
  LotteryNo: '2026-12-22',
  Matches: '1:3;2:1',
  prizeMatches: '1:3;2:1',
  MatchOrderStr: '1,2',
  AbsOrder: '',
  danNum: 0,
  PassType: '2_1',
  MultiNum: 5,
  Manner: 0,
  bets: 1,
  money: 10,
  ...changes,
})

const fetched = vi.fn<(address: string, init: RequestInit) => Promise<Response>>()
const answer = (body: object) => fetched.mockResolvedValueOnce(new Response(JSON.stringify(body)))
/**
 * The last part of the method's name tells the requests apart: "mc.trade.lottery.sportprocess"
 * gives "sportprocess".
 */
const operations = () => fetched.mock.calls.map(([address]) => address.split('.').at(-1))
const logIn = (UserID: string) => (session.userInfo = readUser({ UserID, UserName: UserID }))

beforeEach(() => {
  vi.stubGlobal('fetch', fetched)
  page.show()
})
afterEach(() => {
  // Ending the session makes the page forget its saved ticket; otherwise a later test could find
  // the same ticket again and send nothing.
  endSession()
  page.destroy()
  hideMsg()
  fetched.mockReset()
  vi.mocked(openDone).mockReset()
  vi.unstubAllGlobals()
})

const sixPasses = '2_1,3_1,3_3,3_4,4_1,4_4'
// After the changes come the refusals for saving and for a store. The first row sits exactly on
// the bounds and passes both. Where several limits are broken, the route's order decides: six
// passes for 2000002 yuan are refused for the money when saving, for the passes on the way to a
// store.
test.each<[Partial<BetTicket>, string | undefined, string | undefined]>([
  [{ MultiNum: 50000, money: 2000000, bets: 10000 }, undefined, undefined],
  [{ MultiNum: 0, bets: Infinity }, '投注倍数必须为1-5万的整数', '投注倍数必须为1-5万的整数'],
  [{ bets: 10001 }, '您的保存方案注数超过1万注', undefined],
  [{ bets: Infinity, money: 0 }, '您的保存方案注数超过1万注', '单倍方案注数不能大于5万注'],
  [{ PassType: sixPasses, money: 2000002 }, '方案金额不能超过200万', '过关方式不能超过5个'],
  [{ PassType: '', bets: 0, money: 0 }, '至少选择一种过关方式', '至少选择一种过关方式'],
])('%j is refused with %s, on the way to a store with %s', (changes, ...texts) => {
  const refusal = (route: Route) => refusalOf(ticket(changes), limits[route])
  expect([refusal('save'), refusal('store')]).toEqual(texts)
})

test('an unchanged ticket is found again, but never another user’s', async () => {
  for (const [user, projectId] of [
    ['first', 'P1'],
    ['second', 'P2'],
  ] as const) {
    logIn(user)
    answer({ code: '0', info: { projectId } })
    await saveTicket(ticket(), page)
    // No second reply is queued, so this call has to find the ticket through isSame. Two users
    // saving twice make two requests but four openings.
    await saveTicket(ticket(), page)
    expect(page.saved?.pid).toBe(projectId)
    endSession()
  }
  expect(operations()).toEqual(['sportprocess', 'sportprocess'])
  expect(openDone).toHaveBeenCalledTimes(4)
})

test('a ticket that arrives after the user has left opens nothing, but is known', async () => {
  logIn('first')
  fetched.mockImplementationOnce(async () => {
    // The user leaves while the request is running. The project is still kept in page.saved, but
    // goOn must not run.
    viewport.active = undefined
    return Response.json({ code: 0, info: { projectId: 'P1' } })
  })
  await saveTicket(ticket(), page)
  expect([page.saved?.pid, vi.mocked(openDone).mock.calls]).toEqual(['P1', []])
})

// Neither reply names a project although its code is 0, so nobody can tell whether one was made.
test.each([null, { projectId: '' }])('a ticket that was answered with %j may be saved', async info => {
  logIn('first')
  answer({ code: 0, info })
  await saveTicket(ticket(), page)
  await vi.waitFor(() => expect(messageBox.box).toBeDefined())
  expect([messageBox.box?.message, page.saved, vi.mocked(openDone).mock.calls]).toEqual([
    '没有收到回复，方案可能已保存，请先到“我的”-“保存记录”的“保存”里查看',
    undefined,
    [],
  ])
})

describe('a guest’s ticket', () => {
  const gate = vi.fn<(then: () => void) => void>()
  beforeEach(() => setGates({ login: gate, mobile: gate }))
  afterEach(() => void gate.mockReset())
  /** Lets the guest in and waits for what he was about to do. */
  const goOn = async () => {
    logIn('guest')
    gate.mock.calls[0]?.[0]()
    await vi.waitFor(() => expect(page.saving.isLoading).toBe(false))
  }

  test('is bought as it was held', async () => {
    answer({ code: 0, info: { WagerID: 'W1' } })
    await saveTicket(ticket({ Manner: 201 }), page)
    // The slip changes after the hold; the purchase must still carry 5, because it is written from
    // the ticket that makeProject was given.
    page.slip.multiple.set(99)
    answer({ code: 0, info: { projectId: 'P1' } })
    await goOn()
    await vi.waitFor(() => expect(page.saved?.pid).toBe('P1'))
    const bought = new URLSearchParams(String(fetched.mock.calls[1]?.[1].body))
    expect(Object.fromEntries(bought)).toMatchObject({ WagerID: 'W1', Multiple: '5', Manner: '201' })
  })

  test('that the server refuses is told of after the log-in', async () => {
    answer({ code: 7, code_str: '比赛已截止' })
    await saveTicket(ticket(), page)
    expect(messageBox.box).toBeUndefined()
    await goOn()
    expect(messageBox.box?.message).toBe('比赛已截止')
    expect(operations()).toEqual(['sportteryProcess'])
  })

  test('that nobody holds is known not to be saved', async () => {
    // A failed hold has made no project, so the text is a plain failure, not the warning that the
    // ticket may be saved.
    fetched.mockRejectedValueOnce(new TypeError('offline'))
    await saveTicket(ticket(), page)
    expect([gate.mock.calls, messageBox.box?.message]).toEqual([[], '保存失败，请重试'])
  })
  test('that is held after he has left opens no log-in elsewhere', async () => {
    fetched.mockImplementationOnce(async () => {
      // The hold succeeds, but viewport.place is no longer what it was before the request, so
      // makeProject stops short of the log-in.
      viewport.active = undefined
      return Response.json({ code: 0, info: { WagerID: 'W1' } })
    })
    await saveTicket(ticket(), page)
    expect([gate.mock.calls, messageBox.box?.message]).toEqual([[], '保存失败，请重试'])
  })
  test('may be saved when its purchase gets no answer', async () => {
    answer({ code: 0, info: { WagerID: 'W1' } })
    await saveTicket(ticket(), page)
    // Nothing is queued for the purchase, so fetch yields no response. Unlike a failed hold, a
    // purchase may have made the project.
    await goOn()
    await vi.waitFor(() => expect(messageBox.box?.message).toContain('方案可能已保存'))
  })
})
