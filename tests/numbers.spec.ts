/*
 * Takes tickets of number lotteries from the choice of numbers through the confirm page to a saved
 * ticket or plan, and compares what reaches the simulated servers. Between these pages wait the
 * lines of the ticket: they have to outlast going back, allow changes, and disappear once they are
 * saved. Several tests hold the answer to a save and leave the page meanwhile, to see that exactly
 * the saved lines go. World and browser start from the same fixed time.
 */
import { asUser, common, expect, openLink, openLottery, pressBack, source, tap, test } from './app'
import { logInBySms } from './logIn'

const now = new Date('2026-12-22T13:00:00+08:00')
test.use({ world: { now } })
// Runs before the test opens a page, so the app sees this time from its start. The current draw
// and the end of sale at 20:00 on that day depend on it.
test.beforeEach(({ page }) => page.clock.install({ time: now }))

test('A guest bets on the double-colour ball with a banker, logs in and finds his ticket', async ({
  page,
  standin,
}) => {
  await openLottery(page, '双色球')
  const numbers = page.locator('#home_ssqpage')
  const chosen = numbers.getByRole('button', { pressed: true })
  const { no, jackpot } = standin.world.draws.current('SSQ')
  await expect(numbers).toContainText(`第 ${no} 期`)
  // Shown in hundreds of millions with one decimal, cut and not rounded: 1,298,765,432 gives 129
  // after the division and reads 12.9, not 13.
  await expect(numbers).toContainText(`奖池 ${Math.trunc(jackpot / 1e7) / 10}`)

  // Without numbers, the way on draws some.
  await tap(page, '下一步')
  await expect(chosen).toHaveCount(7)
  await expect(numbers).toContainText('共 1 注')

  await numbers.getByRole('tab', { name: '双色球' }).click()
  await tap(page, '定胆投注')
  await expect(chosen).toHaveCount(0)
  // The second tap on 08 makes it the banker. That leaves six red numbers in all, one too few, as
  // the banker and five others would be no more than a plain line.
  await tap(page, '红球03', '红球08', '红球08', '红球01', '红球05', '红球12', '红球20', '蓝球09')
  await tap(page, '下一步')
  await expect(page.getByText('红球定胆需至少选7个号码')).toBeVisible()
  await tap(page, '红球27')
  await tap(page, '下一步')

  const confirm = page.locator('#ssq_confirmpage')
  await expect(confirm).toContainText('12-22 20:00 停售')
  await tap(page, '机选三注')
  await expect(confirm.getByRole('listitem')).toHaveCount(4)
  // The random lines were added below the user's own, so deleting the last one three times leaves
  // his.
  for (let line = 0; line < 3; line++) await confirm.getByRole('button', { name: '删除' }).last().click()
  await tap(page, '1倍')
  await tap(page, '5')
  // With 08 fixed, five of the other six red numbers complete a line, which makes 6 bets. At 2
  // yuan each and 5 times that is 60.
  await expect(confirm.getByRole('dialog')).toContainText('金额 60元')
  await confirm.getByRole('dialog').getByRole('button', { name: '保存' }).click()

  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  // The numbers are sent while he is still a guest. The purchase after the login refers to them by
  // WagerID and doesn't repeat them.
  const [held] = standin.callsOf('mc.trade.buy.numProcess')
  expect(held?.params).toEqual({
    ...common,
    TotalMoney: '60',
    LotteryType: 'SSQ',
    LotteryNo: no,
    WagerType: 'P',
    MultiNum: '5',
    WagerStore:
      '%5B%7B%22AbsComb%22:%7B%22wc%22:%226%22,%22wager%22:%22%7C%5B%5Cu80c6:08%5D01,03,05,12,20,27%7C09%22%7D%7D%5D',
  })

  await logInBySms(page, standin)
  const ticket = page.locator('#MyBet_projectdetails')
  await expect(ticket).toContainText(`第${no}期`)
  // The banker stands first, then the other red numbers in rising order though they were tapped in
  // another, and the blue one last.
  await expect(ticket.locator('.line').first().locator('.ball')).toHaveText([
    '08',
    '01',
    '03',
    '05',
    '12',
    '20',
    '27',
    '09',
  ])
  const [bought] = standin.callsOf('mc.trade.buy.buyLottery')
  expect(bought?.user?.id).toBe('1001')
  expect(bought?.params).toEqual({
    ...common,
    ...source,
    WagerID: expect.any(String),
    LotteryNo: no,
    Multiple: '5',
    Open: 'no',
    Share: '0',
    Assure: '0',
    mcver: '112',
    Manner: '1',
  })
})

test('A super lotto ticket with the add-on runs for several periods as a plan', async ({ page, standin }) => {
  await asUser(page, standin)
  await openLottery(page, '大乐透')
  await tap(page, '红球01', '红球02', '红球03', '红球04', '红球35', '蓝球01', '蓝球12')
  await tap(page, '下一步')
  const confirm = page.locator('#superlotto_confirmpage')
  await confirm.getByRole('switch').click()
  await tap(page, '投1期')
  await page.getByRole('button', { name: /^追15期/ }).click()
  await confirm.getByRole('switch', { name: '中奖后停止追号' }).click()
  // Five and two numbers are a single bet. With the add-on it costs 3 yuan, and 15 periods make
  // 45.
  await expect(confirm.getByRole('dialog')).toContainText('金额 45元')
  await confirm.getByRole('dialog').getByRole('button', { name: '保存' }).click()

  await expect(page.locator('#MyBet_plandetails')).toContainText('大乐透')
  const { no: LotteryNo } = standin.world.draws.current('SuperLotto')
  // A plan takes two calls: this one carries the numbers, periods and money, and createPlan then
  // names them only by the key.
  expect(standin.callsOf('mc.buy.deal.createDslKey').map(call => call.params)).toEqual([
    {
      ...common,
      LotteryType: 'SuperLotto',
      LotteryNo,
      StopType: 'Hit',
      BuyMethod: 'Save',
      BuyType: 'money',
      BuyMoney: '45',
      Periods: '15',
      Multiple: '1',
      WagerStore:
        '%5B%7B%22Common%22:%7B%22wc%22:%221%22,%22wager%22:%22%7C01,02,03,04,35%7C01,12%22%7D%7D%5D',
      WagerType: 'PA',
      TotalMoney: '45',
      OpenType: 'yes',
      AssureMoney: '',
      AssureRate: '',
      Manner: '10',
    },
  ])
  const [made] = standin.callsOf('mc.buy.deal.createPlan')
  expect(made?.params).toEqual({
    ...common,
    ...source,
    LotteryType: 'SuperLotto',
    dsl_key: expect.any(String),
    dsl_version: '3',
  })
})

test('A line of the quick lottery can be changed, but not its play', async ({ page, standin }) => {
  await asUser(page, standin)
  await page.goto('/')
  await page.getByText('全彩种选号').click()
  await page.getByText('任选三', { exact: true }).click()
  const numbers = page.locator('#home_gdsyypage')
  await tap(page, '选号01', '选号02', '选号03', '选号04')
  // Four numbers contain four sets of three. If three are drawn, one set wins 19; if all four are,
  // each set wins and the sum is 76.
  await expect(numbers).toContainText('奖金 19-76元')
  await tap(page, '下一步')

  const confirm = page.locator('#gdsyy_confirmpage')
  await tap(page, '机选三注')
  const lines = confirm.getByRole('listitem')
  await expect(lines).toHaveCount(4)
  const change = lines.first().getByRole('button').last()
  await change.click()
  await numbers.getByRole('tab', { name: '任选三' }).click()
  await expect(page.getByText('不支持混合投注！')).toBeVisible()

  // The way back leads to the ticket, which is as it was.
  await numbers.getByRole('button', { name: '返回' }).click()
  await expect(lines.first().locator('.ball')).toHaveText(['01', '02', '03', '04'])
  await change.click()
  await expect(numbers).toContainText('修改选单第1行')
  // Each tap moves a number on from off to chosen to banker and back to off. 04 starts as chosen,
  // so two taps remove it, and its label has 胆 in between. 11 starts as off and ends as the
  // banker.
  await tap(page, '选号04', '选号04 胆', '选号11', '选号11')
  await tap(page, '完成修改')
  await expect(lines).toHaveCount(4)
  await expect(lines.first().locator('.ball')).toHaveText(['11', '01', '02', '03'])

  await tap(page, '保存')
  await expect(page.locator('#MyBet_projectdetails')).toContainText('任选三')
  const [saved] = standin.callsOf('mc.trade.lottery.process')
  expect(saved?.params).toMatchObject({ WagerType: 'R3', SingleMulti: 'Multi', Manner: '1', pass: '' })
  // The changed line is still the first, with its banker before the dollar sign. The three random
  // lines follow, each with three numbers.
  expect(saved?.params.WagerStore).toMatch(/^11\$01,02,03(\n\d\d,\d\d,\d\d){3}$/)
})

test('What was saved is gone from the next ticket, and what waits isn’t lost unasked', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await openLottery(page, '双色球')
  const numbers = page.locator('#home_ssqpage')
  const confirm = page.locator('#ssq_confirmpage')
  const lines = confirm.getByRole('listitem')
  await tap(page, '机选', '下一步', '机选三注')
  await expect(lines).toHaveCount(4)
  await confirm.getByRole('button', { name: '返回' }).click()

  // Neither the arrow nor the Back key throws the lines away.
  await numbers.getByRole('button', { name: '返回' }).click()
  await tap(page, '留下', '选单 4行')
  await expect(lines).toHaveCount(4)
  // The next line has moved up under the finger.
  await lines.first().getByRole('button', { name: '删除' }).dblclick()
  await expect(lines).toHaveCount(3)

  await tap(page, '保存')
  const ticket = page.locator('#MyBet_projectdetails')
  await ticket.getByText('双色球').first().click()
  await tap(page, '机选', '下一步')
  // Had the three saved lines stayed behind, there would be four here.
  await expect(lines).toHaveCount(1)
})

test('A ticket that is saved after its page was left takes its lines along', async ({ page, standin }) => {
  await asUser(page, standin)
  await openLottery(page, '双色球')
  const numbers = page.locator('#home_ssqpage')
  await tap(page, '机选', '下一步', '机选三注')
  const answer = standin.hold('mc.trade.lottery.process')
  await tap(page, '保存')
  // The request has to be on its way before the page is left; otherwise leaving might forestall
  // the save itself.
  await expect.poll(() => standin.callsOf('mc.trade.lottery.process').length).toBe(1)
  await pressBack(page)
  // As long as nothing confirms the save, the lines are still the user's to keep.
  await expect(numbers).toContainText('选单 4行')
  answer()
  await expect(page.getByText('方案已保存')).toBeVisible()
  await expect(numbers).not.toContainText('选单')

  // Nor does the way back from what a notification has opened meanwhile bring them again.
  await tap(page, '机选', '下一步')
  const isSaved = standin.hold('mc.trade.lottery.process')
  await tap(page, '保存')
  // This time the page is left forwards, so the way back could lead to the confirm page with its
  // saved lines. It has to end at the numbers instead.
  await openLink(page, 'feedbacklist')
  const letters = page.locator('#user_feedbacklist')
  await expect(letters).toBeVisible()
  isSaved()
  await expect(page.getByText('方案已保存')).toBeVisible()
  await letters.getByRole('button', { name: '返回' }).click()
  await expect(numbers).toBeVisible()
})

test('A plan whose answer comes on the confirm page leaves there only what was chosen since', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await openLottery(page, '排列3')
  const confirm = page.locator('#p33d_confirmpage')
  const planner = page.locator('#home_zhuihaotoolspage')
  // The first tap draws numbers, as none are chosen yet, and the second goes on to the confirm
  // page.
  await tap(page, '下一步', '下一步')
  // In the first turn three lines are added while the answer is awaited, and just these remain.
  // The second turn plans those three and adds none, so nothing is left.
  for (const added of [3, 0]) {
    await tap(page, '投1期', '智能追号>>')
    const answer = standin.hold('mc.buy.deal.createPlan')
    await planner.getByRole('button', { name: '保存' }).click()
    // The record of calls isn't emptied between the turns, hence one call in the first and two in
    // the second.
    await expect.poll(() => standin.callsOf('mc.buy.deal.createPlan').length).toBe(added > 0 ? 1 : 2)
    await pressBack(page)
    if (added > 0) await tap(page, '机选三注')
    answer()
    await expect(page.getByText('追号已保存')).toBeVisible()
    await expect(confirm.getByRole('listitem')).toHaveCount(added)
  }
  await expect(page.locator('#home_p33dpage')).toContainText('下一步')
})

test('A selection page that was closed meanwhile begins anew when the way back leads there', async ({
  page,
  standin,
}) => {
  await asUser(page, standin)
  await openLottery(page, '双色球')
  const numbers = page.locator('#home_ssqpage')
  const records = page.locator('#record_totalrecord')
  const ticket = page.locator('#MyBet_projectdetails')
  await tap(page, '菜单', '我的投注')
  await records.getByText('中奖').first().click()
  // Opens the selection page a second time, while its first visit still lies further down the way
  // back.
  await ticket.getByText('双色球').first().click()
  // Goes back in the reverse order of opening. The last step arrives at the selection page that
  // was closed on the first one, so it has to load its period again.
  for (const place of [numbers, ticket, records]) await place.getByRole('button', { name: '返回' }).click()
  await expect(numbers).toContainText(/第 \d+ 期/)
})
