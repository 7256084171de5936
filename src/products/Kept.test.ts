/*
 * Checks how stars, count and list settle when an answer overlaps with a tap, and when the servers
 * refuse. Each test makes its own Kept over one mocked shelf, which gives matches 1 and 2 unless
 * told otherwise.
 */
import { expect, test, vi } from 'vitest'
import { answered, type Reply } from '@/shell/requests/request'
import { moment } from '@/shell/requests/changes'
import { readUser } from '@/shell/session/api'
import { endSession, startSession } from '@/shell/session/session'
import type { ListedMatch } from './api'
import { Kept } from './Kept'
import { NOT_BOUGHT } from './rights'

const success = <T>(info: T): Reply<T> => ({ ok: true, code: 0, code_str: '', info })
const refusal = (code: number): Reply<never> => ({ ok: false, code, code_str: '系统繁忙', info: undefined })
const match = (id: string, isKept = true) => ({ id, isKept }) as ListedMatch

const shelf = {
  getMatches: vi.fn(() => answered(success<readonly ListedMatch[]>([match('1'), match('2')]))),
  getCount: () => answered(success(2)),
  keep: async () => success(null),
}

test('an answer that was asked for before a tap doesn’t turn the star back', async () => {
  const kept = new Kept(shelf)
  await kept.load()
  const asked = moment()
  // Not awaited yet, so that the tap falls between the question and its answer.
  const loading = kept.load()
  await kept.toggle('1')
  // Match 1 was turned after `asked`, so its star stays off; 3 was never turned and is learnt.
  kept.learn([match('1'), match('3')], asked)
  await loading
  expect([kept.has('1'), kept.has('3'), kept.list.items.map(({ id }) => id)]).toEqual([false, true, ['2']])
  // Asked for after the tap, so the servers' word counts again.
  kept.learn([match('1')], moment())
  expect(kept.has('1')).toBe(true)
})

test('only guests and who hasn’t bought the product keep none; any other refusal leaves what there is', async () => {
  startSession('token', readUser({ UserID: '1' }))
  const kept = new Kept(shelf)
  await kept.load()
  // Counts for the next call only.
  shelf.getMatches.mockReturnValueOnce(answered(refusal(5)))
  await kept.load()
  // A failed list makes load return before it touches the count.
  expect([kept.list.state, kept.count, kept.list.items.length]).toEqual(['failed', 2, 2])
  shelf.getMatches.mockReturnValueOnce(answered(refusal(NOT_BOUGHT)))
  await kept.load()
  expect([kept.list.state, kept.count, kept.list.items.length]).toEqual(['end', 0, 0])

  endSession()
  // The same code now gives an empty list, because there is no token.
  shelf.getMatches.mockReturnValueOnce(answered(refusal(5)))
  await kept.load()
  expect(kept.list.state).toBe('end')
})
