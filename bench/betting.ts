import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { Outcome, reply } from '../standin/answer'
import type { Figure } from './figure'

const MATCHES = 150
const CHOSEN = 15
const SCHEDULE = 'mc.data.schedule.getSportterySchedule'
/** How much slower than this machine a cheap phone is. */
const SLOWDOWN = 4

interface Schedule {
  info: { schedule: { Matches: readonly { MatchOrder: string }[] }; odds?: object }
}

/** Puts 150 matches on sale in one day. */
function enlarge(usual: Outcome) {
  const body = (usual.how.kind === 'reply' ? usual.how.body : undefined) as Schedule
  const { schedule, odds = {} } = body.info
  const [model] = schedule.Matches
  if (!model) throw new Error('No match is on sale')
  const orders = Array.from({ length: MATCHES }, (_, at) => `${model.MatchOrder}${at}`)
  const Matches = orders.map((MatchOrder, at) => ({ ...model, MatchOrder, MatchID: String(at) }))
  const tables = Object.entries(odds).map(([play, table]) => {
    const entry = (table as Record<string, unknown>)[model.MatchOrder]
    return [play, Object.fromEntries(orders.map(order => [order, entry]))] as const
  })
  const info = { ...body.info, schedule: { ...schedule, Matches }, odds: Object.fromEntries(tables) }
  return reply({ ...body, info })
}

/** The list that players use most: how long it takes to open, and to answer a tap on a large ticket. */
export async function benchBetting(page: Page, url: string, standin: Standin): Promise<Figure[]> {
  standin.disturb(SCHEDULE, new Outcome({ kind: 'changed', change: enlarge }))
  await page.goto(url)
  await page.waitForLoadState('networkidle')
  const chrome = await page.context().newCDPSession(page)
  await chrome.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })

  // Measured inside the page, since whoever looks from outside is slowed down, too.
  const entry = page.getByText('竞彩足球', { exact: true }).first()
  const [first = 0, last = 0] = await entry.evaluate(async (entry: HTMLElement, count) => {
    const times: number[] = []
    const start = performance.now()
    entry.click()
    for (const wanted of [1, count]) {
      while (document.querySelectorAll('#home_sportterywdlpage article').length < wanted)
        await new Promise(done => requestAnimationFrame(done))
      times.push(performance.now() - start)
    }
    return times
  }, MATCHES)
  const rows = page.locator('#home_sportterywdlpage article')
  const taps = await rows.evaluateAll(async (rows, count) => {
    const times: number[] = []
    for (const row of rows.slice(0, count + 10)) {
      const start = performance.now()
      row.querySelector<HTMLElement>('.options button')?.click()
      // The page is drawn anew in a microtask; asking for a size makes the browser lay it out at once.
      await Promise.resolve().then(() => document.body.offsetHeight)
      times.push(performance.now() - start)
      await new Promise(done => requestAnimationFrame(done))
    }
    return times.slice(count).toSorted((a, b) => a - b)
  }, CHOSEN)

  const phone = `on a phone ${SLOWDOWN} times slower`
  return [
    { name: `Opening ${MATCHES} matches, ${phone}`, value: first, unit: 'ms', goal: 600 },
    { name: 'Until the last of them is there', value: last, unit: 'ms' },
    { name: `A tap with ${CHOSEN} matches chosen`, value: taps[taps.length >> 1] ?? 0, unit: 'ms', goal: 50 },
  ]
}
