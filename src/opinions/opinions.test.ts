/*
 * Checks the rules that the choosing screens rely on: what may be picked, how a stated choice is
 * read back, how text is cut and weighed, and when drafts go. The picking tests pass values from
 * one call to the next and share nothing. The draft tests write to localStorage, and the last one
 * also sets the clock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readChoice } from './api'
import { mayPick, mayScore, nothingChosen, pick, pickScore, type Play } from './choice'
import { dropOldDrafts, getDraft, saveDraft } from './drafts'
import { excerpt, weightOf } from './text'

const picked = (...picks: [Play, string][]) =>
  picks.reduce((choice, [play, code]) => pick(choice, play, code), nothingChosen)

test('A choice has one or two results of one play, the first choice first', () => {
  const two = picked(['plain', '1'], ['plain', '3'])
  expect(two.codes).toEqual(['1', '3'])
  expect([mayPick(two, 'plain', '0'), mayPick(two, 'plain', '3'), mayPick(two, 'handicap', '3')]).toEqual([
    false,
    true,
    false,
  ])
  // Taking off the first choice moves the second up to its place.
  expect(pick(two, 'plain', '1').codes).toEqual(['3'])
  // Freed of its last one, it may be of the other play.
  expect(picked(['plain', '3'], ['plain', '3'], ['handicap', '0'])).toMatchObject({
    play: 'handicap',
    codes: ['0'],
  })
})

test('A choice has three scores at most, in the order of their table', () => {
  // Picked out of order on purpose: in the table '2:1' comes before '胜其它', which closes the first
  // row, and '0:0' opens the second.
  const three = ['胜其它', '0:0', '2:1'].reduce(pickScore, nothingChosen)
  expect(three.scores).toEqual(['2:1', '胜其它', '0:0'])
  expect([mayScore(three, '1:0'), mayScore(three, '0:0')]).toEqual([false, true])
  // A fourth score is refused by returning the very same object, hence toBe.
  expect(pickScore(three, '1:0')).toBe(three)
})

test.each([
  [
    { nwdl: '3,1', wdl: -1, score: -1 },
    { play: 'plain', codes: ['3', '1'], scores: [] },
  ],
  [
    { nwdl: -1, wdl: '0', score: '2-1,1-1', handicap: -1 },
    { play: 'handicap', codes: ['0'], scores: ['2:1', '1:1'] },
  ],
])('A choice that was stated before: %j', (option, opinion) => {
  expect(readChoice(option)).toMatchObject(opinion)
})

// The emoji takes two UTF-16 units, so a cut after three would split it; it is left out whole.
test.each([
  ['一二三', 4, '一二三'],
  ['一二三四', 4, '一二三四...'],
  ['一<br />二', 20, '一\n二'],
  ['一二<br>三四', 5, '一二...'],
  ['一二😀三', 3, '一二...'],
])('The beginning of %j', (text, length, shown) => expect(excerpt(text, length)).toBe(shown))

test('Chinese counts twice', () => expect(weightOf('ab，主胜')).toBe(8))

// '%E4%B8' is an unfinished UTF-8 sequence: decodeURIComponent throws, and getDraft answers with
// an empty text.
test.each([
  ['nothing', null],
  ['rubbish', '{'],
  ['a broken entry', '{"1_2_3":{"value":"%E4%B8"}}'],
])('A draft is empty where there is %s', (_, kept) => {
  if (kept !== null) localStorage.setItem('matchnote', kept)
  expect(getDraft('1_2_3')).toBe('')
})

beforeEach(() => localStorage.clear())
test('Drafts last until their match begins', () => {
  saveDraft('1_7_1001', '看好主队 100%', '2026-12-22 23:30:00')
  saveDraft('1_8_1001', '平局', '2026-12-23 23:30:00')
  // dropOldDrafts takes no time, so the clock itself is set between the two matches.
  vi.useFakeTimers({ now: new Date('2026-12-23T08:00:00') })
  dropOldDrafts()
  vi.useRealTimers()
  expect([getDraft('1_7_1001'), getDraft('1_8_1001')]).toEqual(['', '平局'])
})
