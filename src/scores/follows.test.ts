/*
 * Runs the follow list of one lottery through logins, device storage and a stubbed fetch that
 * plays the servers. Before each test the servers keep match 9 and accept what they are sent. The
 * list is one shared object that outlives a test, so its ids carry over until a restore or a
 * change of session replaces them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { messageBox } from '@/shell/dialogs/dialogs'
import { endSession, startSession } from '@/shell/session/session'
import { follows } from './follows'
import { guestMarks } from './guest'
import { readUser } from '@/shell/session/api'

const list = follows.ToTo
const ids = () => [...list.ids]

const answer = (body: unknown) => new Response(JSON.stringify(body))
/** What the servers keep, and whether they take more. */
let kept: string[]
let isWilling: boolean
beforeEach(() => {
  kept = ['9']
  isWilling = true
  vi.stubGlobal('fetch', async (address: string) => {
    const { method, lotteryType, matchId = '' } = Object.fromEntries(new URL(address).searchParams)
    // This answer ignores isWilling, so the list still loads while changes are refused. The ids
    // travel as numbers in code_str, where getFollowedIds looks for them.
    if (method === 'mc.score.myattention.FollowIds') return answer({ code: 0, code_str: kept.map(Number) })
    const isOurs = method === 'mc.score.myattention.Follow' && lotteryType === 'ToTo'
    if (isOurs && isWilling) kept.push(...matchId.split(','))
    return answer({ code: isWilling ? 0 : -1, info: {} })
  })
})
afterEach(() => {
  endSession()
  localStorage.clear()
  vi.unstubAllGlobals()
})

test("a guest's marks become the user's, once the servers have them, and the user's go with him", async () => {
  // Marks the list as wanted; otherwise a login would send the marks without loading the ids, and
  // 9 would not appear.
  await list.restore()
  await list.follow('1', true)
  await list.follow('2', true)
  isWilling = false
  startSession('token', readUser({ UserID: '5', UserName: '五' }))
  await vi.waitFor(() => expect(ids()).toEqual(['9']))
  expect(guestMarks('ToTo')).toEqual(['1', '2'])
  endSession()
  expect(ids()).toEqual(['1', '2'])

  isWilling = true
  startSession('token', readUser({ UserID: '5', UserName: '五' }))
  await vi.waitFor(() => expect(ids().toSorted()).toEqual(['1', '2', '9']))
  endSession()
  expect([ids(), guestMarks('ToTo')]).toEqual([[], []])
})

test('a guest who has the app open twice loses no match that he follows in the other window', async () => {
  await list.follow('1', true)
  // Plays the other window: storage changes behind the list, so follow must read it again before
  // saving, or 2 would be lost.
  localStorage.setItem('livescorezc_ToTo', '1,2')
  await list.follow('3', true)
  expect(guestMarks('ToTo')).toEqual(['1', '2', '3'])
})

test('a star that the servers refuse goes out again', async () => {
  startSession('token', readUser({ UserID: '5', UserName: '五' }))
  await list.restore()
  isWilling = false
  // Not awaited, because the star lights before the reply and goes out after it.
  const following = list.follow('3', true)
  expect(ids()).toContain('3')
  expect(await following).toBe(false)
  expect(ids()).toEqual(['9'])
  expect(messageBox.notice?.message).toBe('关注失败，请稍后重试')
})

test('a star that is turned while the others load costs none of them', async () => {
  kept = ['8', '9']
  startSession('token', readUser({ UserID: '5', UserName: '五' }))
  const loading = list.restore()
  // The stub drops nothing on UnFollow, so the reply still names 8; the turn made after the
  // request outweighs it.
  await Promise.all([list.follow('3', true), list.follow('8', false), loading])
  expect(ids().toSorted()).toEqual(['3', '9'])
})

test('a guest follows 50 matches at most', async () => {
  for (let id = 1; id <= 51; id++) await list.follow(String(id), true)
  expect(guestMarks('ToTo')).toHaveLength(50)
  expect(list.ids.has('51')).toBe(false)
})
