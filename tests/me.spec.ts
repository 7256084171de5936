/*
 * Follows the user's own tab through login, logout and change of user, and also covers finding and
 * following others, sharing from the Android shell and the news channels. Users, posts and special
 * answers are put into the simulated servers first; then the page is used, and finally both the
 * screen and the recorded calls are compared. Where something must happen at once, or nothing old
 * may linger, the answer is held back, so that the screen can't owe its state to it.
 */
import type { Page } from '@playwright/test'
import { communityOf } from '../standin/posts/community'
import { asUser, expect, refuse, reply, test } from './app'
import { logInBySms } from './logIn'

const FOLLOW = '/user/relation/follow/'
const me = (page: Page) => page.locator('#app_myaccount')
/**
 * Waits for the home page to be filled before the tab is pressed, so that a disturbance set
 * afterwards doesn't meet the app still starting.
 */
async function openMe(page: Page) {
  await page.goto('/')
  await expect(page.getByText('竞彩足球').first()).toBeVisible()
  await page.getByLabel('我的', { exact: true }).click()
}
const search = async (page: Page, word: string) => {
  await page.getByRole('searchbox').fill(word)
  await page.getByRole('searchbox').press('Enter')
}

test('The "me" tab shows what is the user\'s, and nothing of who used the app before', async ({
  page,
  standin,
}) => {
  const [, other] = standin.world.users.all
  if (!other) throw new Error('There is no second user')
  // The name and the post below are made unlike anything else, so that finding either of them
  // after the logout can only mean a leftover.
  other.name = '只此一人'
  communityOf(standin.world).publish(other, { text: '这是我一个人的动态' })
  await asUser(page, standin, other)
  await openMe(page)
  await expect(me(page).getByText('只此一人').first()).toBeVisible()
  await expect(me(page).getByText('这是我一个人的动态')).toBeVisible()

  await me(page).getByLabel('设置').click()
  await page.getByRole('button', { name: '退出登录' }).click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  // Both answers are held from before the new login. Until they are let go, the tab has nothing
  // fresh to cover old content with, so whatever it still kept of the former user would show.
  const answers = ['/user/member/info/', '/member/center/feedlist/'].map(name => standin.hold(name))
  await logInBySms(page, standin)
  await expect(me(page).getByText('开心彩民').first()).toBeVisible()
  await expect(me(page).getByText('只此一人')).toHaveCount(0)
  await expect(me(page).getByText('这是我一个人的动态')).toHaveCount(0)
  for (const answer of answers) answer()
  await expect(me(page).locator('article').first()).toContainText('开心彩民')
})

test("Each of the user's lists is loaded when it is first seen, and can be narrowed", async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await openMe(page)
  const feed = (name: string) => me(page).getByRole('tab', { name })
  await feed('推单').click()
  await expect(me(page).locator('article')).toHaveCount(3)
  // Pressing the tab that is already selected opens the choice of kinds instead of loading the
  // list again.
  await feed('推单').click()
  await page.getByRole('button', { name: '足球任选9' }).click()
  await expect(me(page).locator('article')).toHaveCount(1)
  await feed('动态').click()
  // The narrowed tab now bears the name of the choice, and coming back to it keeps both.
  await feed('足球任选9').click()
  await expect(me(page).locator('article')).toHaveCount(1)
  // 推单 was shown three times but loaded twice, once in full and once narrowed. The return from 动态
  // sends nothing.
  expect(standin.callsOf('/member/center/wagerlist').map(({ params }) => params.type)).toEqual([
    'all',
    'ren9',
  ])
  expect(standin.callsOf('/member/center/feedlist/').map(({ params }) => params.entity_type)).toEqual([
    'dongtai',
  ])

  // He finds what he has left.
  await me(page).getByLabel('设置').click()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(me(page).locator('article')).toHaveCount(1)
  // Going to the settings and back doesn't ask for the user again, either.
  expect(standin.callsOf('/user/member/info/')).toHaveLength(1)
})

test('Whom the servers no longer know logs in anew, or is back at the home page', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await page.goto('/')
  await expect(page.getByText('竞彩足球').first()).toBeVisible()
  // Set after the home page has loaded, so that the one refused answer is the one to the tab.
  standin.disturb('/user/member/info/', reply({ error: 'invalid_token' }), 1)
  await page.getByLabel('我的', { exact: true }).click()
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  // What is in localStorage outlives the page, so a token left there would be found again at the
  // next start.
  expect(await page.evaluate(() => localStorage.getItem('access_token'))).toBeNull()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.locator('#app_homelist')).toBeVisible()
})

test('A user who was found is followed at once, unless the servers refuse', async ({ page, standin }) => {
  const [, other] = standin.world.users.all
  const name = '彩.友<img src=x onerror="document.title=\'run\'">'
  if (other) other.name = name
  await page.goto('/')
  await search(page, '彩.友')
  const found = page.locator('#collect_globalsearch .hit', { hasText: name })
  const mark = (text: string) => found.getByRole('button', { name: text, exact: true })

  // A guest who logs in turns out to follow him already.
  await mark('关注').click()
  await logInBySms(page, standin)
  await expect(mark('已关注')).toBeVisible()
  expect(standin.callsOf(FOLLOW)).toHaveLength(0)

  const stop = async () => {
    await mark('已关注').click()
    await page.getByRole('button', { name: '取消关注' }).click()
  }
  // The first attempt is turned down: once the message is closed, the mark has to be back at 已关注.
  standin.disturb(FOLLOW, refuse(5, '操作太频繁'), 1)
  await stop()
  await page.getByRole('alertdialog').getByRole('button').click()
  await expect(mark('已关注')).toBeVisible()
  // While this answer is held, the mark can change only because the page doesn't wait for it. Once
  // it is let go, the servers' own record is polled, and the mark still has to agree with it.
  const answer = standin.hold(FOLLOW)
  await stop()
  await expect(mark('关注')).toBeVisible()
  answer()
  await expect.poll(() => standin.world.users.all[0]?.follows.has(other?.id ?? '')).toBe(false)
  await expect(mark('关注')).toBeVisible()
  // The image in the name would have set this title if it had become an element.
  expect(await page.title()).not.toBe('run')
})

test.describe('In the Android shell', () => {
  test.use({ platform: 'android' })

  test('friends are told of the app with pictures that are there', async ({ page, standin, shell }) => {
    await asUser(page, standin)
    await openMe(page)
    for (const [target, call] of [
      ['微信', 'wxfriend'],
      ['朋友圈', 'wxcircle'],
    ] as const) {
      await me(page).getByRole('button', { name: '分享APP' }).click()
      await page.getByRole('button', { name: target, exact: true }).click()
      const [card] = await shell.calls(call)
      // The fourth argument handed to the shell is the picture's address. Fetching it and looking
      // at the content type also notices a page of HTML that is served in place of a missing file.
      const picture = await page.request.get(String(card?.args[3]))
      expect(picture.headers()['content-type']).toBe('image/png')
    }
  })

  test('whoever takes the place of another one at his account sees his own', async ({
    page,
    standin,
    shell,
  }) => {
    const [, other] = standin.world.users.all
    if (!other) throw new Error('There is no second user')
    await asUser(page, standin)
    await openMe(page)
    await expect(me(page).locator('article').first()).toBeVisible()
    // The login of the other user arrives without a logout before it, while the first one's list
    // is on the screen.
    await shell.tell('handleOneClickLoginCallBack', standin.world.users.logIn(other))
    await expect(me(page).locator('article').first()).toContainText(other.name)
  })
})

test('Channels that show no more than news open on them', async ({ page, standin }) => {
  standin.disturb('/sns/home/channelinfo', reply({ code: 0, info: { quick_status: 1 } }))
  await asUser(page, standin)
  await page.goto('/')
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await expect(page.getByRole('tab', { name: '足球资讯' })).toBeVisible()
  await expect(page.locator('#app_homelistfast img').first()).toBeVisible()
  await page.getByRole('tab', { name: '篮球资讯' }).click()
  await expect(page.getByText(/美篮前瞻/).first()).toBeVisible()
  // What the whole app is told by the servers is known here, too.
  await page.getByLabel('我的', { exact: true }).click()
  await expect(me(page).locator('article').first()).toBeVisible()
})
