/*
 * Checks how picks are marked against a result: options of a match through lookOf, and lines of
 * number tickets through numberContent. Both parts start from wire data and pass it through the
 * ticket readers, so a change in how codes are read can fail these cases too. Number lines are
 * flattened to a short text, which lets a row hold a ticket beside its expected marks. Tickets
 * without a result are covered as well; there, what was picked counts as hit.
 */
import { describe, expect, it } from 'vitest'
import { lookOf } from './hits'
import { numberContent } from './numbers'
import { readTicketMatch, ticketOf, type MatchWire, type TicketWire } from '../ticket'

const match = (result: MatchWire['result'], touzhu: MatchWire['touzhu']) =>
  readTicketMatch({ touzhu, result })

describe('options of a match', () => {
  // NWDL holds one code as a number and one as text, while lookOf compares strings, so these rows
  // also rely on the reader turning both into text.
  const picks = { NWDL: [3, '1'], HalfFull: ['HF33'], SportteryHWL: ['33'] }
  it.each([
    ['chosen, undecided', undefined, 'NWDL', 3, 'selectedHit'],
    ['not chosen, undecided', undefined, 'NWDL', 0, 'noselectedPass'],
    ['chosen, came in as text', { NWDL: '3' }, 'NWDL', 3, 'selectedHit'],
    ['chosen, lost', { NWDL: '3' }, 'NWDL', 1, 'selectedPass'],
    ['not chosen, came in', { NWDL: 0 }, 'NWDL', '0', 'noselectedHit'],
    ['postponed pays the chosen', { NWDL: '延期' }, 'NWDL', 1, 'selectedHit'],
    ['postponed pays the others', { NWDL: '延期' }, 'NWDL', 0, 'noselectedHit'],
    ['a listed option is a chosen one', { HalfFull: 'HF31' }, 'HalfFull', 'HF33', 'selectedPass'],
    ['basketball postponed as a whole', '延期', 'SportteryHWL', 30, 'noselectedHit'],
    ['basketball postponed by play', { SportteryHWL: '延期' }, 'SportteryHWL', 33, 'selectedHit'],
    ['a play that isn’t known', undefined, 'Corner', 3, ''],
  ] as const)('%s', (_name, result, play, option, look) => {
    // The rows give options as numbers or as text. A number passed on unchanged would match
    // neither the picks nor the result, since both are compared strictly.
    expect(lookOf(match(result, picks), play, String(option))).toBe(look)
  })
})

/** A line as it is drawn: hits stand bare, misses in round brackets, blue ones after "b", bankers in "[ ]". */
function drawing(ticket: TicketWire, hasBlueSeventh = false) {
  // An unknown lottery gives no content and a withheld list gives no lines; both end as an empty
  // array here instead of throwing.
  const { lines = [] } = numberContent(ticketOf(ticket), { hasBlueSeventh }) ?? {}
  return lines.map(line =>
    line.zones
      .map(({ bankers, marks }) => {
        // Missing bankers become an empty text, which is falsy, so no square brackets are drawn
        // for them. Red marks and labels look alike in this text.
        const [dan, others] = [bankers ?? [], marks].map(list =>
          list
            .map(({ text, look, isHit }) => (look === 'blue' ? 'b' : '') + (isHit ? text : `(${text})`))
            .join(' '),
        )
        return dan ? `[${dan}] ${others}` : others
      })
      .join(' | '),
  )
}

describe('numbers', () => {
  // The dice add up to 9, so 9 hits and 10 misses. In drawn order they form the pairs 23, 24 and
  // 34, which is why 24 hits and 42 doesn't.
  const k3 = { LotteryType: 'JSK3', result: [['2', '3', '4']] }
  // The last three digits, 2 1 2, sort to 1 2 2 for the group play. In place they turn 23, 1, 1
  // into a hit on 2, a miss on 3, a hit on 1 and a miss on 1.
  const ssc = { LotteryType: 'SSC', result: ['5', '0', '2', '1', '2'] }
  it.each<[string, TicketWire, string]>([
    [
      'a red number isn’t hit by a blue ball',
      { LotteryType: 'SSQ', wager: [[['07', '09'], ['07']]], result: [['07', '08'], ['08']] },
      '07 (09) | b(07)',
    ],
    ['bankers', { LotteryType: 'SSQ', wager: [[['01', '02$03', '04'], ['05']]] }, '[01 02] 03 04 | b05'],
    [
      'eleven-five is hit in any place',
      { LotteryType: 'GDSYY', wagerType: 'FP3', wager: [[['01', '06']]], result: [['03', '02', '01']] },
      '01 (06)',
    ],
    [
      'pick 3 is hit in its place only',
      { LotteryType: 'P3', wagerType: 'P', wager: [[['5;5;12']]], result: [['5', '1', '2']] },
      '5 | (5) | (1) 2',
    ],
    [
      'a group of pick 3 in any',
      { LotteryType: '3D', wagerType: 'C', wager: [[['5', '6']]], result: [['5', '5', '1']] },
      '5 (6)',
    ],
    [
      'positions compare by value',
      {
        LotteryType: 'P7',
        wager: [[['0;1,2;3;4;5;6;10,12']]],
        result: [['00', '2', '3', '4', '5', '7', '12']],
      },
      '0 | (1) 2 | 3 | 4 | 5 | (6) | (10) 12',
    ],
    ['sum of the dice', { ...k3, wagerType: 'Sum', wager: [[['9', '10']]] }, '9 (10)'],
    ['a run', { ...k3, wagerType: 'LT3', wager: [[[]]] }, '123,234,345,456'],
    ['two dice in their order', { ...k3, wagerType: ['BT2'], wager: [[['2', '4']]] }, '24'],
    ['two dice against their order', { ...k3, wagerType: ['BT2'], wager: [[['4', '2']]] }, '(42)'],
    ['a pair', { ...k3, result: [['1', '3', '1']], wagerType: 'FX2', wager: [[['11']]] }, '(11)'],
    ['the last three as a group', { ...ssc, wagerType: 'STAR3C', wager: [['2', '2', '1']] }, '1 2 2'],
    ['too few for the group', { ...ssc, wagerType: 'STAR3C', wager: [['1', '2']] }, '(1) (2)'],
    [
      'one digit hits for its line',
      { ...ssc, wagerType: 'STAR1R', wager: [['', '9', '', '', '', '2']] },
      '9 |  |  |  | 2',
    ],
    [
      'the last three in place',
      { ...ssc, wagerType: 'STAR3P', wager: [['23', '1', '1']] },
      '2 (3) | 1 | (1)',
    ],
  ])('%s', (_name, ticket, drawn) => {
    // Wrapping the text in an array also checks that the ticket gives exactly one line.
    expect(drawing(ticket)).toEqual([drawn])
  })

  it('draws the seventh number blue on the ticket’s own page', () => {
    // There is no result, so all seven numbers count as hits and the colour of the last is what
    // the flag changes.
    const ticket = { LotteryType: 'P7', wager: [[['0;1;2;3;4;5;6']]] }
    expect(drawing(ticket, true)).toEqual(['0 | 1 | 2 | 3 | 4 | 5 | b6'])
  })

  it('lists no line when one of them came without its numbers', () => {
    const line = [['01', '02', '03', '04', '05', '06'], ['07']]
    // The second line has a blue number but no red ones. The check looks at a line's first zone,
    // so this one line withholds the complete line too.
    const content = numberContent(ticketOf({ LotteryType: 'SSQ', wager: [line, [[], ['07']]] }))
    expect(content).toMatchObject({ isTooLarge: true, lines: undefined })
    // A ticket without lines passes the check for missing numbers, so it gives an empty list and
    // not an undefined one.
    expect(numberContent(ticketOf({ LotteryType: 'SSQ', wager: [] }))).toMatchObject({ lines: [] })
  })
})
