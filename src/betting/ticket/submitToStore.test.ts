/*
 * Checks where submitToStore leads a saved ticket: to a store, to the choice of one, to the
 * verification of a mobile number or to a refusal. The page opener is mocked, and two spies record
 * what verification was given and which page was entered. The later tests start from findStore and
 * hold back the server's reply or the device's place, to see what happens when the user leaves or
 * the shell stays silent.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Loader } from '@/shell/requests/Loader'
import { hideMsg, messageBox, said } from '@/shell/dialogs/dialogs'
import { native } from '@/shell/native/native'
import { readUser } from '@/shell/session/api'
import { endSession, session } from '@/shell/session/session'
import { submitToStore } from './submitToStore'
import type { BetTicket } from './ticket'
import { TicketMaker } from './TicketMaker'

vi.mock('@/account/identity/VerifyMobile', () => ({}))
vi.mock('@/account/identity/ConfirmMobile', () => ({}))
vi.mock('@/stores/choosing/ChooseStore', () => ({}))
vi.mock('@/stores/choosing/SubmitPage', () => ({}))
/**
 * Calls of vi.mock are moved above the rest of the module, so spies used in their factories are
 * created by vi.hoisted.
 */
const { verified, entered } = vi.hoisted(() => ({ verified: vi.fn(), entered: vi.fn() }))
vi.mock('@/shell/pages/open', () => ({
  open: (_: unknown, enter: (page: object) => void) =>
    enter({
      /** The user verifies his number at once. */
      setData(given: unknown, then?: (mobile: string) => void) {
        verified(given)
        then?.('13900001111')
      },
      getDataFun: () => entered('the choice of a store'),
      getDetailsDataFun: () => entered('a store'),
    }),
}))
afterEach(() => {
  hideMsg()
  verified.mockReset()
  entered.mockReset()
  vi.unstubAllGlobals()
})

const saved = { pid: 'P1', ticket: { LotteryType: 'SportteryNWDL', Matches: '1:3' } as BetTicket }
const known = { authMobile: 'Y', mobile: '13800138000' }
const closed = { isStore: { status: 'N', tips: '暂停接单' } }

// The columns after the name are the user's data, the recommended store's id, what verification is
// given, the message and the page entered. An id of 0 names no store, so isGrab decides between a
// store page and the choice. A refusal comes before an outdated number is dealt with, but after a
// new one is verified.
test.each<[string, object, number, unknown, string | undefined, string | undefined]>([
  ['nobody', [], 1, undefined, '系统繁忙，请稍后再试！', undefined],
  ['a store', known, 1, undefined, undefined, 'a store'],
  ['any store', known, 0, undefined, undefined, 'a store'],
  ['no pool', { ...known, isGrab: 'N' }, 0, undefined, undefined, 'the choice of a store'],
  ['closed', { ...known, ...closed, IsAuthMobile: 'Y' }, 1, undefined, '暂停接单', undefined],
  ['an old number', { ...known, IsAuthMobile: 'Y' }, 1, '13800138000', undefined, undefined],
  ['a new number', { authMobile: 'N' }, 1, 1, undefined, 'a store'],
  ['a new number, closed', { authMobile: 'N', ...closed }, 1, 1, '暂停接单', undefined],
  ['a new number, no pool', { isGrab: 'N' }, 0, 1, undefined, 'the choice of a store'],
])('%s', async (_, user_info, storeId, asked, told, opened) => {
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ storeId, user_info })))
  await submitToStore(saved, new Loader())
  expect([verified.mock.calls[0]?.[0], messageBox.box?.message, entered.mock.calls[0]?.[0]]).toEqual([
    asked,
    told,
    opened,
  ])
})

class Desk extends TicketMaker {
  readonly pageId = 'desk'
}

test.each([
  ['its user has logged out', endSession, undefined],
  ['he has turned to something else', (page: Desk) => page.show(), '方案已保存，还没有提交彩店'],
])('a ticket on its way to a store leads nobody there once %s', async (_, leave, told) => {
  session.userInfo = readUser({ UserID: '7' })
  // The stub replaces this with the release of its reply, so that the user can leave while the
  // request is still open.
  let answer = () => {}
  const asked = vi.fn(
    () => new Promise(done => (answer = () => done(Response.json({ storeId: 1, user_info: known })))),
  )
  vi.stubGlobal('fetch', asked)
  const page = new Desk()
  page.saved = saved
  page.findStore()
  await vi.waitFor(() => expect(asked).toHaveBeenCalled())
  leave(page)
  await vi.waitFor(() => expect(page.saving.busy).toBe('none'))
  answer()
  // One turn of the event loop lets the late reply take whatever effect it would have.
  await new Promise(done => setTimeout(done))
  expect([said()?.message, entered.mock.calls]).toEqual([told, []])
  // With told undefined, after the log-out, the ticket must be forgotten; the user who merely
  // turned away keeps it.
  expect(page.saved).toEqual(told && saved)
})

test('a shell that can’t find the device holds nobody up, and what it says late is ignored', async () => {
  vi.useFakeTimers()
  vi.spyOn(native, 'location').mockReturnValue(true)
  vi.stubGlobal('fetch', async () => Response.json({ storeId: 1, user_info: known }))
  const page = new Desk()
  page.saved = saved
  page.findStore()
  await vi.advanceTimersByTimeAsync(9_000)
  expect([page.saving.busy, entered.mock.calls.length]).toEqual(['mask', 0])
  await vi.advanceTimersByTimeAsync(2_000)
  // The wait has ended between 9 and 11 seconds; this later report must not enter a second page.
  page.getLotteryStoreData()
  await vi.advanceTimersByTimeAsync(0)
  expect(entered.mock.calls).toEqual([['a store']])
  vi.useRealTimers()
})
