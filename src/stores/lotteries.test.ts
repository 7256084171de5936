/*
 * Checks how a store's lottery codes turn into the bets offered, the kinds and lines shown, and
 * the mark of a usual store.
 */
import { expect, test } from 'vitest'
import { betsAt, isUsualStore, soldKinds, soldLines } from './lotteries'

const sold = (codes: string) => codes.split(' ').map(lottery => ({ lottery, isUsual: false }))

// Results follow the order of the app's own tables, not that of the codes. X3D and 7LC are told as
// sold, but no bet can begin with them.
test.each([
  ['SportteryHalfFull ToTo', ['竞彩足球', '胜负彩'], '竞彩、足彩', ['竞彩：半全场', '足彩：胜负彩']],
  ['X3D 7LC', [], '福彩', ['福彩：七乐彩、新3D']],
  ['GDSYY P3 OverUnder', ['足球单场', '排列三', '广东11选5'], '单场、数字体彩、高频', expect.anything()],
  ['KL8', [], '', []],
])('A store that sells %s', (codes, names, kinds, lines) => {
  expect(betsAt(sold(codes)).map(({ name }) => name)).toEqual(names)
  expect(soldKinds(sold(codes))).toBe(kinds)
  expect(soldLines(sold(codes))).toEqual(lines)
})

test('Only lotteries that the app knows make a store the usual one', () => {
  expect(isUsualStore([{ lottery: 'KL8', isUsual: true }])).toBe(false)
  expect(isUsualStore([...sold('SSQ'), { lottery: 'X3D', isUsual: true }])).toBe(true)
})
