/*
 * Checks how amounts are written, first with single cases such as unknown, grouped and infinite
 * ones, then by comparing a long run of amounts with what Intl writes.
 */
import { expect, test } from 'vitest'
import { groupedIn, priceText, prizeText, yuan, yuanAndCents } from './money'

// Unlike `each`, `for` passes a row as one argument, hence the destructuring below.
test.for([
  ['a balance', yuanAndCents('1286.5'), '1,286.50'],
  ['a balance that came grouped', yuanAndCents('1,286.50'), '1,286.50'],
  ['a sum of cents', yuanAndCents(0.1 + 0.2), '0.30'],
  ['an unknown balance', yuanAndCents(undefined), '--'],
  ['an empty one', yuanAndCents(''), '--'],
  ['none at all', yuanAndCents(0), '0.00'],
  ['what can’t be reckoned', yuan(0 / 0) + yuan(1 / 0) + yuanAndCents(-1 / 0), '------'],
  ['a bet', yuan(12860), '12,860'],
  ['a price that was reckoned', priceText(68 * 0.8), '¥54.40'],
  ['a price as a text', priceText('8'), '¥8.00'],
  ['a small prize', prizeText(9999.994, true), '9,999.99'],
  ['a big one', prizeText(10000.99, true), '10,000'],
  ['amounts among other figures', groupedIn('20261224期 中奖4160.00元'), '20261224期 中奖4,160.00元'],
] as const)('%s', ([, text, expected]) => expect(text).toBe(expected))

test('amounts of every size, gained or lost, are written as the language does it, down to half a cent', () => {
  const cents = new Intl.NumberFormat('zh-CN', { minimumFractionDigits: 2, maximumFractionDigits: 2 })
  const whole = new Intl.NumberFormat('zh-CN', { maximumFractionDigits: 0 })
  // Collected rather than asserted one by one, so a failure shows all amounts that differ.
  const wrong: number[] = []
  // Rounding up moves on by at least one, so below 500 no thousandth is skipped; later steps grow
  // by about 0.2%.
  for (let mills = 1; mills < 1e15; mills = Math.ceil(mills * 1.002))
    for (const amount of [mills / 1000, -mills / 1000, mills])
      if (yuanAndCents(amount) !== cents.format(amount) || yuan(amount) !== whole.format(amount))
        wrong.push(amount)
  expect(wrong).toEqual([])
})
