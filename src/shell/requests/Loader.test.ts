/*
 * Checks which answers a load lets through, when and in which words a failure is told, and how a
 * paged list moves through its pages. The answers are canned replies or promises that a test
 * settles by hand, so the order of events is fixed. `Loader` tells a failure in a timer after
 * `load` has returned, which is why the tests let a timer of their own pass before they look at
 * `said()`. Several list tests also record the page numbers asked for, since a wrong request can
 * still leave the right rows.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { failures } from '@/ui/failures'
import { Loader, quiet, type LoadOptions } from './Loader'
import { hideMsg, messageBox, said, tip } from '../dialogs/dialogs'
import type { Page } from '../pages/Page'
import { viewport } from '../pages/viewport'
import { PagedList } from './PagedList'
import { answered, askPath, toItsEnd, type Answer, type Reply } from './request'

const success = <T>(info: T): Reply<T> => ({ ok: true, code: 0, code_str: '', info })
const refusal = { ok: false, code: 5, code_str: '系统繁忙', info: undefined } as const
/**
 * The undefined `code` is what makes `Loader` treat this as a lost answer and not as a refusal.
 */
const silence = { ok: false, code: undefined, code_str: '', status: 0, statusText: '' } as const

/** What the screen puts in the place of something that failed. */
function show(words = '') {
  // The count is not set back between tests, because the loader compares it with a value it noted
  // earlier. For a refusal the words must match too, or the failure drawn is taken for another
  // one.
  failures.drawn++
  failures.words = words
}

beforeEach(() => void Object.assign(messageBox, { box: undefined, notice: undefined }))

/** A request whose answer the test gives when it likes. */
function request<T>() {
  // The promise runs its executor at once, so `answer` is already the real resolver when it is
  // returned.
  let answer: (reply: Reply<T>) => void = () => {}
  const reply = new Promise<Reply<T>>(done => (answer = done)) as Answer<T>
  return { reply, answer }
}

test('only the newest request counts, and none after a reset', async () => {
  const loader = new Loader()
  const [old, newest, left] = [request<string>(), request<string>(), request<string>()]
  const first = loader.load(old.reply)
  const second = loader.load(newest.reply, { busy: 'mask' })
  // The second load has raised the turn from 1 to 2, so this answer is dropped before it can touch
  // `busy`, and the mask stays.
  old.answer(success('old'))
  expect(await first).toBeUndefined()
  expect(loader.busy).toBe('mask')
  newest.answer(success('new'))
  expect(await second).toMatchObject({ info: 'new' })
  expect(loader.busy).toBe('none')

  const third = loader.load(left.reply)
  loader.reset()
  left.answer(refusal)
  expect(await third).toBeUndefined()
  expect(said()).toBeUndefined()
})

// The fourth column acts between the end of the load and the delayed telling. A reset there clears
// the loader's refusal, yet the words are still told, because `tell` took its copy before the
// timer.
test.each<[string, Reply<never>, LoadOptions, (loader: Loader) => unknown, string | undefined]>([
  ['a refusal', refusal, { refusal: 'tip' }, () => {}, '系统繁忙'],
  ['a refusal that the screen shows', refusal, {}, () => show('系统繁忙'), undefined],
  ['one that closes its page', refusal, {}, loader => loader.reset(), '系统繁忙'],
  ['one where the screen shows another failure', refusal, {}, () => show(), '系统繁忙'],
  ['a lost answer, whatever was asked for', silence, { refusal: 'none' }, () => {}, '网络异常，请稍后重试'],
  ['one in the words of the operation', silence, { silence: '请先查看记录' }, () => {}, '请先查看记录'],
  ['one of what loads by itself', silence, quiet, () => {}, undefined],
  ['one that the screen draws', silence, {}, () => show(), undefined],
  ['one that the page has told', silence, {}, () => tip('保存失败'), '保存失败'],
])('%s is told once', async (_, reply, options, react, told) => {
  const loader = new Loader(options)
  await loader.load(answered(reply))
  react(loader)
  // This timer is set after the loader's own, so it ends when the telling has been decided.
  await new Promise(done => setTimeout(done))
  expect([loader.busy, said()?.message]).toEqual(['none', told])
})

test.each([
  ['what was only read isn’t told, when the screen already shows that the rest is missing', true, undefined],
  ['what was done is told all the same', false, '网络异常，请稍后重试'],
])('of requests that fail together, %s', async (_, onlyReads, told) => {
  const { reply, answer } = request<string>()
  const loading = new Loader({ onlyReads }).load(reply)
  // Something is drawn while the request is still out. With `onlyReads` the loader compares with
  // the count from its start and sees the growth; without it, it takes the count at the failure,
  // sees none and speaks.
  failures.drawn++
  answer(silence)
  await loading
  await new Promise(done => setTimeout(done))
  expect(said()?.message).toBe(told)
})

// Empty words end the telling early, unless the request is a deed, for which `NOT_DONE` steps in.
test('a refusal without words is told where something was to be done', async () => {
  const wordless = { ...refusal, code_str: '' }
  for (const [request, told] of [
    [answered(wordless), undefined],
    [toItsEnd(answered(wordless)), '操作失败，请稍后重试'],
  ] as const) {
    await new Loader().load(request)
    await new Promise(done => setTimeout(done))
    expect(said()?.message).toBe(told)
  }
})

test('what couldn’t be read is told only where it was to be shown', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ code: 5, code_str: '系统繁忙' }))
  for (const [place, told] of [
    ['group', '系统繁忙'],
    ['home', undefined],
  ] as const) {
    // `beforeEach` doesn't run between the rounds, so the message of the first would still stand
    // in the second.
    hideMsg()
    const loading = new Loader().load(askPath('/group/entity/GetInfo/', {}, info => info))
    // Its page comes to the front in the same moment.
    viewport.active = { pageId: 'group' } as Page
    // Lets the microtask of `staysHere` run, which takes 'group' as the place the load belongs to.
    // Moving on before that would make 'home' the expected place, and the refusal would be told
    // there.
    await Promise.resolve()
    viewport.active = { pageId: place } as Page
    await loading
    await new Promise(done => setTimeout(done))
    expect(said()?.message).toBe(told)
  }
  vi.unstubAllGlobals()
})

test('a list advances on success only, and ends where its rule says', async () => {
  const asked: number[] = []
  const answers: Reply<number[]>[] = [success([1, 2]), silence, success([3, 4]), success([5])]
  const list = new PagedList<number>({
    size: 2,
    fetch: page => {
      asked.push(page)
      return answered(answers.shift() ?? success([]))
    },
  })
  await list.reload()
  // The first call sets the state to 'loading' before it waits, so the second returns without
  // asking. Page 2 is therefore requested once here and once more after its failure.
  await Promise.all([list.more(), list.more()])
  expect([list.state, [...list.items]]).toEqual(['failed', [1, 2]])
  await list.more()
  await list.more()
  await list.more()
  // Who has read on keeps his place.
  await list.refresh()
  expect([list.state, [...list.items], asked]).toEqual(['end', [1, 2, 3, 4, 5], [1, 2, 2, 3]])
})

test('a list ends with the last page that the answers tell of, and a failed reload is repeated as such', async () => {
  const asked: number[] = []
  const page = (page: number, pages: number) => success({ page, pages, list: [page] })
  // What is said of the whole list later on doesn't count.
  const answers = [page(1, 3), page(2, 4), silence, page(1, 2), page(2, 2), page(1, 4), page(1, 1)]
  const list = new PagedList({
    fetch: page => {
      asked.push(page)
      return answered(answers.shift() ?? silence)
    },
    rows: info => info.list,
    place: info => info,
  })
  await list.reload()
  await list.more()
  await list.reload()
  expect([list.state, [...list.items], list.head?.pages]).toEqual(['failed', [1, 2], 3])
  await new Promise(done => setTimeout(done))
  expect(said()?.message).toBe('网络异常，请稍后重试')
  // The failed request was for page 1, so that page is repeated, not page 3, and its answer
  // replaces both old rows.
  await list.more()
  expect([list.state, [...list.items]]).toEqual(['more', [1]])
  await list.more()
  expect(list.state).toBe('end')
  await list.reload()
  // It has only one page left by now.
  await list.more()
  expect([list.state, [...list.items], asked]).toEqual(['end', [1], [1, 2, 1, 1, 2, 1, 2]])
})

test('a list that changes while it is read shows every row once and passes none over', async () => {
  const rows = [...'abcdefghijk']
  const list = new PagedList<string>({
    size: 3,
    fetch: page => answered(success(rows.slice((page - 1) * 3, page * 3))),
    idOf: row => row,
  })
  const takeOut = (...gone: string[]) => {
    for (const from of [rows, list.items])
      from.splice(0, Infinity, ...from.filter(row => !gone.includes(row)))
  }
  await list.reload()
  rows.unshift('z')
  await list.more()
  expect([...list.items]).toEqual([...'abcde'])
  // The list has read two pages and five rows, of which four go: ceil(4 * 2 / 5) = 2 pages must be
  // read again. One `more` then asks for pages 1, 2 and 3. Page 1 is now z, e, f: f is added,
  // while z stands above the known e and waits for a reload.
  takeOut('a', 'b', 'c', 'd')
  while (list.state === 'more') await list.more()
  expect([...list.items]).toEqual([...'efghijk'])
})

test('a row to which something has happened is renewed where it stands, and nothing else', async () => {
  let rows = [...'abcdefgh'].map(id => ({ id, state: 'open' }))
  const asked: number[] = []
  const list = new PagedList<{ id: string; state: string }>({
    size: 3,
    fetch: page => {
      asked.push(page)
      return answered(success(rows.slice((page - 1) * 3, page * 3)))
    },
    idOf: row => row.id,
  })
  const readAll = async () => {
    await list.reload()
    while (list.state === 'more') await list.more()
  }
  await readAll()
  asked.length = 0
  const shown = () => list.items.map(({ id, state }) => (state === 'open' ? id : `${id}!`)).join('')

  rows = rows.map(({ id }) => ({ id, state: 'over' }))
  // Row e has index 4, so floor(4 / 3) + 1 = page 2 is read. Its answer has d and f changed as
  // well, but they stay as they were.
  await list.renewRow('e')
  expect([shown(), asked]).toEqual(['abcde!fgh', [2]])
  // The filter has no room for it any more.
  rows = rows.filter(({ id }) => id !== 'f')
  // Page 2 is now d, e, g. It holds g, the row after f, which proves that f is gone and hasn't
  // just moved.
  await list.renewRow('f')
  expect([shown(), asked]).toEqual(['abcde!gh', [2, 2]])
  // It is there still, below others that are new.
  rows.unshift({ id: 'x', state: 'open' }, { id: 'y', state: 'open' })
  // Page 1 is now x, y, a, with neither c nor its neighbour d. That proves nothing about c, so
  // page 1 is asked for a second time as a reload.
  await list.renewRow('c')
  expect([shown(), asked]).toEqual(['xya!', [2, 2, 1, 1]])
  await list.renewRow('h')
  expect(asked).toEqual([2, 2, 1, 1, 1])

  // The last one of all has a page to itself by now.
  rows = [...'abc'].map(id => ({ id, state: 'open' }))
  await readAll()
  rows = [...'xabc'].map(id => ({ id, state: 'open' }))
  // No row follows c, and page 1 comes back full with x, a, b, so c may have slipped to page 2.
  // The list is loaded anew, and `more` finds it there.
  await list.renewRow('c')
  await list.more()
  expect(shown()).toBe('xabc')
})
