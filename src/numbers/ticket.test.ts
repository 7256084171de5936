/*
 * Follows lines of numbers through their plays: how many bets they make, how they are written, why
 * they are refused and what they win. Short texts are turned into lines by `line`, and the tables
 * run those through `count`, `write`, `refusal` and `win`. Whole tickets, lines drawn by lot and
 * the reading of a recommended line are checked on top of that.
 */
import { describe, expect, test } from 'vitest'
import { readBalls, ssq, superLotto } from './balls'
import { d3, groupPlays, p5, p7 } from './digits'
import { eleven } from './eleven'
import { drawLine, type Line, type NumberLottery, type Play } from './play'
import { betsOf, isEmpty, writeTicket } from './ticket'

/**
 * The cast hides that `find` may come back with undefined, so a mistyped code shows only where the
 * play is first used.
 */
const playOf = ({ plays }: NumberLottery, code: string) => plays.find(play => play.code === code) as Play

/** A line from a text for each zone: "03,08$01,05" has two bankers. */
function line(play: Play, ...zones: readonly string[]): Line {
  // Splitting an empty text gives one empty string; the filter drops it, so that '' means a zone
  // with nothing chosen.
  const list = (text: string) => text.split(',').filter(Boolean)
  return {
    play,
    zones: zones.map(zone => {
      // Reversed, the part after "$" comes first: "03,08$01,05" gives others "01,05" and bankers
      // "03,08". Without a "$" the single part is the others, and the bankers fall back to ''.
      const [others = '', bankers = ''] = zone.split('$').toReversed()
      return { bankers: list(bankers), others: list(others) }
    }),
  }
}

const [ssqPlay, lottoPlay, threeDirect] = [playOf(ssq, 'bile'), playOf(superLotto, 'bile'), playOf(d3, 'p')]
const [five, seven] = [playOf(p5, 'p'), playOf(p7, 'p')]
const any = (size: number) => playOf(eleven, `R${size}`)

// Bankers stand in each bet, so only the rest is combined: 03,08 leave four reds to take from
// five, which makes 5 bets. With a banker in both drums it is 5 × 2 = 10. The last place of `p7`
// goes beyond 9, hence its commas between numbers. Balls write `wc` as a string, digits as a
// number.
test.each<[Line, number, unknown]>([
  [line(ssqPlay, '01,05,12,20,27,33', '09'), 1, { Common: { wc: '1', wager: '|01,05,12,20,27,33|09' } }],
  [
    line(ssqPlay, '03,08$01,05,12,20,27', '09'),
    5,
    { AbsComb: { wc: '5', wager: '|[胆:03,08]01,05,12,20,27|09' } },
  ],
  [
    line(lottoPlay, '07$02,11,19,23,30', '04$01,12'),
    10,
    { AbsComb: { wc: '10', wager: '|[胆:07]02,11,19,23,30|[胆:04]01,12' } },
  ],
  [line(threeDirect, '1,2,3', '4,5', '6'), 6, { Common: { wc: 6, wager: '复式|123;45;6' } }],
  [line(groupPlays.z3, '1,2,3'), 6, { Z3Common: { wc: 6, wager: '组3复式|1,2,3' } }],
  [line(groupPlays.z6, '1$2,3,4'), 3, { Z6Common: { wc: 3, wager: '组6复式|[胆:1]2,3,4' } }],
  [line(groupPlays.z3z6, '1,2,3'), 7, { Z3Z6Common: { wc: 7, wager: '组3组6复式|1,2,3' } }],
  [line(five, '1,3', '2', '0', '7', '8,9'), 4, { Common: { wc: 4, wager: '复式|13;2;0;7;89' } }],
  [
    line(seven, '1,3', '2', '0', '7', '8', '9', '10,14'),
    4,
    { Common: { wc: 4, wager: '复式|1,3;2;0;7;8;9;10,14' } },
  ],
  [line(any(3), '03$01,05,07'), 3, '03$01,05,07'],
  [line(any(8), '01,02,03,04,05,06,07,08,09'), 9, '01,02,03,04,05,06,07,08,09'],
])('%#: a line, its bets and how it is written', (line, bets, entry) => {
  expect(betsOf(line)).toBe(bets)
  expect(line.play.write(line.zones)).toEqual(entry)
  expect(line.play.refusal(line.zones)).toBe('')
})

describe('a ticket', () => {
  test('is JSON in plain ASCII, encoded like an address', () => {
    expect(writeTicket([line(ssqPlay, '01,05,12,20,27,33', '09')])).toBe(
      '%5B%7B%22Common%22:%7B%22wc%22:%221%22,%22wager%22:%22%7C01,05,12,20,27,33%7C09%22%7D%7D%5D',
    )
    expect(writeTicket([line(ssqPlay, '03$01,05,12,20,27,30', '09')])).toContain('%5B%5Cu80c6:03%5D')
  })
  test('of the quick lottery is plain text', () => {
    expect(writeTicket([line(any(2), '01,02'), line(any(2), '03$04,05')])).toBe('01,02\n03$04,05')
  })
})

// A banker raises the number needed: six reds are enough without one, but with one it takes seven.
// The third line has its seven reds, so the complaint moves on to the blue zone.
test.each<[Line, string]>([
  [line(ssqPlay, '01,02,03,04,05', '01,02,03'), '红球选择不能少于6个'],
  [line(ssqPlay, '01,02,03,04,05$06', '01'), '红球定胆需至少选7个号码'],
  [line(ssqPlay, '01,02,03,04,05$06,07', ''), '蓝球选择不能少于1个'],
  [line(lottoPlay, '01,02,03,04,05', '01$02'), '蓝球定胆需至少选3个号码'],
  [line(threeDirect, '1', '', ''), '每位至少选1个球'],
  [line(groupPlays.z6, '1,2'), '至少选3个球'],
  [line(groupPlays.z3, '1$2,3'), '定胆投注需至少选择4个号码'],
  [line(any(5), '01,02'), '至少选5个球'],
  [line(any(2), '01,02$03'), '胆选择不能多于1个'],
])('%#: numbers that make no line yet', (line, refusal) =>
  expect(line.play.refusal(line.zones)).toBe(refusal),
)

// Five numbers are drawn. Six numbers played in twos win 6 for a single pair and 60 when all five
// are among them, as that makes ten pairs. With all eleven chosen the five can't be missed, so
// least and most are equal.
test.each<[Line, number, number]>([
  [line(any(5), '01,02,03,04,05,06,07'), 540, 540],
  [line(any(2), '01,02,03,04,05,06'), 6, 60],
  [line(any(2), '01,02,03,04,05,06,07,08,09,10,11'), 60, 60],
  [line(any(3), '01$02,03,04,05,06'), 19, 114],
  [line(any(6), '01,02,03,04,05,06,07,08'), 270, 270],
  [line(any(8), '01,02,03,04,05,06,07$08,09,10'), 9, 27],
  [line(any(6), '01$02,03,04,05,06,07,08,09,10,11'), 90, 540],
  [line(any(6), '01,02,03,04,05,06,07,08,09,10,11'), 540, 540],
])('%#: what a quick line pays when it wins', (line, ...range) =>
  expect(line.play.win?.(eleven.prizes ?? [], line.zones)).toEqual(range),
)

// Two digits can't make a group of three different ones, so `z3z6` with 1,2 can win only the
// higher prize.
test.each([
  ['z3', '1,2,3', 346, 346],
  ['z6', '1,2,3', 173, 173],
  ['z3z6', '1,2,3', 173, 346],
  ['z3z6', '1,2', 346, 346],
] as const)('a group of the kind %s with %s wins %i to %i yuan', (code, digits, ...range) =>
  expect(groupPlays[code].win?.(d3.prizes ?? [], line(groupPlays[code], digits).zones)).toEqual(range),
)

test('a line drawn by lot is a whole one in every play', () => {
  const plays = [ssq, superLotto, d3, p5, p7, eleven].flatMap(({ plays }) => plays)
  for (const play of [...plays, groupPlays.z3, groupPlays.z6]) {
    const drawn = drawLine(play)
    expect(play.refusal(drawn.zones), play.code).toBe('')
    expect(isEmpty(drawn)).toBe(false)
    // Two digits drawn for `z3` make two bets, since either of them can be the doubled one.
    expect(betsOf(drawn)).toBe(['z3', 'z3z6'].includes(play.code) ? 2 : 1)
  }
})

test('a recommended line is read back as it was written', () => {
  const text = '|01,05,12,20,27,33|09'
  expect(readBalls(ssq, text)).toEqual(line(playOf(ssq, 'common'), '01,05,12,20,27,33', '09'))
})
