import { expect, test as base, type Page } from '@playwright/test'
import { createStandin, type Standin } from '../standin'
import { installShell, Shell, type Platform } from '../standin/native'
import type { WorldOptions } from '../standin/world'

export { expect }
export { fail, hang, late, lost, marked, refuse, reply } from '../standin'

interface Options {
  /** What the servers' world is made with, such as its time. */
  world: WorldOptions
  /** The native shell around the app; a plain web page without one. */
  platform: Platform | undefined
}
interface Fixtures {
  /** The servers of this test alone. */
  standin: Standin
  /** What the native shell was asked for, and what it says. */
  shell: Shell
  /** Lets errors pass that the test brings about itself. */
  allowError: (text: RegExp) => void
}

/**
 * Each test has servers of its own, which also serve the built app: `page.goto('/')` opens it. An error that the
 * page throws or writes to its console fails the test.
 */
export const test = base.extend<Options & Fixtures>({
  world: [{}, { option: true }],
  platform: [undefined, { option: true }],

  standin: async ({ world }, use) => use(createStandin(world)),
  baseURL: async ({ standin }, use) => {
    const { url, close } = await standin.listen(0, process.env.DIST)
    await use(url)
    await close()
  },
  page: async ({ page, platform }, use) => {
    if (platform) await installShell(page, platform)
    await use(page)
  },
  shell: async ({ page }, use) => use(new Shell(page)),
  allowError: [
    async ({ page }, use) => {
      const errors = errorsOf(page)
      const allowed = [/\(On demand\)/]
      await use(text => void allowed.push(text))
      const unexpected = errors.filter(error => !allowed.some(text => text.test(error)))
      expect(unexpected, 'errors that the page reported').toEqual([])
    },
    { auto: true },
  ],
})

function errorsOf(page: Page): string[] {
  const errors: string[] = []
  page.on('pageerror', error => errors.push(String(error.stack ?? error)))
  page.on('console', message => {
    const { url } = message.location()
    // Without what may follow the path: log-in tokens travel there.
    if (message.type() === 'error') errors.push(`${message.text()} ${url.split('?')[0]}`)
  })
  return errors
}

/** Logs a user in, the demo user as a rule, as if he had done so the last time he used the app. */
export async function asUser(page: Page, { world }: Standin, user = world.users.all[0]) {
  if (!user) throw new Error('The world has no users')
  await page.goto('/m/')
  await page.evaluate(token => localStorage.setItem('access_token', token), world.users.logIn(user))
  return user
}

/** Opens the betting page of a lottery from the home page. */
export async function openLottery(page: Page, name: string) {
  await page.goto('/')
  await page.getByText(name, { exact: true }).first().click()
}

/** Taps buttons one after another: "下一步", or a ball such as "红球03". */
export async function tap(page: Page, ...names: readonly string[]) {
  for (const name of names) await page.getByRole('button', { name, exact: true }).click()
}

/** Follows a link within the open app. */
export async function openLink(page: Page, link: string) {
  // Until the app has marked its place in the browser's history, it may take a link for a way back.
  await page.waitForFunction(() => history.state !== null)
  await page.evaluate(link => void (location.hash = link), link)
}

/** Presses the phone's Back key. */
export const pressBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')))

/** One finger, from one place to another in small steps, the way a browser feels it. */
export async function swipe(page: Page, from: [x: number, y: number], to: [x: number, y: number]) {
  const client = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', part: number) =>
    client.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: from[0] + (to[0] - from[0]) * part, y: from[1] + (to[1] - from[1]) * part }],
    })
  await touch('touchStart', 0)
  for (let step = 1; step <= 10; step++) await touch('touchMove', step / 10)
  await client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

/** What every request carries, and what those that make something add. */
export const common = {
  app_id: expect.any(String),
  channel: 'web.quelra.example',
  VersionNum: '3.1.4',
  CodeVer: expect.any(String),
}
export const source = { firstsource: 'web.quelra.example', channelid: '9' }

/** As some browsers do, lets the page open windows only in a tap, and in what follows it without any waiting. */
export const barWindows = (page: Page) =>
  page.addInitScript(() => {
    const open = window.open.bind(window)
    let inTap = false
    addEventListener(
      'click',
      () => {
        inTap = true
        setTimeout(() => (inTap = false))
      },
      true,
    )
    window.open = (...args) => (inTap ? open(...args) : null)
  })
