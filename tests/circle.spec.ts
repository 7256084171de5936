import type { Page } from '@playwright/test'
import { communityOf } from '../standin/posts/community'
import { groupsOf } from '../standin/posts/groups'
import { asUser, expect, refuse, test } from './app'

const LIKE = '/user/entity/like/'
const circle = (page: Page) => page.locator('#app_livecircle')
/**
 * The entry and one of the tabs bear the same name, 彩友圈, so the tab is looked for only inside the
 * page that the first click opens.
 */
const open = async (page: Page, timeline: string) => {
  await page.goto('/')
  await page.getByLabel('彩友圈').click()
  await circle(page).getByRole('tab', { name: timeline }).click()
}

test('A like shows at once, and goes again when the servers refuse it', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  const { feed } = communityOf(standin.world)
  // It needs words of its own, since the card is found by the first twelve characters of its text.
  const post = feed.find(({ shared, title }) => !shared && title === undefined)
  if (!post) throw new Error('Nothing was posted')
  // Emptied before the page loads, so that the counts are exact: 1 after his like, and no text at
  // all, rather than 0, once it is gone.
  post.likes = new Set()
  await open(page, '彩友圈')
  const card = circle(page).locator('article', { hasText: post.text?.slice(0, 12) })
  const heart = card.getByRole('button', { name: '点赞' })

  // The answer stays held until liked() is called, so the 1 expected before that can come only
  // from the page itself.
  const liked = standin.hold(LIKE)
  await heart.click()
  await expect(heart).toHaveText('1')
  liked()
  await expect.poll(() => [...post.likes]).toEqual([user.id])

  // One request is refused. The tap would have taken the like back, so the heart has to return to
  // 1 and pressed, and the taps after it must get through again.
  standin.disturb(LIKE, refuse(5, '操作太频繁'), 1)
  await heart.click()
  await expect(page.getByText('操作太频繁')).toBeVisible()
  await expect(heart).toHaveText('1')
  await expect(heart).toHaveAttribute('aria-pressed', 'true')

  // Impatient taps come out as the last of them left it.
  const turned = standin.hold(LIKE)
  // From liked, three taps mean off, on, off, which ends without a like. An even number would end
  // where it began and show nothing.
  for (let tap = 0; tap < 3; tap++) await heart.click()
  turned()
  await expect(heart).toHaveText('')
  await expect.poll(() => post.likes.size).toBe(0)
  await expect(heart).toHaveAttribute('aria-pressed', 'false')

  // He has liked it on another phone meanwhile, and still means what he taps.
  post.likes.add(user.id)
  // The world now holds a like that the page has not heard of, so its heart is still empty. One
  // tap has to cause two requests and end with the like in place, not taken away. Earlier calls
  // stay counted, hence the difference.
  const told = standin.callsOf(LIKE).length
  await heart.click()
  await expect.poll(() => standin.callsOf(LIKE).length).toBe(told + 2)
  await expect.poll(() => [...post.likes]).toEqual([user.id])
  await expect(heart).toHaveText('1')
})

test('What a user publishes stands on top, and whatever he writes is text', async ({ page, standin }) => {
  // Inserted as markup, this would be an image that fails to load, and its handler would set the
  // very title that is checked at the end.
  const name = '<img src=x onerror="document.title=\'run\'">'
  const user = await asUser(page, standin)
  user.name = name
  const text = '今晚一起看球 <b>粗</b> @竞彩老张 来吗'
  await open(page, '彩友圈')
  await expect(circle(page).locator('article').first()).toBeVisible()
  await page.getByRole('button', { name: '发表' }).click()
  await page.getByPlaceholder('点此输入文字').fill(text)
  await page.getByRole('button', { name: '发表', exact: true }).last().click()

  const first = circle(page).locator('article').first()
  await expect(first).toContainText(text)
  await expect(first).toContainText(name)
  await expect(first.locator('a', { hasText: '@竞彩老张' })).toBeVisible()
  expect(await page.title()).not.toBe('run')

  await first.getByRole('button', { name: '更多操作' }).click()
  // The first deletion is refused, so the post must still be there after the message is closed
  // with 确定. The same steps are then repeated without a refusal, and only now may it vanish.
  standin.disturb('/user/entity/delfeed/', refuse(5, '暂时不能删除'), 1)
  await page.getByRole('button', { name: '删除动态' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(first).toContainText(text)
  await first.getByRole('button', { name: '更多操作' }).click()
  await page.getByRole('button', { name: '删除动态' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(circle(page).getByText(text)).toHaveCount(0)
})

test('Each part of a post leads to one place', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  const community = communityOf(standin.world)
  const group = groupsOf(standin.world).all[0]!
  community.publish(user, { text: '今晚一起看球 @竞彩老张 来吗', group: group.id })
  await open(page, '彩友圈')
  const post = circle(page).locator('article').first()
  // Maps each text that is tapped to the id of the page that must open.
  const places = {
    [user.name]: 'mine_homepage',
    [`来自 ${group.name}`]: 'circle_sharegroupdetail',
    '@竞彩老张': 'mine_homepage',
    今晚一起看球: 'circle_sharejointalkdetailmain',
  }
  // Matches whichever of these pages is visible. Were two of them open at once, the check of the
  // id would fail, as it takes exactly one element.
  const opened = page.locator(
    Object.values(places)
      .map(id => `#${id}:visible`)
      .join(),
  )
  for (const [text, place] of Object.entries(places)) {
    // A click goes to the middle of an element unless told otherwise. Near the corner it meets the
    // opening words and not the mention that follows in the same text.
    await post.getByText(text).click({ position: { x: 9, y: 9 } })
    await expect(opened).toHaveAttribute('id', place)
    await opened.getByRole('button', { name: '返回' }).click()
    await expect(opened).toHaveCount(0)
  }
})

test('A video plays from its picture, and its comments can be read', async ({ page, standin }) => {
  await asUser(page, standin)
  const { items } = communityOf(standin.world)
  const video = items.find(({ shared, text }) => shared?.type === 'link' && text === undefined)
  if (!video?.shared) throw new Error('Nobody has shared a video')
  // Moved to the front of the items before the page asks for them, so that the post is near the
  // top.
  items.unshift(...items.splice(items.indexOf(video), 1))
  // With one person as both author and owner, the way through the owner's name leads to a home
  // page that has this post too.
  video.author = video.shared.owner
  const [commenter] = standin.world.users.all
  communityOf(standin.world).comment(video, commenter!, '第一个球没见过')
  const title = String((video.shared.data as { title?: string }).title)

  await open(page, '彩友圈')
  await circle(page).locator('article', { hasText: title }).getByRole('button', { name: '评论' }).click()
  const post = page.locator('#circle_shareentitydetail')
  await expect(post.getByText('第一个球没见过')).toBeVisible()

  // The second way to the same comments: from the post to the home page, and from the video's
  // title there back to the post.
  await post.locator('article').getByText(video.shared.owner.name, { exact: true }).first().click()
  const home = page.locator('#mine_homepage')
  await home.locator('article').getByText(title).click()
  await expect(post.getByText('第一个球没见过')).toBeVisible()
})

test.describe('In the Android shell', () => {
  test.use({ platform: 'android' })

  test('Whoever comes back from a page is counted where he was', async ({ page, standin, shell }) => {
    await asUser(page, standin)
    await open(page, '彩友圈')
    // Joins the arguments of each event into one string. The trim drops the space that an empty
    // last argument would leave.
    const counted = async () => (await shell.calls('clickEvent')).map(({ args }) => args.join(' ').trim())
    await circle(page).locator('article .user').first().click()
    await page.locator('#mine_homepage').getByRole('button', { name: '返回' }).click()
    await expect.poll(async () => (await counted()).at(-1)).toBe('caiyouquan')
    await page.getByRole('button', { name: '达人榜' }).click()
    await circle(page).getByRole('button', { name: '全部' }).first().click()
    await page.locator('#circle_liveuserunit').getByRole('button', { name: '返回' }).click()
    await expect.poll(async () => (await counted()).at(-1)).toBe('tomviquan')
  })

  test('Who follows the asker so that he may answer hears that he does', async ({ page, standin, shell }) => {
    const { follows } = await asUser(page, standin)
    const question = communityOf(standin.world).talks.find(({ bounty }) => bounty)
    if (!question?.bounty) throw new Error('Nobody offers a bounty')
    // For his followers only.
    question.bounty.target = 2
    // Must happen before the page loads, or he would count as a follower already and not be asked
    // to confirm.
    follows.delete(question.author.id)
    await page.goto(`/#shareentitydetail/${question.id}/weibo/1`)
    await page.locator('#circle_sharetalkdetailmain').getByText('参与讨论').last().click()
    await page.getByRole('button', { name: '确认' }).click()
    await expect(page.getByText('设置成功')).toBeVisible()
    await expect.poll(async () => (await shell.calls('RichEditor')).length).toBe(1)
    const counted = (await shell.calls('clickEvent')).map(({ args }) => args.join(' '))
    expect(counted).toContain('weiboxiangqing 点击关注')
  })

  test('An answer written in the editor joins its talk', async ({ page, standin, shell }) => {
    const user = await asUser(page, standin)
    await open(page, '最新')
    const [talk] = communityOf(standin.world).talks
    await circle(page).getByRole('heading', { name: talk?.title }).click()
    await page.getByRole('button', { name: '参与讨论' }).click()
    await expect
      .poll(async () => (await shell.calls('RichEditor'))[0]?.args.slice(1, 4))
      .toEqual(['weibo', talk?.id, 'join_talk'])
    const [call] = await shell.calls('RichEditor')
    // The shell knows no host but the one that it is told.
    expect(call?.args[5]).toBe(`${new URL(page.url()).origin}/user/entity/talk/`)

    // The answer has to be in the world before the page hears of the success, since the shell's
    // message carries only a code and not the text.
    communityOf(standin.world).publish(user, { answers: talk?.id, text: '我来<i>回答</i>' })
    await shell.tell('handleTalkPublishSuccess', call?.args.at(-1), '{"code":0}')
    await expect(page.locator('#circle_sharetalkdetailmain article').first()).toContainText('我来<i>回答</i>')
  })
})
