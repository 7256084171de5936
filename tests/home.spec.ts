/*
 * Checks the home page and how the app moves between pages: what it shows from an earlier visit,
 * how it copes with answers that are late, refused or broken, and that outside text stays text.
 * The tests disturb or hold the three requests named below and then load or reload the page, so a
 * disturbance has to be in place before the load it is meant for. What the browser has stored
 * decides much of the outcome, which is why some tests clear it first. The last ones follow the
 * focus and the movement of a closing page.
 */
import { asUser, expect, fail, hang, refuse, reply, test } from './app'

const CONFIG = 'mc.activities.home.homepage'
const BANNERS = 'mc.activities.sys.getads'
const RECOMMENDED = '/sns/home/recommend/'

test('The home page leads to every lottery, and is there at once the next time', async ({
  page,
  standin,
}) => {
  await page.goto('/')
  await expect(page.getByText('北京单场')).toBeVisible()
  await expect(page.getByText('高手看法')).toBeVisible()

  await page.getByText('全彩种选号').click()
  await page.getByText('任选9').click()
  // The pages lie on top of each other, so they are checked from the top down: 任九 first, then 全部彩票
  // under it, each left by its own back button.
  for (const title of ['任九', '全部彩票']) {
    await expect(page.getByText(title, { exact: true })).toBeVisible()
    await page.getByRole('button', { name: '返回' }).click()
  }
  await expect(page.getByText('北京单场')).toBeVisible()

  // From here on these three requests get no answer. Whatever the reloaded page shows must have
  // been kept from the first visit.
  for (const name of [CONFIG, BANNERS, RECOMMENDED]) standin.disturb(name, hang())
  await page.reload()
  await expect(page.getByText('北京单场')).toBeVisible()
  await expect(page.getByText('高手看法')).toBeVisible()
})

test('What the home page shows can be used at once; where nothing is known yet, "me" waits for the answer', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  const circle = page.locator('#app_livecircle')
  const me = page.locator('#app_myaccount')
  await page.goto('/')
  await expect(page.getByText('北京单场')).toBeVisible()
  standin.disturb(CONFIG, hang(), 1)
  await page.reload()
  await page.getByLabel('彩友圈').click()
  await expect(circle.getByRole('button', { name: '小组' })).toBeVisible()
  await page.getByLabel('我的').click()
  await expect(me).toBeVisible()

  // The same tap on 我的 is made twice while the answer is held. With true the user moves on to the
  // circle, and the late answer may not pull him away; with false he stays, and the answer has to
  // open his page.
  for (const goesOn of [true, false]) {
    const answer = standin.hold(CONFIG)
    // Makes the app forget the home page it has seen. With that still stored, 我的 opens without
    // waiting, as the first half of the test shows. It is removed before the reload, and the
    // answer is held before that.
    await page.evaluate(() => localStorage.removeItem('homelist_seen'))
    await page.reload()
    await expect(page.getByText('高手看法')).toBeVisible()
    await page.getByLabel('我的').click()
    if (goesOn) await page.getByLabel('彩友圈').click()
    answer()
    // Waits until the loading notice is gone, so that the page checked next is the one the app has
    // settled on.
    await expect(page.getByText('正在加载', { exact: true })).toBeHidden()
    await expect(goesOn ? circle : me).toBeVisible()
  }
})

test('A server that refuses, hangs or fails leaves no dead screen', async ({ page, standin, allowError }) => {
  allowError(/500/)
  for (const name of [CONFIG, BANNERS, RECOMMENDED]) standin.disturb(name, refuse(5, '系统繁忙'), 1)
  await page.goto('/')
  await page.getByRole('button', { name: '系统繁忙 点击重试' }).click()
  await expect(page.getByText('高手看法')).toBeVisible()

  // With the storage empty the page can't fall back on an earlier visit. It has to show the
  // experts and lead on to the lotteries while the configuration is still hanging.
  await page.evaluate(() => localStorage.clear())
  standin.disturb(CONFIG, hang(), 1)
  await page.reload()
  await expect(page.getByText('高手看法')).toBeVisible()
  await page.getByText('全彩种选号').click()
  await expect(page.getByText('任选9')).toBeVisible()

  standin.disturb(CONFIG, fail(), 1)
  await page.reload()
  await page.getByRole('button', { name: '刷新页面' }).click()
  await expect(page.getByText('北京单场')).toBeVisible()

  await page.evaluate(() => localStorage.clear())
  // A valid answer without a single banner. The page fills the place with a text of its own.
  standin.disturb(BANNERS, reply({ code: 0, info: { typelist: [] } }), 1)
  await page.reload()
  await expect(page.getByText('进球第一时间知道')).toBeVisible()
})

test('What comes from outside is text', async ({ page, standin }) => {
  // If this became an element, the failing image would run its handler. As text it stands in the
  // three places filled from it: the notice, the topic's title and the post within the topic.
  const name = '<img src=x onerror="document.title=\'run\'">'
  const info = {
    notice: [{ id: 1, title: name }],
    recommend: [{ type: 'hot_topic', id: 1, title: name, list: [{ weibo_id: 1, title: name }] }],
  }
  standin.disturb(RECOMMENDED, reply({ code: 0, info }))
  await page.goto('/')
  await expect(page.getByText(name)).toHaveCount(3)
})

test('Searched words come back, the newest first', async ({ page }) => {
  await page.goto('/')
  const field = page.getByRole('searchbox')
  // The comma splits the second entry into two words, and a word that is searched again moves to
  // the front. After the second search the order is 双色球, 大乐透, 利物浦; after the third 利物浦 leads and
  // appears once.
  for (const word of ['利物浦', '双色球,大乐透', '利物浦']) {
    await field.fill(word)
    await field.press('Enter')
    await expect(page.getByText(`未搜索到包含${word}的`)).toBeVisible()
  }
  await field.click()
  await expect(page.getByText('您曾搜索过').locator('~ .word')).toHaveText(['利物浦', '双色球', '大乐透'])
})

test('What the servers write above the lotteries leads where it says, and nowhere else', async ({
  page,
  standin,
}) => {
  // Three links of the kinds the servers send: an article, a web address and a tool. The address
  // in the middle is a script, which has to lead nowhere, so the tool can be tapped straight after
  // it. Had it run, the title of the page would be 1.
  const deputeDesc =
    '<a class="jsTapBtn jsGoShareNewsDetail" attrdata="50001" is_fee="Y">文章</a>' +
    '<a class="jsGoWebview" url="javascript:document.title=1">脚本</a>' +
    '<a class="jsdingdan" pageType="zucai">工具</a>'
  const info = { ruvo: { switch: 'Y' }, deputeDesc, lottery_info: [[], [], []] }
  standin.disturb(CONFIG, reply({ code: 0, info }))
  await page.goto('/')
  await page.getByText('脚本', { exact: true }).click()
  await page.getByText('工具', { exact: true }).click()
  await expect(page.getByRole('heading', { name: /Tuscal/ })).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByText('文章', { exact: true }).click()
  await expect(page.locator('#circle_shareentitydetail')).toContainText('大乐透走势')
  expect(await page.title()).not.toBe('1')
})

test('Who hears the app reads on at the title of a page, and then where he was', async ({ page }) => {
  await page.goto('/')
  const entry = page.getByRole('button', { name: '全彩种选号' })
  await entry.press('Enter')
  await expect(page.getByRole('heading', { name: '全部彩票' })).toBeFocused()
  await page.getByRole('button', { name: '返回' }).press('Enter')
  await expect(entry).toBeFocused()
})

test('Only keys put a frame around what has the focus', async ({ page }) => {
  await page.goto('/')
  await page.getByText('双色球', { exact: true }).first().tap()
  const title = page.getByRole('tab', { name: '双色球' })
  await expect(title).toBeFocused()
  await expect(title).toHaveCSS('outline-style', 'none')
  await page.keyboard.press('Tab')
  await expect(page.locator(':focus')).toHaveCSS('outline-style', 'solid')
  // What was tapped can't have the focus; a title further down the home page isn't its own.
  await page.getByRole('button', { name: '返回' }).tap()
  await expect(page.locator('#home_ssqpage')).toHaveCount(0)
  // A count of zero is true at once, so the test first leaves time for the focus to land on
  // something it shouldn't.
  await page.waitForTimeout(100)
  await expect(page.locator(':focus')).toHaveCount(0)
})

test.describe('With motion', () => {
  test.use({ contextOptions: { reducedMotion: 'no-preference' } })

  test('a page that closes moves out, and can be opened again meanwhile', async ({ page }) => {
    await page.goto('/')
    const open = page.getByText('双色球', { exact: true }).first()
    const balls = page.locator('#home_ssqpage')
    await open.click()
    await expect(balls).toBeVisible()
    // Goes back, waits one frame and looks at the element, all in a single call inside the
    // browser. With separate calls the animation could be over before the test asked about it.
    // True means that the page is moving and still in the document.
    const moves = () =>
      balls.evaluate(async element => {
        Reflect.get(globalThis, 'NavigatorFn').checkBack()
        await new Promise(requestAnimationFrame)
        return element.getAnimations().length > 0 && element.isConnected
      })
    expect(await moves()).toBe(true)
    await expect(balls).toHaveCount(0)

    await open.click()
    await expect(balls).toBeVisible()
    expect(await moves()).toBe(true)
    // Clicks the element directly, because a click by Playwright would wait until the leaving page
    // no longer covers it, and then nothing would be opened meanwhile.
    await open.evaluate((element: HTMLElement) => element.click())
    // Long enough for the first closing to finish. Its tidying up may not take the page along that
    // has just been opened again, nor leave two of them.
    await page.waitForTimeout(400)
    await expect(balls).toHaveCount(1)
    await expect(balls).toBeVisible()
  })
})
