import { afterEach, expect, test, vi } from 'vitest'
import { endSession, session } from '@/shell/session/session'
import tab from './HomeTab'
import { recallLook } from './look'

afterEach(() => vi.unstubAllGlobals())

const bets = [{ lotteryTypeCn: '双色球', goodMoney: 20, prize: 0, net_prize: -20 }]
const answer = (admybet?: typeof bets) =>
  new Response(JSON.stringify({ code: 0, info: { typelist: ['admybet'], list: { state: 2, admybet } } }))

test('an answer that comes after the user has gone brings none of his bets back', async () => {
  const late: ((answer: Response) => void)[] = []
  vi.stubGlobal('fetch', () => new Promise<Response>(done => late.push(done)))
  session.access_token = 'token'
  const asked = [tab.getTopData(), tab.refreshBanner('admybet')]
  vi.stubGlobal('fetch', async () => answer())
  endSession()
  late.forEach(done => done(answer(bets)))
  await Promise.all(asked)
  expect(tab.bannerList.admybet).toBeUndefined()
})

test('the bets of a user who has gone leave the banners, and nothing of them is kept', async () => {
  vi.stubGlobal('fetch', async () => answer(bets))
  await tab.getTopData()
  expect([tab.bannerList.admybet, recallLook().banners?.list.admybet]).toEqual([bets, bets])
  endSession()
  expect([tab.bannerTypes, tab.bannerList.admybet, tab.bannerList.state]).toEqual([
    ['admybet'],
    undefined,
    undefined,
  ])
  expect(recallLook()).toEqual({})
})
