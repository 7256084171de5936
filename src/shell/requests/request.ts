import { config } from '../config'
import { moment, readAsOf } from './changes'
import { checkConnect } from './connection'
import { session } from '../session/identity'
import { viewport } from '../pages/viewport'
import { orEmpty } from './read'

const TIME_OUT = 30000
const CALLED_OFF = 'called off'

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
  /** One that changes nothing is 'to read'. */
  post?: boolean | 'to read'
  /** Adds the time to the address, so that no answer comes from a cache. */
  fresh?: boolean
  /** For what runs by itself: says nothing when there is no connection. */
  quiet?: boolean
  /** For replies that don't come in the usual envelope. */
  unwrap?: (body: unknown) => Reply<T>
}
export const post = { post: true } as const
export const postToRead = { post: 'to read' } as const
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
/**
 * A request that is on its way, and what becomes of it. Its nature hangs on this very promise, so that no other one
 * passes for it: who goes on with a reply does so in `after`. The type remembers what the servers write, for the
 * stand-in.
 */
export type Answer<T, W = unknown> = Promise<Reply<T>> & { readonly [wire]: W }

/** What a request does tells whether it is called off, and how its failure is told. */
interface Nature {
  /** It changes something, and runs to its end. */
  readonly isDeed?: boolean
  /** Calls off one that does nothing but read. */
  readonly clock?: AbortController
}
const natures = new WeakMap<Promise<unknown>, Nature>()
function withNature<T, W>(reply: Promise<Reply<T>>, nature: Nature) {
  natures.set(reply, nature)
  return reply as Answer<T, W>
}

export const isDeed = (request: Answer<unknown>) => natures.get(request)?.isDeed === true
export const isRead = (request: Answer<unknown>) => natures.get(request)?.clock !== undefined
/** Ends the wait for what nobody will read any more. What does something runs to its end: see `toItsEnd`. */
export const callOff = (request: Answer<unknown>) => natures.get(request)?.clock?.abort()

/** Makes something else of a reply. It is still the same request. */
export const after = <T, W, U>(
  request: Answer<T, W>,
  make: (reply: Reply<T>) => Reply<U> | Promise<Reply<U>>,
): Answer<U, W> => withNature(request.then(make), natures.get(request) ?? {})

/** For what does something, though its answer is read: it is never called off. */
export const toItsEnd = <T>(request: Promise<Reply<T>>): Answer<T> => withNature(request, { isDeed: true })

/** For what is known without asking. */
export const answered = <T, W>(reply: Reply<T>): Answer<T, W> => withNature(Promise.resolve(reply), {})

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

function readAnswer<W, T>(request: Answer<W, W>, read: (wire: W) => T): Answer<Exclude<T, undefined>, W> {
  const asked = moment()
  const answer = after(request, (reply): Reply<Exclude<T, undefined>> => {
    if (!reply.ok) return reply
    const info = readAsOf(asked, () => tryToRead(reply.info, read))
    return isFound(info)
      ? { ...reply, info }
      : { ok: false, code: undefined, code_str: '', status: 200, statusText: 'no record' }
  })
  return (read as unknown) === nothing ? withNature(answer, { isDeed: true }) : answer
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

const callMethod = <T>(name: string, params: Params = {}, options?: CallOptions<T>) =>
  call(`${config.LocalSite}?method=${name}`, { ...base(), ...params }, options)

const callPath = <T>(path: string, params: Params = {}, options?: CallOptions<T>) =>
  call(config.RuvoSite + path, { ...base(), ...params }, options)

/** Sends one request; `askMethod` and `askPath` add what the maker's servers expect with it. */
export function call<T>(address: string, params: Params, options: CallOptions<T> = {}): Answer<T, T> {
  const clock = new AbortController()
  return withNature(send(address, params, options, clock), options.post === true ? {} : { clock })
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
  if (clock.signal.aborted && !isLate) statusText = CALLED_OFF
  else if (!options.quiet && !TELL_THEMSELVES.includes(viewport.place)) checkConnect()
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
  if (reply.ok || reply.code !== undefined || reply.statusText === CALLED_OFF) return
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
