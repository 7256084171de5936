/*
 * Checks that the built app works away from its own servers: from a subfolder of another web host,
 * and from plain files in a native shell. `install` copies the build into the test's output folder
 * and rewrites the server addresses in its start page, and the tests then load that copy. `DIST`
 * names the build, which must exist beforehand.
 */
import { cp, readFile, writeFile } from 'node:fs/promises'
import { pathToFileURL } from 'node:url'
import { createStandin } from '../standin'
import { broadcastOf } from '../standin/scores/broadcast'
import { standing } from '../standin/world/matches'
import { expect, tap, test } from './app'
import { browser } from './browser'
import { logInBySms } from './logIn'

/** An evening on which matches are played. */
test.use({
  world: { now: new Date('2026-12-22T22:50:00+08:00') },
  launchOptions: { ...browser(), args: ['--allow-file-access-from-files'] },
})

/** A copy of the built app with its servers elsewhere, whose addresses end as somebody may write them. */
async function install(folder: string, servers = '') {
  await cp(process.env.DIST ?? 'dist', folder, { recursive: true })
  const startPage = `${folder}/index.html`
  // `origin` drops any path and closing slash, so each address below gets exactly the ending
  // written there.
  const host = new URL(servers).origin
  const sites = {
    LocalSite: `${host}/I`,
    RuvoSite: `${host}/`,
    WsSite: host,
    WebSite: `${host}/web`,
    HelpSite: `${host}/static/`,
    MobileSite: `${host}/m/`,
  }
  let text = await readFile(startPage, 'utf8')
  // `$1` puts the key back, and the lazy `.*?` stops at the next quote, so one value is replaced
  // and its neighbours stay.
  for (const [site, address] of Object.entries(sites))
    text = text.replace(new RegExp(`(${site}: )'.*?'`), `$1'${address}'`)
  await writeFile(startPage, text)
}

test('The app runs in a folder of any web host, with its servers on another one', async ({
  page,
  standin,
  baseURL,
}, info) => {
  await install(info.outputPath('host/app'), baseURL)
  // This second instance only hands out the app's files; the app's calls belong to `standin`. The
  // check of `host.calls` at the end depends on keeping the two apart.
  const host = createStandin()
  const { url, close } = await host.listen(0, info.outputPath('host'))
  await page.goto(`${url}app/`)

  await tap(page, '比分直播')
  const { matches, now } = standin.world
  const match = matches.on(matches.day()).find(match => standing(match, now).phase === 'first')
  if (!match) throw new Error('Nobody plays')
  const [home, away] = standing(match, now).full
  // A goal is broadcast just once, so the page must be listening first. The score read above is
  // the one before it: 1:0 has to become 1:1.
  await expect.poll(() => standin.push('soccer', { raw: 'nothing' })).toBe(1)
  broadcastOf(standin.world).goal(match, 'away')
  const row = page.locator('#app_livescore article').filter({ hasText: match.home.name })
  await expect(row.locator('.score')).toHaveText(`${home}:${away + 1}`)

  await tap(page, '首页')
  await page.getByText('双色球', { exact: true }).first().click()
  await tap(page, '下一步', '下一步', '保存')
  await logInBySms(page, standin)
  await expect(page.locator('#MyBet_projectdetails')).toContainText('双色球')
  expect(host.calls).toEqual([])
  await close()
})

test.describe('in a native shell', () => {
  test.use({ platform: 'android' })

  test('The app runs from the phone’s own files', async ({ page, baseURL }, info) => {
    await install(info.outputPath('app'), baseURL)
    // Chromium keeps pages opened from disk away from other local files unless it is started with
    // the flag given in `test.use`.
    await page.goto(pathToFileURL(info.outputPath('app/index.html')).href)
    await tap(page, '比分直播')
    // Its styles come with it.
    await expect(page.locator('#app_livescore article').first()).toHaveCSS('display', 'grid')
  })
})
