/*
 * Checks on fake time how notices, questions and locks share `messageBox`. That state outlives
 * each test and `hideMsg` can't clear a lock, so the test that sets one has to come last.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { agrees, alert, hideMsg, holdTip, lockTip, messageBox, tip } from './dialogs'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  hideMsg()
  vi.useRealTimers()
})

test('a notice goes by itself, and leaves the question under it open', async () => {
  const answer = agrees('删除？')
  tip('已保存')
  expect([messageBox.notice?.message, messageBox.box?.message]).toEqual(['已保存', '删除？'])
  vi.advanceTimersByTime(1200)
  expect(messageBox.notice).toBeUndefined()
  hideMsg('yes')
  expect(await answer).toBe(true)
})

test('a question that is replaced or dismissed counts as not agreed', async () => {
  // The second question calls `hideMsg` first, which answers this one with undefined, and so
  // false.
  const first = agrees('一')
  const second = agrees('二')
  hideMsg()
  expect(await Promise.all([first, second])).toEqual([false, false])
})

test('a waiting notice is taken away by its own function only', () => {
  const hide = holdTip('正在登录，请稍等')
  vi.advanceTimersByTime(60_000)
  expect(messageBox.notice).toBeDefined()
  tip('失败')
  hide()
  expect(messageBox.notice?.message).toBe('失败')
})

test('nothing takes a lock away, or its place', async () => {
  lockTip('', '您所在的地区暂不提供服务')
  // Under a lock both promises resolve at once with undefined, so the awaits below need no tap.
  const [told, agreed] = [alert('获取渠道出错'), agrees('删除？')]
  tip('正在获取用户信息')
  hideMsg()
  vi.advanceTimersByTime(60_000)
  expect([await told, await agreed, messageBox.box?.message]).toEqual([
    undefined,
    false,
    '您所在的地区暂不提供服务',
  ])
})
