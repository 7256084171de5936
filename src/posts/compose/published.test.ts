/*
 * Checks that what the user enters or decides on a page reaches the servers as the right request.
 * Each case of the table drives the pages up to a request; the test then picks the requests of the
 * expected name from those that answerAll has recorded and compares their parameters. The last
 * test follows an unsent opinion through a change of user. The pages are single objects that all
 * cases share, so they are destroyed after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import publishTicket from '@/betting/pools/PublishTicket'
import type { BetTicket } from '@/betting/ticket/ticket'
import groupMembers from '@/groups/GroupMembers'
import type { ShownMatch } from '@/matches/ShownMatch'
import type { Message } from '@/messages/api'
import { linkOf } from '@/messages/messageLinks'
import type { Opinion } from '@/opinions/api'
import opinionForm from '@/opinions/OpinionForm'
import { closeSheet } from '@/shell/native/sheets'
import { readUser } from '@/shell/session/api'
import { session } from '@/shell/session/session'
import { answerAll } from '@/shell/testServers'
import readingFee from '@/wallet/ReadingFee'
import type { PoolsPlay } from '@/betting/pools/play'
import { readAttached } from './api'
import postForm from './PostForm'
import ticketForm from './TicketForm'

// isFee gives the right to charge: without it feeOf returns an empty amount, and the 8.88 asked
// for a ticket would be sent as an empty fee.
beforeEach(() => void (session.userInfo = readUser({ UserID: '1', isFee: 'Y' })))
afterEach(() => {
  for (const page of [groupMembers, opinionForm, postForm, publishTicket, readingFee, ticketForm])
    page.destroy()
  vi.unstubAllGlobals()
})

const subject = { id: '60012', kind: 'wager' } as const
const match = { id: '7', eventId: 'e7', names: ['主队', '客队'], startTime: '' } as unknown as ShownMatch
const choice = { play: 'plain', codes: ['3', '1'], scores: ['2:1'], handicap: '' } as const
/**
 * 200 letters, which is more than the 140 that a Composer takes unless it sets a limit of its own.
 */
const LONG = '稳'.repeat(200)
/**
 * Publishes an opinion, or with `before` another text for one that exists. The cases with `before`
 * choose no privacy and no fee, so what is sent of these must come from the earlier opinion: its
 * price of 8.88 goes out as the text "8.88".
 */
const say = (text: string, more: object, before?: object) => {
  opinionForm.getData({ match, sport: 'football' }, before as Opinion | undefined)
  opinionForm.text = text
  opinionForm.choose({ choice, ...more })
  return opinionForm.publish()
}
const share = (group: { id: string; name: string } | undefined, fee: string, activityType = '') => {
  ticketForm.setData(group)
  // Comes before the fee is filled in, because attach empties fee and activityType. The ticket has
  // neither is_shared nor allow_buy and so counts as not shared and on sale, which lets feeOf pass
  // on the fee that is asked.
  ticketForm.attach(readAttached({ wager_id: 'W9', wager_prize: -1 }))
  Object.assign(ticketForm, { text: '稳胆', fee, activityType })
  return ticketForm.postThreadData()
}
/** For the readers and at the price that the user has chosen on the way. */
const sell = async () => {
  publishTicket.setData({} as PoolsPlay, { LotteryType: 'ToTo', money: 64 } as BetTicket, [])
  // The choice isn't awaited here: closeSheet answers it, and the target changes a little later,
  // for which the wait for the fee page leaves time.
  void publishTicket.audience.choose()
  closeSheet('42')
  publishTicket.setFee()
  await vi.waitFor(() => expect(readingFee.isActive).toBe(true))
  readingFee.fee = '9.99'
  readingFee.confirm()
  publishTicket.text = LONG
  return publishTicket.postThreadData()
}
const relay = async (isTogether: boolean) => {
  postForm.setData({ mode: 'relay', subject })
  const choosing = postForm.showFiterPanel()
  closeSheet('42')
  // postThreadData reads the target as soon as it is called. Without this wait the relay would
  // still go to the circle instead of group 42.
  await choosing
  // mayTogether otherwise depends on the servers' answer to whether the user may comment; set by
  // hand, it leaves isTogether alone to decide between publish and relayAndComment.
  Object.assign(postForm, { text: '同意', isTogether, mayTogether: true })
  return postForm.postThreadData()
}
const answer = (more: object = {}) => {
  // The mode "reply" starts with isTogether and mayTogether both true. So the answer goes out by
  // relayAndComment, with the text that is answered, unless `more` turns isTogether off; then
  // addComment sends it with the name only.
  postForm.setData({ mode: 'reply', subject, answered: { userName: '老张', text: '看好主队' } })
  Object.assign(postForm, { text: '同意', ...more })
  return postForm.postThreadData()
}

test.each<[what: string, publish: () => unknown, name: string, sent: object]>([
  [
    'an opinion for nobody else',
    () => say('看好', { isPrivate: true }),
    'mc.data.attitude.Vote',
    { matchId: '7', privacy: 'hide', fee: '', optionType: '1', optionContent: '3,1', scoreContent: '2:1' },
  ],
  [
    'an opinion at a price',
    () => say(LONG, { fee: '8.88' }),
    'mc.data.attitude.Vote',
    { content: LONG, privacy: 'open', fee: '8.88' },
  ],
  [
    'another text of an opinion for nobody else',
    () => say('更看好', {}, { text: '看好', isPrivate: true }),
    'mc.data.attitude.Vote',
    { content: '更看好', privacy: 'hide' },
  ],
  [
    'another text of an opinion at a price',
    () => say(LONG, {}, { text: '看好', price: { amount: 8.88 } }),
    'mc.data.attitude.Vote',
    { content: LONG, privacy: 'open', fee: '8.88' },
  ],
  [
    'a pools ticket for sale',
    sell,
    'mc.trade.lottery.publishwager',
    { LotteryType: 'ToTo', content: LONG, share: '42', fee: '9.99' },
  ],
  [
    'a ticket at a price',
    () => share(undefined, '8.88', 'rebate'),
    '/user/entity/relay/',
    { id: 'W9', type: 'wager', content: '稳胆', share: 'circle', fee: '8.88', promotion_type: 'rebate' },
  ],
  [
    'a free ticket for a group',
    () => share({ id: '42', name: '小组' }, ''),
    '/user/entity/relay/',
    { id: 'W9', type: 'wager', share: '42', fee: '', promotion_type: '' },
  ],
  [
    'a relay for a group',
    () => relay(false),
    '/user/entity/relay/',
    { content: '同意', id: '60012', type: 'wager', share: '42' },
  ],
  [
    'a relay for a group with a comment',
    () => relay(true),
    '/user/group/RelayAndComment/',
    { content: '同意', entity_id: '60012', share: '42' },
  ],
  [
    'an answer',
    () => answer({ isTogether: false }),
    '/user/group/AddComment/',
    { content: '同意', id: '60012', type: 'wager', user_name: '老张' },
  ],
  [
    'an answer that everybody gets',
    () => answer(),
    '/user/group/RelayAndComment/',
    {
      content: '同意',
      entity_id: '60012',
      entity_type: 'wager',
      share: 'circle',
      user_name: '老张',
      user_comment: '看好主队',
    },
  ],
  [
    'a founder’s question who wants into his group',
    () => linkOf({ topic: 'group', about: { type: 'Apply', id: '42' } } as Message)?.open?.(),
    '/group/entity/verifyuserlist/',
    { id: '42' },
  ],
  [
    'a refusal to one who wants into a group',
    () => {
      // The group's number 42 is expected in the request as text, and the false given to judge as
      // is_agree "0".
      groupMembers.setData(2, 42)
      return groupMembers.judge({ id: '1002' } as Parameters<typeof groupMembers.judge>[0], false)
    },
    '/user/group/verify/',
    { is_agree: '0', group_id: '42', u_id: '1002' },
  ],
])('%s is sent as it was meant', async (_, publish, name, sent) => {
  const asked = answerAll()
  void publish()
  // The request may go out only after some promises have settled, hence the wait. The whole list
  // is compared, so a second request of the same name fails the case, while parameters that the
  // case doesn't mention may be there.
  await vi.waitFor(() =>
    expect(asked.filter(one => one.name === name).map(({ params }) => params)).toEqual([
      expect.objectContaining(sent),
    ]),
  )
})

test('What was written on a match waits for its author alone', () => {
  answerAll()
  // Returns what the user finds on opening the form, before he types anything.
  const begin = (id: string) => {
    session.userInfo = readUser({ UserID: id })
    opinionForm.getData({ match, sport: 'football' })
    return [opinionForm.text, opinionForm.fee]
  }
  begin('1')
  opinionForm.draft?.type('看好')
  opinionForm.choose({ fee: '8.88' })
  // Nothing has been sent, yet the text and the fee must outlast the page.
  opinionForm.destroy()
  // The match is the same for both users, so only the user's id can keep their drafts apart.
  expect(begin('2')).toEqual(['', ''])
  // The second user leaves without having written anything, which must not cost the first one his
  // draft.
  opinionForm.destroy()
  expect(begin('1')).toEqual(['看好', '8.88'])
})
