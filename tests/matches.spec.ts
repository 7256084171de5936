/*
 * Drives the pages of a football match against simulated servers: live score, past matches,
 * opinions, tables and retries. A test picks a match from the simulated world, often by its phase
 * on a fixed evening, opens its page by link or from a list, and compares what is shown with that
 * world. Where an answer has to fail, wait or differ, this is arranged before the step that sends
 * the request. The record of calls then tells what the page has asked for and, just as important,
 * what it hasn't.
 */
import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { broadcastOf } from '../standin/scores/broadcast'
import { standing } from '../standin/world/matches'
import { asUser, expect, fail, late, openLottery, pressBack, refuse, reply, swipe, tap, test } from './app'
import { logInBySms } from './logIn'

/** An evening with matches behind, in the middle of and before their time. */
test.use({ world: { now: new Date('2026-12-22T22:50:00+08:00') } })

const HEAD = 'mc.score.history.getMatchheadInfo'
const shown = (page: Page) => page.locator('#match_soccermatchinfo')
const head = (page: Page) => shown(page).getByRole('button', { name: '球队对比' })
/**
 * Tabs inside a panel can be selected at the same time as the tab of the panel itself, for
 * instance 专家 within 态. The first one in document order is the outer one.
 */
const front = (page: Page) => shown(page).getByRole('tab', { selected: true }).first()
const back = (page: Page) => shown(page).getByRole('button', { name: '返回' }).click()

/**
 * Takes the first match of the world's day that has the wanted phase at the world's time. It
 * throws when there is none, so that a world without such a match is told apart from a page that
 * shows nothing.
 */
function find({ world }: Standin, phase: ReturnType<typeof standing>['phase']) {
  const match = world.matches.on(world.matches.day()).find(it => standing(it, world.now).phase === phase)
  if (!match) throw new Error(`No match is ${phase}`)
  return match
}

test('A goal changes the head of a match as it does the live scores, and its story as soon as the user asks anew', async ({
  page,
  standin,
}) => {
  const match = find(standin, 'first')
  await page.goto('/')
  await page.getByRole('button', { name: '比分直播' }).click()
  await page.locator('#app_livescore').getByRole('button', { name: match.home.name }).click()
  await expect(front(page)).toHaveText('阵')
  await expect(head(page)).toContainText(standing(match, standin.world.now).full.join('-'))
  const goals = shown(page).getByRole('listitem').filter({ hasText: /\d/ })
  // count() doesn't wait for anything, so the page has to be filled before the list items with a
  // digit are counted.
  await expect(shown(page).getByText('技术统计')).toBeVisible()
  const before = await goals.count()

  // The live list behind the page hears of it; the page asks for nothing by itself.
  const asked = standin.callsOf(HEAD).length
  broadcastOf(standin.world).goal(match, 'away')
  await expect(head(page)).toContainText(standing(match, standin.world.now).full.join('-'))
  // The score above has changed while this count hasn't, so the new score can't have come from a
  // request for the head.
  expect(standin.callsOf(HEAD)).toHaveLength(asked)
  await expect(goals).toHaveCount(before)
  // A trial click waits until the head is visible, steady and uncovered, but doesn't press it. A
  // real one could lead away from the page that is refreshed next.
  await head(page).click({ trial: true })
  await shown(page).getByRole('button', { name: '刷新' }).click()
  await expect(goals).toHaveCount(before + 1)
  await expect(head(page)).toContainText(standing(match, standin.world.now).full.join('-'))
})

test('From a bet to its match, on to two past ones, and back to where one was', async ({ page, standin }) => {
  await openLottery(page, '竞彩足球')
  const bets = page.locator('#home_sportterywdlpage')
  await bets.getByText('析', { exact: true }).first().click()
  await expect(front(page)).toHaveText('析')
  // A locator is looked up anew at each use, so this one reads whichever match is showing. What
  // the way back is compared with are the texts stored in first and second.
  const names = head(page).locator('.team b')
  const pastMatches = shown(page).getByRole('tabpanel').locator('li button')
  await expect(pastMatches.first()).toBeVisible()
  const first = await names.allTextContents()

  // Opens the past match in the given row by way of its card and returns the two names read from
  // the card. The page has changed once its head bears these names; the rows have to be there
  // again before the next call picks one of them.
  const goOn = async (at: number) => {
    await pastMatches.nth(at).click()
    const card = shown(page).getByRole('dialog')
    // allTextContents() takes what is there at that moment, so both names are awaited first.
    await expect(card.locator('.teams b')).toHaveCount(2)
    const teams = await card.locator('.teams b').allTextContents()
    await card.getByText('查看比赛').click()
    await expect(names).toHaveText(teams)
    await expect(pastMatches.first()).toBeVisible()
    return teams
  }
  // Only these names are kept, since the way back from the third match passes the second, then the
  // first, then the bets.
  const second = await goOn(1)
  await goOn(3)

  // Counted after the last step forward, so that an equal count later shows that neither of the
  // two steps back has loaded the history again.
  const asked = standin.callsOf('mc.score.history.gethistory').length
  await back(page)
  await expect(names).toHaveText(second)
  await back(page)
  await expect(names).toHaveText(first)
  await expect(pastMatches.first()).toBeVisible()
  expect(standin.callsOf('mc.score.history.gethistory')).toHaveLength(asked)
  await back(page)
  await expect(bets).toBeVisible()
  await expect(shown(page)).toHaveCount(0)
})

test('A past match opens over another one out of reach of a second tap, and none leads to itself', async ({
  page,
  standin,
}) => {
  const match = find(standin, 'over')
  const own = { match_id: match.id, home_name: match.home.name, away_name: match.away.name }
  // An answer without a card counts as a failure for the user even though its code is 0. The last
  // argument limits this to one answer, so the next tap can be given another.
  standin.disturb('mc.data.match.getcard', reply({ code: 0, info: null }), 1)
  await page.goto(`/#match/${match.id}`)
  const past = shown(page).getByRole('tabpanel').locator('li button')
  const card = shown(page).getByRole('dialog')
  await past.first().click()
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible()
  // This card describes the very match whose page is open, and so must offer no way on. VS is
  // awaited before that is checked, because toBeHidden() also passes while the card is still
  // missing.
  standin.disturb('mc.data.match.getcard', reply({ code: 0, info: own }), 1)
  await past.first().click()
  await expect(card.getByText('VS')).toBeVisible()
  await expect(card.getByText('查看比赛')).toBeHidden()
  await pressBack(page)

  await past.first().click()
  // Both taps are made inside the page, one frame apart. A click by Playwright would first wait
  // for the entry to be steady and uncovered, and so might not touch a card that is closing.
  const reached = await card.getByText('查看比赛').evaluate(async (entry: HTMLElement) => {
    const names = () =>
      Array.from(document.querySelectorAll('#match_soccermatchinfo .team b'), it => it.textContent).join()
    const before = names()
    entry.click()
    // A screen reader taps what is closing, too.
    await new Promise(requestAnimationFrame)
    entry.click()
    // Waits frame by frame until the head names other teams, so the next line looks at the
    // earliest moment at which the new match is there. If the names never changed, the test would
    // run into its time limit.
    while (names() === before) await new Promise(requestAnimationFrame)
    // Asks what a tap in the middle of the screen would hit right then. Outside the match page
    // closest() finds nothing and the result is undefined, which means that a second tap can't
    // land on a row of the new match.
    return document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.closest('#match_soccermatchinfo')?.id
  })
  expect(reached).toBeUndefined()
})

test('However quickly a row is tapped twice, the page that it opens is seen', async ({ page }) => {
  await page.goto('/')
  await tap(page, '比分直播')
  await page.locator('#app_livescore a.sides').first().click()
  await shown(page)
    .getByText(/第\d+轮/)
    .first()
    .click()
  const round = page.locator('#db_matchturninfo')
  // Each turn starts from the list of the round and returns to it by the Back key, so the double
  // tap is tried four times on one and the same history.
  for (let times = 0; times < 4; times++) {
    await expect(round).toBeVisible()
    // Nothing is looked at meanwhile, which would keep the browser from going wrong.
    await page.waitForTimeout(500)
    // The taps go to a point, not to a locator, so the second lands on whatever has come to lie
    // there after the first. The test relies on a row being at this height.
    for (let taps = 0; taps < 2; taps++) await page.touchscreen.tap(200, 230)
    await page.waitForTimeout(500)
    await expect(shown(page)).toBeVisible()
    await pressBack(page)
  }
})

test('A user says what he thinks of a match and finds it on top; what others write stays text', async ({
  page,
  standin,
}) => {
  const match = find(standin, 'before')
  await asUser(page, standin)
  const note = { note_id: 1, user_id: 2, user_name: '<b>老张</b>', new_vote: '主胜', is_fee: 'N' }
  // The image has to appear letter by letter, like the tags around the name. The text expected
  // below starts after the break, so it doesn't depend on how the break itself is shown.
  const noteList = [{ ...note, content: '一<br /><img src=x onerror="document.title=1">二' }]
  const list = { notePages: 1, votelist: { win: { rate: '60%' } }, noteList }
  standin.disturb('mc.data.note.getlist', reply({ code: 0, info: list }))
  // This call fails once, and the opinions have to be listed all the same.
  standin.disturb('mc.data.note.hasfeenote', fail(), 1)
  await page.goto(`/#match/${match.id}`)
  await shown(page).getByRole('tab', { name: '态' }).click()
  await expect(shown(page).getByText('<b>老张</b>')).toBeVisible()
  await expect(shown(page).getByText('<img src=x onerror="document.title=1">二')).toBeVisible()

  await shown(page).getByRole('button', { name: '我要表态' }).click()
  const compose = page.locator('#match_addattitude')
  await compose.getByPlaceholder('点此输入态度说明文字...').fill('主场不败')
  // Text alone isn't enough: without a chosen result the form stays open and says what is missing.
  await compose.getByRole('button', { name: '发表' }).click()
  await expect(page.getByText('您需要表态才可发表')).toBeVisible()
  await compose.getByText('选择赛果和比分').click()
  const options = page.locator('#match_attitudeoptions')
  await options.getByRole('button', { name: /^平 / }).click()
  await options.getByRole('button', { name: /^胜 / }).click()
  await options.getByRole('button', { name: '1:1' }).click()
  await options.getByRole('button', { name: '保存' }).click()
  await compose.getByRole('button', { name: '发表' }).click()

  // The list from the servers holds a single opinion, so a second article can only be the one just
  // written. The next line makes sure that it stands above the other.
  await expect(shown(page).locator('article')).toHaveCount(2)
  await expect(shown(page).locator('article').first()).toContainText('主场不败')
  await expect(shown(page).getByRole('button', { name: '我要表态' })).toBeHidden()
  const [said] = standin.callsOf('mc.data.attitude.Vote')
  // Both results go out in one string, '1,3' for 平 and 胜, with the score next to them.
  expect(said?.params).toMatchObject({ optionType: '1', optionContent: '1,3', scoreContent: '1:1' })
})

test('A guest who logs in to say what he thinks finds what he has said before, and writes nothing over it', async ({
  page,
  standin,
}) => {
  const match = find(standin, 'before')
  const note = { note_id: 7, user_id: 1, user_name: '我', content: '早就看好主队', is_fee: 'N' }
  // Arranged while the user is still a guest, because the answer is wanted as soon as he has
  // logged in. It carries both his vote and the opinion that is to be shown in place of an empty
  // form.
  standin.disturb('mc.data.attitude.MyAttitude', reply({ code: 0, info: { vote: '3', option: ['3'], note } }))
  await page.goto(`/#match/${match.id}`)
  await shown(page).getByRole('tab', { name: '态' }).click()
  await shown(page).getByRole('button', { name: '我要表态' }).click()
  await logInBySms(page, standin)
  await expect(shown(page).locator('article').first()).toContainText('早就看好主队')
  await expect(shown(page).getByRole('button', { name: '我要表态' })).toBeHidden()
  await expect(page.locator('#match_addattitude')).toHaveCount(0)
})

test('What is chosen while the usual list is on its way stays chosen, and lists nothing else', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  // The answer is kept back until the returned function is called. That leaves time to choose 专家
  // while the page doesn't yet know which list is the usual one.
  const isPaid = standin.hold('mc.data.note.hasfeenote')
  await page.goto(`/#match/${find(standin, 'before').id}`)
  await shown(page).getByRole('tab', { name: '态' }).click()
  await shown(page).getByRole('tab', { name: '专家' }).click()
  await expect(shown(page).locator('article').first()).toBeVisible()
  isPaid()

  // Set only after the first list was seen, so that it meets the request of the filter. The
  // refusal has to clear the articles listed before, or they would seem to fit the filter.
  standin.disturb('mc.data.note.getlist', refuse(7, '暂停查询'))
  await shown(page).getByRole('button', { name: '只看优惠' }).click()
  await expect(shown(page).getByText('暂停查询')).toBeVisible()
  await expect(shown(page).locator('article')).toHaveCount(0)
  await expect(shown(page).getByRole('tab', { name: '专家' })).toHaveAttribute('aria-selected', 'true')
  const views = standin.callsOf('mc.data.note.getlist').map(({ params }) => params.nodeType)
  // One request stems from the tab and one from the filter. A third, or one of another type, would
  // mean that the late answer had still brought up the usual list.
  expect(views).toEqual(['verify', 'verify'])
})

test('Whoever has read an opinion is back where it stands, though the list is loaded anew', async ({
  page,
  standin,
}) => {
  await page.goto(`/#match/${find(standin, 'before').id}`)
  await shown(page).getByRole('tab', { name: '态' }).click()
  const opinion = shown(page).locator('article').nth(5)
  await opinion.getByText('人已购').click()
  await expect(shown(page)).toBeHidden()
  // The wait begins before the click, since the answer could otherwise have passed before anybody
  // listens.
  const reload = page.waitForResponse(/mc\.data\.note\.getlist/)
  await page.getByRole('button', { name: '返回' }).last().click()
  await (await reload).finished()
  // Once the new list has arrived, the page gets a frame to draw it. Checked earlier, the opinion
  // might still be in view only because the old list was.
  await page.evaluate(() => new Promise(requestAnimationFrame))
  await expect(opinion).toBeInViewport()
})

test('Who relays an opinion from far down stays there, and sees it counted', async ({ page, standin }) => {
  // Has to be in place before the page loads, so that its timers follow this clock and can be
  // pushed ahead by three seconds further down.
  await page.clock.install()
  await asUser(page, standin)
  await page.goto(`/#match/${find(standin, 'before').id}`)
  await shown(page).getByRole('tab', { name: '态' }).click()
  const opinion = shown(page).locator('article').nth(11)
  // Scrolls to the last article time and again until the twelfth exists. The short time limit
  // inside ends a vain wait soon, so that toPass() can scroll once more.
  await expect(async () => {
    await shown(page).locator('article').last().scrollIntoViewIfNeeded()
    await expect(opinion).toBeAttached({ timeout: 300 })
  }).toPass()
  const count = opinion.getByRole('button', { name: '转发' })
  const relays = Number(await count.textContent())
  await count.click()
  await page.getByRole('textbox').fill('说得好')
  await page.getByRole('button', { name: '发表' }).click()
  await expect(count).toHaveText(String(relays + 1))
  // Lists have it by now.
  await page.clock.fastForward(3000)
  await opinion.getByRole('button', { name: '点赞' }).click()
  await expect.poll(() => standin.callsOf('/user/entity/like/').length).toBe(1)
  // The counts have changed twice by now, for the relay and for the like, and neither may have
  // thrown the list back to its top.
  await expect(opinion).toBeInViewport()
})

test('What was written and chosen last is still there when its author has left at once', async ({
  page,
  standin,
}) => {
  // The page's date stands still at the world's time, while its timers go on running.
  await page.clock.setFixedTime(standin.world.now)
  await asUser(page, standin)
  // Nobody knows whether he has said something: the servers are asked before he begins.
  standin.disturb('mc.data.attitude.MyAttitude', fail(), 1)
  await page.goto(`/#match/${find(standin, 'before').id}`)
  await shown(page).getByRole('tab', { name: '态' }).click()
  const compose = page.locator('#match_addattitude')
  const text = compose.getByPlaceholder('点此输入态度说明文字...')
  await shown(page).getByRole('button', { name: '我要表态' }).click()
  await text.fill('主场不败')
  await compose.getByText('选择赛果和比分').click()
  await page.locator('#match_attitudeoptions').getByRole('button', { name: /^平 / }).click()
  await page.locator('#match_attitudeoptions').getByRole('button', { name: '保存' }).click()
  await compose.getByRole('switch', { name: '保密' }).click()
  // He leaves straight after the switch, without a pause, so a draft that was stored only after
  // some delay would lose this last choice.
  await compose.getByRole('button', { name: '返回' }).click()
  await shown(page).getByRole('button', { name: '我要表态' }).click()
  await expect(text).toHaveValue('主场不败')
  await expect(compose.getByRole('button', { name: '表态' })).toContainText('平')
  await expect(compose.getByRole('switch', { name: '保密' })).toBeChecked()
})

test('A table that was left for another one is there when the user comes back to it', async ({
  page,
  standin,
}) => {
  const match = standin.world.matches.on(standin.world.matches.day()).find(({ cup }) => !cup)
  // With each answer late, the clicks below are made before the tables have come, so answers
  // arrive for tables already left.
  standin.disturb('mc.data.match.getRank', late(600))
  await page.goto(`/#match/${match?.id}`)
  await shown(page).getByRole('tab', { name: '赛' }).click()
  for (const kind of ['主场', '客场', '主场'])
    await shown(page).getByRole('button', { name: kind, exact: true }).click()
  await expect(shown(page).getByRole('row')).not.toHaveCount(0)
  // Four tables were looked at, but three requests were sent: total on opening the tab, then home
  // and away. The second click on 主场 has to make do with the answer to the first.
  expect(standin.callsOf('mc.data.match.getRank').map(({ params }) => params.From)).toEqual([
    'total',
    'home',
    'away',
  ])
})

test('A swipe over a table that fits its room turns to the next tab', async ({ page, standin }) => {
  const match = standin.world.matches.on(standin.world.matches.day()).find(({ cup }) => !cup)
  await page.goto(`/#match/${match?.id}`)
  await shown(page).getByRole('tab', { name: '赛' }).click()
  // Without a box the height would be 0 and the swipe would miss the table.
  const { y = 0 } = (await shown(page).getByRole('row').nth(2).boundingBox()) ?? {}
  // Runs 300 pixels to the right at the height of the third row, so the gesture starts on the
  // table and not beside it.
  await swipe(page, [40, y], [340, y])
  await expect(front(page)).toHaveText('态')
})

test('A tab that failed can be asked again', async ({ page, standin }) => {
  standin.disturb('mc.score.history.gethistory', fail(), 1)
  await page.goto(`/#match/${find(standin, 'over').id}`)
  await shown(page).getByRole('button', { name: '点击重试' }).click()
  await expect(shown(page).getByText('两队交锋')).toBeVisible()

  // Here an advertisement follows.
  standin.disturb('mc.data.note.getlist', fail(), 1)
  await shown(page).getByRole('tab', { name: '态' }).click()
  // The failed list is short enough to bring the advertisement after it into view, where it
  // mustn't hide the way to ask again.
  await expect(shown(page).getByAltText('广告').last()).toBeInViewport()
  await shown(page).getByText('点击重试').click()
  await expect(shown(page).locator('article').first()).toBeVisible()

  // What happens in a match is worth seeing without its players, who are missed only where they belong.
  standin.disturb('mc.data.match.getlineup', refuse(12, ''), 1)
  await shown(page).getByRole('tab', { name: '阵' }).click()
  await expect(shown(page).getByText('技术统计')).toBeVisible()
  await shown(page).getByText('阵容对比', { exact: true }).click()
  await shown(page).getByText('点击重试').click()
  await expect(shown(page).getByText('首发阵容对比')).toBeVisible()

  // Of a match that hasn't begun, nothing is missing once that is known.
  for (const asked of [HEAD, 'mc.data.match.livestatus']) standin.disturb(asked, fail(), 1)
  await page.goto(`/#match/${find(standin, 'before').id}`)
  await shown(page).getByRole('tab', { name: '阵' }).click()
  const retries = shown(page).getByRole('button', { name: '点击重试' })
  // Two calls have failed and two buttons are expected. Using the first is enough for the page to
  // learn that the match hasn't begun and to say so.
  await expect(retries).toHaveCount(2)
  await retries.first().click()
  await expect(shown(page).getByText('比赛开始后即时显示')).toBeVisible()
})
