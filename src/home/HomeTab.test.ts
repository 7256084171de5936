/*
 * Drives the one shared home tab against a stubbed fetch and checks what it shows, what it stores
 * and what it passes on to the global switches. The tab is a module singleton, so its look and its
 * record of refreshed banners carry over from test to test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Global } from '@/shell/Global'
import { endSession, session } from '@/shell/session/session'
import tab from './HomeTab'
import { recallLook } from './look'

afterEach(() => vi.unstubAllGlobals())

const bets = [{ lotteryTypeCn: '双色球', goodMoney: 20, prize: 0, net_prize: -20 }]
/**
 * Makes a new Response at each call, because a body can be read only once. Left out, the bets
 * vanish from the JSON.
 */
const answer = (admybet?: typeof bets) =>
  new Response(JSON.stringify({ code: 0, info: { typelist: ['admybet'], list: { state: 2, admybet } } }))

const ownBets = () => tab.shownBanners.find(({ type }) => type === 'admybet')?.bets

test('an answer that comes after the user has gone brings none of his bets back', async () => {
  const late: ((answer: Response) => void)[] = []
  // Holds the requests open until the test resolves them.
  vi.stubGlobal('fetch', () => new Promise<Response>(done => late.push(done)))
  session.access_token = 'token'
  const asked = [tab.getTopData(), tab.refreshBanner('admybet')]
  // Must be in place before the session ends: forgetting the bets asks for the banners again while
  // a load is under way.
  vi.stubGlobal('fetch', async () => answer())
  endSession()
  late.forEach(done => done(answer(bets)))
  await Promise.all(asked)
  expect(ownBets() ?? []).toEqual([])
})

test('the bets of a user who has gone leave the banners, and nothing of them is kept', async () => {
  vi.stubGlobal('fetch', async () => answer(bets))
  await tab.getTopData()
  expect([ownBets(), recallLook().banners?.[0]?.bets]).toMatchObject([[{ gain: -20 }], [{ gain: -20 }]])
  endSession()
  // The banner itself stays; its bets alone are cleared.
  expect([tab.shownBanners.length, ownBets()]).toEqual([1, undefined])
  expect(recallLook()).toEqual({})
})

// Each case needs a type of its own, as a type refreshed successfully is not asked for again in
// the same run.
test.each([
  ['its own among others', 'adsFirst', { adsFirst: { pic: 'new' } }, ['old', 'new']],
  ['nothing of it', 'adsSecond', {}, ['old', 'old']],
])(
  'a banner that comes into sight takes over what is new, and stays where there is %s',
  async (_, type, list, pictures) => {
    const typelist = ['adsWager', type]
    const old = { adsWager: { pic: 'old' }, [type]: { pic: 'old' } }
    vi.stubGlobal('fetch', async () => Response.json({ code: 0, info: { typelist, list: old } }))
    await tab.getTopData()
    vi.stubGlobal('fetch', async () => Response.json({ code: 0, info: { typelist, list } }))
    await tab.refreshBanner(type)
    expect(tab.shownBanners.map(({ record }) => record?.picture)).toEqual(pictures)
  },
)

test.each([
  ['Y', true],
  ['N', false],
])('stores are offered only while the servers say so: %s', async (on, hasStores) => {
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, info: { ruvo: { switch: on } } }))
  await tab.getIndexData()
  expect([tab.mode.hasStores, Global.hasStores]).toEqual([hasStores, hasStores])
})

test('an open search closes with its user, whose words it shows', () => {
  Object.assign(tab, { isSearching: true, word: '利物浦' })
  endSession()
  expect([tab.isSearching, tab.word]).toEqual([false, ''])
})

test.each([
  ['the app is back in front', () => tab.wake()],
  ['the user comes to it', () => tab.visit()],
])('a page that has stood for an hour is renewed when %s, and quietly', async (_, come) => {
  const asked = vi.fn<typeof fetch>(async () => answer())
  // Counts the config requests alone, since a reload also asks for banners, recommendations and
  // messages.
  const count = () => asked.mock.calls.filter(([address]) => String(address).includes('homepage')).length
  vi.stubGlobal('fetch', asked)
  await tab.reload()
  come()
  expect(count()).toBe(1)
  // Fakes nothing but Date, so promises and timers keep running as usual.
  vi.useFakeTimers({ now: Date.now() + 3_600_000, toFake: ['Date'] })
  come()
  expect([count(), tab.config.busy]).toEqual([2, 'none'])
  vi.useRealTimers()
})
