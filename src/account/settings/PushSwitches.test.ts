/*
 * With fetch stubbed, one test loads the store page's switches, then turns one off against a
 * refusal.
 */
import { expect, test, vi } from 'vitest'
import { messageBox } from '@/shell/dialogs/dialogs'
import page from './StoreNotifications'

test('the switches show what is subscribed, and a refused one turns back', async () => {
  const asked: string[] = []
  const list = [
    { type: 'prize_dispatch', value: ['ruvo'] },
    { type: 'lottery_shop', value: ['take', 'refuse'] },
  ]
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(address)
    const body = address.includes('getSubscribedListOfUser') ? list : { code: 7, code_str: '太频繁了' }
    return new Response(JSON.stringify(body))
  })
  await page.loadData()
  const on = () => page.settings.switches.filter(entry => page.isOn(entry)).map(entry => entry.name)
  // The names come in the order of the page's settings; 中奖提醒 is on through the key
  // `prize_dispatch_ruvo`.
  expect(on()).toEqual(['中奖提醒', '彩店抢单提醒', '彩店拒单提醒'])
  expect(asked).toHaveLength(1)

  const [prize] = page.settings.switches
  if (!prize) throw new Error('No switch')
  // Not awaited yet, so that the switch can be seen off before the refusal turns it back.
  const turning = page.turn(prize, false)
  expect(page.isOn(prize)).toBe(false)
  await turning
  expect(page.isOn(prize)).toBe(true)
  expect(messageBox.notice?.message).toBe('太频繁了')
  vi.unstubAllGlobals()
})
