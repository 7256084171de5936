/*
 * Checks when a card offers a menu, whom a complaint names, and where a tap on a video leads. The
 * links are replaced by mocks, so the tests read the calls instead of opening pages.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { session } from '@/shell/session/identity'
import { readPost } from './post'
import { PostActions } from './PostActions'
import { closeSheet } from '@/shell/native/sheets'
import { readUser } from '@/shell/session/api'

/**
 * `vi.mock` is moved above the imports, so the mocks it hands out have to be hoisted as well.
 */
const links = vi.hoisted(() => ({ playVideo: vi.fn(), openPost: vi.fn(), report: vi.fn() }))
vi.mock('./links', () => links)
afterEach(() => {
  session.userInfo = undefined
  vi.clearAllMocks()
})

const entity = { id: 5, type: 'Share_Link', is_open: 1, data: { url: 'http://v.example/1' } }
const video = readPost({ feed_id: 1, user_id: 7, entity_display: 'Y', entity })!

test('Nobody complains about himself', () => {
  const removal = [{ text: '删除动态', run: () => {} }]
  const [plain, own] = [new PostActions(), new PostActions({ menu: (_, isOwn) => (isOwn ? removal : []) })]
  // With nobody logged in no post is one's own, so the complaint alone makes a menu.
  expect([plain.hasMenu(video), own.hasMenu(video)]).toEqual([true, true])
  session.userInfo = readUser({ UserID: '7', UserName: '七' })
  expect([plain.hasMenu(video), own.hasMenu(video)]).toEqual([false, true])
})

test('A complaint about what names nobody is one about the user whose list it is', async () => {
  session.userInfo = readUser({ UserID: '8', UserName: '八' })
  new PostActions({ owner: () => '七' }).showMenu(video)
  // Entries use their text as id. The sheet can be answered at once because a logged-in user needs
  // no login step first.
  closeSheet('投诉')
  await vi.waitFor(() => expect(links.report).toHaveBeenCalled())
  expect(links.report).toHaveBeenCalledWith({ entity_type: 'link', entity_id: '5', entity_user: '七' })
})

test('A tap on a video plays it only where the list says so, and its comments can always be read', () => {
  new PostActions().open(video)
  expect(links.openPost).toHaveBeenLastCalledWith('5', 'link', false)
  const feed = new PostActions({ playsVideos: true })
  feed.open(video, true)
  // Asking for the comments outweighs `playsVideos`.
  expect(links.openPost).toHaveBeenLastCalledWith('5', 'link', true)
  feed.open(video)
  expect(links.playVideo).toHaveBeenCalledWith('http://v.example/1')
})
