import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { config } from '../config'
import { PushSocket } from './PushSocket'

class FakeSocket {
  static all: FakeSocket[] = []
  /**
   * `say` compares `readyState` with `WebSocket.OPEN`; without this constant no frame would be
   * sent.
   */
  static readonly OPEN = 1
  readyState = 0
  sent: string[] = []
  onopen = () => {}
  onclose = () => {}
  onmessage = (_event: { data: string }) => {}
  constructor(readonly url: string) {
    FakeSocket.all.push(this)
  }
  open() {
    this.readyState = 1
    this.onopen()
  }
  send(text: string) {
    this.sent.push(text)
  }
  close() {
    this.readyState = 3
    // The event comes after `close` has returned. When `stop` closes the line, the run has moved
    // on by then, and no retry follows.
    queueMicrotask(() => this.onclose())
  }
}

/**
 * Builds a new response for each call, because a body can be read only once.
 */
const asked = vi.fn(async () => new Response(JSON.stringify({ url: 'ws://push' })))
const settle = () => vi.advanceTimersByTimeAsync(0)

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', FakeSocket)
  vi.stubGlobal('fetch', asked)
  FakeSocket.all = []
  asked.mockClear()
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('subscribes, acknowledges each push before handling it, and keeps the line open', async () => {
  const seen: string[] = []
  // Copies the frames sent so far at the moment of handling, so an acknowledgement sent afterwards
  // would be absent. The unreadable message is acknowledged too, hence two `feedmsg`.
  const stream = new PushSocket('dynamic_7', push =>
    seen.push(String(push.raw), ...(FakeSocket.all[0]?.sent ?? [])),
  )
  stream.start()
  await settle()
  const [socket] = FakeSocket.all
  socket?.open()
  socket?.onmessage({ data: 'not json' })
  socket?.onmessage({ data: '{"raw":"dynamic"}' })
  expect(seen).toEqual([
    'dynamic',
    ...['dynamicsub', 'feedmsg', 'feedmsg'].map(frame => `${frame}:dynamic_7:android`),
  ])
  vi.advanceTimersByTime(120_000)
  expect(socket?.sent.at(-1)).toBe('heartbeat:dynamic_7:android')
  stream.stop()
})

test('A page that came by HTTPS gets a plain socket only where it may ask for one in the clear', async () => {
  vi.stubGlobal('location', new URL('https://app.test/'))
  const { WsSite } = config
  for (const site of ['/', 'http://push.test/']) {
    config.WsSite = site
    const stream = new PushSocket('t', () => {})
    stream.start()
    await settle()
    stream.stop()
  }
  // `config` is shared and isn't a stubbed global, so it has to be put back by hand.
  config.WsSite = WsSite
  expect(FakeSocket.all.map(socket => socket.url)).toEqual(['wss://push', 'ws://push'])
})

test('comes back at once, then after longer and longer pauses of its own, and never after a stop', async () => {
  vi.spyOn(Math, 'random').mockReturnValueOnce(0.5).mockReturnValueOnce(0.5).mockReturnValueOnce(0.9)
  const stream = new PushSocket('t', () => {})
  stream.onReturn = vi.fn()
  stream.start()
  await settle()
  // The line opens and breaks at the same instant, so it never holds long enough to set the tries
  // back. The pauses before scattering are 0, 1000 and 2000 ms.
  const breaks = async () => {
    FakeSocket.all.at(-1)?.open()
    FakeSocket.all.at(-1)?.close()
    await settle()
    return FakeSocket.all.length
  }
  expect(await breaks()).toBe(2)
  expect(await breaks()).toBe(2)
  await vi.advanceTimersByTimeAsync(1000)
  expect(await breaks()).toBe(3)
  await vi.advanceTimersByTimeAsync(2799)
  expect(FakeSocket.all.length).toBe(3)
  expect(stream.onReturn).toHaveBeenCalledTimes(2)
  stream.stop()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(FakeSocket.all.length).toBe(3)
})

test('after a nap, or back in the net, it has a new line at once and tells that it missed something', async () => {
  const stream = new PushSocket('t', () => {})
  stream.onReturn = vi.fn()
  stream.start()
  await settle()
  const lines = FakeSocket.all
  lines[0]?.open()
  const sleep = async (ms: number) => {
    for (const hidden of [true, false]) {
      vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
      document.dispatchEvent(new Event('visibilitychange'))
      // Moves the clock without running timers, as when a device sleeps. 5 seconds stay below
      // `NAP`, 60 exceed it.
      if (hidden) vi.setSystemTime(Date.now() + ms)
    }
    await settle()
  }
  await sleep(5000)
  expect(lines.length).toBe(1)
  await sleep(60_000)
  lines[1]?.open()
  dispatchEvent(new Event('online'))
  await settle()
  lines[2]?.open()
  expect(stream.onReturn).toHaveBeenCalledTimes(2)
  expect(lines.map(line => line.readyState)).toEqual([3, 3, 1])
  stream.stop()
  await sleep(60_000)
  expect(lines.length).toBe(3)
})
