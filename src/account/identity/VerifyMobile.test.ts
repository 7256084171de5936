/*
 * Checks what verifying a number and setting a payment password leave in the session, and where a
 * refusal is shown. The real pages run over a stubbed fetch. Pages and session are shared by the
 * whole module, so state can carry over from one test to the next.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import { readUser } from '@/shell/session/api'
import { session } from '@/shell/session/session'
import payment from '../passwords/SetPaymentPassword'
import page from './VerifyMobile'

afterEach(() => vi.unstubAllGlobals())

test('what the user has verified or set is known at once, so that nobody asks him for it again', async () => {
  // Builds a new Response for each call, because a body can be read only once and two requests are
  // sent here.
  vi.stubGlobal('fetch', async () => new Response('{"code":0}'))
  session.userInfo = readUser({ UserID: '1', IsAuthMobile: 'N', IsSetDealPass: 'N' })
  page.setData()
  page.mobile = '13800138000'
  page.code.text = '123456'
  await page.submit()
  payment.show()
  Object.assign(payment, { known: 'quelra-2026', wanted: 'payment2026' })
  await payment.submit()
  expect(session.userInfo).toMatchObject({
    mobile: '13800138000',
    hasVerifiedMobile: true,
    hasPaymentPassword: true,
  })
})

test('a payment password that may have been set is looked for in the user’s record, until that comes', async () => {
  // Read at each call, so flipping it later brings the network back without another stub.
  let isOffline = true
  vi.stubGlobal('fetch', async (address: string) => {
    if (isOffline) throw new TypeError('offline')
    const isRecord = address.includes('getBaseInfo')
    return Response.json({ code: 0, info: isRecord ? { UserID: '1', IsSetDealPass: 'Y' } : {} })
  })
  session.userInfo = readUser({ UserID: '1', IsSetDealPass: 'N' })
  payment.show()
  Object.assign(payment, { known: 'quelra-2026', wanted: 'payment2026' })
  await payment.submit()
  expect(payment.error).toContain('可能已经生效')
  isOffline = false
  // Opening a page while online is what gets the record fetched again; setData doesn't wait for
  // it, hence the polling below.
  page.setData()
  await vi.waitFor(() => expect(session.userInfo?.hasPaymentPassword).toBe(true))
})

// With -4 the text lands in the message box and obstacle stays empty. With -2 the page tells it
// itself: no box, and the text becomes obstacle.
test.each([
  [-4, '短信验证码错误', ''],
  [-2, undefined, '今天的次数已用完'],
])(
  'a number that is refused with %i may be tried again unless the servers say otherwise',
  async (code, told, obstacle) => {
    // A box left from an earlier test would be read below as this one's.
    hideMsg()
    const code_str = told ?? obstacle
    vi.stubGlobal('fetch', async () => Response.json({ code, code_str }))
    page.setData()
    Object.assign(page, { mobile: '13800138000' })
    page.code.text = '123456'
    await page.submit()
    expect([messageBox.box?.message, page.obstacle]).toEqual([told, obstacle])
  },
)
