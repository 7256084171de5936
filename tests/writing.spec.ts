import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { communityOf } from '../standin/posts/community'
import { asUser, expect, fail, refuse, tap, test } from './app'

const circle = (page: Page) => page.locator('#app_livecircle')
/**
 * The entry on the start page and the tab behind it bear the same label, so the second click is
 * confined to the circle's own element.
 */
const openFeed = async (page: Page) => {
  await page.goto('/')
  await page.getByLabel('彩友圈').click()
  await circle(page).getByRole('tab', { name: '彩友圈' }).click()
}
/** What somebody has passed on with words of his own. */
function relayIn({ world }: Standin) {
  const relay = communityOf(world).feed.find(({ text, shared, title }) => text && shared && !title)
  if (!relay) throw new Error('Nobody has relayed anything')
  return relay
}

test('What is typed while a relay loads stays as it was typed, and isn’t thrown away unasked', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const relay = relayIn(standin)
  await openFeed(page)
  // Held before the click, or the details could arrive before anything is typed. Calling what this
  // returns lets the answer through.
  const answer = standin.hold('/sns/entity/detail/')
  await circle(page).locator('article', { hasText: relay.text }).getByRole('button', { name: '转发' }).click()
  const field = page.getByRole('textbox')
  const passedOn = `//@${relay.author.name}:${relay.text}`
  await field.pressSequentially('今晚这场')
  answer()
  await expect(field).toHaveValue(`今晚这场${passedOn}`)
  // This goes on from where the caret was: after the first words and before the passed-on text
  // that has just been added behind them.
  await field.pressSequentially('我也看好主队赢')
  const whole = `今晚这场我也看好主队赢${passedOn}`
  await expect(field).toHaveValue(whole)

  await tap(page, '返回', '留下')
  await expect(field).toHaveValue(whole)
  await tap(page, '返回', '离开')
  await expect(field).toHaveCount(0)
})

test('The user’s own words push out at the end what he passes on', async ({ page, standin }) => {
  await asUser(page, standin)
  const relay = relayIn(standin)
  // With 200 characters, the passed-on text is over the limit of 140 even before its prefix is
  // counted.
  relay.text = '长'.repeat(200)
  await openFeed(page)
  await circle(page).locator('article', { hasText: '长长' }).getByRole('button', { name: '转发' }).click()
  const field = page.getByRole('textbox')
  const passedOn = `//@${relay.author.name}:${relay.text}`
  await expect(field).toHaveValue(passedOn.slice(0, 140))
  // Typing has to start in front of the passed-on text. The three characters typed there push the
  // last three of the 140 out.
  await field.press('Control+Home')
  await field.pressSequentially('说得好')
  await expect(field).toHaveValue(`说得好${passedOn}`.slice(0, 140))
})

test('Who may not comment is told so where he is', async ({ page, standin }) => {
  await asUser(page, standin)
  const post = communityOf(standin.world).feed.find(item => !item.shared && !item.title)
  if (!post) throw new Error('Nothing was posted')
  post.comments.length = 0
  await openFeed(page)
  const comment = circle(page)
    .locator('article', { hasText: post.text })
    .getByRole('button', { name: '评论' })
  // The refusal holds for one request only, so the second click below gets the usual answer and
  // opens the form.
  standin.disturb('/sns/entity/iscomment/', refuse(6, '评论已关闭'), 1)
  await comment.click()
  await expect(page.getByText('评论已关闭')).toBeVisible()
  await expect(page.getByRole('textbox')).toHaveCount(0)
  await comment.click()
  await expect(page.getByRole('textbox')).toBeVisible()
})

test('Who comments on a post far down stays there, and sees it counted', async ({ page, standin }) => {
  await asUser(page, standin)
  // Takes the last plain post among the first twenty entries, index 19 at most, so that the page
  // has to be scrolled to reach it.
  const post = communityOf(standin.world).feed.findLast((item, at) => at < 20 && !item.shared && !item.title)
  if (!post) throw new Error('Nothing was posted')
  post.comments.length = 0
  post.text = '读到这里'
  await openFeed(page)
  const card = circle(page).locator('article', { hasText: post.text })
  // The card may not exist until the list has been scrolled far enough. Each try turns the wheel
  // once more, and the short timeout keeps a failed try from waiting long before the next.
  await expect(async () => {
    await page.mouse.move(180, 400)
    await page.mouse.wheel(0, 2000)
    await expect(card).toBeAttached({ timeout: 300 })
  }).toPass()
  await card.getByRole('button', { name: '评论' }).click()
  await page.getByRole('textbox').fill('说得好')
  await tap(page, '发表')
  // The comments were emptied above, so the user's own is the first and the count is exactly 1.
  await expect(card.getByRole('button', { name: '评论' })).toHaveText('1')
  await expect(card).toBeInViewport()
})

test('Who doesn’t wait until his comment is sent finds it where he has gone back to', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await page.goto('/')
  await page.getByText('一张表看懂过关方式').click()
  const post = page.locator('#circle_shareentitydetail')
  await post.getByText('请输入评论的内容').click()
  await page.getByRole('textbox').fill('说得好')
  const answer = standin.hold('/user/group/RelayAndComment/')
  await tap(page, '发表', '返回')
  await expect(page.getByRole('textbox')).toHaveCount(0)
  // While the answer is held, the comment must not show yet; it appears once, after the release.
  await expect(post.getByText('说得好')).toHaveCount(0)
  answer()
  await expect(page.getByText('已发表')).toBeVisible()
  await expect(post.getByText('说得好')).toHaveCount(1)
})

test('Who doesn’t wait until his post is published finds it in the timeline that he has gone back to', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await openFeed(page)
  // The timeline has to be there before the post is written, so that the post must join a list
  // already loaded.
  await expect(circle(page).locator('article').first()).toBeVisible()
  await tap(page, '发表')
  await page.getByRole('textbox').fill('今晚一起看球')
  const answer = standin.hold('/user/entity/relay/')
  await tap(page, '发表', '返回')
  await expect(page.getByRole('textbox')).toHaveCount(0)
  answer()
  await expect(circle(page).locator('article').first()).toContainText('今晚一起看球')
})

test('Who leaves before his relay is lost finds his words in the next one', async ({
  page,
  standin,
  allowError,
}) => {
  await asUser(page, standin)
  const relay = relayIn(standin)
  await openFeed(page)
  const card = circle(page).locator('article', { hasText: relay.text })
  await card.getByRole('button', { name: '转发' }).click()
  const field = page.getByRole('textbox')
  const passedOn = `//@${relay.author.name}:${relay.text}`
  await expect(field).toHaveValue(passedOn)
  await field.press('Control+Home')
  await field.pressSequentially('说得好')
  allowError(/ERR_FAILED/)
  let lose: () => unknown = () => {}
  // The handler neither answers nor continues the request; it only stores how to abort it, so the
  // request hangs until lose() is called. It applies once, which leaves later relays alone.
  await page.route('**/user/entity/relay/**', request => void (lose = () => request.abort()), { times: 1 })
  await tap(page, '发表', '返回')
  await expect(field).toHaveCount(0)
  lose()
  await expect(page.getByText(/可能已经发表[^]*内容已保留/)).toBeVisible()
  await tap(page, '确定')
  await card.getByRole('button', { name: '转发' }).click()
  await expect(field).toHaveValue(`说得好${passedOn}`)
})

test('What may have been published already is sent again only after a question', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const { feed } = communityOf(standin.world)
  const post = feed.find(item => !item.shared && !item.title)
  if (!post) throw new Error('Nothing was posted')
  await openFeed(page)
  await circle(page).locator('article', { hasText: post.text }).getByRole('button', { name: '转发' }).click()
  await page.getByRole('textbox').fill('说得好')
  // Every request fails from here until restore(), so the app can't tell whether the post got
  // through.
  standin.disturb('*', fail())
  await tap(page, '发表')
  await expect(page.getByText(/内容可能已经发表/)).toBeVisible()
  standin.restore()
  // The first tap closes the notice, the second submits again. That brings up the question, and
  // only confirming it sends the post.
  await tap(page, '确定', '发表')
  await expect(page.getByText(/再次提交可能重复发表/)).toBeVisible()
  await tap(page, '确定')
  await expect(page.getByRole('textbox')).toHaveCount(0)
})

test('A phone that shows its keyboard in a tap only has it when the form comes, and not without one', async ({
  page,
  standin,
}) => {
  // Runs before the page's own scripts, so it has to be registered before the page is opened. Only
  // the query for -webkit-touch-callout is answered with a fixed yes; others go to the browser's
  // own function, kept beforehand so that the replacement doesn't call itself.
  await page.addInitScript(() => {
    const { supports } = CSS
    CSS.supports = (...what: string[]) =>
      what[0] === '-webkit-touch-callout' || Reflect.apply(supports, CSS, what)
  })
  await asUser(page, standin)
  // Where others have commented, a tap leads to what they say.
  communityOf(standin.world).feed[0]?.comments.splice(0)
  await openFeed(page)
  const comment = circle(page).getByRole('button', { name: '评论' }).first()
  /** Whether a field has the focus as soon as the tap is over. */
  const tapped = () =>
    comment.evaluate((button: HTMLElement) => {
      // Click and check share one synchronous step in the page, so a focus that is set only after
      // an answer has come would not count.
      button.click()
      return document.activeElement?.matches('input')
    })
  standin.disturb('/sns/entity/iscomment/', refuse(6, '评论已关闭'), 1)
  // Even the tap that will be refused takes the focus at first, since the answer isn't known yet.
  // The refusal must then give it up, whereas the accepted tap hands it on to the form's textarea.
  expect(await tapped()).toBe(true)
  await expect(page.getByText('评论已关闭')).toBeVisible()
  await expect(page.locator('input:focus')).toHaveCount(0)
  expect(await tapped()).toBe(true)
  await expect(page.locator('textarea')).toBeFocused()
})
