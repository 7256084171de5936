/*
 * Holds the help texts against the rules that the app counts with, so that a printed table and the
 * code can't drift apart unnoticed. The texts are loaded up front; the prize tests then find their
 * tables by topic key and heading and read the cells by position.
 */
import { expect, test, vi } from 'vitest'
import { computeCombineNum as choose } from '@/rules/combinations'
import { lotteries, type Zone } from '@/lotteries/lotteries'
import { getMixPrize } from '@/rules/mix'
import { iosBrightness } from './brightness'
import { gotoPayWebView, openUrl } from '@/shell/native/webview'
import { topics } from './topics'
import type { Hits, Table } from './topics/text'

// They are fetched before the time of a test begins: while others fetch theirs, that can take long.
await Promise.all([...topics.values()].map(({ load }) => load?.()))

/** The last table under `heading`: what is won. */
async function prizes(key: string, heading: string): Promise<Table['rows']> {
  const text = await topics.get(key)?.load?.()
  const table = text?.[heading]?.findLast(
    (block): block is Table => typeof block === 'object' && 'rows' in block,
  )
  return table?.rows ?? []
}

test('every topic with a text of its own has something to say', async () => {
  // A key whose file has no text for it loads undefined, which ends up as an empty string here and
  // fails under that key's name.
  for (const [key, { load }] of topics) {
    if (load)
      expect(
        Object.entries((await load()) ?? {})
          .flat(2)
          .join(''),
        key,
      ).not.toBe('')
  }
})

test('the lower a level of balls, the easier it is hit', async () => {
  // Counts the draws with exactly this many hits: when 6 are drawn from 1 to 33, 5 hits give
  // choose(6, 5) * choose(27, 1) = 162.
  const ways = ({ draws, from, to }: Zone, hit: number) =>
    choose(draws, hit) * choose(to - from + 1 - draws, draws - hit)
  for (const { zones, help } of [lotteries.SSQ, lotteries.SuperLotto]) {
    const levels = (await prizes(help, '奖级')).map(row => row[1] as readonly Hits[])
    const chances = levels.map(level =>
      level.reduce((sum, { red, blue }) => sum + ways(zones[0], red) * ways(zones[1], blue), 0),
    )
    // Without this an empty table would pass the next check, as prizes answers with no rows when
    // it finds none.
    expect(chances.length).toBeGreaterThan(5)
    // The Set drops equal chances, so two levels that are equally likely fail just as two in the
    // wrong order do.
    expect(chances).toEqual([...new Set(chances)].toSorted((a, b) => a - b))
  }
})

test('every play of 11-pick-5 gives back a little more than half of what is staked', async () => {
  for (const [at, [name, , prize]] of (await prizes('gdsyyhelp', '奖金')).entries()) {
    const picked = at + 2
    // Up to 5 picks must all be among the 5 drawn; with more, those 5 are fixed and the others
    // come from the remaining 6. Two picks that pay 6 give 6 * 10 / 55 / 2, about 0.545.
    const hits = picked <= 5 ? choose(5, picked) : choose(6, picked - 5)
    const share = (Number(prize) * hits) / choose(11, picked) / 2
    expect(share, String(name)).toBeCloseTo(0.57, 1)
  }
})

test('the ceilings of a bet are those that the betting pages count with', async () => {
  const match = { picks: new Map([['16', 1000]]), handicap: 0, isBanker: false }
  const top = [2, 4, 6].map(size =>
    getMixPrize(
      'football',
      Array.from({ length: size }, () => match),
      [`${size}_1`],
    ),
  )
  expect((await prizes('sportterywdlhelp', '奖金')).map(row => row[1])).toEqual(top)
})

test('only web addresses are opened outside the app, and for an order those of payment apps', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  for (const goTo of [openUrl, gotoPayWebView])
    for (const address of ['javascript:alert(1)', 'weixin://pay', 'https://pay.test/1']) goTo(address)
  const opened = open.mock.calls.map(([address]) => address)
  // The first comes from openUrl, the other two from gotoPayWebView.
  expect(opened).toEqual(['https://pay.test/1', 'weixin://pay', 'https://pay.test/1'])
})

test.each([
  [1, '0.302745'],
  [100, '0.574510'],
  [256, '1.002745'],
])('the iOS shell gets level %i as %s', (level, fraction) => expect(iosBrightness(level)).toBe(fraction))
