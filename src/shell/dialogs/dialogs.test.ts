import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { confirm_OKCANCEL, hideMsg, holdTip, messageBox, tip } from './dialogs'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  hideMsg()
  vi.useRealTimers()
})

test('a notice goes by itself, and leaves alone whatever has taken its place', async () => {
  tip('已保存')
  vi.advanceTimersByTime(600)
  const answer = confirm_OKCANCEL('删除？')
  vi.advanceTimersByTime(600)
  expect(messageBox.box?.message).toBe('删除？')
  hideMsg('ok')
  expect(await answer).toBe(true)
})

test('a question that is replaced or dismissed counts as not agreed', async () => {
  const first = confirm_OKCANCEL('一')
  const second = confirm_OKCANCEL('二')
  hideMsg()
  expect(await Promise.all([first, second])).toEqual([false, false])
})

test('a waiting notice is taken away by its own function only', () => {
  const hide = holdTip('正在登录，请稍等')
  vi.advanceTimersByTime(60_000)
  expect(messageBox.box).toBeDefined()
  tip('失败')
  hide()
  expect(messageBox.box?.message).toBe('失败')
})
