/*
 * Starts the app in a browser stripped of newer functions, saves a ticket, and compares the
 * functions that the app supplies with Node's own. `missing` is handed to the page as data, and
 * `answers` runs on both sides, so neither may lean on anything else in this module.
 */
import { asUser, expect, openLottery, tap, test } from './app'

/** What the oldest web views that the app runs on don't have yet. */
const missing = {
  Object: ['hasOwn', 'groupBy'],
  Promise: ['any', 'try', 'withResolvers'],
  'Array.prototype': ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with'],
  'String.prototype': ['at', 'replaceAll', 'isWellFormed'],
  'Element.prototype': ['checkVisibility', 'replaceChildren'],
  'HTMLElement.prototype': ['inert'],
  AbortSignal: ['abort', 'any', 'timeout'],
  'AbortSignal.prototype': ['reason', 'throwIfAborted'],
  'Crypto.prototype': ['randomUUID'],
  globalThis: ['structuredClone', 'WeakRef', 'FinalizationRegistry', 'scheduler'],
}

/** What the functions that the app brings along must give as those of a new browser do. */
const answers = () => [
  [Object.hasOwn({ a: 1 }, 'a'), Object.hasOwn({}, 'toString')],
  ['a.b.c'.replaceAll('.', '$&-'), 'aXbx'.replaceAll(/x/gi, '-')],
  ['abc'.at(-1), [1, 2].at(-3), [1, 2].at(0)],
  [[1, 2, 3].findLast(it => it < 3), [1].findLast(it => it > 1), [1].findLastIndex(it => it > 1)],
  [[3, 1, 2].toSorted(), [3, 1, 2].toReversed(), [3, 1, 2].toSpliced(1, 1, 5, 6), [3, 1, 2].with(2, 9)],
]

test('On a phone of some years ago the app starts, and a ticket is saved', async ({ page, standin }) => {
  await asUser(page, standin)
  // An init script runs ahead of the page's own scripts, so the app finds the gaps when it starts.
  await page.addInitScript(missing => {
    for (const [path, names] of Object.entries(missing)) {
      // Walks the path from the global object: 'Array.prototype' leads to `Array`, then to its
      // prototype. 'globalThis' works too, as the global object has itself as a property.
      const owner = path.split('.').reduce<object>((it, name) => Reflect.get(it, name), globalThis)
      for (const name of names) Reflect.deleteProperty(owner, name)
    }
  }, missing)
  await openLottery(page, '竞彩足球')
  const matches = page.locator('#home_sportterywdlpage article')
  // One option in each of two matches makes the '2串1' expected below.
  for (const at of [0, 1]) await matches.nth(at).locator('[aria-pressed]').first().click()
  await tap(page, '保存')
  await expect(page.locator('#MyBet_projectdetails')).toContainText('2串1')
  // The left side is reckoned in the page, the right side in Node.
  expect(await page.evaluate(answers)).toEqual(answers())
})
