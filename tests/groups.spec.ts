/*
 * Drives the groups of the community tab in a real browser against a simulated server. The tests
 * read and change that server's world in memory, act on the page like a user, and then compare the
 * screen with the world or with the calls the server recorded. Most of the order in a test comes
 * from this: a disturbed answer has to be set before the tap that sends its request, and a change
 * in the world only counts for what the page asks for afterwards.
 */
import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { communityOf } from '../standin/posts/community'
import { groupsOf } from '../standin/posts/groups'
import { DEMO_MOBILE } from '../standin/world/users'
import { asUser, expect, fail, lost, refuse, swipe, tap, test } from './app'
import { logInBySms } from './logIn'

/**
 * Locators are looked up again at each use and are bound to one page's container here. That
 * matters for names such as 返回 and 发表, which stand on more than one page of the app.
 */
const tab = (page: Page) => page.locator('#app_livecircle')
const group = (page: Page) => page.locator('#circle_sharegroupdetail')

async function openGroups(page: Page) {
  await page.goto('/')
  await page.getByLabel('彩友圈').click()
  await tab(page).getByRole('button', { name: '小组', exact: true }).click()
}
/**
 * Gives the world's own object, not a description of it: tests push members into it or replace its
 * applicants and expect the server to answer accordingly. A missing name throws here, so that the
 * test doesn't stumble over undefined later.
 */
function groupNamed({ world }: Standin, name: string) {
  const found = groupsOf(world).all.find(group => group.name === name)
  if (!found) throw new Error(`There is no group ${name}`)
  return found
}

test('A group is found, joined and written in', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  const found = groupNamed(standin, '冷门挖掘机')
  await openGroups(page)
  await tab(page).getByRole('searchbox').fill('冷门')
  await tab(page).locator('.mask').getByText(found.name).click()
  // Decoded once by the server so far: words travel encoded twice.
  expect(standin.callsOf('/group/entity/Search/').at(-1)?.params.keyword).toBe(encodeURI('冷门'))

  await expect(group(page).getByRole('button', { name: '发表' })).toBeHidden()
  const join = group(page).getByRole('button', { name: '申请加入' })
  // The refusal holds for one call. The first tap shows the server's words, and the second tap on
  // the same button, once the message is dismissed, goes through and turns it into a disabled
  // 等待审核.
  standin.disturb('/user/group/JoinApply/', refuse(5, '该小组人数已满'), 1)
  await join.click()
  await expect(page.getByText('该小组人数已满')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await join.click()
  await expect(group(page).getByRole('button', { name: '等待审核' })).toBeDisabled()

  // Plays the part of the group's leader directly in the world. The open page hears nothing of it,
  // so the test goes back and enters the group again before it looks for 发表.
  found.applicants = []
  found.members.push(user)
  await group(page).getByRole('button', { name: '返回' }).click()
  await tab(page).locator('.mask').getByText(found.name).click()
  await group(page).getByRole('button', { name: '发表' }).click()
  // The owner writes while the user already has the form open. After the user's own post the list
  // has to hold both, the newest first, though the owner's wasn't there when the group was
  // entered.
  communityOf(standin.world).publish(found.owner, { text: '欢迎新朋友', group: found.id })
  // The tags have to come back as characters. If the post were put in as HTML, the text of the
  // article would lack them and the comparison below would fail.
  await page.getByPlaceholder('点此输入文字').fill('大家好 <b>粗</b>')
  await page.getByRole('button', { name: '发表', exact: true }).last().click()
  const posts = group(page).locator('article')
  await expect(posts.nth(0)).toContainText('大家好 <b>粗</b>')
  await expect(posts.nth(1)).toContainText('欢迎新朋友')
})

test('A guest who logs in to join a group sees that he belongs to it, and what he likes there', async ({
  page,
  standin,
}) => {
  const { owner, id } = groupNamed(standin, '滨城球迷会')
  const user = standin.world.users.byMobile(DEMO_MOBILE)
  // The like is in the world before anybody logs in, under the same mobile number that logInBySms
  // types. The heart can therefore turn from false to true only because the page asks again as
  // that user.
  communityOf(standin.world).publish(owner, { text: '今晚一起看球', group: id }).likes.add(user!.id)
  await openGroups(page)
  await tab(page).getByText('滨城球迷会').first().click()
  const heart = group(page).locator('article', { hasText: '今晚一起看球' }).getByLabel('点赞')
  await expect(heart).toHaveAttribute('aria-pressed', 'false')
  await group(page).getByRole('button', { name: '申请加入' }).click()
  await logInBySms(page, standin)
  await expect(heart).toHaveAttribute('aria-pressed', 'true')
  // Who belongs to it finds it folded.
  await group(page).getByRole('button', { name: '滨城球迷会', expanded: false }).click()
  await expect(group(page).getByRole('button', { name: '退出小组' })).toBeVisible()
  // The tap on 申请加入 came from a guest who turned out to be a member. Carrying it out after the
  // login would apply for a group he is already in, so no application may be sent.
  expect(standin.callsOf('/user/group/JoinApply/')).toEqual([])
})

test('Only who leads a group keeps order in it', async ({ page, standin }) => {
  await asUser(page, standin)
  const led = groupNamed(standin, '双色球研究所')
  const joined = groupNamed(standin, '滨城球迷会')
  await openGroups(page)

  await tab(page).getByText(joined.name).first().click()
  // Used in both groups: the locator is resolved at the click, so after the change to the led
  // group it finds a post there.
  const menu = group(page).locator('article', { hasNotText: '开心彩民' }).first().getByLabel('更多操作')
  await menu.click()
  await expect(page.getByRole('listitem').getByRole('button', { name: '投诉' })).toBeVisible()
  // Stands after the check that 投诉 is visible. Asked earlier, a count of zero would also be true
  // of a menu that hasn't opened yet.
  await expect(page.getByRole('button', { name: '删除该动态' })).toHaveCount(0)
  await page.getByRole('button', { name: '取消' }).click()
  await expect(group(page).getByLabel('小组管理')).toHaveCount(0)
  await group(page).getByRole('heading', { name: joined.name }).click()
  await expect(group(page).getByRole('button', { name: '退出小组' })).toBeVisible()
  await expect(group(page).getByRole('button', { name: '修改简介' })).toHaveCount(0)
  await group(page).getByRole('button', { name: '返回' }).click()

  await tab(page).getByText(led.name).first().click()
  await menu.click()
  standin.disturb('/user/entity/delgroupfeed/', refuse(5, '暂时不能删除'), 1)
  const first = group(page).locator('article').first()
  // Read before the deletion is tried, so that the refused post can be recognised by its words
  // afterwards. The three taps below choose the deletion, confirm it and dismiss the refusal.
  const text = (await first.locator('p .words').textContent()) ?? ''
  await page.getByRole('button', { name: '删除该动态' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(first).toContainText(text)

  // Whoever sees them all asks for more of them by drawing the list up.
  await group(page).getByLabel('小组管理').click()
  await group(page).getByRole('button', { name: '成员管理' }).click()
  // A function, because expect.poll has to count anew at each try. Calls with another n than 20
  // are left out, as they don't belong to the list that is paged here.
  const pages = () =>
    standin
      .callsOf('/group/entity/GetUserList/')
      .filter(({ params }) => params.n === '20')
      .map(({ params }) => params.p)
  // Waits until the page takes touches.
  await page.locator('#circle_adminsharegroup').getByText('上滑查看更多').tap({ trial: true })
  // The trial tap above waits until the element could be tapped but doesn't touch it, so up to
  // here a single page has been fetched. The swipe from 600 up to 400 then has to bring the
  // second.
  expect(pages()).toEqual(['1'])
  await swipe(page, [180, 600], [180, 400])
  await expect.poll(pages).toEqual(['1', '2'])
})

test('From one group to another and back, the first is as it was', async ({ page, standin }) => {
  await asUser(page, standin)
  const first = groupNamed(standin, '滨城球迷会')
  const second = groupNamed(standin, '冷门挖掘机')
  const community = communityOf(standin.world)
  const { shared } = community.groupItem(second)
  community.publish(first.owner, { text: '这个小组也不错', shared, group: first.id })
  // Nine later posts push the one with the link down the list. Without them it could be in view at
  // the top as well, and the last check would say nothing about the place being kept.
  for (let at = 0; at < 9; at++) community.publish(first.owner, { text: `第 ${at} 条`, group: first.id })
  await openGroups(page)
  await tab(page).getByText(first.name).first().click()
  const link = group(page).locator('article').getByText(second.name)
  await link.scrollIntoViewIfNeeded()
  await link.click()
  // Both groups are shown in the same container, so its title tells which one is open. Going back
  // has to restore the first group's title as well as how far it was scrolled.
  const title = group(page).locator('header h1')
  await expect(title).toHaveText(second.name)
  await group(page).getByRole('button', { name: '返回' }).click()
  await expect(title).toHaveText(first.name)
  await expect(link).toBeInViewport()
})

test('Whoever is let in leaves the list, and nobody who waits is passed over', async ({ page, standin }) => {
  await asUser(page, standin)
  const { users } = standin.world
  const led = groupNamed(standin, '双色球研究所')
  // Gives 新朋友1 with 13700001000 up to 新朋友25 with 13700001024. Letting three in moves those behind
  // them up: whoever stood 21st stands 18th, and a list that went on by the old places would leave
  // people out.
  led.applicants = Array.from({ length: 25 }, (_, i) =>
    users.register(`新朋友${i + 1}`, `1370000${1000 + i}`, ''),
  )
  await openGroups(page)
  await tab(page).getByText(led.name).first().click()
  await group(page).getByLabel('小组管理').click()
  await group(page).getByRole('button', { name: '成员审核' }).click()

  const rows = page.locator('#circle_adminsharegroup .person')
  standin.disturb('/user/group/verify/', refuse(5, '小组人数已满'), 1)
  await rows.first().getByRole('button', { name: '同意' }).click()
  await expect(page.getByText('小组人数已满')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  for (const name of ['新朋友1', '新朋友2', '新朋友3']) {
    // The match is exact because 新朋友1 is also the beginning of 新朋友10 to 新朋友19.
    const row = rows.filter({ has: page.getByText(name, { exact: true }) })
    const agree = row.getByRole('button', { name: '同意' })
    // Both clicks happen in one go inside the browser, with no round trip between them. The second
    // may not send anything, which the count below proves: one refused call and three accepted
    // ones make four.
    await agree.evaluate((button: HTMLButtonElement) => [button.click(), button.click()])
    await expect(row).toHaveCount(0)
  }
  expect(standin.callsOf('/user/group/verify/')).toHaveLength(4)
  // Brings the end of the list into view, so that what is still to come gets loaded. Of 25
  // applicants three are in, which leaves 22 on the page and in the world.
  await rows.last().scrollIntoViewIfNeeded()
  await expect(rows).toHaveCount(22)
  expect(led.applicants).toHaveLength(22)
})

test('When the last one has been let in, the list says that nobody waits', async ({ page, standin }) => {
  await asUser(page, standin)
  const led = groupNamed(standin, '双色球研究所')
  led.applicants = [standin.world.users.register('新朋友', '13700001000', '')]
  await openGroups(page)
  await tab(page).getByText(led.name).first().click()
  await group(page).getByLabel('小组管理').click()
  await group(page).getByRole('button', { name: '成员审核' }).click()
  // He is in, though nobody hears of it.
  standin.disturb('/user/group/verify/', lost(), 1)
  await page.getByRole('button', { name: '同意' }).click()
  await expect(page.getByText('暂无待审核成员')).toBeVisible()
})

test('When only the user’s own groups are missing, they can be asked for once more', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  standin.disturb('/user/group/getlist/', fail(), 1)
  await openGroups(page)
  // The recommended groups come from elsewhere and have to show although the user's own failed.
  // The failure holds for one call, so the retry gets a real answer.
  await expect(tab(page).getByText('官方推荐')).toBeVisible()
  await tab(page).getByText('点击重试').click()
  await expect(tab(page).getByText('我的小组')).toBeVisible()
  await expect(tab(page).getByText('点击重试')).toHaveCount(0)
})

test('A new group stands among the user’s own, and is gone with him', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  await openGroups(page)
  await tab(page).getByRole('button', { name: '创建小组' }).click()
  const form = page.locator('#circle_addsharegroup')
  const submit = form.getByRole('button', { name: '确定' })
  // The name belongs to a group that exists, but the empty introduction is complained about first.
  // Only the second try brings up the name, and changing the name takes that alert away again.
  await form.getByLabel('小组名称').fill('滨城球迷会')
  await submit.click()
  await expect(page.getByText('请填写小组简介')).toBeVisible()
  await form.getByLabel('小组简介').fill('一起看球')
  await submit.click()
  await expect(form.getByText('该小组已存在，请更换名称')).toBeVisible()
  await form.getByLabel('小组名称').fill('<i>赢</i>')
  await expect(form.getByRole('alert')).toHaveCount(0)
  await submit.click()

  const own = tab(page).locator('.group', { hasText: '<i>赢</i>' })
  await expect(own).toContainText('管理员审核中')
  await own.click()
  await expect(group(page).getByLabel('小组管理')).toBeVisible()
  await expect(group(page).getByRole('button', { name: '发表' })).toBeHidden()

  const { users } = standin.world
  // Takes the second user in the world, and falls back on the same user if there is no second.
  const [, other = user] = users.all
  // The shell lets somebody else in.
  await page.evaluate(token => Reflect.get(window, 'handleOneClickLoginCallBack')(token), users.logIn(other))
  // Waits for the lists of the new user first. While they are loading, the count of zero below
  // would be true for the wrong reason.
  await expect(tab(page).getByText('我的小组')).toBeVisible()
  await expect(tab(page).getByText('滨城球迷会').first()).toBeVisible()
  await expect(own).toHaveCount(0)
})

test('A new group that nobody has answered for stands where the user is told to look', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await openGroups(page)
  await tab(page).getByRole('button', { name: '创建小组' }).click()
  await page.getByLabel('小组名称').fill('清晨看球')
  await page.getByLabel('小组简介').fill('夜里聊球')
  // The server creates the group but its answer doesn't arrive, so the app can't tell whether it
  // worked. It sends the user to his own groups instead of claiming either, and there the group is
  // found.
  standin.disturb('/user/group/add/', lost())
  await tap(page, '确定')
  await page.getByRole('alertdialog', { name: '请先到“我的小组”查看' }).getByRole('button').click()
  await tap(page, '返回', '离开')
  await expect(tab(page).locator('.group', { hasText: '清晨看球' })).toBeVisible()
})
