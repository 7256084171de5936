/*
 * Reloads a post between a tap and its answer, to check that `likePost` settles on what the
 * servers say.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { readUser } from '@/shell/session/api'
import { session } from '@/shell/session/identity'
import { likePost } from './like'
import { readPost } from './post'

afterEach(() => {
  session.userInfo = undefined
  vi.unstubAllGlobals()
})

test('A post that is loaded anew while its like is on its way stays liked, and counts it once', async () => {
  session.userInfo = readUser({ UserID: '7', UserName: '七' })
  let isLiked = false
  let answer = () => {}
  vi.stubGlobal('fetch', async () => {
    await new Promise<void>(done => (answer = done))
    // Every request turns the like over, so a needless second one would undo the first.
    isLiked = !isLiked
    return Response.json({ code: 0, status: Number(isLiked) })
  })
  const record = { feed_id: 1, count_like: 3 }
  const post = readPost(record)!
  likePost(post)
  expect(post).toMatchObject({ isLiked: true, likes: 4 })
  // Puts back no like and a count of 3, but keeps the object itself, by which the pending wish is
  // found.
  Object.assign(post, readPost(record))
  answer()
  await vi.waitFor(() => expect(post).toMatchObject({ isLiked: true, likes: 4 }))
  expect(isLiked).toBe(true)
})
