import { afterEach, expect, test, vi } from 'vitest'
import { endSession } from '@/shell/session/session'
import tab from './HomeTab'
import { recallLook } from './look'

afterEach(() => vi.unstubAllGlobals())

test('the bets of a user who has gone leave the banners, and nothing of them is kept', async () => {
  const bets = [{ lotteryTypeCn: '双色球', goodMoney: 20, prize: 0, net_prize: -20 }]
  const info = { typelist: ['admybet'], list: { state: 2, admybet: bets } }
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ code: 0, info })))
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
