/*
 * Checks the readers of sections and tickets with small made-up records, and the renewal of a list
 * with answers from test servers. The records hold only the fields that matter to a test.
 */
import { expect, test, vi } from 'vitest'
import { answerAll } from '@/shell/testServers'
import { masters } from './Masters'
import { hasGap, readSection, type SectionWire } from './sections'
import { readGainful, readPair } from './tip'

/**
 * Empty records will do, because the gap depends on the type and the number of tips alone. The
 * cast is needed as `type` may be any of the kinds here.
 */
const section = (type: SectionWire['type'], count: number) =>
  readSection({ type, list: Array.from({ length: count }, () => ({})) } as SectionWire)

// Three tips leave a gap in `2_1` but not in `confidence`; one leaves a gap in both.
test.each([
  ['2_1', [1, 3]],
  ['confidence', [1]],
] as const)('The gap at the end of a "%s" section is filled', (type, filled) => {
  const hasOne = (count: number) => {
    const read = section(type, count)
    return read && hasGap(read)
  }
  expect([1, 2, 3, 4].filter(hasOne)).toEqual(filled)
})

test('A sure tip is a note or a ticket, each with a page and a record of its own', () => {
  const tip = { entity_id: 7, user_name: '北极星', hit_num: 7 }
  const list = [
    { ...tip, entity_type: 'Lottery_Wager', huibao: 3.5 },
    { ...tip, entity_type: 'Match_Note', home_name: '罗马', away_name: '热那亚' },
  ]
  // Figures come out as text, 3.5 as '3.5', and the tips keep the order of the records.
  expect(readSection({ type: 'confidence', list })?.tips).toMatchObject([
    { kind: 'wager', praise: ['竞彩推单每10单中', '7', '单'], gain: '3.5' },
    { kind: 'match_note', praise: ['比赛建议每10场中', '7', '场'], text: '罗马 VS 热那亚' },
  ])
})

test('A ticket tells its leagues only where it has some', () => {
  const ticket = { entity_id: 1, huibao: 12.6, match_seq_count: 3 }
  const notes = ['', '英超'].map(league_list => readGainful('预期回报')({ ...ticket, league_list }).note)
  expect(notes).toEqual(['本单包含3场比赛', '本单包含英超等3场比赛'])
})

test('A ticket closes as many seconds from now as the servers say', () => {
  const { closesAt = 0 } = readPair({ entity_id: 1, last_time: 90 })
  // A precision of -3 allows a difference of up to 500 milliseconds, for the time that passes
  // between the two readings of the clock.
  expect(closesAt - Date.now()).toBeCloseTo(90_000, -3)
})

test('A list that has stood for an hour is renewed when the user comes back to it', async () => {
  const asked = answerAll()
  await masters.renew()
  masters.initPage()
  expect(asked).toHaveLength(1)
  // Only `Date` is faked, so timers run on as usual while the clock stands an hour later.
  vi.useFakeTimers({ now: Date.now() + 3_600_000, toFake: ['Date'] })
  masters.initPage()
  expect(asked).toHaveLength(2)
  vi.useRealTimers()
})
