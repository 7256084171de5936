/*
 * Checks the bet counts and top prizes of tickets, first against figures worked out by hand, then
 * against a plain listing of all bets. Matches are built from option codes with their odds. The
 * listing goes through each bet of a small random ticket, and its two totals must agree with the
 * count and the prize that the rules reckon without listing.
 */
import { describe, expect, test } from 'vitest'
import { arral, combinArray } from './combinations'
import { getMixPrize, getMixZhuShu, type MixMatch } from './mix'
import { findOption, type Sport } from './options'
import { passMatches, passSizes, passTypes } from './passTypes'
import { getSportteryWDLZhuShu } from './sports'

const match = (picks: Record<string, number>, handicap = 0, isBanker = false): MixMatch => ({
  picks: new Map(Object.entries(picks)),
  handicap,
  isBanker,
})

describe('one play', () => {
  // Two of three matches with 2, 3 and 1 options make 2*3 + 2*1 + 3*1 = 11 bets. Odds add up in
  // the same way: 1.5 + 2 + 1.5*2 = 6.5.
  test.each([
    ['1_1', [2, 1, 3], [], 6],
    ['2_1', [2, 3, 1], [], 11],
    ['3_4', [1, 1, 1], [2], 21],
    ['2_1', [4, 4], [2, 3], 6],
    ['2_1', [1], [1, 1, 1], 0],
    ['3_1', [1], [1], 0],
    ['9_1', new Array<number>(10).fill(1), [], 10],
    ['2_3', ['1.5', '2.0'], [], 6.5],
    ['3_2', [1, 1, 1], [], 0],
  ])('%s of %j with the bankers %j', (pass, free, bankers, bets) =>
    expect(getSportteryWDLZhuShu(pass, free, bankers)).toBe(bets),
  )
  // With one option on each match, "3_4" has to come to 4 bets on 3 matches.
  test('the name of a pass type tells its bets', () => {
    for (const pass of passTypes) {
      const [matches = 0, bets] = pass.split('_').map(Number)
      expect([pass, getSportteryWDLZhuShu(pass, new Array<number>(matches).fill(1))]).toEqual([pass, bets])
    }
  })
})

describe('several plays', () => {
  test('a bet that leaves a match out is placed once for each play of it', () => {
    const matches = [match({ 16: 1.5, 15: 3, 13: 2 }), match({ '00': 9, '01': 5, '02': 3 })]
    expect(getMixZhuShu('football', matches, ['2_1'])).toBe(9)
    // The first match holds options of two plays, so the double on the other two is placed twice:
    // 2 + 2 + 2 doubles and 2 trebles are 8 bets. If it ends 0:1 its odds are 8, and 16 + 24 + 2*6
    // + 48 = 100, at 2 yuan a bet, pays 200.
    const three = [match({ 16: 1.5, 48: 8 }), match({ 16: 2 }), match({ 16: 3 })]
    expect(getMixZhuShu('football', three, ['3_4'])).toBe(8)
    expect(getMixPrize('football', three, ['3_4'])).toBeCloseTo(200)
  })

  // Only odds that can win at the same end add up. At 1:0 with a handicap of -1 these are 1.5 +
  // 3.2 + 6 = 10.7, which pays 21.4.
  test.each<[string, Sport, MixMatch, number]>([
    ['a win by one is a draw after the handicap', 'football', match({ 16: 1.5, 11: 3.2, 30: 6 }, -1), 21.4],
    ['a high win beats any handicap', 'football', match({ 42: 30, 10: 5 }, -3), 70],
    ['a small away win loses to the handicap', 'basketball', match({ 33: 1.8, 11: 4 }, 3.5), 11.6],
    ['a high away win does not', 'basketball', match({ 33: 1.8, 16: 4 }, 3.5), 8],
    ['a margin that ends at the handicap may win or lose', 'basketball', match({ 30: 1.8, 11: 4 }, 5), 11.6],
  ])('%s', (_, sport, one, prize) => expect(getMixPrize(sport, [one], ['1_1'])).toBeCloseTo(prize))

  test('too many combinations are not counted', () => {
    const matches = (count: number) => Array.from({ length: count }, () => match({ 16: 2 }))
    // Eight of 19 matches can be joined in 75582 ways, eight of 20 in 125970, which is above the
    // limit of 100000.
    expect(getMixZhuShu('football', matches(19), ['8_1'])).toBe(75582)
    expect(getMixZhuShu('football', matches(20), ['8_1'])).toBe(false)
    expect(getMixPrize('football', matches(20), ['8_1'])).toBe(false)
  })
})

/** Every bet of a ticket, one by one. */
function listed(matches: readonly MixMatch[], passes: readonly string[], ceiling: (size: number) => number) {
  let bets = 0
  let prize = 0
  const bankers = matches.filter(({ isBanker }) => isBanker)
  const free = matches.filter(({ isBanker }) => !isBanker)
  for (const pass of passes) {
    // Bankers belong to every combination, so only the places they leave are filled from the free
    // matches.
    for (const joined of combinArray(free, passMatches(pass) - bankers.length)) {
      // With one option a play, an entry of a match is a single odds.
      for (const row of arral([...bankers, ...joined].map(({ picks }) => [...picks.values()]))) {
        for (const size of passSizes(pass)) {
          for (const bet of combinArray(row, size)) {
            bets++
            // The odds drawn below are at least 1, so capping after each factor gives the same as
            // capping the finished product.
            prize += 2 * bet.reduce((product, odds) => Math.min(product * odds, ceiling(size)), 1)
          }
        }
      }
    }
  }
  return { bets, prize }
}

test('small tickets come to what listing all their bets gives, ceilings included', () => {
  // A fixed seed makes every run try the same tickets. The products stay far below 2^53, so no
  // digit of the sequence is lost.
  let seed = 7
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below
  // These win together at 2:0, so that every pick of a match counts for the prize.
  const together = ['16', '13', '02', '20', '31']
  const ceiling = (size: number) =>
    size === 1 ? Infinity : size < 4 ? 100_000 : size < 6 ? 250_000 : 500_000
  for (let round = 0; round < 300; round++) {
    const size = 1 + random(6)
    const bankers = random(3)
    const matches = Array.from({ length: size }, (_, at) =>
      match(
        Object.fromEntries(
          combinArray(together, 1 + random(2))
            .at(random(5))
            ?.map(code => [code, 1 + random(30 ** (1 + random(2))) / 10]) ?? [],
        ),
        0,
        at < bankers,
      ),
    )
    // With one match but two bankers asked for, no pass fits and "1_1" steps in. Both draws may
    // also give the same pass, which then counts twice on either side.
    const fitting = passTypes.filter(pass => passMatches(pass) <= size && passMatches(pass) >= bankers)
    const passes = [fitting, fitting].map(list => list[random(list.length)] ?? '1_1')
    const { bets, prize } = listed(matches, passes, ceiling)
    expect([getMixZhuShu('football', matches, passes), passes]).toEqual([bets, passes])
    // The ratio makes the tolerance relative, as prizes differ widely in size. A prize of zero is
    // divided by 1 instead.
    expect(Number(getMixPrize('football', matches, passes)) / (prize || 1)).toBeCloseTo(prize ? 1 : 0, 8)
  }
})

// Codes may repeat across sports: "23" is 平/胜 in football but 主胜 in basketball.
test('every option has one code in its sport', () => {
  expect(findOption('football', '42')).toMatchObject({ play: 'SportteryScore', option: { prizeValue: '43' } })
  expect(findOption('football', '23')?.option).toMatchObject({ label: '平/胜', value: '1-3' })
  expect(findOption('basketball', '16')?.option.label).toBe('客胜26+')
})
