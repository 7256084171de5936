/*
 * Checks the live scores: the list, the matches a user follows, and the line over which changes
 * are pushed. `openScores` returns only when the app listens, so that a goal sent right after it
 * isn't lost. Tests then change the world, with or without a push, and look at the row of the
 * match. The number of calls to LIST tells whether the page learned of a change from the push or
 * by reading the whole list again.
 */
import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { broadcastOf } from '../standin/scores/broadcast'
import { standing } from '../standin/world/matches'
import { asUser, expect, refuse, reply, test } from './app'
import { logInBySms } from './logIn'

/** An evening with matches behind, in the middle of and before their time. */
test.use({ world: { now: new Date('2026-12-22T22:50:00+08:00') } })

const LIST = 'mc.live.jc.info'
const scores = (page: Page) => page.locator('#app_livescore')
const row = (page: Page, name: string) => scores(page).locator('article').filter({ hasText: name })

/** The matches that are played now. */
const played = ({ world }: Standin) =>
  world.matches.on(world.matches.day()).filter(match => standing(match, world.now).phase === 'first')

async function openScores(page: Page, standin: Standin) {
  await page.goto('/')
  await page.getByRole('button', { name: '比分直播' }).click()
  await expect(scores(page).locator('article').first()).toBeVisible()
  // The rows can be there before the line is. A message without meaning is pushed until one
  // listener has received it.
  await listens(standin)
}
/** Until the app hears what is pushed. */
const listens = (standin: Standin) => expect.poll(() => standin.push('soccer', { raw: 'nothing' })).toBe(1)

test('The list opens where matches are played, and a goal changes its one row', async ({ page, standin }) => {
  await openScores(page, standin)
  const [match] = played(standin)
  if (!match) throw new Error('Nobody plays')
  // By the servers' clock, whatever the device's says.
  await expect(row(page, match.home.name)).toContainText("20'")
  await expect(row(page, match.home.name)).toBeInViewport()

  const score = () => scores(page).locator('article .score').allTextContents()
  const before = await score()
  // Read before the goal, as the score is worked out from the match as it stands.
  const [home, away] = standing(match, standin.world.now).full
  broadcastOf(standin.world).goal(match, 'away')
  await expect(row(page, match.home.name).locator('.score')).toHaveText(`${home}:${away + 1}`)
  // Compares place by place, so a second changed row or another order of the rows would show up as
  // well.
  const changed = (await score()).filter((text, at) => text !== before[at])
  expect(changed).toEqual([`${home}:${away + 1}`])
  // Still the one reading from the opening: the goal came by the push alone.
  expect(standin.callsOf(LIST)).toHaveLength(1)
})

test('What a guest follows is followed by the user he logs in as', async ({ page, standin }) => {
  await openScores(page, standin)
  const [match] = played(standin)
  const star = row(page, match?.home.name ?? '').locator('.star')
  await star.click()
  await expect(star).toHaveAccessibleName('取消关注')
  // A guest's star is kept without telling the servers.
  expect(standin.callsOf('mc.score.myattention.Follow')).toHaveLength(0)

  // The messages need a user, which brings up the login.
  await scores(page).getByRole('button', { name: '消息' }).click()
  await logInBySms(page, standin)
  await expect.poll(() => standin.callsOf('mc.score.myattention.FollowIds').length).toBeGreaterThan(0)
  // Read without waiting, so the follow must have been sent by the time the app asks for the
  // followed ids.
  const [followed] = standin.callsOf('mc.score.myattention.Follow')
  expect([followed?.user?.id, followed?.params.matchId]).toEqual(['1001', match?.id])
  expect(await page.evaluate(() => localStorage.getItem('livescorejc_SportteryWDL'))).toBe('')

  await page.reload()
  await page.getByRole('button', { name: '比分直播' }).click()
  // After the reload `star` is looked up in the new page.
  await expect(star).toHaveAccessibleName('取消关注')
})

test('Followed matches stand on a page of their own until the servers let them go', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await openScores(page, standin)
  const [match] = played(standin)
  await row(page, match?.home.name ?? '')
    .locator('.star')
    .click()
  await scores(page).getByRole('button', { name: '更多' }).click()
  await scores(page).getByRole('button', { name: '关注比赛' }).click()
  const followed = page.locator('#score_followscore')
  await expect(followed.getByRole('tab', { name: '竞彩(1)' })).toBeVisible()
  await expect(followed.locator('article')).toHaveCount(1)

  // Refused once and without a message, so the app has to show words of its own. The match stays
  // on the page, where its star is tapped again.
  standin.disturb('mc.score.myattention.UnFollow', refuse(-1, ''), 1)
  await followed.locator('.star').click()
  await expect(page.getByText('取消关注失败，请稍后重试')).toBeVisible()
  // Waits until the notice has gone before the second try.
  await expect(page.getByText('取消关注失败，请稍后重试')).toBeHidden()
  await followed.locator('.star').click()
  await expect(followed.locator('article')).toHaveCount(0)
  await followed.getByRole('button', { name: '返回' }).click()
  // The list beneath must have learned of it too, though the star was tapped on another page.
  await expect(row(page, match?.home.name ?? '').locator('.star')).toHaveAccessibleName('关注')
})

test('A broken line comes back, and with it what happened meanwhile', async ({ page, standin }) => {
  await openScores(page, standin)
  const [match] = played(standin)
  if (!match) throw new Error('Nobody plays')
  const [home, away] = standing(match, standin.world.now).full
  standin.hangUp()
  // Put into the world without a push, so only reading the list again can bring it to the page.
  match.goals.push({ minute: 10, side: 'home' })
  await expect(row(page, match.home.name).locator('.score')).toHaveText(`${home + 1}:${away}`)
  // One reading from the opening and one after the break.
  expect(standin.callsOf(LIST)).toHaveLength(2)
  // The new line has to be up before the next goal is pushed, or nobody would hear it.
  await listens(standin)
  broadcastOf(standin.world).goal(match, 'home')
  // One goal missed and one pushed: from 0:0 it would go to 1:0 and then to 2:0.
  await expect(row(page, match.home.name).locator('.score')).toHaveText(`${home + 2}:${away}`)
})

test('After a night the list is another one: it is read from its current matches on, whatever was looked for', async ({
  page,
  standin,
}) => {
  await openScores(page, standin)
  await scores(page).getByRole('button', { name: '比赛筛选' }).click()
  const [match] = played(standin)
  await page.getByRole('button', { name: new RegExp(`^${match?.league.name} \\d`) }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(scores(page).getByRole('button', { name: '比赛筛选，已启用' })).toBeVisible()

  // The first twenty have status 100 and the others 0, so 主队21, at index 20, is the first of the
  // current ones.
  const matchs = Array.from({ length: 40 }, (_, at) => ({
    MatchID: at + 1,
    LeagueName: '中超',
    HomeName: `主队${at + 1}`,
    Status: at < 20 ? 100 : 0,
  }))
  standin.disturb(LIST, reply({ code: 0, info: { matchs } }))
  // Breaking the line makes the app read the list again, and it gets the forty matches.
  standin.hangUp()
  await expect(row(page, '主队21')).toBeInViewport()
  // All forty are shown, so the filter that was set above no longer holds.
  await expect(scores(page).locator('article')).toHaveCount(40)
})

test('Lists count by what is in them, whatever their code says', async ({ page, standin }) => {
  const matches = standin.world.matches.on(standin.world.matches.day()).slice(0, 2)
  const matchs = matches.map(match => ({ MatchID: match.id, HomeName: match.home.name, Status: 0 }))
  // The answer has no `code` at all, and its two matches must be shown nevertheless.
  standin.disturb(LIST, reply({ info: { matchs } }))
  await page.goto('/')
  await page.getByRole('button', { name: '比分直播' }).click()
  await expect(scores(page).locator('article')).toHaveCount(2)
})
