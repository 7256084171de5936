/*
 * Sends requests through `askMethod` and `askPath` to a replaced `fetch`, and checks both ends:
 * the address and body that go out, and the `Reply` that is made of what comes back. A test sets
 * the response first, then calls, then looks at the reply or at the recorded calls of `fetched`,
 * which are wiped after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { said } from '../dialogs/dialogs'
import { Loader } from './Loader'
import {
  after,
  anyCode,
  askMethod,
  bareUnlessRefused,
  askPath,
  httpLog,
  nothing,
  toItsEnd,
  type CallOptions,
  type Params,
} from './request'

/**
 * Leaves the content as `unwrap` gave it. Being another function than `nothing`, it doesn't turn a
 * request into a deed.
 */
const asItComes = (it: unknown) => it
const callMethod = (name: string, params: Params = {}, options?: CallOptions<unknown>) =>
  askMethod(name, params, asItComes, options)
const callPath = (path: string, params: Params = {}, options?: CallOptions<unknown>) =>
  askPath(path, params, asItComes, options)

const fetched = vi.fn<(address: string, init: RequestInit) => Promise<Response>>()
/**
 * A text is sent as it stands, so that '<html>' reaches `JSON.parse` unquoted. A `Response` can be
 * read only once, so each reply to be read needs its own `answer`.
 */
const answer = (body: unknown, status = 200) =>
  fetched.mockResolvedValue(new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }))

beforeEach(() => void vi.stubGlobal('fetch', fetched))
afterEach(() => {
  fetched.mockReset()
  vi.unstubAllGlobals()
})

test('a request carries the common parameters, empty values and every entry of a list', async () => {
  answer({ code: '0', info: 7 })
  const reply = await callMethod('mc.a.b', { id: undefined, list: [1, 2], word: '双&色' })
  expect(reply).toMatchObject({ ok: true, info: 7 })
  const [address] = fetched.mock.calls[0] ?? []
  // The address has a `?` already, so the rest is joined with `&`: first the common parameters,
  // then the request's own, with undefined written as `id=`.
  expect(address).toBe(
    'https://method.test/I/?method=mc.a.b&app_id=APP-KEY&VersionNum=3.1.4&CodeVer=20210105-001' +
      `&channel=test.channel&id=&list=1&list=2&word=${encodeURIComponent('双&色')}`,
  )
})

test('what an operation tells counts, where its code says little', async () => {
  const ask = () => callMethod('mc.a.b', {}, { unwrap: anyCode })
  answer({ code: 5, info: { no: '1' } })
  expect(await ask()).toMatchObject({ ok: true, info: { no: '1' } })
  answer({ code: 5, code_str: '系统繁忙', info: [] })
  expect(await ask()).toMatchObject({ ok: false, code_str: '系统繁忙' })
})

test('a refusal is none of the things that an operation answers with alone', async () => {
  const ask = () => callMethod('mc.a.b', {}, { unwrap: bareUnlessRefused })
  // The first has a name beside the envelope's own, the other two have no code, which reads as
  // NaN: none of them passes for a refusal.
  for (const found of [{ code: 5, no: '1' }, [7], {}]) {
    answer(found)
    expect(await ask()).toMatchObject({ ok: true, info: found })
  }
  answer({ code: 5, code_str: '系统繁忙', info: [] })
  expect(await ask()).toMatchObject({ ok: false, code_str: '系统繁忙' })
})

test('a post keeps its parameters out of the address', async () => {
  answer({ code: 0 })
  await callPath('/user/x/', { secret: 's' }, { post: true, fresh: true })
  const [address, init] = fetched.mock.calls[0] ?? []
  expect(address).toMatch(/^https:\/\/path\.test\/user\/x\/\?_dc=\d+$/)
  expect(init?.body).toContain('secret=s')
})

// NaN stands for a reply without a code and is still a refusal, while undefined means no usable
// answer. The status stays 0 for the unreadable body, because it is taken over only from an HTTP
// error.
test.each([
  ['a refusal', { code: -1, code_str: '不行' }, 200, { ok: false, code: -1, code_str: '不行' }],
  ['an envelope without a code', { error: '无权限' }, 200, { ok: false, code: NaN, code_str: '无权限' }],
  ['an HTTP error', '', 502, { ok: false, code: undefined, status: 502 }],
  ['a body that is no JSON', '<html>', 200, { ok: false, code: undefined, status: 0 }],
])('%s is an answer', async (_, body, status, expected) => {
  answer(body, status)
  expect(await callPath('/x/')).toMatchObject(expected)
})

test('no answer within 30 seconds is a failure, told once to an offline user', async () => {
  vi.useFakeTimers()
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  fetched.mockImplementation(
    (_, init) =>
      new Promise((_, fail) => init.signal?.addEventListener('abort', () => fail(new Error('aborted')))),
  )
  const reply = callPath('/x/')
  await vi.advanceTimersByTimeAsync(29_999)
  expect(said()).toBeUndefined()
  // The last millisecond of the 30,000 fires the timer. It marks the request as late before
  // aborting it, so this isn't taken for one that was called off, and the connection is checked.
  await vi.advanceTimersByTimeAsync(1)
  expect(await reply).toMatchObject({ ok: false, code: undefined, status: 0 })
  expect(said()?.message).toBe('请检查您的网络连接!')
  vi.useRealTimers()
})

test('leaving calls off what is read only; what does something runs to its end', async () => {
  const signals: (AbortSignal | null | undefined)[] = []
  fetched.mockImplementation((_, init) => {
    signals.push(init.signal)
    expect(init.cache).toBe('no-store')
    return new Promise(() => {})
  })
  const loader = new Loader()
  void loader.load(callPath('/ruvo/lottery/projectinfo/'))
  void loader.load(askPath('/user/relation/follow/', {}, nothing))
  void loader.load(callMethod('mc.user.getCode', {}, { post: true }))
  void loader.load(toItsEnd(callMethod('mc.order.draw.apply')))
  void loader.load(after(callPath('/sns/feed/'), reply => reply))
  loader.reset()
  // In the order of the calls: a plain read is aborted; the reader `nothing`, `post: true` and
  // `toItsEnd` each leave no clock to call off; `after` hands the nature of its request on, so the
  // last is aborted like the first.
  expect(signals.map(signal => signal?.aborted)).toEqual([true, false, false, false, true])
})

test('an answer that its reader can’t read is none', async () => {
  vi.spyOn(console, 'error').mockReturnValueOnce()
  // `null.length` throws inside the reader; the error is logged and the reply turns into one
  // without a code.
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, info: [{ days: null }] }))
  const reply = await askMethod('some.operation', {}, ([{ days }]: [{ days: string[] }]) => days.length)
  expect(reply).toMatchObject({ ok: false, code: undefined })
})

test('the record of a failure holds nothing of the request', async () => {
  answer('', 500)
  const reply = await callMethod('mc.data.x', { access_token: 'secret' })
  httpLog('mc.data.x', reply)
  expect(String(fetched.mock.calls[1]?.[1].body)).toContain('name=mc.data.x&status=500')
  // `httpLog` gets only the name and the reply, and the parameters are in neither.
  expect(JSON.stringify(fetched.mock.calls[1])).not.toContain('secret')
})
