/*
 * Checks what a fixture's row tells of its state, and whether it shows a score, in both sports.
 */
import { expect, test } from 'vitest'
import type { Sport } from '@/rules/options'
import type { Fixture } from './api'
import { showsScore, statusOf } from './Schedule'

/**
 * Pairs the text from statusOf with the answer of showsScore, with the clock at 0.
 */
const row = (sport: Sport, status: number, word: string, score?: Fixture['score']) => {
  const match = { status, word, score, since: 0, day: '12-22' } as Fixture
  return [statusOf(sport, match, 0), showsScore(sport, match)]
}

// With -1 and 2:0 the day '12-22' stands in place of the servers' word, and the score is shown;
// without a score the answer would be false.
test.each([
  ['a match to come shows its day', row('football', 0, '未'), ['12-22', false]],
  ['one that was put off says so', row('football', 61, '推迟'), ['推迟', false]],
  ['a code that nobody knows leaves it to the servers', row('football', 77, '改期'), ['改期', false]],
  ['nobody reported it, but it has a score', row('football', -1, '无直播', [2, 0]), ['12-22', true]],
  ['basketball in its second quarter', row('basketball', 14, '进行中', [54, 60]), ['进行中', true]],
  ['basketball to come', row('basketball', 0, '未开始'), ['', false]],
])('%s', (_, shown, expected) => expect(shown).toEqual(expected))
