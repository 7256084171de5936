import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import feedbackForm from '@/account/feedback/FeedbackForm'
import shareTicket from '@/board/ShareTicket'
import publishTicket from '@/betting/pools/PublishTicket'
import groupForm from '@/groups/GroupForm'
import wishForm from '@/lucky/WishForm'
import { hideMsg, said } from '@/shell/dialogs/dialogs'
import type { Page } from '@/shell/pages/Page'
import { readUser } from '@/shell/session/api'
import { endSession, session } from '@/shell/session/session'
import { answerAll } from '@/shell/testServers'
import rateStore from '@/stores/RateStore'
import { readAttached } from './api'
import postForm from './PostForm'
import ticketForm from './TicketForm'

beforeEach(() => void (session.userInfo = readUser({ UserID: '1' })))
afterEach(() => vi.unstubAllGlobals())

const subject = { id: '60012', kind: 'weibo' } as const
const ticket = readAttached({ wager_id: 'W9', wager_prize: -1 })

/** Nobody can share a ticket before he knows with whom. */
const terms = { code: 0, info: { openList: [{ type: 'sold' }] } }
const answer = () => answerAll({ 'mc.wager.wager.getRandomPromotion': terms })

test.each<[what: string, form: Page, open: (id: number) => unknown, words: object, send: () => unknown]>([
  [
    'a comment',
    postForm,
    id => postForm.setData({ mode: 'comment', subject: { ...subject, id: String(id) } }),
    { text: '说得好', isTogether: false },
    () => postForm.postThreadData(),
  ],
  [
    'a post',
    ticketForm,
    id => ticketForm.setData({ id: String(id), name: '小组' }),
    { text: '今晚看球', projectData: ticket, fee: '8.88' },
    () => ticketForm.postThreadData(),
  ],
  [
    'a ticket’s reasons',
    publishTicket,
    id => publishTicket.setData({} as never, { id } as never, []),
    { text: '主场不败' },
    () => publishTicket.postThreadData(),
  ],
  [
    'a ticket’s slogan',
    shareTicket,
    id => shareTicket.getData(String(id)),
    { words: '跟我买', bonus: 5 },
    () => shareTicket.createWager(),
  ],
  [
    'a wish',
    wishForm,
    () => wishForm.start(() => {}),
    { text: '环游世界', showsNumbers: false },
    () => wishForm.postThreadData(),
  ],
  [
    'a rating',
    rateStore,
    id => rateStore.setData(String(id)),
    { starnum: 4, content: '出票快' },
    () => rateStore.postCommentData(),
  ],
  [
    'feedback',
    feedbackForm,
    id => feedbackForm.setData(4, { tid: String(id) }),
    { text: '看不到比分', pictures: ['/a.jpg'] },
    () => feedbackForm.submitFeed(),
  ],
  [
    'a new group',
    groupForm,
    () => groupForm.setData(),
    { name: '老友', digest: '一起看球', logo: '/a.png' },
    () => groupForm.submit(),
  ],
])(
  '%s that is refused after its author has left is there the next time',
  async (_, form, open, words, send) => {
    const write = async () => {
      hideMsg()
      answer()
      await open(7)
      Object.assign(form, words)
      let leave = () => {}
      const hasLeft = new Promise<void>(done => (leave = done))
      vi.stubGlobal('fetch', async () => {
        await hasLeft
        return Response.json({ code: 5, status: 5, code_str: '请稍后再试' })
      })
      void send()
      await vi.waitFor(() => expect(form.isSending).toBe(true))
      form.destroy()
      leave()
      await vi.waitFor(() => expect(said()?.message).toMatch(/^请稍后再试\n.*已保留/))
      answer()
    }
    await write()
    if (open.length > 0) {
      await open(8)
      expect(form).not.toMatchObject(words)
    }
    await open(7)
    expect(form).toMatchObject(words)
    form.destroy()
    await open(7)
    expect(form).not.toMatchObject(words)
    form.destroy()

    await write()
    endSession()
    await open(7)
    expect(form).not.toMatchObject(words)
  },
)
