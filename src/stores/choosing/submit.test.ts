/*
 * Runs the real choosing and confirming pages against answered requests and checks what is sent
 * when a ticket is handed in. Each case passes one Submission to the pages, acts as the user
 * would, and then reads the parameters of the hand-in request. Since submit and the choosing
 * methods are not awaited, the tests poll for their results with vi.waitFor.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Submission } from '@/betting/ticket/Submission'
import type { BetTicket } from '@/betting/ticket/ticket'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import { answerAll, type Asked } from '@/shell/testServers'
import other from './ChooseOtherStore'
import choice from './ChooseStore'
import page from './SubmitPage'

/**
 * Loading the pages sends other requests, too; only hand-ins are kept, so an empty list means that
 * no ticket went out.
 */
const sentTo = (asked: readonly Asked[]) =>
  asked.filter(({ name }) => name === '/ruvo/lottery/directstore/').map(({ params }) => params)
const submissionOf = (LotteryType: string, Matches: string) =>
  new Submission(
    { pid: 'P1', ticket: { LotteryType, Matches, money: 48 } as BetTicket },
    { id: '2002' },
    '138',
  )

// The pages are single instances shared by all the tests here, so each is destroyed before the
// next case.
afterEach(() => {
  page.destroy()
  choice.destroy()
  other.destroy()
})

// The ticket costs 48: a least of 48 is still enough, 50 is not, and a closed store is refused
// even with a least of 0.
test.each([
  [true, 48, undefined],
  [true, 50, { text: '低于接单金额', hint: '满50元接单' }],
  [false, 0, { text: '休息' }],
])(
  'A store that is open (%s) and takes tickets from %i yuan on, for one of 48',
  async (isOpen, least, refusal) => {
    answerAll()
    await choice.getDataFun(submissionOf('SportteryNWDL', '1:3'))
    expect(choice.refusalOf({ isOpen, least })).toEqual(refusal)
  },
)

/** Basketball is bet on against lines that a store may find changed; the winner alone isn't. */
test.each([
  ['SportteryNWDL', '20261222001:3,1', false],
  ['SportteryBasketMix', '20261222301:23', false],
  ['SportteryBasketMix', '20261222301:23,33', true],
  ['SportteryBasketMix', '20261222301:43', true],
])('%s %s goes to the store with its remark; asked first: %s', async (lottery, matches, asks) => {
  const asked = answerAll()
  const sent = () => sentTo(asked)
  const submission = submissionOf(lottery, matches)
  await page.getDetailsDataFun(submission)
  submission.remark = '请尽快出票'
  void page.submit()
  // For the mixed lottery, 23 alone goes straight out while 23,33 is asked about: one such pick
  // among others is enough.
  if (asks) {
    await vi.waitFor(() => expect(messageBox.box?.message).toMatch(/您是否同意依旧出票/))
    hideMsg('no')
    // Lets pending promises run first, so that a request sent in spite of the refusal would show
    // up.
    await new Promise(done => setTimeout(done))
    expect(sent()).toEqual([])
    // A refusal leaves the page usable: the same ticket can be submitted again and is asked about
    // anew.
    void page.submit()
    await vi.waitFor(() => expect(messageBox.box).toBeDefined())
    hideMsg('yes')
  }
  // Decoded once on its way: words travel encoded twice.
  const remark = encodeURIComponent('请尽快出票')
  await vi.waitFor(() =>
    expect(sent()).toEqual([expect.objectContaining({ pid: 'P1', sid: '2002', type: 'common', remark })]),
  )
})

const ad = { id: '2004', name: '', price: '0.5', planId: '9', stars: 5, ratings: 0, served: 0 }
// Only the fields named in a row are compared. In the last two rows the user goes back without
// choosing, so the store stays 2002 unless an advertised one is preferred. Without any store, sid
// goes out as 0.
test.each<[string, () => unknown, object]>([
  ['the new store', () => other.selecteStoreFun('2003'), { type: 'common', sid: '2003', remark: '' }],
  ['whoever takes it first', () => other.selecteStoreFun(), { type: 'grab', sid: '0', remark: '' }],
  ['an advertised store', () => other.selecteStoreAdvFun(ad), { sid: '2004', plan_id: '9', remark: '' }],
  ['one advertised beside it', () => (other.goBack(), page.chooseAd(ad)), { sid: '2004', plan_id: '9' }],
  [
    'his own again after that',
    () => (other.goBack(), page.chooseAd(ad), page.chooseOwn()),
    { type: 'common', sid: '2002' },
  ],
])('A ticket whose store is changed goes to %s; its remark was for the last one', async (_, choose, sent) => {
  const asked = answerAll()
  const submission = submissionOf('SportteryNWDL', '1:3')
  submission.remark = '请尽快出票'
  await page.getDetailsDataFun(submission)
  await other.getDataFun(submission)
  choose()
  // The choosing methods give no promise to wait for, so submitting waits until this page is no
  // longer active.
  await vi.waitFor(() => expect(other.isActive).toBe(false))
  void page.submit()
  await vi.waitFor(() => expect(sentTo(asked)).toEqual([expect.objectContaining(sent)]))
})
