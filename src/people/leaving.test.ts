/*
 * Checks that what one user has loaded is gone once another logs in, and that an answer still on
 * its way then does not turn up afterwards. The stubbed fetch tells users apart by access token:
 * 'first' has data, 'second' gets empty replies. Each row of the table pairs a loader with a
 * reading of what it fills, and the same body puts it through both cases.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { firstGroups } from '@/groups/myGroups'
import me from '@/people/me/MeTab'
import hub from '@/products/ProductHub'
import { toggleFollow } from '@/posts/follow'
import { fendri } from '@/products/odds/fendri'
import { ShownHome } from '@/products/odds/HomePage'
import { relationTo } from '@/readers/relations'
import { LiveList } from '@/scores/LiveList'
import { lotteries } from '@/scores/lotteries'
import { readUser } from '@/shell/session/api'
import { endSession, refreshAccount, session, startSession } from '@/shell/session/session'
import { getMsgNum, news } from '@/shell/session/unread'
import statements from '@/wallet/BettingMoneyStatements'

/** What the servers tell the first user; the next one has none of it. */
const HIS: Readonly<Record<string, unknown>> = {
  '/user/message/mycount/': { num: 3 },
  '/user/account/verifyInfo': { isAuthPhone: 'Y', level: 'Buy' },
  '/user/group/getlist/': { total: 1, list: [{ id: 7, name: '小组' }] },
  '/user/member/info/': { user_id: '1', user_name: '一' },
  '/user/relation/follow/': { relationType: 1 },
  '/jingcai/betting/mypurchased': { list: [{ type: 'rebound' }] },
  'mc.score.mylivescore.getmyscorecount': 2,
  'mc.user.account.getList': { UserInfo: { AvailableMoney: '286.50' } },
  [`mc.data.${fendri.key}.ispay`]: { is_buy: true, end_day: 20 },
}
const EVERYBODYS: Readonly<Record<string, unknown>> = { 'mc.live.jc.info': { matchs: [] } }
/**
 * While this is set, answers meant for the first user wait for it, and `waiting` counts them.
 */
let gate: Promise<void> | undefined
let waiting = 0

beforeEach(() => {
  vi.stubGlobal('fetch', async (address: string, { body }: RequestInit) => {
    const { pathname, searchParams } = new URL(address)
    // Some requests are named by a `method` parameter, others by their path, hence the two sorts
    // of keys in `HIS`.
    const name = searchParams.get('method') ?? pathname
    const params = typeof body === 'string' ? new URLSearchParams(body) : searchParams
    const his = params.get('access_token') === 'first' ? HIS[name] : undefined
    if (his !== undefined && gate) {
      waiting++
      await gate
    }
    // A request without an entry succeeds with an empty list, so the second user meets emptiness
    // and not an error.
    return Response.json({ code: 0, info: his ?? EVERYBODYS[name] ?? [] })
  })
})
afterEach(() => {
  endSession()
  vi.unstubAllGlobals()
})

const enter = (id: string, token: string) => startSession(token, readUser({ UserID: id, UserName: token }))
const scores = new LiveList(lotteries[0], () => false)
const home = new ShownHome(fendri, '')

test.each<[string, load: () => unknown, held: () => unknown]>([
  ['messages', getMsgNum, () => news.unread],
  ['groups', () => firstGroups.reload(), () => firstGroups.items.length],
  ['profile', () => me.getInitData(), () => me.profile],
  ['products', () => hub.bought.reload(), () => hub.bought.items.length],
  ['tickets', () => scores.load(), () => scores.ticketCount],
  ['money', () => statements.getData('cash'), () => statements.balances[0]?.[1] === '286.50'],
  ['account', refreshAccount, () => session.account?.isBuyer],
  ['idols', () => toggleFollow('7', 'none'), () => relationTo('7') === 'follows'],
  ['rights', () => home.license.load(), () => home.license.isHeld],
])('Nobody gets the %s of the user before him, nor what was still on its way', async (_, load, held) => {
  enter('1', 'first')
  void load()
  // Without this wait, a loader that filled nothing would pass the next check.
  await vi.waitFor(() => expect(held()).toBeTruthy())
  enter('2', 'second')
  // Read in the same tick, so the change of user has to clear it synchronously.
  expect(held()).toBeFalsy()

  enter('1', 'first')
  let answer = () => {}
  gate = new Promise(done => (answer = done))
  waiting = 0
  void load()
  await vi.waitFor(() => expect(waiting).toBeGreaterThan(0))
  enter('2', 'second')
  answer()
  // The requests already waiting hold the promise itself, so this strands none of them and keeps
  // later rows from waiting.
  gate = undefined
  // Gives the late answer time to arrive; checked sooner, its absence would prove nothing.
  await new Promise(done => setTimeout(done, 20))
  expect(held()).toBeFalsy()
})
