/*
 * Drives the real selection, confirm and chart pages through their methods, with only `fetch`
 * replaced. A test enters a page, taps numbers, goes on to the ticket, and looks at what is
 * chosen, which lines wait and what the user is asked. The pages are single objects that the tests
 * share, so they are destroyed after each test. Sale data arrives later than `enter` returns,
 * which is why many steps wait for a state first.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import chart from '@/trends/DigitsChart'
import eleven from './ElevenPage'
import threeDigits from './ThreeDigitsPage'
import ssq from './DoubleBallPage'
import type { NumberPage } from './NumberPage'

const period = { LotteryNo: '2026150', EndTime: '2026-12-22 20:00:00', Status: 2 }
/** What the servers say of prizes. */
let prize: readonly { prize_level: number; prize: number }[] = []

beforeEach(() => {
  // Answers by what the address contains: the same period for four lotteries, the current `prize`,
  // or an empty list for everything else.
  vi.stubGlobal('fetch', (address: string) => {
    const info = address.includes('getSchedule')
      ? Object.fromEntries(['SSQ', 'P3', '3D', 'GDSYY'].map(code => [code, [period]]))
      : address.includes('getLotteryStatus')
        ? { prize }
        : []
    // A new response for each request, because a body can be read only once.
    return Promise.resolve(new Response(JSON.stringify({ code: 0, info })))
  })
})
afterEach(() => {
  for (const page of [ssq, threeDigits, eleven]) page.destroy()
  vi.unstubAllGlobals()
})

/**
 * Taps numbers such as "05,08,08" one after the other; a number given twice is tapped twice. A
 * zone that the play lacks is passed over silently.
 */
function tap(page: NumberPage, zone: number, numbers: string) {
  const { zones } = page.play
  for (const number of numbers.split(',')) if (zones[zone]) page.tap(zones[zone], number)
}
/**
 * Writes a zone as "bankers$others", so "$1" is a 1 without bankers.
 */
const chosen = (page: NumberPage) => page.chosen.map(({ bankers, others }) => `${bankers}$${others}`)

test('a sixth banker is let go, and a line with bankers comes back to where it can be changed', () => {
  ssq.enter({ play: 'bile' })
  tap(ssq, 0, '01,01,02,02,03,03,04,04,05,05,06,06,07')
  tap(ssq, 1, '09,09,10')
  // Two taps make a banker in the first zone. The second tap on 06 would make a sixth, so 06 is
  // dropped, while 07 was tapped once and stays an ordinary number. In the second zone two taps
  // just undo each other: 09 is gone.
  expect(chosen(ssq)).toEqual(['01,02,03,04,05$07', '$10'])

  // Read before the play changes, as the other play starts with an empty selection.
  const { line } = ssq
  ssq.enter({ play: 'common' })
  expect(chosen(ssq)).toEqual(['$', '$'])
  ssq.editMyBet('SSQ', { ...line, id: 1 })
  // One tap takes the banker 05 away, and two make 08 a banker in its place.
  tap(ssq, 0, '05,08,08')
  expect(chosen(ssq)).toEqual(['01,02,03,04,08$07', '$10'])
})

test('direct and group numbers wait for each other, but never stand in one ticket', async () => {
  threeDigits.enter({ lottery: '3D' })
  await vi.waitFor(() => expect(threeDigits.sale.isOnSale).toBe(true))
  const [direct, group] = threeDigits.lottery.plays
  if (!direct || !group) throw new Error('No plays')
  tap(threeDigits, 0, '1')
  threeDigits.change(group)
  tap(threeDigits, 0, '2,3')
  threeDigits.change(direct)
  // The direct 1 is still there, and the 2 and 3 of the group play stayed out of it.
  expect(chosen(threeDigits)).toEqual(['$1', '$', '$'])
  threeDigits.change(group)
  expect(chosen(threeDigits)).toEqual(['$2,3'])

  threeDigits.nextStepFun()
  await vi.waitFor(() => expect(threeDigits.confirm.lines).toHaveLength(1))
  // With a group line on the ticket, the list of plays stays shut and a notice tells why.
  threeDigits.togglePlays()
  expect(threeDigits.showsPlays).toBe(false)
  expect(messageBox.notice?.message).toBe('不支持直选和组选混合投注')
})

test('the way on waits for the period that is on its way already', async () => {
  // Wraps the stub and still calls it, so requests are both answered and counted.
  const fetched = vi.spyOn(globalThis, 'fetch')
  // Not awaited on purpose: the next step has to find the request for the period still under way
  // and share it, which leaves one call in the count.
  void ssq.enter()
  await ssq.nextStepFun()
  expect(ssq.bets).toBe(1)
  expect(fetched.mock.calls.filter(([address]) => String(address).includes('getSchedule'))).toHaveLength(1)
})

test('lines that wait are not lost unasked to the other lottery of the page', async () => {
  threeDigits.enter({ lottery: '3D' })
  await vi.waitFor(() => expect(threeDigits.sale.isOnSale).toBe(true))
  threeDigits.drawByLot()
  await threeDigits.nextStepFun()
  expect(threeDigits.confirm.lines).toHaveLength(1)
  // The question is left unanswered here, so the page must still hold 3D and its line.
  void threeDigits.enter({ lottery: 'P3' })
  expect(messageBox.box?.message).toBe(threeDigits.unsaved)
  expect([threeDigits.lottery.LotteryType, threeDigits.confirm.lines.length]).toEqual(['3D', 1])
})

test('only a whole line that was picked by hand is asked for', async () => {
  threeDigits.enter({ lottery: 'P3' })
  const [direct, group] = threeDigits.lottery.plays
  if (!direct || !group) throw new Error('No plays')
  threeDigits.drawByLot()
  expect(threeDigits.unsaved).toBe('')
  // Whichever digit the lot drew for this zone, at least two of 0, 1 and 2 are chosen after these
  // taps, so the line stays whole and now counts as picked by hand.
  tap(threeDigits, 0, '0,1,2')
  expect(threeDigits.unsaved).toContain('排列三')
  threeDigits.change(group)
  // The direct line is still asked for while the group play is on show.
  expect(threeDigits.unsaved).toContain('排列三')
  threeDigits.change(direct)
  threeDigits.clear()
  // One digit in one of three zones is no whole line; the loop below fills the other two.
  tap(threeDigits, 0, '1')
  expect(threeDigits.unsaved).toBe('')
  for (const zone of [1, 2]) tap(threeDigits, zone, '1')
  expect(threeDigits.unsaved).toContain('排列三')

  // Whoever changes a line of his ticket goes back there, but not without his new numbers.
  threeDigits.drawByLot()
  await threeDigits.nextStepFun()
  const { confirm } = threeDigits
  const [line] = confirm.lines
  if (!line) throw new Error('No line')
  confirm.edit(line)
  await vi.waitFor(() => expect(threeDigits.isActive).toBe(true))
  // The line is back on the page but unchanged, so there is nothing to lose yet.
  expect(threeDigits.unsaved).toBe('')
  tap(threeDigits, 0, '0,1,2')
  void threeDigits.tapBack()
  expect(messageBox.box?.message).toBe(threeDigits.unsaved)
  hideMsg('yes')
  await vi.waitFor(() => expect(confirm.isActive).toBe(true))
})

test('digits of a chart are asked for unless the selection page has them, too', async () => {
  threeDigits.enter({ lottery: 'P3' })
  // Gives the selection page 7, 7, 7, against which the chart's digits are compared.
  for (const zone of [0, 1, 2]) tap(threeDigits, zone, '7')
  const [zone] = chart.play.zones
  if (!zone) throw new Error('No zone')
  void chart.setData('P3')
  expect(chart.unsaved).toBe('')
  chart.tap(zone, '8')
  // The 8 is on the chart alone, so leaving would lose it.
  expect(chart.unsaved).toContain('排列三')
  await chart.nextStepFun()
  await vi.waitFor(() => expect(threeDigits.confirm.lines).toHaveLength(1))
  expect(chart.unsaved).toBe('')

  void chart.setData('P3', true)
  chart.tap(zone, '8')
  // With `true` the tap reaches the selection page as well: its first zone has 7 and 8, and the
  // chart has nothing of its own to ask for.
  expect([chart.unsaved, ...chosen(threeDigits)]).toEqual(['', '$7,8', '$7', '$7'])
})

test('a chart gives up no lines that wait on a selection page, whatever its play', async () => {
  const { confirm } = threeDigits
  threeDigits.enter({ lottery: 'P3', play: 'z3z6' })
  await vi.waitFor(() => expect(threeDigits.sale.isOnSale).toBe(true))
  threeDigits.drawByLot()
  await threeDigits.nextStepFun()
  void confirm.tapBack()

  // Leads back from the chart to the selection page, where the ticket's lines still belong.
  chart.setBack(() => threeDigits.comeBack())
  void chart.setData('P3')
  for (const zone of chart.play.zones) chart.tap(zone, '7')
  await chart.nextStepFun()
  await vi.waitFor(() => expect(confirm.lines).toHaveLength(2))
  void confirm.tapBack()
  void chart.tapBack()
  await vi.waitFor(() => expect(threeDigits.isActive).toBe(true))
  // One line by lot and one from the chart, both kept without a question.
  expect(confirm.lines).toHaveLength(2)
})

// Here the chart was opened by itself, with no selection page to go back to, so leaving it asks
// first, and "yes" empties the ticket.
test('lines that are given up on a chart begin no other ticket', async () => {
  const { confirm } = threeDigits
  chart.show()
  void chart.setData('P3')
  for (const zone of chart.play.zones) chart.tap(zone, '7')
  await chart.nextStepFun()
  await vi.waitFor(() => expect(confirm.lines).toHaveLength(1))
  void confirm.tapBack()
  expect([chart.isActive, confirm.lines.length]).toEqual([true, 1])

  void chart.tapBack()
  expect(messageBox.box?.message).toBe(confirm.unsaved)
  hideMsg('yes')
  await vi.waitFor(() => expect(chart.isActive).toBe(false))
  expect(confirm.lines).toEqual([])
})

// With the levels 1, 2 and 3 the servers' amounts are used. A single level of 0 is enough to have
// none of them used: even the 1000 of level 1 gives way to 1040.
test.each([
  [
    [1000, 320, 160],
    [1, 2, 3],
    [1000, 320, 160],
  ],
  [
    [1000, 320, 160],
    [1, 0, 3],
    [1040, 346, 160],
  ],
])('prizes of %j with the levels %j are %j', async (money, levels, prizes) => {
  // Set before the page is entered, since the stub reads it when it answers.
  prize = money.map((prize, at) => ({ prize, prize_level: levels[at] ?? 0 }))
  threeDigits.enter({ lottery: 'P3' })
  await vi.waitFor(() => expect(threeDigits.sale.prizes).toEqual(prizes))
})
