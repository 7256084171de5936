/*
 * Drives the ticket page, the plan page and a post's ticket copy against prepared server answers,
 * and checks what they show and which requests they send. `begin` signs a user in and returns the
 * list of requests, which keeps growing, so a test filters it anew after each act. Page, session
 * and `Global` outlive a test and are therefore put back after each one.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { TicketCopy } from '@/posts/TicketCopy'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import { closeSheet } from '@/shell/native/sheets'
import { Global } from '@/shell/Global'
import { readUser } from '@/shell/session/api'
import { endSession, startSession } from '@/shell/session/session'
import { answerAll } from '@/shell/testServers'
import plan from './PlanDetails'
import page from './TicketDetails'
import { ticketOf } from './ticket'

const ok = (info: unknown) => ({ code: 0, info })
const BUY = 'mc.trade.buy.buyLottery'
const OWNER = '1001'
const project = {
  ProjectID: 'P1',
  WagerID: '77',
  SponsorID: OWNER,
  LotteryType: 'SSQ',
  lotteryNo: '149',
  mulit: 5,
}
/**
 * `more` is spread last, so a test can override any field of the project. The session starts
 * before a page loads, since ownership depends on who is signed in.
 */
const begin = (user: string, ProjectStatus = 'End', more = {}) => {
  startSession('token', readUser({ UserID: user, UserName: '彩友' }))
  return answerAll({
    '/ruvo/lottery/projectinfo/': ok({ project: { ...project, ProjectStatus, ...more } }),
    'mc.data.schedule.getSchedule': ok({ SSQ: [{ LotteryNo: '150' }] }),
    [BUY]: ok({ projectId: 'P2' }),
  })
}
afterEach(() => {
  page.destroy()
  endSession()
  Global.resetDefault()
})

// Being the owner is not enough: the second row expects `isOwner` to be true and still no `copy`,
// as that ticket has not ended.
test.each([
  ['the owner of a finished ticket', true, OWNER, 'End'],
  ['the owner of an open one', false, OWNER, ''],
  ['anybody else', false, '1002', 'End'],
])('Once more it is bought by %s: %s', async (_, may, user, status) => {
  begin(user, status)
  await page.getDetailsDataFun('P1')
  expect([page.isOwner, page.ticketView.copy !== undefined]).toEqual([user === OWNER, may])
})

test.each([
  ['its sale has ended', true, {}],
  ['it was handed in', false, { is_depute: 1 }],
  ['a step at a store was reached', false, { lottDetail: [{ name: 'submit', P: 1 }] }],
])('A ticket is only saved after %s: %s', async (_, isOnlySaved, more) => {
  Global.RUVO_STATUS = 'Y'
  begin(OWNER, '', more)
  await page.getDetailsDataFun('P1')
  expect([page.isOnlySaved, page.deadline]).toEqual([isOnlySaved, ''])
})

test('What a ticket may win goes with it when another one is opened', async () => {
  begin(OWNER)
  await page.getDetailsDataFun('P1')
  const sheet = { title: '', head: [], rows: [], notes: [] }
  page.showPrizes(sheet)
  await page.reload()
  expect(page.prizes).toEqual(sheet)
  // The server answers `P2` with the record of `P1` too, so the sheet goes because another id was
  // opened, not because the record differs.
  await page.getDetailsDataFun('P2')
  expect(page.prizes).toBeUndefined()
})

test('A ticket is opened to others only when its owner has said whom he sends it to', async () => {
  const asked = begin(OWNER)
  const opened = () => asked.filter(({ name }) => name === 'mc.wager.wager.updateprojectopen').length
  await page.getDetailsDataFun('P1')
  for (const [target, times] of [
    [undefined, 0],
    ['qq', 1],
  ] as const) {
    // The promise is kept instead of awaited at once, as it settles only after the sheet is
    // closed. Both rounds count in one list: 0 after the cancelled sheet, then 1.
    const sharing = page.share()
    closeSheet(target)
    await sharing
    expect(opened()).toBe(times)
  }
})

test('A copy has the picks and the multiple of the ticket, and the period on sale', async () => {
  const asked = begin(OWNER)
  const bought = () => asked.filter(({ name }) => name === BUY).map(({ params }) => params)
  await page.getDetailsDataFun('P1')
  page.ticketView.copy?.()
  await vi.waitFor(() => expect(messageBox.box?.title).toBe('复制投注提示'))
  expect(bought()).toEqual([])
  hideMsg('yes')
  // The period is 150 from the schedule, not the ticket's own 149, so one request has to be
  // answered before the purchase goes out.
  await vi.waitFor(() =>
    expect(bought()).toEqual([
      expect.objectContaining({ WagerID: '77', LotteryNo: '150', Multiple: '5', Manner: '20' }),
    ]),
  )
})

test('A shared ticket is copied with whose it is, as often as wanted', async () => {
  const asked = begin('1002')
  const copy = new TicketCopy()
  // The two owner ids differ, so the purchase shows which one is sent: 1001. Three times 32 yuan
  // makes the 96 below, and the ticket's own period 149 is kept here.
  const shared = { wager_id: '60012', wager_owner_id: OWNER, WagerOwnerID: '1003', wager_money: 32 }
  copy.ticket = ticketOf({ ...project, ...shared })
  copy.multiple.set(3)
  expect(copy.money).toBe(96)
  const then = vi.fn()
  copy.buy(then)
  await vi.waitFor(() => expect(then).toHaveBeenCalledWith('P2'))
  expect(asked.find(({ name }) => name === BUY)?.params).toMatchObject({
    wager_owner_id: OWNER,
    DBWagerID: '60012',
    WagerID: '77',
    LotteryNo: '149',
    Multiple: '3',
    Manner: '51',
  })
})

test.each([
  ['a store', () => page.withdraw('store'), '/ruvo/lottery/canceldirect/', { pid: 'P1' }],
  ['the pool', () => page.withdraw('grab'), '/ruvo/lottery/cancelgrab/', { pid: 'P1' }],
  ['the periods to come', () => plan.stopPlan(), 'mc.buy.deal.StopPlan', { PlanId: 'L1' }],
])('A ticket is taken back from %s, but only if its owner is sure', async (_, act, name, sent) => {
  const asked = begin(OWNER)
  const deeds = () => asked.filter(one => /cancel|Stop/.test(one.name))
  await page.getDetailsDataFun('P1')
  await plan.setData('L1')
  for (const answer of ['no', 'yes']) {
    const acting = act()
    await vi.waitFor(() => expect(messageBox.box).toBeDefined())
    // In the second round this also proves that the answer 'no' sent nothing.
    expect(deeds()).toEqual([])
    hideMsg(answer)
    await acting
  }
  expect(deeds()).toEqual([{ name, params: expect.objectContaining(sent) }])
})
