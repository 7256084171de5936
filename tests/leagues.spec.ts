/*
 * Follows live sport through the app: from the library of leagues to a round and a match, and into
 * the text studio of a basketball game. The world is fixed at one evening, so dates, season names
 * and minutes can be written into the checks. News reaches the page over a pushed line, and the
 * number that push returns is how many listen; the tests wait for that to become 1 before they
 * send anything that must arrive.
 */
import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { tellerOf } from '../standin/leagues/studio'
import { broadcastOf } from '../standin/scores/broadcast'
import { basketball } from '../standin/scores/basketball'
import { standing } from '../standin/world/matches'
import { expect, fail, tap, test } from './app'

/** An evening with matches behind, in the middle of and before their time. */
test.use({ world: { now: new Date('2026-12-22T22:50:00+08:00') } })

const league = (page: Page) => page.locator('#db_soccermatchdb')
const round = (page: Page) => page.locator('#db_matchturninfo')
const match = (page: Page) => page.locator('#match_soccermatchinfo')
const studio = (page: Page) => page.locator('#studio_basketstudio')

/**
 * Finds a soccer match of the day that is in its first half at the world's time. Without one the
 * tests have nothing to follow, so it throws.
 */
function played({ world }: Standin) {
  const found = world.matches.on(world.matches.day()).find(it => standing(it, world.now).phase === 'first')
  if (!found) throw new Error('Nobody plays')
  return found
}
async function openLeague(page: Page, name: string) {
  await page.goto('/')
  await page.getByRole('button', { name: '比分直播' }).click()
  const scores = page.locator('#app_livescore')
  await scores.getByRole('tab', { name: '赛库' }).click()
  // The name of the button is a number, a space and the league. The pattern is anchored at both
  // ends, so a longer name that merely contains this one isn't taken.
  await scores.getByRole('button', { name: new RegExp(`^\\d+ ${name}$`) }).click()
}

test('From the library through a league and a round to a match, and all the way back', async ({
  page,
  standin,
}) => {
  const { home, league: own } = played(standin)
  await openLeague(page, own.name)
  const row = (shown: Page | ReturnType<typeof league>) =>
    shown.locator('article').filter({ hasText: home.name }).first()
  const today = league(page).locator('section').filter({ hasText: '2026-12-22' })
  // The season is long, and the page has to open at today's matches. The same check after coming
  // back shows that the place was kept.
  await expect(today).toBeInViewport()
  await today.getByRole('button').first().click()
  await expect(round(page).getByRole('button', { name: `26/27${own.name} · 第25轮` })).toBeVisible()
  await row(round(page)).locator('a').click()
  await expect(match(page).getByRole('tab', { name: '析' })).toHaveAttribute('aria-selected', 'true')
  for (const shown of [match(page), round(page)]) await shown.getByRole('button', { name: '返回' }).click()
  await expect(today).toBeInViewport()
  await league(page).getByRole('button', { name: '返回' }).click()
  await expect(page.locator('#app_livescore').getByText('绿框内为该赛事近3天比赛数')).toBeVisible()
})

test('A month has its name only over its own matches', async ({ page, standin }) => {
  await openLeague(page, played(standin).league.name)
  const month = league(page).locator('nav b')
  const days = league(page).locator('h3')
  await expect(days.last()).toContainText('2026-12')
  const answer = standin.hold('mc.score.league.getScheduleDate')
  await tap(page, '上月')
  // The first call came from opening the league, the second from the tap. Only once it is on its
  // way does the unchanged December below mean anything; the name and the days then change
  // together when the answer is let go.
  await expect.poll(() => standin.callsOf('mc.score.league.getScheduleDate').length).toBe(2)
  await expect(month).toHaveText('2026年12月')
  answer()
  await expect(month).toHaveText('2026年11月')
  await expect(days.last()).toContainText('2026-11')
})

test('A goal changes the row where it stands; the table counts the season that was chosen', async ({
  page,
  standin,
}) => {
  const found = played(standin)
  await openLeague(page, found.league.name)
  const { home: host, away: guest } = found
  const row = league(page).locator('article').filter({ hasText: host.name }).filter({ hasText: guest.name })
  await expect(row).toContainText("20'")
  // Waits until the page listens, since a goal sent before that would be lost. The message itself
  // means nothing to the page.
  await expect.poll(() => standin.push('soccer', { raw: 'nothing' })).toBe(1)
  // The score before the goal, to count from: 1:0 has to become 2:0.
  const [home, away] = standing(found, standin.world.now).full
  // What can't be read is no news.
  standin.push('soccer', { raw: 'updateScore', data: { match_id: found.id, goal: null } })
  broadcastOf(standin.world).goal(found, 'home')
  await expect(row).toContainText(`${home + 1}:${away}`)

  await league(page).getByRole('tab', { name: '积分' }).click()
  const rows = league(page).locator('.standings tbody tr')
  await expect(rows).toHaveCount(found.league.teams.length)
  await tap(page, `26/27${found.league.name}`)
  await page.getByRole('menuitemradio', { name: `25/26${found.league.name}` }).click()
  await expect.poll(() => standin.callsOf('mc.score.league.getScheduleRank').length).toBe(2)
  const [now, before] = standin
    .callsOf('mc.score.league.getScheduleRank')
    .map(({ params }) => params.season_id)
  // The season's id ends in the year it began, so 26/27 gives 2026 and 25/26 gives 2025.
  expect([now?.slice(-4), before?.slice(-4)]).toEqual(['2026', '2025'])

  // One failed answer may not empty the table: after the message is dismissed there is still a row
  // for each team.
  standin.disturb('mc.score.league.getScheduleRank', fail(), 1)
  await league(page).getByRole('button', { name: '主场' }).click()
  await expect(page.getByText('数据加载失败')).toBeVisible()
  await tap(page, '确定')
  await expect(rows).toHaveCount(found.league.teams.length)
})

test('What is said in the studio appears there once, also after the line broke', async ({
  page,
  standin,
}) => {
  const { world } = standin
  // Looks for a game that has a text broadcast and whose status lies between 1 and 99.
  const game = world.matches.basketballOn(world.matches.day()).find(it => {
    const { Status, IsText } = basketball(it, world)
    return IsText === 'Y' && Number(Status) > 0 && Number(Status) < 100
  })
  if (!game) throw new Error('Nobody plays')
  await page.goto('/')
  await page.getByRole('button', { name: '比分直播' }).click()
  const scores = page.locator('#app_livescore')
  await scores.getByRole('tab', { name: '篮彩' }).click()
  const row = scores.locator('article').filter({ hasText: game.home.name })
  await row.getByRole('button', { name: '文字直播' }).click()
  await expect(studio(page).locator('li').first()).toBeVisible()

  const topic = `bblive_${game.id}`
  const listens = () => expect.poll(() => standin.push(topic, { raw: 'nothing' })).toBe(1)
  await listens()
  tellerOf(world, game.id).say('双方教练都站了起来。')
  await expect(studio(page).getByText('双方教练都站了起来。')).toHaveCount(1)

  // Cuts the line and speaks at once, while the page may not be listening yet. The sentence can
  // then only appear if the page catches up after it has connected again, and what it had before
  // may not show up twice.
  standin.hangUp()
  tellerOf(world, game.id).say('线路断了也不怕。')
  await expect(studio(page).getByText('线路断了也不怕。')).toHaveCount(1)
  await listens()
  // This line carries markup with a class the app knows, and tapping it has to open the data of
  // the players.
  tellerOf(world, game.id).say('<b class="jsGoPlayTarget">看看数据</b>')
  await expect(studio(page).getByText('双方教练都站了起来。')).toHaveCount(1)
  await studio(page).getByText('看看数据').click()
  await expect(studio(page).getByText(`${game.home.name}球员`)).toBeVisible()

  await tap(page, '切换比赛')
  await expect(page.getByRole('menuitem').first()).toBeVisible()
  const games = await page.getByRole('menuitem').allTextContents()
  // Any game without this home team will do. The part before the first space is what the studio's
  // header is expected to show.
  const other = games.find(text => !text.includes(game.home.name))?.trim() ?? ''
  await page.getByRole('menuitem', { name: other }).click()
  await expect(studio(page).locator('header').last()).toContainText(other.split(' ')[0] ?? '')
  // Nobody may go on listening to the game that was left, or its news would still reach the studio
  // of the other one.
  await expect.poll(() => standin.push(topic, { raw: 'nothing' })).toBe(0)

  await studio(page).getByRole('button', { name: '返回' }).click()
  // One step back leads to the scores, although two games were watched: changing the game adds no
  // page to go back through.
  await expect(row).toBeVisible()
  await expect(studio(page)).toHaveCount(0)
})
