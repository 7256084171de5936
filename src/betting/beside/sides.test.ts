/*
 * Checks when the lists beside a betting page are due for loading and what each request carries. A
 * reactive host takes the place of the page, and a stubbed fetch writes one line per request into
 * a shared array. The tests change the host or the session, open the list, wait until it settles
 * and compare the lines. Notes drop the follow choice and the sort order when their matches
 * change, whereas pools tickets keep the follow choice for another issue.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { endSession, session } from '@/shell/session/session'
import { PoolsTickets } from './HotTickets'
import { Notes } from './Notes'
import type { Host } from './SharedList'
import { readUser } from '@/shell/session/api'

const asked: string[] = []
vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
  // Fields are taken from the body if there is one, otherwise from the query string.
  const form = new URLSearchParams(String(init.body ?? address.split('?')[1]))
  // An absent field leaves an empty place, so the double space in '1,2  0 weight' marks the
  // lottery_no that notes do not send.
  asked.push(['MatchIds', 'lottery_no', 'isFollow', 'sortType'].map(name => form.get(name) ?? '').join(' '))
  return new Response(JSON.stringify({ code: 0, info: [{}] }))
})
// Emptied in place, because the stub goes on pushing to this same array.
afterEach(() => void (asked.length = 0))

const hostOf = (more: Partial<Host>) =>
  reactive({
    play: { sport: 'football' },
    matchIds: undefined,
    LotteryNo: '',
    isActive: true,
    show() {},
    ...more,
  }) as Host
const settled = (list: Notes | PoolsTickets) => vi.waitFor(() => expect(list.state).toBe('end'))

test('notes wait for their matches, and begin anew with others or another user', async () => {
  const host = hostOf({})
  const notes = new Notes(host)
  expect(notes.isDue).toBe(false)
  Object.assign(host, { matchIds: '1,2' })
  expect(notes.isDue).toBe(true)
  notes.open()
  await settled(notes)
  expect(notes.isDue).toBe(false)

  session.userInfo = readUser({ UserID: 'one', UserName: 'one' })
  notes.toggleFollow()
  notes.sortBy('buy')
  await settled(notes)
  Object.assign(host, { matchIds: '3' })
  expect(notes.isDue).toBe(true)
  notes.open()
  await settled(notes)
  expect(asked).toEqual(['1,2  0 weight', '1,2  1 weight', '1,2  1 buy', '3  0 weight'])

  endSession()
  expect([notes.items, notes.isDue]).toEqual([[], true])
})

test('tickets are asked for while sales are closed, and those of another issue with the same choice', async () => {
  const host = hostOf({ matchIds: '' })
  const tickets = new PoolsTickets(host, 'zucai')
  expect(tickets.isDue).toBe(true)
  Object.assign(host, { LotteryNo: '26148' })
  session.userInfo = readUser({ UserID: 'one', UserName: 'one' })
  tickets.open()
  tickets.toggleFollow()
  Object.assign(host, { LotteryNo: '26149' })
  expect(tickets.isDue).toBe(true)
  tickets.open()
  await settled(tickets)
  // Tickets send neither MatchIds nor sortType; trimming removes the blanks these leave at both
  // ends.
  expect(asked.map(line => line.trim())).toEqual(['26148 0', '26148 1', '26149 1'])
})
