/*
 * The maker's servers, played on this machine: both request interfaces, the push sockets and the old web pages,
 * all from one small world made from today's date.
 *
 * An operation's answer stands in the file of its area, which is listed in `areas` below:
 *
 *   // standin/numbers.ts
 *   export default {
 *     'mc.data.schedule.getSchedule': ({ params, world }): AnswerOf<typeof getSchedule> => world.draws.…,
 *     '/user/news/replay': request => needUser(request).name,  // throws a refusal for a guest
 *     'mc.buy.deal.StopPlan': () => refuse(12, '方案已停止'),     // or: reply(body) without an envelope
 *     'mc.forum.forum.GetList': ({ params }) => (params.fid === '111' ? … : pass),  // another area's answer counts
 *   } satisfies Area
 *
 * `world` (see `world/`) is what all areas share; what only one needs it adds with `perWorld`. What users share for
 * others to read or copy stands on the shelf (`posts/shelf`): a card takes its figures from there, and leads there.
 *
 * A test has a stand-in of its own: `world` to look into and to change, `calls` with every request, and
 *   standin.disturb('mc.…', refuse(12, '已截止'), 1)   // once; also fail(500), hang(), late(900), lost(), reply(body)
 *   standin.disturb('*', marked())                    // every operation that isn't disturbed by name
 *   const answer = standin.hold('mc.…')                // once, when `answer()` is called
 *   standin.restore()                                 // all is well again
 *   standin.push('dynamic_1001', { raw: 'dynamic' })  // gives the number of sockets that got it
 *   broadcastOf(standin.world).goal(match, 'home')    // matches have no more goals than real ones: don't wait
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import account from './account'
import { held, Outcome, pass, refuse, reply, type Area, type Request } from './answer'
import basketball from './basketball'
import betting from './betting'
import beijing from './beijing'
import board from './board'
import posts from './posts'
import discussion from './discussion'
import { serveFile } from './files'
import { oldPage } from './pages'
import products from './products'
import groups from './groups'
import home from './home'
import leagues from './leagues'
import lucky from './lucky'
import matches from './matches'
import me from './me'
import people from './people'
import beside from './beside'
import numbers from './numbers'
import odds from './odds'
import pools from './pools'
import results from './results'
import tickets from './tickets'
import { addSamples } from './tickets/samples'
import scores from './scores'
import search from './search'
import settings from './settings'
import shell from './shell'
import stores from './stores'
import tips from './tips'
import { PushServer } from './sockets'
import trends from './trends'
import wallet from './wallet'
import { World, type WorldOptions } from './world'

const areas: readonly Area[] = [
  shell,
  results,
  account,
  settings,
  betting,
  beijing,
  basketball,
  leagues,
  matches,
  products,
  groups,
  discussion,
  posts,
  home,
  people,
  board,
  me,
  beside,
  lucky,
  numbers,
  odds,
  pools,
  wallet,
  tickets,
  scores,
  search,
  stores,
  tips,
  trends,
]

export { fail, hang, late, lost, marked, refuse, reply } from './answer'
export type Standin = ReturnType<typeof createStandin>
/** What a test may want to know of a request. */
type Call = Pick<Request, 'name' | 'method' | 'params' | 'user'>

/** The first parts of the paths that belong to the path API. */
const PATHS =
  /^\/(ad|basketball|czhd|event|group|jingcai|lottery|member|p2\.php|ruvo|search|sns|soccer|trade|user|zucai)\//
/** The longest that the record of calls grows. */
const KEPT_CALLS = 5000

const answers = areas.flatMap(area =>
  Object.entries(area).map(([name, answer]) => ({ name: key(name), answer })),
)
const answersOf = (name: string) => answers.filter(answer => answer.name === key(name))

export function createStandin(options: WorldOptions = {}) {
  const world = new World(options)
  addSamples(world)
  const sockets = new PushServer()
  const calls: Call[] = []
  const disturbed = new Map<string, { outcome: Outcome; times: number }>()
  const unknown = new Set<string>()

  const push = (topic: string, record: object) => sockets.push(topic, record)

  async function answer(request: Request): Promise<unknown> {
    for (const { answer } of answersOf(request.name)) {
      const result = await answer(request)
      if (result !== pass) return result
    }
    if (!unknown.has(request.name)) console.warn(`The stand-in has no answer for ${request.name}`)
    unknown.add(request.name)
    return refuse(-1, `模拟服务器不认识 ${request.name}`)
  }

  /** Takes its turn from what a test has demanded. */
  function nextOutcome(name: string) {
    const at = disturbed.has(key(name)) ? key(name) : '*'
    const entry = disturbed.get(at)
    if (!entry) return undefined
    if (--entry.times <= 0) disturbed.delete(at)
    return entry.outcome
  }

  async function respond(request: Request, res: ServerResponse) {
    const { name, method, params, user } = request
    calls.push({ name, method, params, user })
    if (calls.length > KEPT_CALLS) calls.shift()
    const demanded = nextOutcome(name)
    if (demanded?.how.kind === 'late') await demanded.how.until()
    else if (demanded && demanded.how.kind !== 'changed') return send(res, demanded, request)
    const usual = await settle(answer(request))
    send(res, demanded?.how.kind === 'changed' ? demanded.how.change(usual) : usual, request)
  }

  /** A connect-style middleware: whatever isn't the servers' goes on to `next`. */
  function handle(req: IncomingMessage, res: ServerResponse, next: () => void) {
    const url = new URL(`http://${req.headers.host ?? 'localhost'}${req.url ?? '/'}`)
    const name = nameOf(url)
    if (name) {
      // The app may come from another host, or from a phone's own files.
      res.setHeader('Access-Control-Allow-Origin', '*')
      res.setHeader('Access-Control-Allow-Headers', 'X-Requested-With')
      if (req.method === 'OPTIONS') return void res.end()
      const method = req.method === 'POST' ? 'POST' : 'GET'
      read(req, url)
        .then(({ access_token = '', ...params }) => {
          const user = world.users.byToken(access_token)
          return respond({ name, method, params, user, world, host: url.host, push }, res)
        })
        // The app went away before it had sent everything.
        .catch(() => res.destroy())
      return
    }
    const page = oldPage(url.pathname, world)
    if (page) return void res.setHeader('Content-Type', page.type).end(page.body)
    next()
  }

  const upgrade = (req: IncomingMessage, socket: Duplex, head: Buffer) => sockets.upgrade(req, socket, head)

  return {
    world,
    calls,
    handle,
    upgrade,
    /** The calls of one operation, the newest last. */
    callsOf: (name: string) => calls.filter(call => key(call.name) === key(name)),
    /** Makes an operation answer as `outcome` says, for the next `times` calls or until `restore`. */
    disturb: (name: string, outcome: Outcome, times = Infinity) =>
      void disturbed.set(key(name), { outcome, times }),
    /** Keeps the next call of an operation waiting; gives what ends that. */
    hold(name: string) {
      let answer = () => {}
      const until = new Promise<void>(done => (answer = done))
      disturbed.set(key(name), { outcome: held(until), times: 1 })
      return answer
    },
    restore: (name?: string) => (name ? void disturbed.delete(key(name)) : disturbed.clear()),
    /** Sends `record` to every socket that follows `topic`; gives their number. */
    push,
    /** Breaks every push socket, as a restart of the servers does. */
    hangUp: () => sockets.close(),

    /** Serves the built app in `folder` and all of the above on a port of its own. */
    async listen(port = 0, folder = 'dist') {
      const server = createServer((req, res) => handle(req, res, () => serveFile(folder, req, res)))
      server.on('upgrade', upgrade)
      await new Promise<void>((done, failed) => server.once('error', failed).listen(port, '127.0.0.1', done))
      return {
        url: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
        async close() {
          sockets.close()
          server.closeAllConnections()
          await new Promise(done => server.close(done))
        },
      }
    },
  }
}

/** Letter case and a last "/" make no difference to the servers. */
function key(name: string) {
  return name.toLowerCase().replace(/(.)\/$/, '$1')
}

function nameOf({ pathname, searchParams }: URL) {
  if (/^\/I\/?$/.test(pathname)) return searchParams.get('method') ?? undefined
  return PATHS.test(pathname) || answersOf(pathname).length > 0 ? pathname : undefined
}

async function read(req: IncomingMessage, { searchParams }: URL): Promise<Record<string, string>> {
  let form = ''
  for await (const chunk of req.setEncoding('utf8')) form += chunk
  const given = [...searchParams, ...new URLSearchParams(form)].filter(([name]) => name !== 'method')
  const params: Record<string, string> = {}
  for (const [name, value] of given) params[name] = name in params ? `${params[name]},${value}` : value
  return params
}

async function settle(answering: Promise<unknown>): Promise<Outcome> {
  try {
    const result = await answering
    return result instanceof Outcome ? result : reply({ code: 0, code_str: '', info: result ?? [] })
  } catch (error) {
    if (error instanceof Outcome) return error
    console.error(error)
    return new Outcome({ kind: 'fail', status: 500 })
  }
}

/** The app hands addresses and pictures on to others, so that they go out whole. */
const PLACES = /^\/(captcha\?|(m|pictures|ruvo-site|web)\/)/

function send(res: ServerResponse, { how }: Outcome, { host }: Request) {
  if (how.kind === 'fail') res.writeHead(how.status, how.reason).end()
  if (how.kind !== 'reply') return
  res.setHeader('Content-Type', how.type ?? 'application/json; charset=utf-8')
  const whole = (_: string, value: unknown) =>
    typeof value === 'string' && PLACES.test(value) ? `http://${host}${value}` : value
  res.end(typeof how.body === 'string' ? how.body : JSON.stringify(how.body, whole))
}
