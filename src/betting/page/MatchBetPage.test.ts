/*
 * Drives the betting pages against a stubbed fetch and a clock set by hand, and checks which
 * matches, picks and tickets outlast a reload, an ended sale or a filter. The stub reads the list,
 * the failure and the filter index at the moment of a request, so a test changes them first and
 * then acts on a page. Requests are recorded as they come, which lets tests count loads or read
 * what was sent. The pages are shared objects, so they are destroyed before each test begins.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import { readUser } from '@/shell/session/api'
import { endSession, session } from '@/shell/session/session'
import Basket from '../basketball/BasketballPage'
import Filter from '../football/FilterPage'
import Mixed from '../football/MixedPage'
import Football from '../football/WinDrawLosePage'
import type { MatchBetPage } from './MatchBetPage'
import type { MatchWire } from './schedule'

/**
 * This lies before the closing times of the default list. Tests that jump to 18:00 land exactly on
 * the closing time of match 3, which counts as over because isOver accepts a remaining time of
 * zero.
 */
const NOON = new Date('2026-12-22T13:00:00')
/**
 * The fields in `more` are spread last and win, so match(8, '21:00', { MatchID: 'id2' }) is match
 * 2 moved to place 8. Orders above 2 get the second league, which the filter test relies on.
 */
const match = (order: number, closes: string, more: MatchWire = {}): MatchWire => ({
  MatchID: `id${order}`,
  MatchOrder: String(order),
  MatchOrderCn: `周二00${order}`,
  BetDate: '2026-12-22',
  BetTime: `2026-12-22 ${closes}:00`,
  EnableBuy: 'Y',
  BetStatus: 'Active',
  LeagueName: order > 2 ? '挪超' : '英超',
  Marketing: { SportteryNWDL: 1, SportteryWDL: 1 },
  ...more,
})

let Matches: MatchWire[]
/** What the schedule is answered with in the place of a list. */
let failure: (() => Response | Promise<Response>) | undefined
let index: object
const asked: URLSearchParams[] = []
/**
 * Tests compare this count before and after a step, to tell a page that really loaded from one
 * that kept its list.
 */
const schedules = () => asked.filter(params => params.get('method')?.endsWith('getSportterySchedule')).length

beforeEach(() => {
  // Only Date is faked; timeouts and promises keep running by themselves while a test moves the
  // clock.
  vi.useFakeTimers({ now: NOON, toFake: ['Date'] })
  Matches = [match(1, '20:00'), match(2, '21:00'), match(3, '18:00')]
  failure = undefined
  asked.length = 0
  vi.stubGlobal('fetch', async (address: string) => {
    const params = new URLSearchParams(address.split('?')[1])
    asked.push(params)
    const method = params.get('method') ?? ''
    // The server's time follows the faked clock, so setSystemTime moves both and the pages see
    // matches close.
    if (method.endsWith('gettime')) return Response.json({ code: 0, info: { TimeStamp: String(Date.now()) } })
    if (method.endsWith('getfilterindex')) return Response.json(index)
    if (method.endsWith('getfilterresult')) return Response.json([])
    if (method.endsWith('sportprocess')) return Response.json({ code: 7, code_str: '比赛已截止' })
    // Whatever no branch above has answered gets the schedule, unless `failure` is set and returns
    // a response of its own.
    return failure?.() ?? Response.json({ code: 0, info: { schedule: { Matches } } })
  })
  for (const page of [Football, Basket, Mixed]) page.destroy()
  hideMsg()
})

/** Opens the page and picks the first option of these matches. */
async function open(page: MatchBetPage, ...orders: readonly number[]) {
  // The list has to be there before anything can be picked, since the loop below goes through
  // page.matches.
  await page.enter()
  const [play] = page.play.slip.plays
  for (const match of page.matches)
    if (orders.includes(Number(match.order))) void page.slip.toggle(match, play?.options[0]?.code ?? '')
}
/**
 * The listed orders, the picked orders and the betting day, each as one string, so that a whole
 * page compares in a single expectation.
 */
const state = ({ matches, slip, LotteryNo }: MatchBetPage) => [
  matches.map(({ order }) => order).join(),
  slip.picked.map(({ match }) => match.order).join(),
  LotteryNo,
]

test.each([
  ['no answer', () => new Response('', { status: 502 })],
  ['a refusal', () => Response.json({ code: 5, code_str: '系统繁忙' })],
  ['nothing', () => Response.json({ code: 0, info: null })],
])('a reload that gets %s leaves the list and the picks', async (_, answer) => {
  await open(Football, 1, 2)
  const before = state(Football)
  failure = answer
  // The pull asks for the picks to be cleared, but load calls put only for a good reply, so a
  // failed one touches neither list nor picks. The second refresh succeeds and does clear them.
  await Football.refresh()
  expect([state(Football), Football.schedule.hasFailed]).toEqual([before, true])
  failure = undefined
  await Football.refresh()
  expect([state(Football)[1], Football.schedule.hasFailed]).toEqual(['', false])
})

test('a pull clears what was picked when it began, and nothing that the user has done since', async () => {
  await open(Football, 1, 2)
  let answer: (response: Response) => void = () => {}
  // `answer` gets its real function only when the request calls `failure`; from then on the reply
  // hangs until the test releases it.
  failure = () => new Promise(done => (answer = done))
  const pulled = Football.refresh()
  const [, second, third] = Football.matches
  for (const match of [second, third]) if (match) void Football.slip.toggle(match, '14')
  Football.toggleSheet('multiple')
  answer(Response.json({ code: 0, info: { schedule: { Matches } } }))
  await pulled
  const picks = Football.slip.picked.map(({ match, options }) => [
    match.order,
    ...options.map(({ code }) => code),
  ])
  // Matches 1 and 2 were picked when the pull began. Match 1 has no option added since and goes,
  // match 2 keeps only the new 14, and match 3 is new altogether. The sheet stays because it was
  // opened during the pull.
  expect([picks, Football.sheet]).toEqual([
    [
      ['2', '14'],
      ['3', '14'],
    ],
    'multiple',
  ])
})

test('a second try after a pull costs no picks', async () => {
  await open(Football, 1, 2)
  failure = () => Response.json({ code: 5, code_str: '系统繁忙' })
  await Football.refresh()
  failure = undefined
  // A pull stores a retry that doesn't clear, so the picks 1 and 2 survive it. It returns nothing
  // to await, hence the polling below.
  Football.retry()
  await vi.waitFor(() => expect(Football.schedule.hasFailed).toBe(false))
  expect(state(Football)[1]).toBe('1,2')
})

test('when a sale has ended, the picks of the other matches come along, wherever these stand now', async () => {
  await open(Football, 1, 2, 3)
  for (const { match } of Football.slip.picked.slice(0, 1)) Football.slip.toggleBanker(match)
  Football.slip.multiple.set(7)
  vi.setSystemTime(new Date('2026-12-22T18:00:00'))
  // Both matches come back under other orders but with their old ids. The picks must follow the
  // id: the banker set on match 1 turns up at order 9.
  Matches = [match(8, '21:00', { MatchID: 'id2' }), match(9, '20:00', { MatchID: 'id1' })]
  await Football.enter()
  expect(Football.slip.picked.map(({ match, isBanker }) => [match.order, isBanker])).toEqual([
    ['8', false],
    ['9', true],
  ])
  expect([Football.slip.multiple.value, messageBox.notice?.message]).toEqual([7, '已选的1场已停止销售'])
})

test('a pick whose play is no longer sold goes, too', async () => {
  await open(Football, 1, 2, 3)
  for (const match of Football.matches.slice(0, 1)) void Football.slip.toggle(match, '13')
  vi.setSystemTime(new Date('2026-12-22T18:00:00'))
  const stopped = match(3, '22:00', { EnableBuy: 'N' })
  // Match 1 is now sold without the play of its first option, and match 3 not at all. So match 1
  // keeps just 13, and the notice counts two matches: one that lost an option and one that went
  // entirely.
  Matches = [match(1, '20:00', { Marketing: { SportteryWDL: 1 } }), match(2, '21:00'), stopped]
  await Football.enter()
  expect([Football.ticket.Matches, messageBox.notice?.message]).toEqual(['1:13;2:16', '已选的2场已停止销售'])
})

test('a ticket refused for a match that has closed keeps the others once the user knows why', async () => {
  session.userInfo = readUser({ UserID: '1' })
  await open(Football, 1, 2, 3)
  vi.setSystemTime(new Date('2026-12-22T18:00:00'))
  Matches = Matches.slice(0, 2)
  await Football.save()
  // The picks are still complete while the message is open. Closing it lets the page check for
  // ended sales and reload, which drops match 3.
  expect([messageBox.box?.message, state(Football)[1]]).toEqual(['比赛已截止', '1,2,3'])
  hideMsg()
  await vi.waitFor(() => expect(state(Football)[1]).toBe('1,2'))
  endSession()
})

test('picks that make no bet yet say what is missing, and are not sent', async () => {
  await open(Football, 1)
  await Football.save()
  // save returns at what the slip lacks, before saveTicket is reached, so no request to save may
  // appear among those recorded.
  expect([
    messageBox.notice?.message,
    asked.some(params => params.get('method')?.endsWith('sportprocess')),
  ]).toEqual(['至少选2场', false])
})

test('who comes back from a match after hours finds what is still on sale, with his picks', async () => {
  await open(Football, 1, 3)
  await Football.initData()
  vi.setSystemTime(new Date('2026-12-22T18:00:00'))
  Matches = Matches.slice(0, 2)
  const loads = schedules()
  // comeBack finds match 3 over and starts the reload without returning a promise, so the test
  // waits for the new state and then checks that one load was enough.
  Football.comeBack()
  await vi.waitFor(() => expect(state(Football).slice(0, 2)).toEqual(['1,2', '1']))
  expect(schedules()).toBe(loads + 1)
})

test('a match that closes behind a filter isn’t offered again', async () => {
  const hideThird = { keeps: ({ league }: { league: { name: string } }) => league.name === '英超' }
  for (const page of [Football, Basket]) {
    await open(page)
    await page.narrow(hideThird)
  }
  vi.setSystemTime(new Date('2026-12-22T18:00:00'))
  const loads = schedules()
  // Football goes on with the rows that are listed.
  await Football.enter()
  expect(schedules()).toBe(loads)
  // Taking the filter away doesn't restore match 3: narrow keeps a row only if it was shown before
  // or is still open.
  await Football.narrow(undefined)
  expect(state(Football)[0]).toBe('1,2')
  await Basket.enter()
  expect(schedules()).toBe(loads + 1)
})

test('picks that a filter would hide are asked about first', async () => {
  await open(Football, 1, 3)
  const filter = { keeps: ({ order }: { order: string }) => order !== '3' }
  // narrow runs up to its question at once, so hideMsg can answer it right after the call. The
  // refusal changes nothing, which is why the second call has the same pick to ask about.
  const [refused, agreed] = ['no', 'yes'].map(answer => {
    const narrowed = Football.narrow(filter)
    hideMsg(answer)
    return narrowed
  })
  expect([await refused, await agreed, state(Football).slice(0, 2)]).toEqual([false, true, ['1,2', '1']])
})

test('an empty list is loaded again with every visit', async () => {
  const later = Matches
  Matches = []
  await open(Football)
  // With no matches in the listing, initData skips the check for staleness and loads straight
  // away.
  Matches = later
  await Football.enter()
  expect(Football.matches).toHaveLength(3)
})

test('the servers get what is ticked on the screen, in its order', async () => {
  const league = (id: number) => ({ id, name: `联赛${id}`, matchNum: 1 })
  const filter = async (ids: readonly number[], ticked: readonly string[]) => {
    index = { league: ids.map(league), odds: [], handicap: [] }
    await Filter.getFilterData(Football)
    const before = Filter.choices.league
    // New ticks are added to those still held from the last call, so the second call, which ticks
    // nothing, tests what became of the earlier ones.
    Filter.choices = { ...Filter.choices, league: [...before, ...ticked] }
    await Filter.nextStep()
    return asked.at(-1)?.get('league')
  }
  await open(Football)
  // Ticked as 5 and 12 but listed as 12, 7, 5, so the request has to say 12,5.
  expect(await filter([12, 7, 5], ['5', '12'])).toBe('12,5')
  // The first one has no match any more.
  Filter.lengths.away = 3
  expect(await filter([7, 5], [])).toBe('5')
  expect(['home', 'away'].map(side => asked.at(-1)?.get(`${side}ContinueType`))).toEqual(['2', '3'])
})

test('a ticket that was saved is still known as such when the list is renewed under its picks', async () => {
  await open(Mixed, 1, 2)
  expect(Mixed.unsaved).not.toBe('')
  Mixed.saved = { ticket: Mixed.ticket, pid: '7' }
  // Called without `clears`, load carries the picks along, and put forgets the saved ticket only
  // when no pick is left.
  await Mixed.load()
  expect([state(Mixed)[1], Mixed.saved?.pid, Mixed.unsaved]).toEqual(['1,2', '7', ''])
})

test('a ticket on the same matches that another page has saved is not the one here', async () => {
  await open(Football, 1, 2)
  Football.saved = { ticket: Football.ticket, pid: '7' }
  await open(Mixed, 1, 2)
  // lostByReload skips other pages that hold picks of their own, so the ticket saved on Football
  // doesn't count for Mixed.
  expect(Mixed.unsaved).toContain('竞彩混合已选的2场')
})
