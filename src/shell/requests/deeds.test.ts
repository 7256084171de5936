/*
 * Drives `settle` and `inTurn` with requests that the tests answer by hand, and checks what the
 * user is told, which pages hear of it and when a second try brings up a question. A test starts a
 * deed, may then change the page, the loader or the user, and only then lets the answer come.
 * Pages, messages and the keys that `settle` remembers outlive a test, so `beforeEach` ends the
 * session and clears the messages first.
 */
import { nextTick } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { hideMsg, messageBox, said } from '../dialogs/dialogs'
import type { Page } from '../pages/Page'
import { viewport } from '../pages/viewport'
import { endSession, session } from '../session/session'
import { inTurn, settle, type Deed } from './deeds'
import { Loader } from './Loader'
import type { Reply } from './request'
import { readUser } from '../session/api'

const success: Reply<string> = { ok: true, code: 0, code_str: '', info: 'P1' }
const refusal: Reply<string> = { ok: false, code: 5, code_str: '余额不足', info: undefined }
/**
 * An undefined `code` is what makes this a lost answer: `settle` then keeps the key as unsettled,
 * which a `code` of 5 would clear.
 */
const silence: Reply<string> = { ok: false, code: undefined, code_str: '', status: 0, statusText: '' }

/** An open page, and what it hears of. */
const pages = ['ticket', 'home'].map(pageId => ({
  pageId,
  isSending: false,
  onDeed: vi.fn(),
  destroy: vi.fn(),
}))
viewport.pages.push(...(pages as unknown as Page[]))
const go = (pageId: string) => void (viewport.active = viewport.pages.find(page => page.pageId === pageId))
const kept = vi.fn()
/** A deed whose answer comes when the test says so. */
function deed() {
  let answer: (reply: Reply<string>) => void = () => {}
  const send = vi.fn(() => new Promise<Reply<string>>(done => (answer = done)))
  const what: Deed<string> = {
    key: 'save',
    send,
    unknown: '可能已保存',
    risk: '重复保存',
    done: '已保存',
    keep: kept,
  }
  // Looks `answer` up when it is called: `send` replaces the empty function only once it runs, so
  // handing out the variable itself would leave the promise open for ever.
  return { what, send, answer: (reply: Reply<string>) => answer(reply) }
}

beforeEach(() => {
  endSession()
  hideMsg()
  messageBox.notice = undefined
  kept.mockClear()
  go('ticket')
})

test.each([
  ['where it was sent from', () => {}, [undefined, '余额不足', '可能已保存'], true],
  ['on another page', () => go('home'), ['已保存', '余额不足', '可能已保存'], false],
  [
    'after the page was closed',
    (loader: Loader) => loader.reset(),
    ['已保存', '余额不足', '可能已保存'],
    false,
  ],
  ['but not to another user', () => endSession(), [undefined, undefined, undefined], false],
] as const)('how it ended is told %s', async (_, leave, texts, isAwaited) => {
  for (const [at, reply] of [success, refusal, silence].entries()) {
    const loader = new Loader()
    const { what, answer } = deed()
    go('ticket')
    session.userInfo = readUser({ UserID: '7' })
    const settled = settle(loader, { ...what, isRepeatable: true })
    await Promise.resolve()
    leave(loader)
    answer(reply)
    expect(await settled).toBe(isAwaited ? reply : undefined)
    expect(said()?.message).toBe(texts[at])
    hideMsg()
    messageBox.notice = undefined
  }
  // Three rounds but one call: `keep` runs for the success alone, and not at all in the last row,
  // where the session has ended before the answer.
  expect(kept.mock.calls).toEqual(session.isLogin ? [['P1']] : [])
})

test('pages hear of what was done elsewhere or may have been done, when they are in front', async () => {
  const heard = () => pages.map(({ onDeed }) => onDeed.mock.calls.splice(0).length)
  const run = async (reply: Reply<string>, isLeft: boolean) => {
    go('ticket')
    await nextTick()
    heard()
    const { what, answer } = deed()
    const settled = settle(new Loader(), { ...what, key: `${reply.code} ${isLeft}`, isRepeatable: true })
    await Promise.resolve()
    expect(pages[0]?.isSending).toBe(true)
    if (isLeft) go('home')
    answer(reply)
    await settled
    const atOnce = heard()
    go(isLeft ? 'ticket' : 'home')
    await nextTick()
    return [atOnce, heard()]
  }
  // Each pair counts the calls for ticket and home, first right after the answer, then after the
  // switch to the other page. The ticket page gets the reply itself, so only home has to hear, and
  // does when it comes to the front.
  expect(await run(success, false)).toEqual([
    [0, 0],
    [0, 1],
  ])
  expect(await run(success, true)).toEqual([
    [0, 1],
    [1, 0],
  ])
  expect(await run(refusal, true)).toEqual([
    [0, 0],
    [0, 0],
  ])
  // Without an answer even the page that sent it hears at once, since `settle` takes a page for
  // informed only after a success.
  expect(await run(silence, false)).toEqual([
    [1, 0],
    [0, 1],
  ])
  // As long as nobody knows, whoever comes to the front looks again.
  go('ticket')
  await nextTick()
  // Exactly one call: of the four keys only 'undefined false' is still unsettled.
  expect(heard()).toEqual([1, 0])
})

test('a page that has nothing left to do closes when that was done while its user was elsewhere', async () => {
  const run = async (reply: Reply<string>, isLast: boolean) => {
    go('ticket')
    const { what, answer } = deed()
    const settled = settle(new Loader(), { ...what, isRepeatable: true, isLast })
    await Promise.resolve()
    go('home')
    answer(reply)
    await settled
    return pages.map(({ destroy }) => destroy.mock.calls.splice(0).length)
  }
  expect(await run(success, true)).toEqual([1, 0])
  expect(await run(success, false)).toEqual([0, 0])
  expect(await run(silence, true)).toEqual([0, 0])
})

test('what is on its way isn’t taken for lost because something earlier has been answered', async () => {
  const loader = new Loader()
  const [first, second] = [deed(), deed()]
  const settled = settle(loader, { ...first.what, isRepeatable: true })
  await vi.waitFor(() => expect(first.send).toHaveBeenCalled())
  loader.reset()
  // It needs another key: 'save' is still unsettled here, so the same key would bring up the
  // question and never get to `send`.
  void settle(loader, { ...second.what, key: 'second' })
  await vi.waitFor(() => expect(second.send).toHaveBeenCalled())
  first.answer(success)
  await settled
  expect(pages[0]?.isSending).toBe(true)
  second.answer(success)
  await vi.waitFor(() => expect(pages[0]?.isSending).toBe(false))
})

test('of two deeds that are lost at once, the user reads both, but nobody after him does', async () => {
  session.userInfo = readUser({ UserID: '7' })
  // The third line is there for the end of the test: it is still waiting its turn when the session
  // ends, and must not be shown.
  for (const unknown of ['提款可能已提交', '评论可能已发表', '方案可能已保存']) {
    const { what, answer } = deed()
    const settled = settle(new Loader(), { ...what, unknown, isRepeatable: true })
    await Promise.resolve()
    answer(silence)
    await settled
  }
  expect(messageBox.box?.message).toBe('提款可能已提交')
  hideMsg()
  await vi.waitFor(() => expect(messageBox.box?.message).toBe('评论可能已发表'))
  endSession()
  // Gives the waiting line time to wake up, or the check would pass before it had a chance to
  // appear.
  await new Promise(done => setTimeout(done))
  expect(messageBox.box).toBeUndefined()
})

test('what may have been done is sent again only after a question, until an answer comes', async () => {
  const loader = new Loader()
  const { what, send, answer } = deed()
  const first = settle(loader, what)
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce())
  answer(silence)
  await first

  const refused = settle(new Loader(), what)
  await vi.waitFor(() => expect(messageBox.box?.message).toMatch(/可能已经成功/))
  hideMsg('no')
  expect([await refused, send.mock.calls.length]).toEqual([undefined, 1])

  const agreed = settle(loader, what)
  hideMsg('yes')
  await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(2))
  // A refusal is an answer, so the key is settled and the third send below goes out with nobody
  // agreeing to it.
  answer(refusal)
  await agreed
  hideMsg()
  void settle(loader, what)
  await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(3))
})

test('an answer that comes while the user is asked leaves nothing to ask', async () => {
  const { what, send, answer } = deed()
  const first = settle(new Loader(), what)
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce())
  // The first loader is still loading and would turn the second try away before any question,
  // hence another one.
  const again = settle(new Loader(), what)
  await vi.waitFor(() => expect(messageBox.box?.message).toMatch(/可能已经成功/))
  answer(success)
  expect([await first, await again, messageBox.box]).toEqual([success, undefined, undefined])
  expect(send).toHaveBeenCalledOnce()
})

test('what is sent without a connection was not done, and says nothing of an earlier try', async () => {
  const isOnline = vi.spyOn(navigator, 'onLine', 'get')
  const { what, send, answer } = deed()
  const run = async (onLine: boolean) => {
    isOnline.mockReturnValue(onLine)
    const settled = settle(new Loader(), what)
    await Promise.resolve()
    const question = messageBox.box
    if (question) hideMsg('yes')
    await vi.waitFor(() => expect(send).toHaveBeenCalled())
    send.mockClear()
    answer(silence)
    await settled
    const told = said()?.message
    hideMsg()
    return [question !== undefined, told]
  }
  // Offline, the lost answer becomes a refusal with the code NaN. In the first round it clears the
  // key, so the second asks nothing; the second ends in silence, so the third asks; there NaN
  // leaves the older doubt standing, and the fourth asks again.
  expect(await run(false)).toEqual([false, '网络异常，请稍后重试'])
  expect(await run(true)).toEqual([false, '可能已保存'])
  expect(await run(false)).toEqual([true, '网络异常，请稍后重试'])
  expect(await run(true)).toEqual([true, '可能已保存'])
  isOnline.mockRestore()
})

test('a deed of two requests is done to its end, but begun anew without a question, and never as another user', async () => {
  session.userInfo = readUser({ UserID: '7' })
  const answers: ((reply: Reply<string>) => void)[] = []
  const first = vi.fn(() => new Promise<Reply<string>>(done => answers.push(done)))
  const second = vi.fn(async () => success)
  const loader = new Loader()
  const run = async (reply: Reply<string>, leave = () => {}) => {
    const { what } = deed()
    const settled = settle(loader, { ...what, send: inTurn(first, second, '保存失败') })
    await vi.waitFor(() => expect(answers).toHaveLength(1))
    leave()
    answers.pop()?.(reply)
    await settled
    return [second.mock.calls.splice(0).length, said()?.message]
  }
  // A lost first answer counts as not done and clears the key; otherwise the next run would stop
  // at a question and `answers` would stay empty.
  expect(await run(silence)).toEqual([0, '保存失败'])
  hideMsg()
  expect(await run(success, () => go('home'))).toEqual([1, '已保存'])
  messageBox.notice = undefined
  // The user changes between the two requests, so the second is never sent and nobody is told.
  expect(await run(success, endSession)).toEqual([0, undefined])
})
