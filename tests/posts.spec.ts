/*
 * Opens posts of the circle in a browser and checks what the page shows against what `standin`
 * holds or has been asked. A test usually picks a fitting post from the world, opens it by its
 * hash route and acts through visible names; afterwards the world's own objects or the recorded
 * calls tell whether the action arrived. Faults are set with `disturb` before the step that is to
 * meet them. Some tests begin as a guest and log in halfway, and then the action that asked for
 * the login has to be tapped again.
 */
import type { Page } from '@playwright/test'
import type { Standin } from '../standin'
import { communityOf, type Shared } from '../standin/posts/community'
import { dealPasswordOf } from '../standin/settings'
import { DEMO_MOBILE } from '../standin/world/users'
import { asUser, expect, fail, lost, reply, test } from './app'
import { logInBySms } from './logIn'

const postPage = (page: Page) => page.locator('#circle_shareentitydetail')
const open = (page: Page, id: string | number, kind: string) =>
  page.goto(`/#shareentitydetail/${id}/${kind}/1`)
/** Something that its owner has shared in the circle. */
function shared({ world }: Standin, kind: 'match_note' | 'wager', fits: (shared: Shared) => unknown) {
  // An entry with a text gives `false` and one that shares nothing gives `undefined`; `|| []`
  // turns both into an empty list, which flatMap drops. What stays are shares without words of
  // their own.
  const items = communityOf(world).feed.flatMap(({ shared, text }) => (text === undefined && shared) || [])
  const found = items.find(shared => shared.type === kind && fits(shared))
  // Stops here with a plain reason, before a test opens a page for an id that doesn't exist.
  if (!found) throw new Error('Nobody shares such a thing')
  return found
}
/**
 * A string must be the whole name of the button. Playwright ignores `exact` for a regular
 * expression, so /账户余额/ also finds a button that says more than that.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
async function write(page: Page, text: string) {
  // Works only while a single text box is on the page, as Playwright refuses to fill when several
  // match.
  await page.getByRole('textbox').fill(text)
  await button(page, '发表').click()
}

test('An article is commented on, its comments are liked and answered, and markup in them is text', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  await page.goto('/')
  await page.getByText('一张表看懂过关方式').click()
  const post = postPage(page)
  await expect(post).toContainText('过关方式决定了两件事')
  // This is the world's own entry, so comments written through the page turn up in `item.comments`
  // later on.
  const item = communityOf(standin.world).aside.find(({ shared }) => shared?.id === '50003')
  if (!item) throw new Error('Nobody has asked for the article')

  // Put in as HTML, the image would fail to load and its handler would set the title to "run". The
  // title is looked at further down, after the comment has been drawn.
  const text = '学到了 <img src=x onerror="document.title=\'run\'"> @竞彩老张'
  await post.getByText('请输入评论的内容').click()
  await write(page, text)
  const first = post.locator('section article').first()
  await expect(first).toContainText(text)
  await expect(first).toBeInViewport()
  await expect(first.locator('a', { hasText: '@竞彩老张' })).toBeVisible()
  expect(await page.title()).not.toBe('run')
  expect(item.comments[0]).toMatchObject({ author: user, text })

  await first.getByRole('button', { name: '点赞' }).click()
  await expect(first.getByRole('button', { name: '点赞' })).toHaveText('1')
  // The number on the button and the likes in the world are checked apart, and the latter is
  // polled because the button may change before the request has arrived.
  await expect.poll(() => item.comments[0]?.likes.size).toBe(1)

  await first.getByText('学到了').click()
  await page.getByRole('dialog').getByRole('button', { name: '回复' }).click()
  await write(page, '不客气')
  // He answers his own comment, hence his own name after the @.
  await expect(first).toContainText(`回复@${user.name}:不客气`)

  // What is written in the list of all comments is counted there and on the post.
  const count = item.comments.length
  await post.getByRole('button', { name: `评论${count}条` }).click()
  const all = page.locator('#circle_relaycomments')
  await all.getByRole('button', { name: '回复' }).first().click()
  await write(page, '再说一句')
  await expect(all.getByRole('heading')).toHaveText(`${count + 1}条评论`)
  await all.getByRole('button', { name: '返回' }).click()
  await expect(post.getByRole('button', { name: `评论${count + 1}条` })).toBeVisible()

  // Several pages can have a 返回 in the document at once, so the last one is taken.
  await button(page, '返回').last().click()
  await expect(page.getByText('一张表看懂过关方式')).toBeVisible()
  await expect(post).toHaveCount(0)
})

test('Who has read another post on the way is back at the comment that led him there', async ({
  page,
  standin: { world },
}) => {
  const [owner, author] = world.users.all
  if (!owner || !author) throw new Error('There are too few users')
  const comment = { author, text: '同意', at: world.now, likes: new Set<string>() }
  // Ten comments make the post long, so that coming back to its top would leave the last one out
  // of sight. They share one `likes` set, which does no harm as nobody likes any of them here.
  const comments = Array.from({ length: 10 }, (_, at) => ({ ...comment, id: String(at) }))
  const community = communityOf(world)
  // Published by the author of the comments, so that it stands on the home page which opens from
  // the last comment.
  community.publish(author, { text: '客队赢' })
  await open(page, community.publish(owner, { text: '主队赢', comments }).id, 'weibo')
  const post = page.locator('#circle_sharejointalkdetailmain')
  const last = post.locator('article').last()
  await last.locator('.user').click({ position: { x: 10, y: 10 } })
  const home = page.locator('#mine_homepage')
  await home.getByText('客队赢').click()
  await expect(post).toContainText('客队赢')
  // Back goes the way he came in reverse: from the second post to the home page, and from there to
  // the first post.
  for (const screen of [post, home]) await screen.getByRole('button', { name: '返回' }).click()
  await expect(post).toContainText('主队赢')
  // The text above tells which post is shown; this tells that its scroll position was kept too.
  await expect(last).toBeInViewport()
})

test('A paid note shows its text only to who has paid, and a guest pays as a user', async ({
  page,
  standin,
}) => {
  const SECRET = '盘口从半球升到半一，赔率却没有跟着降'
  // The fee picked here has to agree with the ¥8.00 in the button's name below.
  await open(page, shared(standin, 'match_note', ({ fee }) => fee === 8).id, 'match_note')
  const post = postPage(page)
  await post.getByRole('button', { name: /¥8.00 阅读全文/ }).click()
  // Somebody who logs in may have paid before: he sees how it stands for him, and taps again.
  await logInBySms(page, standin)
  // Logging in alone must not open the note. That SECRET does appear after the payment shows that
  // its absence here means something.
  await expect(post).not.toContainText(SECRET)
  await expect(post.getByText('评论', { exact: true })).toHaveCount(0)

  await post.getByRole('button', { name: /¥8.00 阅读全文/ }).click()
  await button(page, /账户余额/).click()
  // Looked up after the login, because the test began without a user.
  const user = standin.world.users.byMobile(DEMO_MOBILE)
  await page.getByPlaceholder('输入支付密码后确认支付').fill(dealPasswordOf(standin.world, user!))
  await button(page, '确认支付').click()
  await expect(post).toContainText(SECRET)
  await expect(post.getByText('评论', { exact: true })).toBeVisible()
  await expect(post.getByRole('button', { name: /阅读全文/ })).toHaveCount(0)
})

test('A post whose payment was answered by nobody opens all the same', async ({ page, standin }) => {
  const user = await asUser(page, standin)
  await open(page, shared(standin, 'match_note', ({ fee }) => fee === 8).id, 'match_note')
  const post = postPage(page)
  await post.getByRole('button', { name: /¥8.00 阅读全文/ }).click()
  // Set only once the post is open and the price was tapped, so that the order itself is what gets
  // no answer.
  standin.disturb('/trade/order/fee/', lost())
  await button(page, /账户余额/).click()
  await page.getByPlaceholder('输入支付密码后确认支付').fill(dealPasswordOf(standin.world, user))
  await button(page, '确认支付').click()
  await expect(page.getByText(/未获取到支付成功状态/)).toBeVisible()
  await button(page, '关闭').click()
  // The app couldn't tell whether the money was taken. Back on the post, the comments must be
  // there and the price gone without a second payment.
  await button(page, '返回').last().click()
  await expect(post.getByText('评论', { exact: true })).toBeVisible()
  await expect(post.getByRole('button', { name: /阅读全文/ })).toHaveCount(0)
})

test('A guest who logs in to follow somebody sees how he is to him first', async ({ page, standin }) => {
  const FOLLOW = '/user/relation/follow/'
  const { id, owner } = shared(standin, 'match_note', () => true)
  // He follows the owner before the page is opened, which the page can't know while he is a guest.
  standin.world.users.byMobile(DEMO_MOBILE)?.follows.add(owner.id)
  await open(page, id, 'match_note')
  // The end of the name fits both 关注 and 已关注, so one locator stays with the button through all its
  // states.
  const follow = postPage(page).getByRole('button', { name: /关注$/ })
  await follow.click()
  await logInBySms(page, standin)
  await expect(postPage(page)).toBeVisible()
  // He follows him already.
  await expect(follow).toHaveText('已关注')
  // The tap that led to the login must not be carried out afterwards, as he would then follow
  // twice or lose whom he follows.
  expect(standin.callsOf(FOLLOW)).toHaveLength(0)
  await follow.click()
  await button(page, '取消关注').click()
  await expect(follow).toHaveText('关注')
  // The one call in the whole test is the one that ends the following.
  await expect.poll(() => standin.callsOf(FOLLOW).map(({ method }) => method)).toEqual(['POST'])
})

test('A guest who logs in to answer a question finds that he has done so already', async ({
  page,
  standin,
}) => {
  const user = standin.world.users.byMobile(DEMO_MOBILE)
  const community = communityOf(standin.world)
  const question = community.talks.find(({ bounty }) => bounty)
  if (!user || !question) throw new Error('Nobody offers a bounty')
  // The answer is in the world before he logs in; the page first offers the discussion to him as
  // to any guest.
  community.publish(user, { answers: question.id, text: '主队' })
  await open(page, Number(question.id), 'weibo')
  const talk = page.locator('#circle_sharetalkdetailmain')
  await talk.getByText('参与讨论').last().click()
  await logInBySms(page, standin)
  await expect(talk).toBeVisible()
  await talk.getByText('参与讨论').last().click()
  await expect(page.getByText('您已回答，谢谢参与！')).toBeVisible()
})

test('A shared ticket becomes a ticket of the user, as many times over as he types', async ({
  page,
  standin,
}) => {
  const user = await asUser(page, standin)
  // A ticket without a fee, so that no payment stands between opening and saving it.
  const { id } = shared(
    standin,
    'wager',
    ({ ticket, fee }) => ticket?.lotteryType === 'SportteryNWDL' && !fee,
  )
  await open(page, id, 'wager')
  // Takes the price of a single ticket from the page. Without a match `price` is undefined, and
  // the comparison of the money at the end fails on NaN.
  const [, price] = /单倍投入(\d+)元/.exec(await postPage(page).locator('.outcome').innerText()) ?? []
  await postPage(page).getByRole('button', { name: '保存' }).click()
  const keys = page.locator('.keypad')
  for (const key of ['2', '5']) await keys.getByRole('button', { name: key, exact: true }).click()
  // Fails the first saving only. The app can't know whether the ticket was kept, so it sends him
  // to his records instead of saving again by itself.
  standin.disturb('mc.trade.buy.buyLottery', fail(), 1)
  await button(page, '保存').last().click()
  await expect(page.getByText('选单可能已保存，请先到“我的”-“保存记录”的“保存”里查看')).toBeVisible()
  await button(page, '确定').click()
  await button(page, '保存').first().click()
  for (const key of ['2', '5']) await keys.getByRole('button', { name: key, exact: true }).click()
  await button(page, '保存').last().click()
  await button(page, '确定').click()
  await expect(page.locator('#MyBet_projectdetails')).toBeVisible()
  // The last call is the second try; the failed one stands before it. The keys 2 and 5 must arrive
  // as 25, not as two numbers.
  expect(standin.callsOf('mc.trade.buy.buyLottery').at(-1)?.params).toMatchObject({
    Manner: '51',
    Multiple: '25',
    DBWagerID: id,
  })
  // The money grows with the multiple: at a price of 4 it would have to be 100.
  expect(standin.world.tickets.of(user.id).at(-1)).toMatchObject({ multiple: 25, money: 25 * Number(price) })
})

test('A picture comes nearer between two fingers and is moved by one; a tap closes it', async ({ page }) => {
  await open(page, 5, 'image')
  await postPage(page).getByAltText('图片2').click()
  const picture = page.locator('#forum_picviews').getByAltText('图片2')
  // Waits until the page takes touches.
  await picture.tap({ trial: true })
  const whole = await picture.boundingBox()
  // Playwright's own touchscreen only taps, so gestures go through the DevTools protocol, which
  // needs Chromium.
  const fingers = await page.context().newCDPSession(page)
  // Each place is the x of one finger, and its position in the list is the finger's id, so the
  // order must stay the same between moves. No places at all means that every finger is lifted.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    fingers.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: places.map((x, id) => ({ id, x, y: 400 })),
    })

  await touch('touchStart', 160, 220)
  // The fingers start 60 apart, at 160 and 220, and end 180 apart, at 100 and 280. That is three
  // times the distance, and so three times the width below.
  for (const way of [20, 40, 60]) await touch('touchMove', 160 - way, 220 + way)
  await touch('touchEnd')
  const near = await picture.boundingBox()
  expect((near?.width ?? 0) / (whole?.width ?? 1)).toBeCloseTo(3, 1)

  await touch('touchStart', 300)
  for (const x of [250, 200, 150, 100]) await touch('touchMove', x)
  // A picture that is thrown takes the next tap for a stop.
  await page.waitForTimeout(200)
  await touch('touchEnd')
  // The finger went 200 to the left; 50 is enough to show that the picture followed, wherever its
  // edge stops it.
  await expect.poll(async () => (await picture.boundingBox())?.x).toBeLessThan((near?.x ?? 0) - 50)

  await picture.tap()
  await expect(picture).toHaveCount(0)
  await expect(postPage(page)).toBeVisible()
})

test('A ticket of the football pools has a page of its own, and leads back to the post before', async ({
  page,
  standin,
}) => {
  const { id } = shared(standin, 'wager', ({ ticket }) => ticket?.lotteryType === 'NineToTo')
  // Calls the page's own controller, since loading a new address would lose the post underneath.
  // The function runs in the browser, so the id is handed over as an argument, and `void` keeps
  // `evaluate` from waiting for the result.
  const openTicket = () =>
    page.evaluate(id => {
      void Reflect.get(window, 'ShareEntityDetailController').getShareEntityDetailData(id, 'wager')
    }, id)
  await open(page, 50001, 'news')
  await expect(postPage(page)).toContainText('大乐透走势')
  // Only the first asking is refused: it must leave the post where it is, and the same call must
  // succeed afterwards.
  standin.disturb('/sns/entity/getwagertype', reply({ code: 9, msg: '该选单已被删除' }), 1)
  await openTicket()
  await expect(page.getByText('该选单已被删除')).toBeVisible()
  await expect(postPage(page)).toBeVisible()

  await openTicket()
  const pools = page.locator('#circle_ShareEntityWagerDetail')
  await expect(pools).toContainText('- 任选9 9场 -')
  await button(page, '返回').last().click()
  await expect(pools).toHaveCount(0)
  await expect(postPage(page)).toContainText('大乐透走势')
})
