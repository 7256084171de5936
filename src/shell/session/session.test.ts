/*
 * Runs log-in, restore and log-out against a faked fetch that looks up each user record by its
 * token. Listeners write to `events`, so a test can compare the order in which users come and go.
 * The session, the storage and the listeners are shared by all tests, so each test starts from an
 * ended session and an empty log.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { agrees, hideMsg, messageBox } from '../dialogs/dialogs'
import { recall, searched, store } from './storage'
import {
  endSession,
  logIn,
  onSessionEnd,
  onSessionStart,
  requireLogin,
  restoreSession,
  session,
  setGates,
  storedToken,
} from './session'

const user = (UserID: string) => ({ UserID, UserName: `用户${UserID}`, IsAuthMobile: 'N' })

/** What the servers answer by token; a promise makes them wait. */
let records: Record<string, unknown>
const events: string[] = []
const login = vi.fn()
onSessionStart(() => void events.push(`+${session.userId}`))
// It is added before the listener that logs 'forgotten', so that entry shows that the throw didn't
// stop the round.
onSessionEnd(() => {
  events.push('-')
  throw new Error('a listener that fails')
})
onSessionEnd(() => void events.push('forgotten'))

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('fetch', async (address: string) => {
    const token = new URL(address).searchParams.get('access_token') ?? ''
    const isRecord = address.includes('getBaseInfo')
    const body = isRecord ? await records[token] : { code: 0, info: { isAuthPhone: 'Y', phone: '138' } }
    // A token without a record gets an error, which ends the session; a record with code -1 is a
    // failed request and leaves the token in place.
    return new Response(JSON.stringify(body ?? { error: 'invalid_token' }))
  })
  setGates({ login, mobile: () => {} })
  endSession()
  // Ending the session has just logged '-' and 'forgotten'.
  events.length = 0
  login.mockClear()
})
afterEach(() => vi.unstubAllGlobals())

test('another user gets nothing of the one before him, even if a listener fails', async () => {
  records = { a: { code: 0, info: user('1') }, b: { code: 0, info: user('2') } }
  await logIn('a')
  store(searched.stores, '["大连"]')
  // `logIn` doesn't wait for the account, which overwrites the record's 'N' later.
  await vi.waitFor(() => expect(session.userInfo).toMatchObject({ hasVerifiedMobile: true, mobile: '138' }))
  const agreed = agrees('提取到您的微信：第一个用户')
  await logIn('b')
  // Ending the first session closes his open question, which counts as a no.
  expect([messageBox.box, await agreed]).toEqual([undefined, false])
  expect(events).toEqual(['+1', '-', 'forgotten', '+2'])
  expect(storedToken()).toBe('b')
  expect(recall(searched.stores)).toBeUndefined()
})

test('a user whose record never came leaves nothing to the next one, either', async () => {
  records = { b: { code: 0, info: user('2') } }
  localStorage.setItem('access_token', 'a')
  store(searched.stores, '["大连"]')
  await logIn('b')
  // There is no '+1': the stored token 'a' differs from 'b', and that alone ends the old session.
  expect(events).toEqual(['-', 'forgotten', '+2'])
  expect(recall(searched.stores)).toBeUndefined()
})

test('a stored token that the servers reject ends as a guest', async () => {
  records = {}
  localStorage.setItem('access_token', 'old')
  expect(await restoreSession()).toBe(false)
  expect([session.access_token, session.isLogin, storedToken()]).toEqual(['', false, ''])
})

test('a record that comes after the user has gone is dropped', async () => {
  let answer: (body: unknown) => void = () => {}
  records = { a: new Promise(done => (answer = done)) }
  const loggingIn = logIn('a')
  // This empties the token, so the late reply for 'a' no longer matches and starts nothing.
  endSession()
  answer({ code: 0, info: user('1') })
  expect(await loggingIn).toBe(false)
  expect(session.isLogin).toBe(false)
})

test('a user whose record doesn’t come needn’t log in by hand, and may try again', async () => {
  records = { a: { code: -1 } }
  localStorage.setItem('access_token', 'a')
  void restoreSession()
  const goOn = vi.fn()
  requireLogin(goOn)
  await vi.waitFor(() => expect(messageBox.box?.message).toMatch('失败'))
  expect([login, goOn].map(fn => fn.mock.calls)).toEqual([[], []])
  records = { a: { code: 0, info: user('1') } }
  hideMsg('yes')
  await vi.waitFor(() => expect(goOn).toHaveBeenCalledOnce())
})

test('of what is tapped while the record is awaited, the last counts', async () => {
  records = { a: { code: 0, info: user('1') } }
  localStorage.setItem('access_token', 'a')
  void restoreSession()
  const [first, last] = [vi.fn(), vi.fn()]
  // Both calls share one restore, but the second raises the `waits` count, so the first finds
  // itself outdated.
  for (const goOn of [first, last]) requireLogin(goOn)
  await vi.waitFor(() => expect(last).toHaveBeenCalledOnce())
  expect(first).not.toHaveBeenCalled()
})

test('who is being logged in again waits for it instead of logging in by hand', async () => {
  records = { a: { code: 0, info: user('1') } }
  localStorage.setItem('access_token', 'a')
  void restoreSession()
  const goOn = vi.fn()
  requireLogin(goOn)
  await vi.waitFor(() => expect(goOn).toHaveBeenCalledOnce())
  expect(login).not.toHaveBeenCalled()
  expect(events).toEqual(['+1'])
})
