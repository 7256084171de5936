import { afterEach, expect, test, vi } from 'vitest'
import { Submission } from '@/betting/ticket/Submission'
import type { BetTicket } from '@/betting/ticket/ticket'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import { answerAll } from '@/shell/testServers'
import choice from './ChooseStore'
import page from './SubmitPage'

const SUBMIT = '/ruvo/lottery/directstore/'
const submissionOf = (LotteryType: string, Matches: string) =>
  new Submission(
    { pid: 'P1', ticket: { LotteryType, Matches, money: 48 } as BetTicket },
    { id: '2002' },
    '138',
  )

afterEach(() => {
  page.destroy()
  choice.destroy()
})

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
  const sent = () => asked.filter(({ name }) => name === SUBMIT).map(({ params }) => params)
  const submission = submissionOf(lottery, matches)
  await page.getDetailsDataFun(submission)
  submission.remark = '请尽快出票'
  void page.submit()
  if (asks) {
    await vi.waitFor(() => expect(messageBox.box?.message).toMatch(/您是否同意依旧出票/))
    hideMsg('no')
    await new Promise(done => setTimeout(done))
    expect(sent()).toEqual([])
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
