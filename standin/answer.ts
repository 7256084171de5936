import { setTimeout as sleep } from 'node:timers/promises'
import type { Answer } from '../src/shell/requests/request'
import type { World } from './world'
import type { User } from './world/users'

/** One request of the app. */
export interface Request {
  /** The operation's name ("mc.sys.common.gettime") or its path ("/sns/home/channelinfo"). */
  readonly name: string
  readonly method: 'GET' | 'POST'
  /** Every parameter but the log-in token; of a list, its values joined by ",". */
  readonly params: Readonly<Record<string, string>>
  /** Who asked, known by the log-in token. */
  readonly user: User | undefined
  readonly world: World
  /** The host that the request came to, for addresses in answers. */
  readonly host: string
  /** Sends `record` to every socket that follows `topic`. */
  readonly push: (topic: string, record: object) => void
}

/** Answers for an area's operations: each gives the reply's `info`, or one of the other results below. */
export type Area = Readonly<Record<string, (request: Request) => unknown>>

/** Anything but a plain success. An answer may return or throw it, a test may demand it. */
export class Outcome {
  constructor(readonly how: How) {}
}
type How =
  | { kind: 'reply'; body: unknown; type?: string }
  | { kind: 'fail'; status: number; reason?: string }
  | { kind: 'late'; until: () => Promise<unknown> }
  | { kind: 'changed'; change: (usual: Outcome) => Outcome }
  | { kind: 'hang' }
  | { kind: 'pass' }

/** A body without the usual envelope; text is sent as it stands. */
export const reply = (body: unknown) => new Outcome({ kind: 'reply', body })
/** A picture that is drawn anew for each request. */
export const picture = (svg: string) => new Outcome({ kind: 'reply', body: svg, type: 'image/svg+xml' })
/** The servers understood, but don't want to. */
export const refuse = (code: number, code_str: string, info: unknown = []) => reply({ code, code_str, info })
/** An HTTP error. */
export const fail = (status = 500) => new Outcome({ kind: 'fail', status, reason: 'On demand' })
/** The usual answer, after a while. */
export const late = (ms: number) => new Outcome({ kind: 'late', until: () => sleep(ms) })
/** The usual answer, once `until` is settled. */
export const held = (until: Promise<unknown>) => new Outcome({ kind: 'late', until: () => until })
/** What was asked for is done, but the answer gets lost. */
export const lost = () => new Outcome({ kind: 'changed', change: () => fail() })
/** The usual answer, but every text in it carries markup that would run in the page: see `mark`. */
export const marked = () =>
  new Outcome({
    kind: 'changed',
    change: usual =>
      usual.how.kind === 'reply' && typeof usual.how.body === 'object' ? reply(mark(usual.how.body)) : usual,
  })
/** No answer at all. */
export const hang = () => new Outcome({ kind: 'hang' })
/** Not this area's business: another one answers the same operation. */
export const pass = new Outcome({ kind: 'pass' })

const MARKUP = '<img src=x onerror="window.hacked=1"><b>'
/** Only what people read is marked; codes, dates and addresses stay what they are. */
function mark(body: unknown): unknown {
  if (typeof body === 'string') return /\p{Script=Han}/u.test(body) ? MARKUP + body : body
  if (body === null || typeof body !== 'object') return body
  if (Array.isArray(body)) return body.map(mark)
  return Object.fromEntries(Object.entries(body).map(([name, value]) => [name, mark(value)]))
}

/** For operations that need a user: the one who asks, or a refusal. */
export function needUser({ user }: Request): User {
  if (!user) throw refuse(-1, '请先登录')
  return user
}

/** The page of `list` that is asked for; its number and size have a name of their own in many operations. */
export function pageOf<T>(
  list: readonly T[],
  { params }: Pick<Request, 'params'>,
  size = Number(params.n ?? params.size ?? params.limit ?? params.page_size ?? params.page_num ?? 10),
): T[] {
  const from = (Number(params.page ?? params.p ?? 1) - 1) * size
  return list.slice(from, from + size)
}

/** Something that an area adds to each world: `const cartOf = perWorld(() => new Cart())`, then `cartOf(world)`. */
export function perWorld<T>(make: (world: World) => T) {
  const made = new WeakMap<World, { value: T }>()
  return (world: World): T => {
    const entry = made.get(world) ?? { value: make(world) }
    made.set(world, entry)
    return entry.value
  }
}

/** What the servers write in reply to a request of the app: `AnswerOf<typeof getSchedule>`. */
export type AnswerOf<Call> = Call extends (...params: never[]) => infer Asked
  ? Asked extends Answer<unknown, infer W>
    ? unknown extends W
      ? InfoOf<Awaited<Asked>>
      : W
    : never
  : never
type InfoOf<R> = Extract<R, { ok: true }> extends { info: infer Info } ? Info : never
