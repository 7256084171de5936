import { config } from '../config'
import { moment, readAsOf } from './changes'
import { checkConnect } from './connection'
import { session } from '../session/identity'
import { viewport } from '../pages/viewport'
import { orEmpty } from './read'

const TIME_OUT = 30000

/** Where a failed request needs no word on the connection: these screens have their own. */
const TELL_THEMSELVES = ['app_homelist', 'help_helppage']

type Value = string | number | boolean | null | undefined
export type Params = Record<string, Value | readonly Value[]>

/** What became of a request. No answer is an answer, too: a call never throws. */
export type Reply<T> =
  | { ok: true; code: number; code_str: string; info: T }
  | { ok: false; code: number; code_str: string; info: unknown }
  | { ok: false; code: undefined; code_str: ''; status: number; statusText: string }

export interface CallOptions<T> {
  post?: boolean
  /** Adds the time to the address, so that no answer comes from a cache. */
  fresh?: boolean
  /** For what runs by itself: says nothing when there is no connection. */
  quiet?: boolean
  /** For replies that don't come in the usual envelope. */
  unwrap?: (body: unknown) => Reply<T>
}
export const post = { post: true } as const
export const fresh = { fresh: true } as const

/** The parameter groups that requests add to their own. Every request carries `base` anyway. */
const base = () => ({
  app_id: config.app_key,
  VersionNum: config.VersionNum,
  CodeVer: config.CodeVer,
  channel: config.firstsource,
})
export const user = () => ({ access_token: session.access_token })
export const channel = () => ({ channelid: config.channelid })
export const source = () => ({ firstsource: config.firstsource, ...channel() })
export const device = () => ({
  udid: config.udid,
  idfa: config.idfa,
  nowsignature: config.nowsignature,
})
export const client = () => ({ client_id: config.client_id })
export const version = () => ({
  version: config.VersionNum,
  sub_version: config.CodeVer,
  ...channel(),
})

declare const wire: unique symbol
/** What becomes of a request, once it is known; the type remembers what the servers write, for the stand-in. */
export type Answer<T, W> = Promise<Reply<T>> & { readonly [wire]?: W }

/**
 * Asks the method API for the operation `name`. What it answers is read at once; a reader that finds no record
 * where there must be one gives undefined, and the request counts as one without an answer.
 */
export const askMethod = <W, T>(
  name: string,
  params: Params,
  read: (wire: W) => T,
  options?: CallOptions<W>,
): Answer<Exclude<T, undefined>, W> => readAnswer(callMethod<W>(name, params, options), read)

/** Asks the path API in the same way. */
export const askPath = <W, T>(
  path: string,
  params: Params,
  read: (wire: W) => T,
  options?: CallOptions<W>,
): Answer<Exclude<T, undefined>, W> => readAnswer(callPath<W>(path, params, options), read)

function readAnswer<W, T>(request: Promise<Reply<W>>, read: (wire: W) => T) {
  const answer = readReply(request, read)
  const clock = clocks.get(request)
  if ((read as unknown) === nothing) deeds.add(answer)
  else if (clock) clocks.set(answer, clock)
  return answer
}

async function readReply<W, T>(
  request: Promise<Reply<W>>,
  read: (wire: W) => T,
): Promise<Reply<Exclude<T, undefined>>> {
  const asked = moment()
  const reply = await request
  if (!reply.ok) return reply
  const info = readAsOf(asked, () => tryToRead(reply.info, read))
  return isFound(info)
    ? { ...reply, info }
    : { ok: false, code: undefined, code_str: '', status: 200, statusText: 'no record' }
}
/** What no reader has foreseen counts as no record: whoever waits for the answer mustn't wait for ever. */
function tryToRead<W, T>(info: W, read: (wire: W) => T): T | undefined {
  try {
    return read(orEmpty(info))
  } catch (error) {
    console.error(error)
    return undefined
  }
}
const isFound = <T>(info: T): info is Exclude<T, undefined> => info !== undefined

/** For operations whose answer says nothing but whether it was done; they are never called off. */
export const nothing = () => null
/** Requests that do something. */
const deeds = new WeakSet<Promise<unknown>>()
export const isDeed = (request: Promise<unknown>) => deeds.has(request)

const callMethod = <T>(name: string, params: Params = {}, options?: CallOptions<T>) =>
  call(`${config.LocalSite}?method=${name}`, { ...base(), ...params }, options)

const callPath = <T>(path: string, params: Params = {}, options?: CallOptions<T>) =>
  call(config.RuvoSite + path, { ...base(), ...params }, options)

/** By which those that nobody may need any more can be called off. */
const clocks = new WeakMap<Promise<unknown>, AbortController>()

/** Whether it does nothing but read. */
export const isRead = (request: Promise<unknown>) => clocks.has(request)

/** Ends the wait for what nobody will read any more. What does something runs to its end: see `toItsEnd`. */
export const callOff = (request: Promise<unknown>) => clocks.get(request)?.abort()

/** For what does something, though its answer is read: it is never called off. */
export function toItsEnd<R extends Promise<unknown>>(request: R): R {
  clocks.delete(request)
  deeds.add(request)
  return request
}

/** Sends one request; `askMethod` and `askPath` add what the maker's servers expect with it. */
export function call<T>(address: string, params: Params, options: CallOptions<T> = {}): Promise<Reply<T>> {
  const clock = new AbortController()
  const request = send(address, params, options, clock)
  if (!options.post) clocks.set(request, clock)
  return request
}

async function send<T>(
  address: string,
  params: Params,
  options: CallOptions<T>,
  clock: AbortController,
): Promise<Reply<T>> {
  const form = formOf(params)
  if (options.fresh) address = withQuery(address, `_dc=${Date.now()}`)
  let isLate = false
  const timer = setTimeout(() => {
    isLate = true
    clock.abort()
  }, TIME_OUT)
  let status = 0
  let statusText = 'communication failure'
  try {
    const response = await fetch(options.post ? address : withQuery(address, form), {
      method: options.post ? 'POST' : 'GET',
      headers: {
        'X-Requested-With': 'XMLHttpRequest',
        ...(options.post && { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' }),
      },
      body: options.post ? form : undefined,
      // Browsers hold a GET back while another one to the same address waits for an answer to keep.
      cache: 'no-store',
      signal: clock.signal,
    })
    const text = await response.text()
    if (response.ok) return (options.unwrap ?? envelope<T>)(JSON.parse(text))
    status = response.status
    statusText = response.statusText
  } catch {
    // Neither a broken connection nor an unreadable body can be told from no answer at all.
  } finally {
    clearTimeout(timer)
  }
  const isCalledOff = clock.signal.aborted && !isLate
  if (!options.quiet && !isCalledOff && !TELL_THEMSELVES.includes(viewport.place)) checkConnect()
  return { ok: false, code: undefined, code_str: '', status, statusText }
}

/** The usual reply: a code, 0 for success, a message for the user, and what was asked for. */
export function envelope<T>(body: unknown): Reply<T> {
  const { code, code_str, info, error } = (body ?? {}) as Partial<Record<string, unknown>>
  const number = code === '' || code === null || code === undefined ? NaN : Number(code)
  // A reply without a code has its message elsewhere.
  const message = code_str ?? error
  const text = typeof message === 'string' ? message : ''
  return number === 0
    ? { ok: true, code: 0, code_str: text, info: info as T }
    : { ok: false, code: number, code_str: text, info }
}

/** For operations that say in `status`, beside the code, whether they have done it. */
export function succeeded(body: unknown): Reply<unknown> {
  const reply = envelope(body)
  const { status } = (body ?? {}) as { status?: unknown }
  return reply.ok && Number(status) !== 1 ? { ...reply, ok: false } : reply
}

/** For operations that answer with nothing but what was asked for. */
export const bare = <T>(body: unknown): Reply<T> => ({ ok: true, code: 0, code_str: '', info: body as T })

/** The same for those that refuse as all others do: with a code, and nothing of what was asked for. */
export function bareUnlessRefused<T>(body: unknown): Reply<T> {
  const reply = envelope<T>(body)
  const tells = Object.keys(body ?? {}).some(name => !['code', 'code_str', 'info'].includes(name))
  return reply.code && !tells ? reply : bare(body)
}

/** For operations whose code says little: whatever they tell counts. */
export function anyCode<T>(body: unknown): Reply<T> {
  const { info } = (body ?? {}) as { info?: unknown }
  const tells = typeof info === 'object' && info !== null && Object.keys(info).length > 0
  return tells ? bare(info) : envelope(body)
}

/** Adds a line to the servers' own log. Never what was in a request. */
export const writeLog = (line: Record<'type' | 'name' | 'statusText', string> & { status: number | '' }) =>
  void callMethod(
    'mc.sys.common.log',
    { ...line, version: config.VersionNum, device_id: config.device_id, ...client(), ...source() },
    post,
  )

/** Tells the servers that a request failed. */
export function httpLog(name: string, reply: Reply<unknown>) {
  if (reply.ok || reply.code !== undefined) return
  const { status, statusText } = reply
  writeLog({ type: 'httperror', name, status, statusText })
}

const withQuery = (address: string, query: string) => address + (address.includes('?') ? '&' : '?') + query

function formOf(params: Params): string {
  const pair = (name: string, value: Value) =>
    `${encodeURIComponent(name)}=${encodeURIComponent(value === null || value === undefined ? '' : value)}`
  return Object.entries(params)
    .flatMap(([name, value]) => (isList(value) ? value.map(entry => pair(name, entry)) : pair(name, value)))
    .join('&')
}

const isList = (value: Value | readonly Value[]): value is readonly Value[] => Array.isArray(value)
