/*
 * Checks what sportsContent makes of a ticket: which matches are listed or replaced by a note,
 * what state a match shows, and how its options are labelled, marked and priced. The helpers build
 * wire data from a few defaults, read it with ticketOf and then look into the first row or its
 * first block. A failure can therefore come from the reader, the layout of the lottery or the
 * cells.
 */
import { describe, expect, it } from 'vitest'
import { sportsContent } from './matches'
import { ticketOf, type MatchWire, type TicketWire } from '../ticket'

/**
 * The given fields are spread last, so a case can replace a default as well as add to it.
 */
const match = (rest: MatchWire): MatchWire => ({
  MatchID: '7',
  MatchOrder: 1,
  MatchOrderCn: '周二001',
  HomeName: '阿森纳',
  AwayName: '曼城',
  MatchTime: '2026-12-22 23:30:00',
  ...rest,
})
/**
 * Football is the default lottery and gives way to a LotteryType in the ticket. Notes are on by
 * default, because sportsContent ignores the servers' note unless the view asks for it.
 */
const drawn = (ticket: TicketWire, showsNote = true) =>
  sportsContent(ticketOf({ LotteryType: 'SportteryNWDL', ...ticket }), { showsNote })
const wager = [match({ touzhu: { NWDL: [3] } })]

describe('what is listed of a ticket', () => {
  it.each<[string, TicketWire, number, string?]>([
    ['its matches', { wager }, 1],
    ['a model’s word in their place', { wager, ZorvikMode: { open_str: '截止后公开' } }, 0, '截止后公开'],
    ['the servers’ word in their place', { wager, mc_open_str: '开奖后公开' }, 0, '开奖后公开'],
    ['nothing of an uploaded one', { wager, Method: 'SingleUpload', mc_open_str: '开奖后公开' }, 0],
    ['all of an uploaded one that was filtered', { wager, Method: 'SingleUpload', FsUrl: 'x' }, 1],
    [
      'nothing of a mixed one made by pairs',
      { LotteryType: 'SportterySoccerMix', wager, Sportterytools: '3' },
      0,
    ],
    ['those that Beijing counts', { LotteryType: 'WDL', wager: [...wager, ...wager], changci: 1 }, 1],
    ['all of football, which nobody has to count', { wager, changci: 0 }, 1],
    ['nothing of random pools', { LotteryType: 'ToTo', wager, Method: 'Random' }, 0],
  ])('%s', (_name, ticket, rows, note) => {
    const content = drawn(ticket)
    // Rows and note are compared together, so a closed ticket must show neither: the uploaded one
    // has a note on the wire but expects none.
    expect([content?.rows.length, content?.note]).toEqual([rows, note])
  })

  it('everything, away from the ticket’s own page', () => {
    // With showsNote off the same note is passed over and the match is listed.
    expect(drawn({ wager, mc_open_str: '开奖后公开' }, false)?.rows).toHaveLength(1)
  })
})

it.each<[string, MatchWire, string, string?]>([
  ['its beginning', {}, '12-22 23:30'],
  ['the score so far', { score: '1:0', minute: 37 }, '1:0', 'SportteryNWDL'],
  ['the result', { result: { NWDL: 3 }, HomeGoals: 2, AwayGoals: 1 }, '2:1'],
  [
    'the away side’s points first',
    { result: { SportteryHWL: 33 }, HomeGoals: 99, AwayGoals: 87 },
    '87:99',
    'SportteryBasketMix',
  ],
  ['that it was postponed', { result: { WDL: '延期' } }, '延期'],
  [
    'so for half and full time only by the goals',
    { result: { HalfFull: '延期' }, HomeGoals: 0, AwayGoals: 0 },
    '0:0',
    'SportteryHalfFull',
  ],
  ['so for a basketball match as a whole', { result: '延期' }, '延期', 'SportteryBasketMix'],
])('A match tells %s', (_name, rest, text, LotteryType = 'SportteryNWDL') => {
  // Most of these matches carry no picks. They still get a row, since the state doesn't depend on
  // blocks.
  expect(drawn({ LotteryType, wager: [match(rest)] })?.rows[0]?.state.text).toBe(text)
})

describe('options', () => {
  const cells = (entry: MatchWire, ticket: TicketWire) =>
    drawn({ ...ticket, wager: [match(entry)] })?.rows[0]?.blocks[0]?.cells ?? []

  it('show the odds that count now and tell the others', () => {
    const entry = {
      touzhu: { NWDL: [3] },
      SP: { NWDL: { Win: '2.10' } },
      processOdds: { NWDL: { Win: '2.35' } },
    }
    // SP holds the latest odds and processOdds the submitted ones. Here the latest, 2.10, are
    // shown, and 2.35 is the comparison.
    const [saved] = cells(entry, {})
    expect(saved).toMatchObject({ odds: '2.10', comparison: { title: '提交赔率', value: '2.35' } })
    const [atStore, draw] = cells(entry, { is_depute: '1' })
    expect(atStore).toMatchObject({ odds: '2.35', comparison: { title: '最新赔率', value: '2.10' } })
    // The change is 2.10 − 2.35, about −0.25. Checking its sign avoids relying on exact
    // floating-point subtraction.
    expect(atStore?.comparison?.change).toBeLessThan(0)
    // Neither record has odds for the draw, so its text is empty and there is nothing to compare.
    expect(draw).toMatchObject({ odds: '', comparison: undefined })
  })

  it('of one basketball play are known with or without their first digit', () => {
    const looks = (code: string, result: string) => {
      const entry = { touzhu: { SportteryHWL: [code] }, result: { SportteryHWL: result } }
      return cells(entry, { LotteryType: 'SportteryHWL' }).map(({ look }) => look)
    }
    // The short codes must be read as the full ones: the pick 3 stands for the last cell and
    // loses, while the result 0 marks the first cell as come in. The handicap line between them
    // has a look of its own.
    expect(looks('3', '0')).toEqual(['noselectedHit', 'line', 'selectedPass'])
    expect(looks('33', '33')).toEqual(['noselectedPass', 'line', 'selectedHit'])
  })

  it.each([
    ['WDL', undefined, ['阿森纳(-1)', '平局', '曼城']],
    ['WL', '足球', ['阿森纳(-1)', '曼城']],
    ['WL', '篮球', ['阿森纳(主)(-1)', '曼城(客)']],
  ])('carry the names of the teams in Beijing: %s %s', (LotteryType, sportCn, names) => {
    // The play's name equals the lottery's here, so one value serves as both the key of the picks
    // and the LotteryType.
    const entry = { touzhu: { [LotteryType]: [3] }, HandicapNumber: -1, sportCn }
    const options = cells(entry, { LotteryType, changci: 1 })
    // The draw and the away side carry no handicap; the default keeps "undefined" out of the
    // joined text.
    expect(options.map(({ label, handicap = '' }) => label + handicap)).toEqual(names)
  })
})
