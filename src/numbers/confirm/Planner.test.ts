/*
 * Follows a ticket from the confirm page into the planner, and checks that both keep to the period
 * on sale. `onSale` and `coming` are what the stubbed servers answer, so a test moves time on by
 * changing them and loading `sale` again. Both pages and `sale` are shared, and are reset after
 * each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { readUser } from '@/shell/session/api'
import { endSession, startSession } from '@/shell/session/session'
import { answerAll } from '@/shell/testServers'
import { d3, groupPlays } from '../digits'
import { drawLine, type Play } from '../play'
import { Sale } from '../Sale'
import planner from './Planner'
import confirm from './ThreeDigitsConfirm'

/** What the servers say: the period on sale, and the list of those to come. */
let onSale = ''
/**
 * While undefined, the request for this list fails as if offline.
 */
let coming: readonly string[] | undefined

const period = (no: string) => ({ LotteryNo: no, EndTime: '2026-12-22 20:00:00', Status: 2 })
const sale = new Sale(() => d3)

function begin() {
  vi.stubGlobal('fetch', (address: string) => {
    if (address.includes('GetfultureSchedule') && !coming) return Promise.reject(new Error('offline'))
    const info = address.includes('GetfultureSchedule') ? coming : { '3D': [period(onSale)] }
    return Promise.resolve(new Response(JSON.stringify({ code: 0, info })))
  })
}
/**
 * Two periods make the ticket a plan. `no` becomes the period on sale before the ticket takes it.
 */
async function takeTicket(no: string) {
  onSale = no
  await sale.load()
  if (sale.period) confirm.setData({ ...drawLine(d3.plays[0] as Play), lottery: d3, period: sale.period })
  confirm.periods.set(2)
}

afterEach(() => {
  planner.destroy()
  confirm.destroy()
  sale.reset()
  vi.unstubAllGlobals()
})

test('a waiting ticket, and the plan that is made of it, begin with the period on sale', async () => {
  begin()
  await takeTicket('150')
  coming = ['150', '151', '152', '153']
  confirm.gotoZhuihao()
  await vi.waitFor(() => expect(planner.rows).toHaveLength(2))
  expect(planner.issues[0]).toBe('150')

  // The list can't be loaded anew, but the last one tells how it goes on.
  coming = undefined
  // Loading the sale tells both pages of 151. The planner's old list still holds it, so the plan
  // starts at the second entry and needs no new list.
  onSale = '151'
  await sale.load()
  expect([confirm.last?.period.no, planner.draft?.period.no, planner.issues[0]]).toEqual([
    '151',
    '151',
    '151',
  ])
})

// The second line becomes `last`, but both stay on the ticket, being of one lottery. The win
// therefore spans 173 to 346, the least and the most of the two plays.
test('a plan reckons with the prizes of all its lines, not of the last one', async () => {
  begin()
  onSale = '150'
  coming = ['150', '151']
  await sale.load()
  for (const play of [groupPlays.z6, groupPlays.z3])
    if (sale.period)
      confirm.setData({ ...drawLine(play), lottery: d3, period: sale.period, prizes: sale.prizes })
  confirm.gotoZhuihao()
  await vi.waitFor(() => expect(planner.draft?.win).toEqual([173, 346]))
})

// The list lacks 150, so the planner moves to its first entry, 151, before it works out the
// multiples. Both periods asked for fit.
test('a plan of a ticket whose period has closed meanwhile begins with the next one', async () => {
  begin()
  await takeTicket('150')
  coming = ['151', '152']
  confirm.gotoZhuihao()
  await vi.waitFor(() => expect(planner.rows).toHaveLength(2))
  expect([planner.draft?.period.no, planner.issues[0]]).toEqual(['151', '151'])
})

test.each([
  [true, 'Hit'],
  [false, 'Over'],
])('a plan that ends with its first prize: %s', async (stopsAfterHit, StopType) => {
  begin()
  coming = ['150', '151']
  await takeTicket('150')
  // With no closing time to run into, `confirm.save` goes on without asking for the schedule.
  if (confirm.last) confirm.last = { ...confirm.last, period: { ...confirm.last.period, closesAt: Infinity } }
  confirm.stopsAfterHit = stopsAfterHit
  confirm.gotoZhuihao()
  await vi.waitFor(() => expect(planner.rows).toHaveLength(2))
  const asked = answerAll({ 'mc.data.schedule.GetfultureSchedule': { code: 0, info: coming } })
  startSession('token', readUser({ UserID: '5', UserName: '五' }))
  // The planner and the confirm page each put together their own plan, so both are tried.
  for (const page of [planner, confirm]) {
    // Emptied so that the planner's request can't pass for the confirm page's.
    asked.length = 0
    void page.save()
    await vi.waitFor(() =>
      expect(asked.find(({ name }) => name === 'mc.buy.deal.createDslKey')?.params).toMatchObject({
        StopType,
        Periods: '2',
      }),
    )
  }
  endSession()
})
