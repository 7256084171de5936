/*
 * Checks what reaches each native shell, using stubbed globals in its place. `config.Platform`
 * decides which stub is asked, so each test sets it, and it is put back afterwards because
 * `config` is shared.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { config } from '../config'
import { Global } from '../Global'
import { isInstalled } from './apps'
import { native } from './native'

const card = {
  text: '来看看吧。',
  url: 'https://quelra.example/?store=1',
  imgUrl: 'https://quelra.example/1.jpg',
}
const { Platform } = config

afterEach(() => {
  config.Platform = Platform
  vi.unstubAllGlobals()
})

test('Android gets a card without a title as text, link and picture', () => {
  const sina = vi.fn()
  vi.stubGlobal('androidobj', { sina })
  config.Platform = 4
  native.share('sina', card)
  // An empty title isn't undefined, so Android gets four values instead of three.
  native.share('sina', { ...card, title: '' })
  const values = [card.text, card.url, card.imgUrl]
  expect(sina.mock.calls).toEqual([values, ['', ...values]])
})

test('iOS gets a title only where there is one', () => {
  const postNotification = vi.fn()
  vi.stubGlobal('jsBridge', { postNotification })
  config.Platform = 3
  native.share('sina', card)
  native.share('qq', { ...card, title: '彩店' })
  const record = { sharecontent: card.text, shareurl: card.url, shareimgurl: card.imgUrl }
  expect(postNotification.mock.calls.map(([, sent]) => sent)).toEqual([
    { ...record, jsbridgetype: 'sharetosina' },
    { ...record, jsbridgetype: 'qq', sharetitle: '彩店' },
  ])
})

test('a shell that answers the second of two taps leaves the first one without an answer', async () => {
  vi.useFakeTimers()
  // Returning true only says that the shell was asked; the answer has to come through
  // `handleInstalled`.
  vi.stubGlobal('androidobj', { isInstall: () => true })
  config.Platform = 4
  const answers: string[] = []
  for (const tap of ['first', 'second'])
    void isInstalled('alipay').then(isThere => answers.push(`${tap} ${isThere}`))
  // Both taps wait under the key 'alipay', where the second has replaced the first; this call
  // answers it and removes the entry.
  Reflect.get(Global, 'handleInstalled')('alipay', '', 'true')
  // Runs both 3000 ms timers; neither finds its own entry any more.
  await vi.runAllTimersAsync()
  expect(answers).toEqual(['second true'])
  vi.useRealTimers()
})
