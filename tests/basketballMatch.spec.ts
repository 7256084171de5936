import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { basketball } from '../standin/scores/basketball'
import { asUser, expect, fail, reply, test } from './app'

/** An evening with matches behind, in the middle of and before their time. */
test.use({ world: { now: new Date('2026-12-22T22:50:00+08:00') } })

const shown = (page: Page) => page.locator('#match_basketmatchinfo')
const head = (page: Page) => shown(page).getByRole('button', { name: '球队对比' })
/**
 * The name must match exactly, as a tab's name may also be part of a longer one.
 */
const tab = (page: Page, name: string) => shown(page).getByRole('tab', { name, exact: true }).first()

/**
 * Throws if no match is in the wanted state, so that a change of the world's time shows up as such
 * and not as a missing element later on.
 */
function find({ world }: Standin, when: 'before' | 'now' | 'over') {
  const match = world.matches.basketballOn(world.matches.day()).find(match => {
    const status = Number(basketball(match, world).Status)
    // A status of 0 is before the match, 1 to 99 during it, and from 100 on it is over.
    return when === (status === 0 ? 'before' : status < 100 ? 'now' : 'over')
  })
  if (!match) throw new Error(`No match is ${when}`)
  return match
}
/**
 * The guests' points come first, as in the head of the page: 88 for the guests and 91 for the
 * hosts read `88-91`.
 */
const score = ({ world }: Standin, match: ReturnType<typeof find>) => {
  const { AwayGoals, HomeGoals } = basketball(match, world)
  return `${AwayGoals}-${HomeGoals}`
}

test('From the live scores to a match whose tabs load when they are seen', async ({ page, standin }) => {
  const match = find(standin, 'now')
  await page.goto('/')
  await page.getByRole('button', { name: '比分直播' }).click()
  const scores = page.locator('#app_livescore')
  await scores.getByRole('tab', { name: '篮彩' }).click()
  await scores.locator('article').filter({ hasText: match.home.name }).locator('a').last().click()
  await expect(tab(page, '战绩')).toHaveAttribute('aria-selected', 'true')
  await expect(shown(page).getByText('两队交锋')).toBeVisible()
  await expect(head(page)).toContainText(score(standin, match))

  // The tab with the odds has not been opened yet, so nothing may have been fetched for it.
  expect(standin.callsOf('/basketball/odds/windata/')).toHaveLength(0)
  // Goes to the odds, back to the history and to the odds again. One request for each tab
  // afterwards shows that coming back uses what was already loaded.
  for (const name of ['胜负', '战绩', '胜负']) await tab(page, name).click()
  await expect(shown(page).getByText('概率转换')).toBeVisible()
  expect(standin.callsOf('/basketball/odds/windata/')).toHaveLength(1)
  expect(standin.callsOf('mc.score.history.gethistory')).toHaveLength(1)
})

test('On to a past game and back to where one was', async ({ page }) => {
  await page.goto('/#basketmatch/8261222001')
  const names = head(page).locator('.team b')
  const games = shown(page).locator('tbody button:enabled')
  // `allTextContents` below doesn't wait for anything, so the page must have its content before
  // the names are read.
  await expect(games.first()).toBeVisible()
  const first = await names.allTextContents()
  await games.first().click()
  // The names change only when the other game has loaded; going back earlier would prove nothing.
  await expect(names).not.toHaveText(first)
  await shown(page).getByRole('button', { name: '返回' }).click()
  await expect(names).toHaveText(first)
  await shown(page).getByRole('button', { name: '返回' }).click()
  // The match was opened by its address, with no screen of the app before it. Its arrow must close
  // it all the same.
  await expect(shown(page)).toHaveCount(0)
})

test('A user says who wins and finds it on top; what others write stays text', async ({ page, standin }) => {
  const match = find(standin, 'before')
  await asUser(page, standin)
  // The content looks like markup on purpose. If the page treated it as HTML, the tag would vanish
  // from the text and the search for the full string below would find nothing.
  const note = {
    note_id: 1,
    user_id: 2,
    user_name: '老张',
    vote: '负',
    content: '<img src=x>稳',
    is_fee: 'N',
  }
  standin.disturb('mc.data.note.getlist', reply({ code: 0, info: { notePages: 1, noteList: [note] } }))
  await page.goto(`/#basketmatch/${match.id}`)
  await tab(page, '态度').click()
  await expect(shown(page).getByText('态度：主负')).toBeVisible()
  await expect(shown(page).getByText('<img src=x>稳')).toBeVisible()

  await shown(page).getByRole('button', { name: '我要表态' }).click()
  const compose = page.locator('#match_addattitude')
  await compose.getByPlaceholder('点此输入态度说明文字...').fill('内线占优')
  await compose.getByRole('button', { name: `${match.home.name}胜` }).click()
  await compose.getByRole('button', { name: '发表' }).click()
  await expect(shown(page).locator('article').first()).toContainText('态度：主胜')
  const [said] = standin.callsOf('mc.data.attitude.Vote')
  // A win of the hosts is sent as vote '3', and the text goes along in the same request.
  expect(said?.params).toMatchObject({ sportId: '8', matchId: match.id, vote: '3', content: '内线占优' })
  await shown(page).getByText('内线占优').click()
  await expect(page.getByText('刚刚')).toBeVisible()
  await expect(page.getByText('还没有评论，您来第一评?')).toBeVisible()
})

test('A tab that failed can be asked again', async ({ page, standin }) => {
  // One failure only: the first request of the tab gets an error, and the retry gets the real
  // answer.
  standin.disturb('mc.data.ah.getAh', fail(), 1)
  const { matches } = standin.world
  // The ranking of the East is expected at the end, so the match has to be from this league.
  const match = matches.basketballOn(matches.day()).find(({ league }) => league.name === '美篮')
  await page.goto(`/#basketmatch/${match?.id}`)
  await tab(page, '让分').click()
  await shown(page).getByRole('button', { name: '点击重试' }).click()
  await expect(shown(page).getByText('最新盘口')).toBeVisible()

  standin.disturb('mc.data.rank.getRank', fail(), 1)
  await tab(page, '赛事').click()
  // This heading has to appear although the ranking failed. It also shows that the new tab is
  // open, so the retry button tapped next is the one of this tab.
  await expect(shown(page).getByText('两队赛季排名对比')).toBeVisible()
  await shown(page).getByRole('button', { name: '点击重试' }).click()
  await expect(shown(page).getByText('东部排名')).toBeVisible()
})
