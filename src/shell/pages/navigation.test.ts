/*
 * Walks through pages as a user would and checks which one is in front, which are still open and
 * what they remember. Small pages without a real view are published, opened through `open`, and
 * left by `goBack`, `tapBack` or `checkBack`. The tests share the one `viewport`, the session and
 * the message box, so the pages are set up anew before each test. Several tests depend on when a
 * promise settles, and there the order of the awaits matters.
 */
import { defineComponent } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { popups } from '@/ui/popups/popups'
import { alert, hideMsg, messageBox } from '../dialogs/dialogs'
import { showButtomPopPanel } from '../native/sheets'
import { checkBack, GC } from './navigator'
import { open } from './open'
import { Page, publishPage } from './Page'
import { endSession, session, startSession } from '../session/session'
import { goTo, startRouter } from './router'
import { SlotPage } from './SlotPage'
import { viewport } from './viewport'
import { readUser } from '../session/api'

const view = defineComponent({ render: () => null })

/**
 * `picks` and `nested` stand for what a user does on a page. Both are changed in place by the
 * tests, so a page that forgets has to restore their contents, also one level down.
 */
class Plain extends Page {
  override readonly isPersonal: boolean = false
  picks = new Set<number>()
  nested = { names: ['a'] }
  constructor(
    readonly pageId: string,
    override readonly staysAlive = false,
    override readonly isStubborn = false,
  ) {
    super()
  }
}
class Personal extends Plain {
  override readonly isPersonal = true
}
/**
 * It has no `remember` of its own, so a way back given to `setBack` is kept just as it is and has
 * to restore `matchId` itself.
 */
class Match extends SlotPage {
  readonly pageId = 'match'
  matchId = ''
}

const page = (id: string, staysAlive?: boolean, isStubborn?: boolean) =>
  publishPage(id, new Plain(id, staysAlive, isStubborn), view)
const ids = () => viewport.pages.map(page => page.pageId)

let main: Plain
// The main screen has to be shown first: ways back end there, and as it stays alive, `GC` leaves
// it open.
beforeEach(() => {
  viewport.pages.length = 0
  viewport.active = undefined
  main = page('app_viewport', true)
  main.show()
})

/**
 * Passes a promise that has the shape of an `import()`, but is settled already.
 */
const opened = <P extends Page>(page: P, enter?: (page: P) => unknown) =>
  open(Promise.resolve({ default: page }), enter)

test('the way back leads to the opener and forgets what the page held', async () => {
  const bets = page('bets')
  await opened(bets)
  bets.picks.add(7)
  bets.nested.names.push('b')
  const rules = page('rules')
  await opened(rules)
  // `bets` is still open beneath, so it only comes to the front and keeps its 7. Its own way back
  // then closes it, and the 7 is gone.
  rules.goBack()
  expect(viewport.active).toBe(bets)
  expect([...bets.picks]).toEqual([7])
  bets.goBack()
  expect(ids()).toEqual(['app_viewport'])
  expect([...bets.picks]).toEqual([])
  expect(bets.nested).toEqual({ names: ['a'] })
})

test.each([
  ['the page it was opened on', () => opened(page('news'))],
  ['what that page showed', () => opened(main)],
  ['its user', endSession],
])('a sheet that nobody has answered goes with %s', async (_, leave) => {
  const answer = showButtomPopPanel([{ itemId: 'delete', text: '删除' }])
  await leave()
  expect(await answer).toBeUndefined()
})

test('coming back is a visit; a page that was closed meanwhile begins as it was opened', async () => {
  const [news, rules, account] = [page('news'), page('rules'), page('account')]
  const visits = vi.spyOn(news, 'show')
  await opened(rules)
  await opened(news, it => {
    it.picks.add(7)
    it.show()
  })
  await opened(account)
  account.goBack()
  expect([visits.mock.calls.length, viewport.active]).toEqual([2, news])

  // `account` takes its way back now, with the first opening of `news`. When `news` has been
  // closed, that opening is begun again: its `enter` picks the 7 once more, and the way on still
  // leads to `rules`, not to `account`.
  await opened(account)
  // The same page once more, from one that was opened from it, with its own way back.
  await opened(news)
  news.goBack()
  expect(ids()).toEqual(['app_viewport', 'rules', 'account'])
  account.goBack()
  expect([viewport.active, [...news.picks]]).toEqual([news, [7]])
  news.goBack()
  expect(viewport.active).toBe(rules)
})

test('nobody comes back to what the user before him had open', async () => {
  const [wallet, card, rules] = [
    page('wallet'),
    publishPage('card', new Personal('card'), view),
    page('rules'),
  ]
  await opened(wallet)
  session.userInfo = readUser({ UserID: '1', UserName: 'a' })
  await opened(card)
  await opened(rules)
  // This closes `card`, to which `rules` leads back. It was opened for user 1, who is no longer
  // there, so the way goes on to `wallet`.
  endSession()
  rules.goBack()
  expect(viewport.active).toBe(wallet)
})

test('a way back belongs to one visit', async () => {
  const [ticket, bets, kept] = [page('ticket'), page('bets'), page('kept', true)]
  for (const it of [bets, kept]) {
    await opened(ticket)
    await opened(it)
    it.goBack()
    expect(viewport.active).toBe(ticket)
    await opened(it)
    // Back on the main screen, the clean-up destroys `bets` but only takes the ways back from
    // `kept`. Opened with 'kept', neither gets a new one, so a way left over from before would
    // lead to `ticket`.
    main.show()
    GC()
    await open(Promise.resolve({ default: it }), undefined, 'kept')
    it.goBack()
    expect(viewport.active).toBe(main)
  }
})

test('a way back may lead to a screen that has to be fetched', async () => {
  const rules = page('rules')
  await opened(rules)
  // `open` looks at what is in front only after a microtask. By then `rules` has closed, so
  // `account` leads back to the main screen.
  rules.setBack(() => void opened(page('account')))
  rules.goBack()
  await vi.waitFor(() => expect(ids()).toEqual(['app_viewport', 'account']))
  viewport.active?.goBack()
  expect(viewport.active).toBe(main)
})

test('a second tap while a screen is on its way opens one screen, and none after the user has gone on', async () => {
  const first = page('first')
  const second = page('second')
  // The second call raises the count of openings, so the first finds itself outdated when its
  // screen arrives.
  await Promise.all([opened(first), opened(second)])
  expect(ids()).toEqual(['app_viewport', 'second'])

  const late = open(new Promise<{ default: Plain }>(done => setTimeout(() => done({ default: first }))))
  // Lets `open` get past its own first await, so that it has noted where the user is before he
  // goes back.
  await Promise.resolve()
  second.goBack()
  // Where he is now, nothing waits for it.
  expect(viewport.isOpening).toBe(false)
  await late
  expect(viewport.active).toBe(main)
})

test('a screen that is late doesn’t open over the page that he is back at, though that is the same one', async () => {
  const match = publishPage('match', new Match(), view)
  await opened(match)
  await opened(match)
  const late = open(
    new Promise<{ default: Plain }>(done => setTimeout(() => done({ default: page('news') }))),
  )
  await Promise.resolve()
  // The same page is in front before and after, so only the count of returns tells `open` that he
  // has moved.
  match.goBack()
  expect([viewport.active, viewport.isOpening]).toEqual([match, false])
  await late
  expect(viewport.active).toBe(match)
})

test('a page opened from itself goes back one opening at a time', async () => {
  const match = publishPage('match', new Match(), view)
  await opened(match, page => {
    page.matchId = 'one'
    page.show()
  })
  // The second way back; the first came from `open` and leads to the main screen. They are used
  // last in, first out.
  match.setBack(() => (match.matchId = 'one'))
  match.matchId = 'two'
  expect(match.openings).toBe(2)
  match.goBack()
  expect([match.matchId, viewport.active]).toEqual(['one', match])
  match.goBack()
  expect(viewport.active).toBe(main)
  expect(match.openings).toBe(0)
})

test('the arrow and the Back key ask before something is lost', async () => {
  class Form extends Plain {
    override get unsaved() {
      return '放弃已写的内容？'
    }
  }
  const form = publishPage('form', new Form('form'), view)
  await opened(form)
  // Unless it is kept, it may still be refused.
  form.isSending = true
  checkBack()
  expect(messageBox.box?.message).toBe('放弃已写的内容？')
  // With the question on top, Back only takes that away, which counts as staying.
  checkBack()
  expect([messageBox.box, viewport.active]).toEqual([undefined, form])
  // A link leads him elsewhere.
  checkBack()
  main.show()
  expect(messageBox.box).toBeUndefined()
  form.show()
  const leaving = form.tapBack()
  messageBox.box?.answer('yes')
  await leaving
  expect(viewport.active).toBe(main)
})

test('on the way to the main screen, what lies behind is asked for, too, and who stays for it is taken there', async () => {
  class Bets extends Plain {
    override get unsaved() {
      return this.picks.size ? `${this.pageId}?` : ''
    }
  }
  const [scores, goals] = ['scores', 'goals'].map(id => publishPage(id, new Bets(id), view)) as [Bets, Bets]
  await opened(scores, it => {
    it.picks.add(1)
    it.show()
  })
  // From play to play.
  await open(Promise.resolve({ default: goals }), undefined, 'kept')
  // `goals` has no way back of its own and nothing to lose, but going to the main screen would
  // close `scores` with its pick. The question names the page that it is asked for.
  const leaving = goals.tapBack()
  expect(messageBox.box?.message).toBe('scores?')
  hideMsg('no')
  await leaving
  expect(viewport.active).toBe(scores)

  const rules = page('rules')
  await opened(rules)
  // This way leads only to `scores`, which stays open, so nothing is lost and nothing is asked.
  void rules.tapBack()
  expect([messageBox.box, viewport.active]).toEqual([undefined, scores])

  // Whoever is led elsewhere while he is asked gets there.
  await open(Promise.resolve({ default: goals }), undefined, 'kept')
  void goals.tapBack()
  startRouter([['rules', () => opened(rules)]])
  // `goTo` takes the open question away. That must not count as wanting to stay, or he would end
  // up at `scores`.
  goTo('rules')
  await vi.waitFor(() => expect(viewport.active).toBe(rules))
})

test('a clean-up leaves what stays alive, what is stubborn and what the caller names', () => {
  for (const it of [page('kept', true), page('stubborn', false, true), page('named'), page('gone')]) it.show()
  GC('named')
  expect(ids()).toEqual(['app_viewport', 'kept', 'stubborn', 'named'])
})

test.each([
  ['has logged out', endSession],
  ['gives way to another', () => startSession('other', readUser({ UserID: '2', UserName: 'b' }))],
])('what is personal closes and is forgotten when the user %s', (_, goes) => {
  session.userInfo = readUser({ UserID: '1', UserName: 'a' })
  const card = publishPage('card', new Personal('card'), view)
  // `rules` isn't personal and has to survive both ways of losing the user, while `card` has to
  // close and lose its 7.
  for (const it of [page('rules'), card]) it.show()
  card.picks.add(7)
  goes()
  expect(ids()).toEqual(['app_viewport', 'rules'])
  expect([...card.picks]).toEqual([])
})

test('the Back key takes the message first, then the pop-up, then the page, then asks before it quits', async () => {
  vi.useFakeTimers()
  const exit = vi.fn()
  Object.assign(globalThis, { androidobj: { exit } })
  ConfigOBJ.Platform = 4
  const bets = page('bets')
  bets.setBack(() => main.show())
  bets.show()
  const close = vi.fn(() => popups.pop())
  // Only the pop-up of the page in front may answer to Back. The other one stays in the list and
  // must not keep the later presses from the page.
  popups.push({ owner: 'another', close: vi.fn() }, { owner: 'bets', close })
  const answer = alert('!')

  checkBack()
  expect([messageBox.box, await answer, popups.length]).toEqual([undefined, undefined, 2])
  checkBack()
  expect(close).toHaveBeenCalledOnce()
  expect(viewport.active).toBe(bets)
  checkBack()
  expect(viewport.active).toBe(main)
  checkBack()
  // The prompt stands for 2000 ms, so at 2001 it has gone. The next press only shows it again, and
  // the one after that quits.
  vi.advanceTimersByTime(2001)
  checkBack()
  expect(exit).not.toHaveBeenCalled()
  checkBack()
  expect(exit).toHaveBeenCalledOnce()
  ConfigOBJ.Platform = 0
  vi.useRealTimers()
})
