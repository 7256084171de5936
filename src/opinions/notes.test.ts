/*
 * Checks the rules for choosing results and scores, the reading of opinions stated before, the
 * shortening and weighing of text, and the storage of drafts. Opinions are plain values, so those
 * tests build their own from emptyOpinion. Drafts lie in localStorage, which is emptied before
 * each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { dropOldDrafts, getDraft, saveDraft } from './drafts'
import { emptyOpinion, mayPick, mayScore, pick, pickScore, readOpinion, type Opinion } from './opinion'
import { excerpt, weightOf } from './text'

/**
 * Replays taps in order; a refused tap returns the opinion unchanged, and the next one goes on
 * from there.
 */
const picked = (...picks: [Opinion['type'], string][]) =>
  picks.reduce((opinion, [type, code]) => pick(opinion, type, code), emptyOpinion)

test('An opinion has one or two results of one play, the first choice first', () => {
  const two = picked(['1', '1'], ['1', '3'])
  expect(two.codes).toEqual(['1', '3'])
  // '0' would be a third result, '3' is already chosen and so may be taken off, and the other play
  // is barred while codes remain.
  expect([mayPick(two, '1', '0'), mayPick(two, '1', '3'), mayPick(two, '2', '3')]).toEqual([
    false,
    true,
    false,
  ])
  expect(pick(two, '1', '1').codes).toEqual(['3'])
  // Freed of its last one, it may be of the other play.
  expect(picked(['1', '3'], ['1', '3'], ['2', '0'])).toMatchObject({ type: '2', codes: ['0'] })
})

test('An opinion has three scores at most, in the order of their table', () => {
  const three = ['胜其它', '0:0', '2:1'].reduce(pickScore, emptyOpinion)
  expect(three.scores).toEqual(['2:1', '胜其它', '0:0'])
  expect([mayScore(three, '1:0'), mayScore(three, '0:0')]).toEqual([false, true])
  expect(pickScore(three, '1:0')).toBe(three)
})

// Plain results win over those with a handicap; -1 counts as nothing, so the second row falls back
// to `wdl`.
test.each([
  [
    { nwdl: '3,1', wdl: -1, score: -1 },
    { type: '1', codes: ['3', '1'], scores: [] },
  ],
  [
    { nwdl: -1, wdl: '0', score: '2-1,1-1', handicap: -1 },
    { type: '2', codes: ['0'], scores: ['2:1', '1:1'] },
  ],
])('An opinion that was stated before: %j', (option, opinion) => {
  expect(readOpinion(option)).toMatchObject(opinion)
})

test.each([
  ['一二三', 4, '一二三'],
  ['一二三四', 4, '一二三四...'],
  ['一<br />二', 20, '一\n二'],
  ['一二<br>三四', 5, '一二...'],
])('The beginning of %j', (text, length, shown) => expect(excerpt(text, length)).toBe(shown))

// Two Latin letters count 2, and the wide comma and two characters count 6.
test('Chinese counts twice', () => expect(weightOf('ab，主胜')).toBe(8))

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
  dropOldDrafts(new Date('2026-12-23T08:00:00').getTime())
  expect([getDraft('1_7_1001'), getDraft('1_8_1001')]).toEqual(['', '平局'])
})
