/*
 * Runs a reload of the followed matches against an unfollow, with a stubbed `fetch` that holds
 * every request back until the test releases it. Both orders of the answers must leave the same
 * list.
 */
import { expect, test, vi } from 'vitest'
import { readUser } from '@/shell/session/api'
import { startSession } from '@/shell/session/session'
import { FollowList } from './FollowList'
import { lotteries } from './lotteries'

test('a match that is unfollowed while the list is renewed is gone, whichever answer comes first', async () => {
  const waiting = new Map<string, () => void>()
  const info = [{ MatchID: 1 }, { MatchID: 2 }]
  vi.stubGlobal('fetch', async (address: string) => {
    const method = new URL(address).searchParams.get('method') ?? ''
    await new Promise<void>(resolve => waiting.set(method, resolve))
    return Response.json(method.endsWith('followlist') ? { info } : { code: 0 })
  })
  const answer = async (method: string) => {
    // The request may not have been sent yet. Once released it is deleted, so that the next wait
    // for the same method can't find the old one.
    await vi.waitFor(() => expect(waiting.has(method)).toBe(true))
    waiting.get(method)?.()
    waiting.delete(method)
  }
  const LIST = 'mc.live.jc.followlist'
  const UNFOLLOW = 'mc.score.myattention.UnFollow'
  startSession('token', readUser({ UserID: '5', UserName: '五' }))

  for (const order of [
    [LIST, UNFOLLOW],
    [UNFOLLOW, LIST],
  ]) {
    const list = new FollowList(lotteries[0])
    const loading = list.load()
    await answer(LIST)
    await loading
    const [match] = list.matches ?? []
    if (!match) throw new Error('The list is empty')
    // Both requests are under way before either is answered, and the list's answer still names
    // match 1.
    const done = [list.load(), list.star(match)]
    for (const method of order) {
      await answer(method)
      // The first answer must take full effect before the second is released.
      await done[method === LIST ? 0 : 1]
    }
    expect(list.matches?.map(({ id }) => id)).toEqual(['2'])
  }
})
