/*
 * Holds back each answer of a stubbed `fetch` to check that `toggleFollow` sends taps on one user
 * in turn.
 */
import { expect, test, vi } from 'vitest'
import { relationTo } from '@/readers/relations'
import { toggleFollow } from './follow'

test('Of two quick taps the last counts, however late the first is answered', async () => {
  const asked: (string | null)[] = []
  let answer = () => {}
  vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
    const type = new URLSearchParams(String(body)).get('type')
    asked.push(type)
    await new Promise<void>(done => (answer = done))
    return Response.json({ code: 0, info: { relationType: type === 'createFollow' ? 1 : 0 } })
  })
  const first = toggleFollow('7', 'none')
  // The first tap has already set the relation, so this one reads "follows" and asks to undo it.
  const second = toggleFollow('7', relationTo('7'))
  expect(asked).toEqual(['createFollow'])
  answer()
  await first
  // The late answer says he is followed, but a newer request is underway, so it is ignored.
  expect(relationTo('7')).toBe('none')
  await vi.waitFor(() => expect(asked).toEqual(['createFollow', 'removeFollow']))
  answer()
  await second
  expect(relationTo('7')).toBe('none')
  vi.unstubAllGlobals()
})
