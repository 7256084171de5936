/*
 * Checks that words which haven't been sent come back to their author, and only on the form and
 * for the subject they were meant for. The table gives a way to open, fill and send each form. Its
 * rows go through a refusal that arrives after the author has left and through a link that
 * interrupts him; another test makes sure that words sent with success don't return. The last one
 * compares the table with the sources, so that a new form that keeps its words has to be added
 * here.
 */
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
import { open as openPage } from '@/shell/pages/open'
import { viewport } from '@/shell/pages/viewport'
import remark from '@/stores/choosing/SubmitRemark'
import rateStore from '@/stores/RateStore'
import { readAttached } from './api'
import { Audience } from './Audience'
import postForm from './PostForm'
import ticketForm from './TicketForm'

beforeEach(() => void (session.userInfo = readUser({ UserID: '1' })))
afterEach(() => vi.unstubAllGlobals())

const subject = { id: '60012', kind: 'weibo' } as const
const ticket = readAttached({ wager_id: 'W9', wager_prize: -1 })

/** Nobody can share a ticket before he knows with whom. */
const terms = { code: 0, info: { openList: [{ type: 'sold' }] } }
const answer = () => answerAll({ 'mc.wager.wager.getRandomPromotion': terms })

/** Each form that keeps what is written, and all that it keeps. */
const forms: readonly [
  what: string,
  form: Page,
  open: (id: number) => unknown,
  words: object,
  send: () => unknown,
][] = [
  [
    'a comment',
    postForm,
    id => postForm.setData({ mode: 'comment', subject: { ...subject, id: String(id) } }),
    { text: '说得好', isTogether: false, audience: { target: '42' } },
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
    { text: '主场不败'.repeat(25), fee: '8.88', audience: { target: '42' } },
    () => publishTicket.postThreadData(),
  ],
  [
    'a ticket’s slogan',
    shareTicket,
    id => shareTicket.getData(String(id)),
    { words: '跟我买', bonus: 5, audience: 'no' },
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
]

/** Who may read it is chosen in a part of the form. */
function fill(form: Page, words: object) {
  for (const [name, value] of Object.entries(words)) {
    const held: unknown = Reflect.get(form, name)
    // An Audience is filled in place, so that the form keeps its object and the groups in it. The
    // name of the field can't decide this: the audience of shareTicket is the plain text "no".
    if (held instanceof Audience) Object.assign(held, value)
    else Reflect.set(form, name, value)
  }
}

test.each(forms)(
  '%s that is refused after its author has left is there the next time',
  async (_, form, open, words, send) => {
    const write = async () => {
      // write runs twice in a test. A message left from the first run would end the wait for the
      // second one too early.
      hideMsg()
      answer()
      await open(7)
      fill(form, words)
      let leave = () => {}
      // The executor runs at once, so leave is the real resolver before anything can call it.
      const hasLeft = new Promise<void>(done => (leave = done))
      // Holds the refusal back until the form has been destroyed, so that it surely finds the
      // author gone.
      vi.stubGlobal('fetch', async () => {
        await hasLeft
        return Response.json({ code: 5, status: 5, code_str: '请稍后再试' })
      })
      void send()
      // The form must be left in the middle of sending; destroyed earlier, it would test something
      // else.
      await vi.waitFor(() => expect(form.isSending).toBe(true))
      form.destroy()
      leave()
      // The message has to give the servers' reason first and then, on a line of its own, say that
      // the words are kept. Only after it is the form opened again.
      await vi.waitFor(() => expect(said()?.message).toMatch(/^请稍后再试\n.*已保留/))
      // Replaces the fetch that refuses everything before the form is opened again.
      answer()
    }
    await write()
    // An opener without a parameter has no subject to tell apart, as with the wish and the new
    // group. The others must not show under 8 what was written under 7.
    if (open.length > 0) {
      await open(8)
      expect(form).not.toMatchObject(words)
    }
    await open(7)
    expect(form).toMatchObject(words)
    // Words are brought back once. Left again without being sent, they are gone at the next
    // opening.
    form.destroy()
    await open(7)
    expect(form).not.toMatchObject(words)
    form.destroy()

    await write()
    // The end of the session drops what is kept, even for the same form and subject.
    endSession()
    await open(7)
    expect(form).not.toMatchObject(words)
  },
)

/** A remark is sent by the page behind it, so that only a link can take its words away. */
const interrupted = [
  ...forms,
  ['a remark', remark, (id: number) => remark.setData('', () => {}, String(id)), { text: '赛前出票' }],
] as const
test.each(interrupted)('%s that a link interrupts is there when its author comes back', async (...form) => {
  const [, page, open, words] = form
  // Goes through openPage, as a link does, instead of calling the form directly. Nothing is sent
  // or destroyed between the visits, so the words must survive the change of subject from 7 to 8
  // and back.
  const enter = (id: number) => openPage(Promise.resolve({ default: page }), () => open(id))
  answer()
  await enter(7)
  fill(page, words)
  if (open.length > 0) {
    await enter(8)
    expect(page).not.toMatchObject(words)
  }
  await enter(7)
  expect(page).toMatchObject(words)
  page.destroy()
})

test('What has been sent while its author was elsewhere isn’t there to be sent once more', async () => {
  const words = { name: '老友', digest: '一起看球', logo: '/a.png' }
  answerAll()
  groupForm.setData()
  fill(groupForm, words)
  let answer = () => {}
  // The reply stays open until answer is called, which gives the author time to go elsewhere while
  // the group is being sent.
  const reply = new Promise<Response>(done => (answer = () => done(Response.json({ code: 0, info: {} }))))
  vi.stubGlobal('fetch', () => reply)
  void groupForm.submit()
  await vi.waitFor(() => expect(groupForm.isSending).toBe(true))
  // Another page comes to the front, but the group form isn't destroyed: it is still there when
  // the reply arrives.
  rateStore.show()
  answer()
  await vi.waitFor(() => expect(said()?.message).toBe('小组已创建'))
  expect(groupForm).not.toMatchObject(words)
  // The form must also leave the list of pages, or going back would lead to it once more.
  expect(viewport.pages).not.toContain(groupForm)
})

test('No form that keeps what is written is missing here', () => {
  const sources = import.meta.glob<string>('/src/**/*.ts', { query: '?raw', import: 'default', eager: true })
  const keeping = Object.values(sources).filter(source => source.includes('override get written('))
  // Takes the first class in a source that extends another, so a form that keeps its words has to
  // be that class in its file.
  const names = keeping.map(source => /class (\w+) extends/.exec(source)?.[1])
  // Compares both ways: a form without a row fails, and so does a row whose form no longer
  // overrides written. Sorting makes the order of rows and files irrelevant.
  expect(interrupted.map(([, form]) => form.constructor.name).toSorted()).toEqual(names.toSorted())
})
