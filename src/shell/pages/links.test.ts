/*
 * Checks which addresses are handed to the browser's `open`, and how a fragment finds its route. A
 * mock stands in for `open`, so the tests read the addresses from its calls. The route tests call
 * `goTo` directly, after `startRouter` has put their own table in place of the last one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { agrees, alert, messageBox } from '../dialogs/dialogs'
import { goTo, startRouter } from './router'
import { session } from '../session/session'
import { gotoWebView, iosZhuihaoBuy, openLink } from '../native/webview'

const opened = vi.fn()
beforeEach(() => void vi.stubGlobal('open', opened))
afterEach(() => {
  vi.unstubAllGlobals()
  opened.mockReset()
  ConfigOBJ.Platform = 0
})

test('only the app’s own hosts learn who the user is', () => {
  // The ampersand has to arrive as %26, or it would end the token and begin another parameter.
  session.access_token = 't&k'
  gotoWebView('http://help.test/help/privacy.html?a=1#part')
  gotoWebView('http://help.test.evil.example/')
  gotoWebView('http://path.test/')
  gotoWebView('javascript:alert(1)')
  openLink('https://ads.example/x')
  const addresses = opened.mock.calls.map(([address]) => address)
  expect(addresses).toEqual([
    'http://help.test/help/privacy.html?a=1&access_token=t%26k&firstsource=test.channel&VersionNum=3.1.4' +
      '&CodeVer=20210105-001&channelid=9&udid=&idfa=&nowsignature=#part',
    'http://help.test.evil.example/',
    expect.stringMatching(/^https:\/\/path\.test\/\?access_token=t%26k&/),
    'https://ads.example/x',
  ])
  // The session outlives the test, and the next one expects an empty `access_token`.
  session.access_token = ''
})

test('a plan bought on the old pages sends only the extras it has', () => {
  iosZhuihaoBuy('key', undefined, { luckyId: '3', wager: '' })
  expect(opened.mock.calls[0]?.[0]).toMatch(/series\.php\?dsl_key=key&luckyId=3&access_token=&/)
})

test('a link takes away what was asked where it came, but not what is told', async () => {
  startRouter([['project/:id', () => {}]])
  void agrees('再买一次？')
  goTo('project/12')
  expect(messageBox.box).toBeUndefined()
  void alert('余额不足')
  goTo('project/12')
  expect(messageBox.box?.message).toBe('余额不足')
})

test('the first route that fits the whole fragment gets its values', () => {
  const seen: unknown[] = []
  startRouter([
    ['project/:id', id => seen.push(['ticket', id])],
    ['lotteryresultlist/:type/:no/:rnd', (...values) => seen.push(values)],
    ['project/:other', () => seen.push('never')],
  ])
  // 'project/12/3' fits nothing: a value can't hold a slash, and the pattern has to reach the end
  // of the fragment. The percent sign and the comma in '2026%20,1' are allowed, and the value is
  // passed on undecoded.
  expect(['project/12', 'project/12/3', 'lotteryresultlist/X3D/2026%20,1/9', 'help'].map(goTo)).toEqual([
    true,
    false,
    true,
    false,
  ])
  expect(seen).toEqual([
    ['ticket', '12'],
    ['X3D', '2026%20,1', '9'],
  ])
})
